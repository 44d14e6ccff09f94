import { StyleSheet } from 'react-native';
import { DividerLine } from '../ui/buttons/DividerLine';
import { Touchable } from '../ui/buttons/Touchable';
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

const styles = StyleSheet.create({
  item: { marginHorizontal: space.l, marginBottom: space.l },
  club: { paddingVertical: 10 },
  game: { gap: space.s, paddingTop: space.m },
  gameIcon: { width: 18, height: 18 },
  gameName: { ...type.small, color: color.textSecondary },
  facts: { paddingHorizontal: 0, paddingTop: 6, backgroundColor: 'transparent' },
  status: { paddingTop: space.m, fontSize: 16, lineHeight: 20, textAlign: 'center' },
});
