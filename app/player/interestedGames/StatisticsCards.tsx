import Delete from '@phosphor-icons/core/assets/regular/trash.svg';
import Upload from '@phosphor-icons/core/assets/regular/upload-simple.svg';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { openPage } from '../../core/navigation/openPage';
import { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { FallbackImage } from '../../ui/avatar/FallbackImage';
import { GradientProgressBar } from '../../ui/buttons/GradientProgressBar';
import { SquareButton } from '../../ui/buttons/SquareButton';
import { Touchable } from '../../ui/buttons/Touchable';
import { Picture } from '../../ui/Picture';
import { Gradient } from '../../ui/surface/Gradient';
import { Text } from '../../ui/Text';
import { color, radius, space, type } from '../../ui/theme';
import type {
  DotaPositionItem,
  GameTitleItem,
  LolPositionItem,
  MostPlayedItem,
  Position,
  ProofImageItem,
  RankEntry,
  RankItem,
  RecentMatchesItem,
} from '../gameCards/gameItems';
import { Badge, Figure, FigureRow, inlineFigure, Label, SectionHeader, WinLoss } from './statisticsParts';

const TITLE_LIGHT = ['rgba(94, 85, 255, 0.42)', 'rgba(94, 85, 255, 0)'] as const;

export const GameTitleCard = ({ item }: { item: GameTitleItem }) => (
  <View style={styles.title}>
    <Gradient colors={TITLE_LIGHT} style={StyleSheet.absoluteFill} />
    <Badge address={item.gameIcon} width={74} height={103} corners={radius.box} />
    <View style={styles.titleText}>
      <Text role="heading" style={type.score}>
        {item.gameName}
      </Text>
      <View style={styles.fact}>
        <Text numberOfLines={1} style={styles.factText}>
          {item.gameID}
        </Text>
        {item.verifyIcon && <Picture source={item.verifyIcon} width={14} tint={color.online} />}
      </View>
      <View style={styles.fact}>
        <Picture source={item.platformIcon} width={14} tint={color.textSecondary} />
        <Text numberOfLines={1} style={styles.factText}>
          {item.platform}
        </Text>
      </View>
    </View>
  </View>
);

export const RankCard = ({ item }: { item: RankItem }) =>
  item.rankList.map((entry) => <Rank key={entry.rankTitle} {...entry} />);

const Rank = (entry: RankEntry) => (
  <View style={styles.rank}>
    <Badge address={entry.rankIcon} width={46} height={52} />
    <View style={styles.fill}>
      <Text numberOfLines={1} style={styles.factText}>
        {entry.rankTitle}
      </Text>
      <Text style={type.figure}>{entry.rankValue}</Text>
      <View style={styles.rankFigures}>
        <Figure title={entry.leftInfoTitle} value={entry.leftInfoValue} />
        <View style={styles.shrink}>
          <Label text={I18n.t('game_data_win_rate')} />
          <View style={styles.winRate}>
            <Text style={type.figure}>{entry.winRate}</Text>
            <WinLoss win={entry.win} lose={entry.lose} />
          </View>
        </View>
      </View>
    </View>
  </View>
);

export const RecentMatchesCard = ({ item }: { item: RecentMatchesItem }) => (
  <>
    <SectionHeader title={I18n.t('player_card_data_recent_20_matches')} />
    <View style={styles.matches}>
      <View style={styles.matchesRate}>
        <Figure title={I18n.t('game_data_win_rate')} value={item.winRateStr} />
      </View>
      <View style={styles.matchesBar}>
        <Label text={`${item.win}W - ${item.lose}L`} />
        <GradientProgressBar progress={item.winRateVal} pipe={styles.bar} />
        <Label text={item.KDA} />
      </View>
    </View>
    <FigureRow
      figures={[
        [item.leftTitle, item.leftValue],
        [item.middleTitle, item.middleValue],
        [item.rightTitle, item.rightValue],
      ]}
    />
  </>
);

export const LolPreferredPositionCard = ({ item }: { item: LolPositionItem }) => (
  <>
    <SectionHeader title={I18n.t('player_card_data_preferred_position')} />
    {item.position.map((position, at) => (
      <View key={position.name} style={at === 1 && styles.divided}>
        <PositionRow {...position} />
      </View>
    ))}
  </>
);

const PositionRow = ({ icon, name, ratio, ...results }: Position) => (
  <View style={styles.position}>
    <Badge address={icon} width={24} />
    <View style={styles.fill}>
      <Text style={styles.positionName}>
        {name} <Text style={styles.factText}>{ratio}</Text>
      </Text>
      <WinLoss {...results} />
    </View>
  </View>
);

export const MostPlayedCard = ({ item }: { item: MostPlayedItem }) => (
  <>
    <SectionHeader title={item.title} />
    <View style={styles.characters}>
      {item.character.map(({ icon, KDA, ...results }) => (
        <View key={icon} style={styles.character}>
          <Badge address={icon} width={52} corners={radius.box} />
          <View style={styles.fill}>
            <WinLoss {...results} />
            <Text style={styles.positionName}>
              {I18n.t('team_statistic_data_kda')} <Text style={inlineFigure}>{KDA}</Text>
            </Text>
          </View>
        </View>
      ))}
    </View>
  </>
);

export const DotaPreferredPositionCard = ({ item: { position, lanes } }: { item: DotaPositionItem }) => (
  <>
    <SectionHeader title={I18n.t('player_card_data_preferred_position')} />
    {position && (
      <>
        <PositionRow {...position} />
        <FigureRow
          figures={[
            [I18n.t('team_statistic_data_kda'), position.KDA],
            [I18n.t('team_statistic_data_lh'), position.LH],
            [I18n.t('player_card_data_dota2_kp'), position.KP],
          ]}
        />
        <View style={styles.line} />
      </>
    )}
    {lanes.map((lane) => (
      <PositionRow key={`${lane.icon} ${lane.name}`} {...lane} />
    ))}
  </>
);

export const ProofImageCard = ({ item }: { item: ProofImageItem }) => {
  const { title, isSelf, proofImages, onUploadPress, onRemove } = item;
  const { width } = useWindowDimensions();
  return (
    <>
      <SectionHeader title={title}>
        {isSelf && (
          <Touchable
            accessibilityLabel={I18n.t('a11y_add_photo')}
            drawnWidth={24}
            drawnHeight={24}
            onPress={onUploadPress}
          >
            <Picture source={Upload} width={24} />
          </Touchable>
        )}
      </SectionHeader>
      {proofImages.map((imageUrl) => (
        <View key={imageUrl} style={[styles.proof, { width: (width * 2) / 3 }]}>
          <Touchable
            accessibilityLabel={I18n.t('a11y_photo')}
            onPress={() => openPage(APP_STACK.Photo, { viewModel: { imageUrl } })}
          >
            <FallbackImage
              source={{ uri: imageUrl }}
              resizeMode="cover"
              accessible={false}
              style={{ width: (width * 2) / 3, height: PROOF_HEIGHT, borderRadius: radius.box }}
            />
          </Touchable>
          {isSelf && (
            <SquareButton
              icon={Delete}
              accessibilityLabel={I18n.t('a11y_remove')}
              size={24}
              iconSize={16}
              onPress={onRemove}
              style={styles.removeProof}
            />
          )}
        </View>
      ))}
    </>
  );
};

const PROOF_HEIGHT = 154;

const styles = StyleSheet.create({
  fill: { flex: 1 },
  shrink: { flexShrink: 1 },
  title: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.l,
    padding: space.l,
    borderBottomWidth: 2,
    borderBottomColor: color.page,
  },
  titleText: { flex: 1, gap: 6 },
  fact: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  factText: { ...type.small, flexShrink: 1, color: color.textSecondary },
  rank: { flexDirection: 'row', gap: space.m, padding: space.l },
  rankFigures: { flexDirection: 'row', gap: space.l, marginTop: space.s },
  winRate: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6 },
  matches: { flexDirection: 'row', alignItems: 'center', gap: space.l, padding: space.l },
  matchesRate: { maxWidth: '40%' },
  matchesBar: { flex: 1, gap: space.s },
  bar: { height: 4, borderRadius: 2 },
  divided: { borderTopWidth: 2, borderTopColor: color.page },
  position: { flexDirection: 'row', alignItems: 'center', gap: space.m, padding: space.l, paddingVertical: space.m },
  positionName: { fontSize: 16, lineHeight: 22 },
  characters: { gap: space.l, padding: space.l },
  character: { flexDirection: 'row', alignItems: 'center', gap: space.l },
  line: { height: 2, backgroundColor: 'rgba(255, 255, 255, 0.1)' },
  proof: { marginTop: space.l, marginLeft: space.l, height: PROOF_HEIGHT },
  removeProof: { position: 'absolute', top: 6, right: 6 },
});
