import type * as React from 'react';
import { StyleSheet, View } from 'react-native';
import { Page } from '../../core/navigation/Page';
import { CloseButton } from './CloseButton';

/** A black page with a button that closes it. Its subclasses say which pictures it shows. */
export abstract class PhotoPage<Params extends object> extends Page<Params> {
  analyze() {
    return 'postImage';
  }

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
