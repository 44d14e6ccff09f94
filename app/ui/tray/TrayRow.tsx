import Check from '@phosphor-icons/core/assets/bold/check-bold.svg';
import { StyleSheet } from 'react-native';
import { Touchable } from '../buttons/Touchable';
import { Picture, type PictureSource } from '../Picture';
import { Text } from '../Text';
import { space } from '../theme';
import { ROW_HEIGHT } from './traySizes';

export interface TrayOption {
  ID: string | number;
  name: string;
  icon?: PictureSource | null;
}

interface Props {
  option: TrayOption;
  checked: boolean;
  multiple?: boolean;
  iconSize: number;
  checkSize: number;
  onPress: () => void;
}

export function TrayRow({ option: { name, icon }, checked, multiple, iconSize, checkSize, onPress }: Props) {
  return (
    <Touchable
      accessibilityRole={multiple ? 'checkbox' : 'radio'}
      accessibilityState={{ checked }}
      onPress={onPress}
      style={styles.row}
    >
      {icon && <Picture source={icon} width={iconSize} />}
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
      {checked && <Picture source={Check} width={checkSize} />}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: {
    height: ROW_HEIGHT,
    marginHorizontal: space.l,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    borderBottomWidth: 1,
    borderBottomColor: 'rgb(56, 56, 58)',
  },
  name: { flex: 1, fontSize: 17, lineHeight: 22 },
});
