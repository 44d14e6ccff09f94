import { StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { format } from '../../core/texts/format';
import { I18n } from '../../core/texts/I18n';
import { clamp } from '../../core/utils/numbers';
import { GradientProgressBar } from '../../ui/buttons/GradientProgressBar';
import { Touchable } from '../../ui/buttons/Touchable';
import { Text } from '../../ui/Text';
import { color, radius, space, type } from '../../ui/theme';
import type { PlayType, PubgFigures, PubgRankItem, PubgRecentMatchesItem, SeasonItem } from '../gameCards/gameItems';
import { Badge, Label, SectionHeader } from './statisticsParts';

/** "ranked-squad-fpp" as people read it: "Ranked squad FPP". */
const modeName = (mode: string) =>
  mode
    .replaceAll('-', ' ')
    .replace('fpp', 'FPP')
    .replace(/^./, (first) => first.toUpperCase());

export const PubgRankCard = ({ item }: { item: PubgRankItem }) => {
  const option = (playType: PlayType, text: string) => (
    <Touchable
      accessibilityRole="radio"
      accessibilityState={{ checked: playType === item.playType }}
      drawnHeight={32}
      onPress={() => item.onPlayTypeClick(playType)}
      style={[styles.option, playType === item.playType && styles.chosen]}
    >
      <Text style={styles.optionText}>{text}</Text>
    </Touchable>
  );
  return (
    <View style={styles.block}>
      <View accessibilityRole="radiogroup" style={styles.options}>
        {option('TPP', I18n.t('team_statistic_data_tpp'))}
        {option('FPP', I18n.t('team_statistic_data_fpp'))}
      </View>
      <View style={styles.mode}>
        <Badge address={item.icon} width={46} height={52} />
        <Label text={modeName(item.name)} />
      </View>
      <View>
        <GradientProgressBar progress={item.topRatio} pipe={styles.bar} />
        <View style={styles.places}>
          <Label text={format(I18n.t('player_card_data_pubg_pr_value'), item.topTen)} />
          <Label text={item.rank} />
        </View>
      </View>
      <PubgStatBlock {...item} />
    </View>
  );
};

const RING = 100;
const STROKE = 6;
const RADIUS = (RING - STROKE) / 2;
const ROUND = 2 * Math.PI * RADIUS;

/** An arc over the share of a circle, with a text in its middle. */
function ProgressRing({ share, text }: { share: number; text: string }) {
  const circle = { cx: RING / 2, cy: RING / 2, r: RADIUS, fill: 'none', strokeWidth: STROKE };
  const filled = clamp(share, 0, 1) * ROUND;
  return (
    <View style={styles.ring}>
      <Svg width={RING} height={RING} style={StyleSheet.absoluteFill} aria-hidden>
        <Circle {...circle} stroke={color.disabled} />
        {filled > 0 && (
          <Circle
            {...circle}
            stroke={color.online}
            strokeLinecap="round"
            strokeDasharray={`${filled} ${ROUND}`}
            transform={`rotate(-90 ${RING / 2} ${RING / 2})`}
          />
        )}
      </Svg>
      <Text style={type.figure}>{text}</Text>
    </View>
  );
}

export const PubgRecentMatchesCard = ({ item }: { item: PubgRecentMatchesItem }) => (
  <>
    <SectionHeader title={I18n.t('player_card_data_recent_20_matches')} />
    <View style={styles.block}>
      <ProgressRing share={item.ratio} text={item.ratioStr} />
      <View style={[styles.box, styles.upperBox, styles.lowerBox]}>
        <StatRow title={I18n.t('team_statistic_data_avg_rank')} value={item.avgRank} />
        <StatRow title={I18n.t('team_statistic_data_kd')} value={item.KD} />
        <StatRow title={I18n.t('game_data_dmg')} value={item.damage} />
        <StatRow title={I18n.t('team_statistic_data_survival_time')} value={item.survivalTime} />
      </View>
    </View>
  </>
);

export const SeasonStatsCard = ({ item }: { item: SeasonItem }) => (
  <>
    <SectionHeader title={item.title} />
    <View style={styles.season}>
      {item.game.map(({ name, count, ...figures }) => (
        <View key={name}>
          <View style={styles.seasonTitle}>
            <Text style={styles.seasonName}>{modeName(name)}</Text>
            <Text style={type.small}>{count}</Text>
          </View>
          <View style={styles.block}>
            <PubgStatBlock {...figures} />
          </View>
        </View>
      ))}
    </View>
  </>
);

const PubgStatBlock = (figures: PubgFigures) => (
  <View style={styles.boxes}>
    <Band title={I18n.t('team_statistic_data_kd')} value={figures.KD} />
    <View style={[styles.box, styles.lowerBox]}>
      <StatRow title={I18n.t('player_card_data_pubg_top_10')} value={figures.topTen} />
      <StatRow title={I18n.t('player_card_data_pubg_most_kills')} value={figures.mostKill} />
      <StatRow title={I18n.t('player_card_data_pubg_head_shots')} value={figures.headShot} />
    </View>
    <View style={styles.gap} />
    <Band title={I18n.t('game_data_avg_dmg')} value={figures.avgDamage} />
    <View style={[styles.box, styles.lowerBox]}>
      <StatRow title={I18n.t('team_statistic_data_avg_rank')} value={figures.avgRank} />
      <StatRow title={I18n.t('team_statistic_data_title_survival')} value={figures.survival} />
      <StatRow title={I18n.t('player_card_data_pubg_longest_kill')} value={figures.longestKill} />
    </View>
  </View>
);

const Band = ({ title, value }: { title: string; value: string }) => (
  <View style={[styles.box, styles.upperBox, styles.band]}>
    <Text style={styles.bandTitle}>{title}</Text>
    <Text style={type.figure}>{value}</Text>
  </View>
);

const StatRow = ({ title, value }: { title: string; value: string }) => (
  <View style={styles.row}>
    <Label text={title} style={styles.rowTitle} />
    <Text style={type.figure}>{value}</Text>
  </View>
);

/** The chosen figures, and the mode that they belong to. */
const VIOLET = 'rgb(73, 69, 189)';

const styles = StyleSheet.create({
  block: { gap: space.l, padding: space.l },
  options: { flexDirection: 'row', overflow: 'hidden', borderRadius: radius.box },
  option: { flex: 1, minHeight: 32, alignItems: 'center', justifyContent: 'center', backgroundColor: color.field },
  chosen: { backgroundColor: VIOLET },
  optionText: { ...type.body, fontWeight: '600' },
  mode: { flexDirection: 'row', alignItems: 'center', gap: space.l },
  bar: { height: 4, borderRadius: 2 },
  places: { flexDirection: 'row', justifyContent: 'space-between', marginTop: space.s },
  ring: { width: RING, height: RING, alignSelf: 'center', alignItems: 'center', justifyContent: 'center' },
  boxes: { gap: 4 },
  box: { paddingVertical: space.xs, paddingHorizontal: space.m, backgroundColor: color.raised },
  upperBox: { borderTopLeftRadius: radius.box, borderTopRightRadius: radius.box },
  lowerBox: { borderBottomLeftRadius: radius.box, borderBottomRightRadius: radius.box },
  gap: { height: space.xs },
  band: { alignItems: 'center', paddingVertical: space.s },
  bandTitle: { ...type.small, color: color.accent, textAlign: 'center' },
  row: { minHeight: 30, flexDirection: 'row', alignItems: 'center', gap: space.s },
  rowTitle: { flex: 1 },
  season: { gap: space.l },
  seasonTitle: {
    minHeight: 27,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: space.l,
    backgroundColor: VIOLET,
  },
  seasonName: { fontSize: 16, lineHeight: 22 },
});
