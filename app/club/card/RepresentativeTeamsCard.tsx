import { StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { Avatar } from '../../ui/avatar/Avatar';
import { FallbackImage } from '../../ui/avatar/FallbackImage';
import { Touchable } from '../../ui/buttons/Touchable';
import { CarouselSection, type CarouselSectionProps } from '../../ui/carousel/CarouselSection';
import { Text } from '../../ui/Text';
import { color, radius, space, type } from '../../ui/theme';
import type { WallRow } from '../../wall/WallRow';
import { withCardUpdateGuard } from '../../wall/withCardUpdateGuard';

interface RepresentativeTeam {
  ID: string | number;
  /** Address of a picture. */
  avatar?: string | null;
  name: string;
}

/** The teams that play one game for a club. */
export interface GameTeams {
  gameIcon?: string | null;
  teams: readonly RepresentativeTeam[];
}

type RepresentativeTeamsCardProps = {
  viewModel: WallRow & CarouselSectionProps<GameTeams>['viewModel'];
  onTeamClick?: (team: RepresentativeTeam) => void;
};

/** The teams of a club, game by game. */
export const RepresentativeTeamsCard = withCardUpdateGuard(
  ({ viewModel, onTeamClick }: RepresentativeTeamsCardProps) => (
    <CarouselSection
      viewModel={viewModel}
      containerStyle={styles.body}
      renderContent={({ gameIcon, teams }) => (
        <View style={styles.card}>
          <Text numberOfLines={1} style={styles.title}>
            {I18n.t('social_club_representative_team')}
          </Text>
          {!!gameIcon && <FallbackImage source={{ uri: gameIcon }} resizeMode="contain" style={styles.game} />}
          {teams.map((team) => (
            <Touchable key={team.ID} onPress={() => onTeamClick?.(team)} style={styles.team}>
              <Avatar isTeam gradient source={{ uri: team.avatar }} style={styles.logo} />
              <Text numberOfLines={1} style={styles.name}>
                {team.name}
              </Text>
            </Touchable>
          ))}
        </View>
      )}
    />
  ),
);

const styles = StyleSheet.create({
  body: { height: 260 },
  card: { flex: 1, gap: space.s, padding: space.m, borderRadius: radius.card, backgroundColor: color.raised },
  title: { ...type.title, color: color.accent },
  game: { width: 110, height: 36 },
  team: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: space.m },
  logo: { width: 40, height: 40 },
  name: { ...type.body, flex: 1 },
});
