import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { I18n } from '../../core/texts/I18n';
import { type Size, useBoxSize } from '../useBoxSize';
import type { PhotoRecord } from './PhotoRecord';
import { useZoom } from './useZoom';

const FADE_IN = 200;

/** One picture as large as the screen lets it be, to be zoomed by two fingers, a double tap, the wheel or the keys. */
export function ZoomPicture({ photo }: { photo: PhotoRecord }) {
  const [view, onLayout] = useBoxSize();
  // A turned phone starts again with the whole picture.
  return (
    <View style={styles.box} onLayout={onLayout}>
      <Zoomable key={view.width} photo={photo} view={view} />
    </View>
  );
}

function Zoomable({ photo, view }: { photo: PhotoRecord; view: Size }) {
  const [shape, setShape] = useState<Size>(view);
  const fit = Math.min(view.width / shape.width, view.height / shape.height);
  const { gesture, style, windowProps } = useZoom(view, { width: shape.width * fit, height: shape.height * fit });
  return (
    <GestureDetector gesture={gesture}>
      <View
        {...windowProps}
        collapsable={false}
        accessible
        role="img"
        aria-label={I18n.t('a11y_photo')}
        style={styles.box}
      >
        <Animated.View style={[styles.box, style]}>
          {photo.imageUrl ? (
            <Image
              source={{ uri: photo.imageUrl }}
              placeholder={photo.coverUrl ? { uri: photo.coverUrl } : undefined}
              placeholderContentFit="contain"
              contentFit="contain"
              transition={FADE_IN}
              // It is looked at five times as large: a copy of the size of the screen would blur.
              allowDownscaling={false}
              onLoad={({ source: { width, height } }) => width && height && setShape({ width, height })}
              style={styles.box}
            />
          ) : null}
        </Animated.View>
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({ box: { flex: 1, overflow: 'hidden' } });
