import type * as React from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { format } from '../core/texts/format';
import { I18n } from '../core/texts/I18n';
import { moneyFormat } from '../core/utils/numbers';
import { Picture } from '../ui/Picture';
import { LitEdge } from '../ui/surface/Light';
import { Text } from '../ui/Text';
import { color, space, type } from '../ui/theme';
import { SegmentedProgressBar } from './SegmentedProgressBar';

export interface BattlePassLevelStatProps {
  level: number | string;
  /** Experience gained in the level. A text, such as "-", is shown as it is. */
  current: number | string;
  /** Experience that the level needs. */
  total: number | string;
  /** The share of the level that is done, normally 0 to 1. */
  progress: number;
  style?: StyleProp<ViewStyle>;
  /** Stands in the panel, below the bar. */
  children?: React.ReactNode;
}

/** Where a member stands in the battle pass. */
export const BattlePassLevelStat = ({ level, current, total, progress, style, children }: BattlePassLevelStatProps) => (
  <View style={[styles.panel, style]}>
    <LitEdge />
    <View style={styles.row}>
      <Text style={styles.level}>{format(I18n.t('me_menu_level'), level)}</Text>
      <Text style={type.score}>{toText(current)}</Text>
      <Text style={styles.total}>{`/ ${toText(total)}`}</Text>
      <Picture source={require('../assets/economy/experience.png')} width={23} />
    </View>
    <SegmentedProgressBar progress={progress} style={styles.bar} water={styles.water} />
    {children}
  </View>
);

const toText = (experience: number | string) => (typeof experience === 'number' ? moneyFormat(experience) : experience);

const styles = StyleSheet.create({
  // The bar's colour, through which the light of the hall can be seen.
  panel: { padding: space.l, overflow: 'hidden', backgroundColor: 'rgba(6, 0, 30, 0.62)' },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  level: { ...type.score, flex: 1 },
  total: { ...type.body, color: color.textSecondary, marginLeft: -3 },
  bar: { height: 20, marginTop: 3, marginBottom: 8, overflow: 'hidden' },
  water: { backgroundColor: color.experience },
});
