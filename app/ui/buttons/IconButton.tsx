import { StyleSheet } from 'react-native';
import { Picture, type PictureSource } from '../Picture';
import { Text } from '../Text';
import { type } from '../theme';
import { Touchable } from './Touchable';

export type IconButtonProps = {
  btnIcon: PictureSource;
  btnString?: string | number | null;
  onPress?: () => void;
  /** Says what the icon means; begins with `btnString`. */
  accessibilityLabel?: string;
};

/** An icon with a word or a count, taking its share of a row. */
export function IconButton({ btnIcon, btnString, onPress, accessibilityLabel }: IconButtonProps) {
  return (
    <Touchable
      activeOpacity={0.7}
      drawnHeight={22}
      onPress={onPress}
      accessibilityLabel={accessibilityLabel}
      style={styles.button}
    >
      <Picture source={btnIcon} width={22} />
      {btnString != null && (
        <Text numberOfLines={1} ellipsizeMode="clip" style={styles.text}>
          {btnString}
        </Text>
      )}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  text: { ...type.body, marginLeft: 11, flexShrink: 1 },
});
