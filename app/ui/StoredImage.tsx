import { Image, type ImageProps } from 'expo-image';
import * as React from 'react';
import { Platform, StyleSheet, View } from 'react-native';

/** A picture that a phone keeps once it was loaded. A browser keeps them all by itself. */
export const StoredImage: React.ComponentType<ImageProps> = Platform.OS === 'web' ? BrowserImage : Image;

/** expo-image 57 builds six elements and twice as many hooks for each picture there: a list with many faces stutters. */
function BrowserImage(props: ImageProps) {
  const { source, contentFit = 'cover', transition, priority, onLoad, onError, style, accessibilityLabel } = props;
  const { uri, headers } = (typeof source === 'object' ? source : { uri: source }) as Address;
  const [isLoaded, setLoaded] = React.useState(false);
  if (headers) return <Image {...props} />;
  const fading = transition ? { opacity: isLoaded ? 1 : 0, transition: `opacity ${transition}ms` } : null;
  return (
    <View testID={props.testID} style={[styles.box, style]}>
      {uri && (
        <img
          key={uri}
          src={uri}
          alt={accessibilityLabel ?? ''}
          loading="lazy"
          decoding="async"
          draggable={false}
          fetchPriority={priority === 'high' || priority === 'low' ? priority : 'auto'}
          onLoad={({ currentTarget: { naturalWidth: width, naturalHeight: height } }) => {
            if (transition) setLoaded(true);
            onLoad?.({ cacheType: 'none', source: { url: uri, width, height, mediaType: null } });
          }}
          onError={() => onError?.({ error: `Failed to load image from url: ${uri}` })}
          style={{ ...PICTURE, ...fading, objectFit: contentFit }}
        />
      )}
    </View>
  );
}

type Address = { uri?: string | null; headers?: Record<string, string> };

const PICTURE = { position: 'absolute', left: 0, top: 0, width: '100%', height: '100%' } as const;

const styles = StyleSheet.create({ box: { overflow: 'hidden' } });
