import { observer } from 'mobx-react';
import type * as React from 'react';
import { Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { LitEdge } from '../ui/surface/Light';
import { color } from '../ui/theme';

/** Puts a widget into the frame of a feed's card. What the caller gives as `cardStyle` wins over `extraStyle`. */
export function withCardStyle<Props extends object>(
  Content: React.ComponentType<Props>,
  extraStyle?: StyleProp<ViewStyle>,
) {
  return observer(function FramedWallCard(props: Props & { cardStyle?: StyleProp<ViewStyle> }) {
    return (
      <View role="article" style={[styles.frame, ON_ITS_OWN, extraStyle, props.cardStyle]}>
        <LitEdge />
        <Content {...props} />
      </View>
    );
  });
}

/** A browser then lays out and paints a new card without its neighbours. */
const ON_ITS_OWN = Platform.OS === 'web' && ({ contain: 'content' } as ViewStyle);

const styles = StyleSheet.create({
  frame: { width: '100%', flexGrow: 1, overflow: 'hidden', alignSelf: 'center', backgroundColor: color.post },
});
