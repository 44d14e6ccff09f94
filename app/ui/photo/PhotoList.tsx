import { StyleSheet, View } from 'react-native';
import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import { BaseScreen } from '../../core/navigation/BaseScreen';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { CloseButton } from './CloseButton';
import { PhotoListView, type PhotoListViewModel } from './PhotoListView';

/** All pictures of a post on black, from the one that was tapped. */
export class PhotoList extends BaseScreen<{ viewModel?: PhotoListViewModel; index?: number }> {
  analyze() {
    return 'postImage';
  }

  onScreenEnter() {
    super.onScreenEnter();
    ScreenTracker.send();
  }

  onBackPressed = () => {
    NavigationManager.goBack();
    return true;
  };

  render() {
    const { viewModel, index = 0 } = this.params;
    return (
      <View style={styles.page}>
        {viewModel && <PhotoListView viewModel={viewModel} initialScrollIndex={index} />}
        <CloseButton onPress={() => NavigationManager.goBack()} />
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { ...StyleSheet.absoluteFill, backgroundColor: 'black' } });
