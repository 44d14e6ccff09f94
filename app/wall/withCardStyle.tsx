import { observer } from 'mobx-react';
import type * as React from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { tallRow } from '../ui/list/tallRows';
import { LitEdge } from '../ui/surface/Light';
import { color } from '../ui/theme';

/** Puts a widget into the frame of a feed's card. What the caller gives as `cardStyle` wins over `extraStyle`. */
export function withCardStyle<Props extends object>(
  Content: React.ComponentType<Props>,
  extraStyle?: StyleProp<ViewStyle>,
) {
  return observer(function FramedWallCard(props: Props & { cardStyle?: StyleProp<ViewStyle> }) {
    return (
      <View role="article" style={[styles.frame, tallRow, extraStyle, props.cardStyle]}>
        <LitEdge />
        <Content {...props} />
      </View>
    );
  });
}

const styles = StyleSheet.create({
  frame: { width: '100%', flexGrow: 1, overflow: 'hidden', alignSelf: 'center', backgroundColor: color.post },
});
