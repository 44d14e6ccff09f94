import Recommended from '@phosphor-icons/core/assets/fill/medal-fill.svg';
import { StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { Avatar } from '../../ui/avatar/Avatar';
import { FallbackImage } from '../../ui/avatar/FallbackImage';
import { OutlineButton } from '../../ui/buttons/OutlineButton';
import { CarouselSection } from '../../ui/carousel/CarouselSection';
import { Picture } from '../../ui/Picture';
import { Text } from '../../ui/Text';
import { color, radius, space, type } from '../../ui/theme';

export interface FeaturedTeam {
  id: string | number;
  isBan?: boolean;
  /** Addresses of pictures. */
  logoImageUri?: string | null;
  gameIconUri?: string | null;
  name: string;
  applicationDescription?: string | null;
  /** Pictures of the members who recommend the team. */
  recommends: readonly string[];
}

export interface FeaturedTeams {
  /** Key of a text. */
  title: string;
  teams: readonly FeaturedTeam[];
  moreClick: () => void;
  goToRecruitDetail: (team: FeaturedTeam) => void;
}

/** Teams that members recommend, side by side between the posts of a wall. */
export function FeatureTeamCard({ viewModel }: { viewModel: FeaturedTeams }) {
  const { title, teams, moreClick, goToRecruitDetail } = viewModel;
  return (
    <CarouselSection
      viewModel={{ title, list: teams, moreClick }}
      containerStyle={styles.strip}
      renderContent={(team) => <TeamInStrip team={team} onClick={() => goToRecruitDetail(team)} />}
    />
  );
}

function TeamInStrip({ team, onClick }: { team: FeaturedTeam; onClick: () => void }) {
  const { recommends } = team;
  // There is room for two: of more, the first one stands for all.
  const shown = recommends.length === 2 ? recommends : recommends.slice(0, 1);
  return (
    <View style={styles.team}>
      <View style={styles.head}>
        <Avatar isTeam gradient source={{ uri: team.logoImageUri }} style={styles.logo} />
        <Text numberOfLines={1} style={styles.name}>
          {`${team.isBan ? I18n.t('banned_hint') : ''}${team.name}`}
        </Text>
      </View>
      <Text numberOfLines={2} style={styles.description}>
        {team.applicationDescription}
      </Text>
      <View style={styles.members}>
        {shown.map((uri) => (
          <Avatar key={uri} source={{ uri }} style={styles.member} />
        ))}
      </View>
      <View style={styles.footer}>
        <FallbackImage source={{ uri: team.gameIconUri }} resizeMode="cover" accessible={false} style={styles.game} />
        <OutlineButton
          text={I18n.t('recommended_team_detail')}
          onClick={onClick}
          fontStyle={styles.buttonText}
          style={styles.button}
        />
      </View>
      <Picture source={Recommended} width={22} tint={color.star} style={styles.recommended} />
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { height: 186, paddingVertical: space.s },
  team: { flex: 1, padding: space.s },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.s, paddingRight: space.xl },
  logo: { width: 50, height: 50 },
  name: { ...type.title, flex: 1, fontWeight: '700' },
  description: { ...type.small, minHeight: 32, marginTop: space.xs, color: color.textSecondary },
  members: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: space.xs },
  member: { width: 26, height: 26 },
  footer: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  game: { width: 110, height: 36, borderRadius: radius.small },
  button: { flexGrow: 1, flexShrink: 1, paddingHorizontal: space.xs, borderColor: color.text },
  buttonText: { color: color.text },
  recommended: { position: 'absolute', top: space.s, right: space.s },
});
