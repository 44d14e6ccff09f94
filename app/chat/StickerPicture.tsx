import * as React from 'react';
import { StyleSheet, View } from 'react-native';
import { AppManager } from '../core/app/AppManager';
import { FallbackImage } from '../ui/avatar/FallbackImage';
import { BusyIndicator } from '../ui/bars/BusyIndicator';
import { color } from '../ui/theme';

/** A sticker or the icon of a pack at its size, with a spinner until it has loaded; nothing where that fails. */
export function StickerPicture({ uri, size }: { uri?: string; size: number }) {
  const [isLoading, setLoading] = React.useState(!!uri);
  const box = { width: size, height: size };
  const end = () => setLoading(false);
  return (
    <View style={[styles.box, box]}>
      {!!uri && (
        <FallbackImage
          source={{ uri: addressOf(uri) }}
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

/** The image server may not be known yet. */
function addressOf(uri: string): string | null {
  try {
    return AppManager.getAbsoluteURL(uri);
  } catch {
    return null;
  }
}

const styles = StyleSheet.create({ box: { alignItems: 'center', justifyContent: 'center' } });
