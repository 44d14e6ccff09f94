import Calendar from '@phosphor-icons/core/assets/regular/calendar-blank.svg';
import Globe from '@phosphor-icons/core/assets/regular/globe-hemisphere-west.svg';
import Tree from '@phosphor-icons/core/assets/regular/tree-structure.svg';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Picture, type PictureSource } from '../ui/Picture';
import { Text } from '../ui/Text';
import { color, space, type } from '../ui/theme';
import { MaskBlock } from './MaskBlock';

export type TournamentInfoBlockProps = {
  area?: string;
  category?: string;
  date?: string;
  mask?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** Where a tournament is held, how it is played, and when. */
export function TournamentInfoBlock({ area, category, date, mask, style }: TournamentInfoBlockProps) {
  return (
    <MaskBlock mask={mask} style={[styles.block, style]}>
      <Fact icon={Globe} text={area} />
      <Fact icon={Tree} text={category} />
      <Fact icon={Calendar} text={date} />
    </MaskBlock>
  );
}

const Fact = ({ icon, text }: { icon: PictureSource; text?: string }) =>
  text ? (
    <View style={styles.row}>
      <Picture source={icon} width={18} tint={color.textSecondary} />
      <Text style={styles.text}>{text}</Text>
    </View>
  ) : null;

const styles = StyleSheet.create({
  block: { gap: 6, paddingHorizontal: space.l, paddingVertical: space.m },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  text: { ...type.small, flex: 1, color: color.textSecondary },
});
