import { StyleSheet, View } from 'react-native';
import { Toggle } from '../buttons/Toggle';
import { Touchable } from '../buttons/Touchable';
import { Text } from '../Text';
import { type } from '../theme';
import { formLine, Wrapper, type WrapperProps } from './Wrapper';

export interface SwitchProps extends WrapperProps {
  text?: string;
  enable?: boolean;
  onToggle?: (enable: boolean) => void;
}

export function Switch({ text = '', enable = false, onToggle, underline = 0, ...props }: SwitchProps) {
  return (
    <Wrapper {...props} underline={underline}>
      <Switched enable={enable} onToggle={onToggle}>
        <Text style={[styles.text, styles.fill]}>{text}</Text>
        <Toggle enable={enable} size="middle" />
      </Switched>
    </Wrapper>
  );
}

export interface DescSwitchProps extends SwitchProps {
  title?: string;
}

export function DescSwitch({
  title = '',
  text = '',
  enable = false,
  onToggle,
  underline = 0,
  ...props
}: DescSwitchProps) {
  return (
    <Wrapper {...props} underline={underline}>
      <Switched enable={enable} onToggle={onToggle}>
        <View style={styles.fill}>
          <Text style={styles.title}>{title}</Text>
          <Text style={styles.text}>{text}</Text>
        </View>
        <Toggle enable={enable} size="large" />
      </Switched>
    </Wrapper>
  );
}

/** The whole line is the switch: a thumb of twenty points is hard to hit. */
function Switched({ enable, onToggle, children }: Pick<SwitchProps, 'enable' | 'onToggle' | 'children'>) {
  return (
    <Touchable
      accessibilityRole="switch"
      accessibilityState={{ checked: enable }}
      onPress={() => onToggle?.(!enable)}
      style={formLine}
    >
      {children}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  title: { ...type.title, fontSize: 20, lineHeight: 26 },
  text: { fontSize: 16, lineHeight: 22 },
});
