import { StyleSheet, View } from 'react-native';
import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import { BaseScreen, type ScreenComponentProps, ScreenOrientation } from '../../core/navigation/BaseScreen';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { CloseButton } from './CloseButton';
import type { PhotoRecord } from './PhotoRecord';
import { ZoomPicture } from './ZoomPicture';

/** One picture on black, to be zoomed. It turns with the phone. */
export class Photo extends BaseScreen<{ viewModel?: PhotoRecord }> {
  constructor(props: ScreenComponentProps) {
    super(props, { screenOrientation: ScreenOrientation.Auto });
  }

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
    return (
      <View style={styles.page}>
        <ZoomPicture photo={this.params.viewModel ?? {}} />
        <CloseButton onPress={() => NavigationManager.goBack()} />
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { ...StyleSheet.absoluteFill, backgroundColor: 'black' } });
