import Forward from '@phosphor-icons/core/assets/regular/caret-right.svg';
import { StyleSheet } from 'react-native';
import { Touchable } from '../buttons/Touchable';
import { Text } from '../Text';
import { color, type } from '../theme';
import { RowBox } from './RowBox';

export type SettingRowProps = { text?: string; onClick?: () => void; navigable?: boolean };

/** One entry of the pages on which a team or a club is managed. */
export function SettingRow({ text, onClick, navigable = true }: SettingRowProps) {
  return (
    <RowBox>
      <Touchable onPress={onClick} style={styles.row}>
        <Text numberOfLines={2} style={styles.text}>
          {text}
        </Text>
        {navigable && <Forward testID="chevron" width={18} height={18} fill={color.textSecondary} />}
      </Touchable>
    </RowBox>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
  text: { ...type.body, fontSize: 15, flex: 1 },
});
