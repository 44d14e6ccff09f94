import X from '@phosphor-icons/core/assets/regular/x.svg';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { color } from '../theme';
import { Touchable } from './Touchable';

const SIZE = 24;

type RemoveButtonProps = {
  onPress: () => void;
  /** Says what goes, where several things could. */
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
};

/** Takes a picture out again, from the picture's upper right corner. */
export function RemoveButton({ onPress, style, ...props }: RemoveButtonProps) {
  return (
    <Touchable
      accessibilityLabel={I18n.t('a11y_remove')}
      {...props}
      onPress={onPress}
      drawnWidth={SIZE}
      drawnHeight={SIZE}
      style={[styles.disc, style]}
    >
      <X width={12} height={12} fill={color.text} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  disc: {
    position: 'absolute',
    top: 4,
    right: 4,
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(6, 0, 30, 0.94)',
  },
});
