import { StyleSheet, View } from 'react-native';
import { DividerLine } from '../ui/buttons/DividerLine';
import { Touchable } from '../ui/buttons/Touchable';
import { Bone, type SkeletonRow } from '../ui/list/Skeleton';
import { Text } from '../ui/Text';
import { color, space, type } from '../ui/theme';
import { ClubInfoRow } from './ClubInfoRow';
import { GamePlatformRow } from './GamePlatformRow';
import { TournamentCard } from './TournamentCard';
import { TournamentInfoBlock } from './TournamentInfoBlock';
import type { TournamentItemViewModel } from './TournamentItemViewModel';

/** The card of a tournament in a list. */
export function TournamentListItem({ data, searchText = '' }: { data: TournamentItemViewModel; searchText?: string }) {
  const spoken = [data.tournamentName, data.registrationHeader, data.startTime, data.clubName];
  return (
    <Touchable
      onPress={data.onCardClick}
      activeOpacity={0.7}
      accessibilityLabel={spoken.filter(Boolean).join(', ')}
      style={styles.item}
    >
      <TournamentCard
        isFeature={data.isFeature}
        ticketType={data.entry}
        prize={data.prize}
        banner={data.cover}
        title={data.tournamentName}
        highlightTitle={searchText}
        registrationString={data.registrationHeader}
      >
        <DividerLine />
        <ClubInfoRow name={data.clubName} avatar={data.clubAvatar} style={styles.club} />
        <DividerLine />
        <GamePlatformRow
          gameName={data.gameName}
          gameIcon={data.gameIcon}
          platformIcons={data.platformIcons}
          gameIconStyle={styles.gameIcon}
          gameNameStyle={styles.gameName}
          style={styles.game}
        />
        <TournamentInfoBlock
          mask={false}
          area={data.region}
          category={data.tournamentFormat}
          date={data.startTime}
          style={styles.facts}
        />
        {data.registrationFooter && (
          <>
            <DividerLine />
            <Text style={styles.status}>{data.registrationFooter}</Text>
          </>
        )}
      </TournamentCard>
    </Touchable>
  );
}

/** The card while its tournament is on the way. */
export const TournamentSkeleton: SkeletonRow = ({ index }) =>
  index < 3 && (
    <View style={styles.item}>
      <TournamentCard>
        <Bone width="70%" height={20} style={styles.boneTitle} />
        <DividerLine />
        <View style={[styles.club, styles.bones]}>
          <Bone width={40} height={40} />
          <Bone width={130} height={16} />
        </View>
        <DividerLine />
        <View style={[styles.game, styles.boneFacts]}>
          {[100, 60, 190, 150].map((width) => (
            <Bone key={width} width={width} height={14} />
          ))}
        </View>
      </TournamentCard>
    </View>
  );

const styles = StyleSheet.create({
  item: { marginHorizontal: space.l, marginBottom: space.l },
  club: { paddingVertical: 10 },
  game: { gap: space.s, paddingTop: space.m },
  gameIcon: { width: 18, height: 18 },
  gameName: { ...type.small, color: color.textSecondary },
  facts: { paddingHorizontal: 0, paddingTop: 6, backgroundColor: 'transparent' },
  status: { paddingTop: space.m, fontSize: 16, lineHeight: 20, textAlign: 'center' },
  boneTitle: { position: 'absolute', top: 14, left: space.m },
  bones: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  boneFacts: { gap: 10 },
});
