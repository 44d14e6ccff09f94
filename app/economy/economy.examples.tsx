import { StyleSheet } from 'react-native';
import { I18n } from '../core/texts/I18n';
import { Text } from '../ui/Text';
import { color, type } from '../ui/theme';
import { BattlePassLevelStat } from './BattlePassLevelStat';
import { SegmentedProgressBar } from './SegmentedProgressBar';

export default [
  {
    name: 'Level in the battle pass, with a line below',
    wide: true,
    render: () => (
      <BattlePassLevelStat level={7} current={1860} total={2400} progress={1860 / 2400}>
        <Text style={styles.link}>{I18n.t('me_menu_battle_pass')}</Text>
      </BattlePassLevelStat>
    ),
  },
  {
    name: 'Level of somebody without a battle pass, and a finished one with long numbers',
    wide: true,
    render: () => (
      <>
        <BattlePassLevelStat level={1} current="-" total="-" progress={Number.NaN} />
        <BattlePassLevelStat level={100} current={123456} total={123456} progress={1} />
      </>
    ),
  },
  { name: 'Bar in four quarters, without anything given', render: () => <SegmentedProgressBar /> },
];

const styles = StyleSheet.create({ link: { ...type.body, color: color.link } });
