import { observer } from 'mobx-react';
import * as React from 'react';
import { Animated, StyleSheet } from 'react-native';
import { Touchable } from '../../ui/buttons/Touchable';
import { useNativeDriver } from '../../ui/motion';
import { Text } from '../../ui/Text';
import { color, radius, space, type } from '../../ui/theme';
import { TalkTipViewModel } from './TalkTipViewModel';

const FADE_MS = 500;

/** The tip between the newest message and the input bar. */
@observer
export class TalkTipHeader extends React.Component {
  readonly viewModel = new TalkTipViewModel(this);
  private readonly opacity = new Animated.Value(1);

  componentWillUnmount() {
    this.viewModel.dispose();
  }

  fadeOut(force = false) {
    const faded = this.viewModel.tip;
    Animated.timing(this.opacity, { toValue: 0, duration: FADE_MS, useNativeDriver }).start(({ finished }) => {
      this.viewModel.onFadeOutCallback(finished, force, faded);
      this.opacity.setValue(1);
    });
  }

  render() {
    const { tip } = this.viewModel;
    if (!tip) return null;
    const { text, action } = tip;
    return (
      <Animated.View style={[styles.tip, { opacity: this.opacity }]}>
        {action ? (
          <Touchable accessibilityRole="link" onPress={() => action(tip)} style={styles.touch}>
            <Text style={[styles.text, styles.link]}>{text}</Text>
          </Touchable>
        ) : (
          <Text style={styles.text}>{text}</Text>
        )}
      </Animated.View>
    );
  }
}

const styles = StyleSheet.create({
  tip: {
    marginHorizontal: space.l,
    marginTop: space.m,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderRadius: radius.box,
    backgroundColor: color.raised,
  },
  touch: { marginVertical: -space.s, paddingVertical: space.s },
  text: { ...type.small, color: color.textSecondary },
  link: { color: color.link },
});
