import { Image } from 'expo-image';
import { observer } from 'mobx-react';
import * as React from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { BusyIndicator } from '../../ui/bars/BusyIndicator';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import { Text } from '../../ui/Text';
import { color, radius, space } from '../../ui/theme';
import type { GameCardViewModel } from '../gameCards/GameCardViewModel';
import type { GameItem } from '../gameCards/gameItems';
import { NoDataGameCardViewModel } from '../gameCards/NoDataGameCardViewModel';
import { PubgRankCard, PubgRecentMatchesCard, SeasonStatsCard } from './PubgCards';
import {
  DotaPreferredPositionCard,
  GameTitleCard,
  LolPreferredPositionCard,
  MostPlayedCard,
  ProofImageCard,
  RankCard,
  RecentMatchesCard,
} from './StatisticsCards';

interface SlideProps {
  card: GameCardViewModel;
  /** Of the card in the middle: another one brings each card back to its top. */
  currentIndex: number;
  width: number;
}

/** The card of one game. */
export const InterestedGameSlide = observer(function InterestedGameSlide({ card, currentIndex, width }: SlideProps) {
  const scroll = React.useRef<ScrollView>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the index says when, not where to
  React.useEffect(() => {
    scroll.current?.scrollTo({ y: 0, animated: true });
  }, [currentIndex]);
  const { loading, dataViewModel } = card;
  return (
    <View style={[styles.card, { width: width - 16 }]}>
      {loading || !dataViewModel ? (
        <View style={styles.busy}>
          <BusyIndicator color={color.text} />
        </View>
      ) : (
        <ScrollView ref={scroll} bounces={false} showsVerticalScrollIndicator={false}>
          {dataViewModel instanceof NoDataGameCardViewModel ? (
            <NoData viewModel={dataViewModel} />
          ) : (
            <>
              <Items list={dataViewModel.list} />
              <View style={styles.more}>
                <PrimaryButton
                  text={I18n.t('btn_more')}
                  onClick={dataViewModel.onMoreClick}
                  style={styles.moreButton}
                />
              </View>
            </>
          )}
        </ScrollView>
      )}
    </View>
  );
});

const Items = ({ list }: { list: readonly GameItem[] }) => list.map((item) => <Item key={item.type} item={item} />);

function Item({ item }: { item: GameItem }): React.JSX.Element {
  switch (item.type) {
    case 'GameTitle':
      return <GameTitleCard item={item} />;
    case 'Rank':
      return <RankCard item={item} />;
    case 'PUBGRank':
      return <PubgRankCard item={item} />;
    case 'RecentMatches':
      return <RecentMatchesCard item={item} />;
    case 'PUBGRecentMatches':
      return <PubgRecentMatchesCard item={item} />;
    case 'Season':
      return <SeasonStatsCard item={item} />;
    case 'LOLPreferredPosition':
      return <LolPreferredPositionCard item={item} />;
    case 'DOTAPreferredPosition':
      return <DotaPreferredPositionCard item={item} />;
    case 'MostPlayed':
      return <MostPlayedCard item={item} />;
    case 'ProofImage':
      return <ProofImageCard item={item} />;
  }
}

const noData = require('../../assets/list/no_data.png');

const NoData = observer(function NoData({ viewModel }: { viewModel: NoDataGameCardViewModel }) {
  const { noDataList, proofImages, hasManualData, checkGameData } = viewModel;
  return (
    <>
      <Items list={noDataList} />
      <View style={styles.noData}>
        {proofImages.length === 0 && (
          <Image source={noData} contentFit="contain" accessible={false} style={styles.picture} />
        )}
        {hasManualData ? (
          <PrimaryButton
            text={I18n.t('player_card_data_go_web')}
            numberOfLines={2}
            onClick={checkGameData}
            style={styles.webButton}
          />
        ) : (
          <Text style={styles.noDataText}>{I18n.t('player_card_data_no_data_desc2')}</Text>
        )}
      </View>
    </>
  );
});

const styles = StyleSheet.create({
  card: {
    flex: 1,
    marginHorizontal: 8,
    overflow: 'hidden',
    borderWidth: 2,
    borderRadius: radius.box,
    borderColor: color.raised,
    backgroundColor: color.bar,
  },
  busy: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  more: { paddingVertical: 27, paddingHorizontal: space.l, backgroundColor: color.page },
  moreButton: { height: 36 },
  noData: { alignItems: 'center', padding: space.l, paddingBottom: space.xxl },
  picture: { width: 170, height: 170 },
  webButton: { flexGrow: 0, minHeight: 30, marginTop: space.xxl, paddingHorizontal: space.l },
  noDataText: {
    marginTop: 20,
    fontSize: 16,
    lineHeight: 22,
    color: color.textSecondary,
    opacity: 0.5,
    textAlign: 'center',
  },
});
