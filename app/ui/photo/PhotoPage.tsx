import type * as React from 'react';
import { StyleSheet, View } from 'react-native';
import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import { BaseScreen } from '../../core/navigation/BaseScreen';
import { CloseButton } from './CloseButton';

/** A black page with a button that closes it. Its subclasses say which pictures it shows. */
export abstract class PhotoPage<Params extends object> extends BaseScreen<Params> {
  analyze() {
    return 'postImage';
  }

  onScreenEnter() {
    super.onScreenEnter();
    ScreenTracker.send();
  }

  onBackPressed = () => {
    this.goBack();
    return true;
  };

  protected abstract renderPhotos(): React.ReactNode;

  render() {
    return (
      <View style={styles.page}>
        {this.renderPhotos()}
        <CloseButton onPress={this.goBack} />
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { ...StyleSheet.absoluteFill, backgroundColor: 'black' } });
