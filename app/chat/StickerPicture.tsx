import * as React from 'react';
import { StyleSheet, View } from 'react-native';
import { FallbackImage } from '../ui/avatar/FallbackImage';
import { BusyIndicator } from '../ui/bars/BusyIndicator';
import { color } from '../ui/theme';
import { pictureAddress } from './pictureAddress';

/** A sticker or the icon of a pack at its size, with a spinner until it has loaded; nothing where that fails. */
export function StickerPicture({ uri, size }: { uri?: string; size: number }) {
  const [isLoading, setLoading] = React.useState(!!uri);
  const box = { width: size, height: size };
  const end = () => setLoading(false);
  return (
    <View style={[styles.box, box]}>
      {!!uri && (
        <FallbackImage
          source={{ uri: pictureAddress(uri) }}
          resizeMode="contain"
          onLoad={end}
          onError={end}
          accessible={false}
          style={box}
        />
      )}
      {isLoading && <BusyIndicator color={color.text} style={StyleSheet.absoluteFill} />}
    </View>
  );
}

const styles = StyleSheet.create({ box: { alignItems: 'center', justifyContent: 'center' } });
