import { StyleSheet, View } from 'react-native';
import { format } from '../../core/texts/format';
import { I18n } from '../../core/texts/I18n';
import { moneyFormat } from '../../core/utils/numbers';
import { ClubAvatar } from '../../ui/avatar/Avatar';
import { FallbackImage } from '../../ui/avatar/FallbackImage';
import { DividerLine } from '../../ui/buttons/DividerLine';
import { Touchable } from '../../ui/buttons/Touchable';
import { FeaturedFlag } from '../../ui/surface/FeaturedFlag';
import { Text } from '../../ui/Text';
import { color, radius, space, type } from '../../ui/theme';
import { withCardStyle } from '../../wall/withCardStyle';
import { FollowButton } from './FollowButton';

export interface FeaturedClubCardData {
  onCardClick: () => void;
  /** Addresses of pictures. */
  avatar?: string | null;
  gameIcon?: string | null;
  name: string;
  followerCount: number;
  isFollower: boolean;
  onFollow: () => void;
  onUnFollow: () => void;
  /** Of the club's next tournament, with its free places and its time. */
  tournamentName: string;
  vacancy: string;
  time: string;
}

/** A featured club among the posts of a feed, with its next tournament. */
export const FeaturedClubCard = withCardStyle(
  ({ viewModel }: { viewModel: FeaturedClubCardData }) => (
    <View style={styles.card}>
      {/* Lies under the rest: a screen reader can't reach a button inside another one. */}
      <Touchable accessibilityLabel={viewModel.name} onPress={viewModel.onCardClick} style={StyleSheet.absoluteFill} />
      <FeaturedFlag />
      <View style={styles.row}>
        <ClubAvatar gradient source={{ uri: viewModel.avatar }} style={styles.logo} />
        <View style={styles.column}>
          <View style={styles.through}>
            <Text numberOfLines={1} style={type.section}>
              {viewModel.name}
            </Text>
          </View>
          <View style={styles.followers}>
            <View style={styles.through}>
              <Text numberOfLines={1} style={styles.secondary}>
                {format(I18n.t('social_club_featured_club_followers'), moneyFormat(viewModel.followerCount))}
              </Text>
            </View>
            <FollowButton
              isFollow={viewModel.isFollower}
              follow={viewModel.onFollow}
              unFollow={viewModel.onUnFollow}
              style={styles.follow}
            />
          </View>
        </View>
      </View>
      <DividerLine />
      <View style={styles.through}>
        <Text numberOfLines={1} style={type.title}>
          {I18n.t('social_club_featured_club_upcoming_battle')}
        </Text>
      </View>
      <View style={[styles.row, styles.through]}>
        <FallbackImage source={{ uri: viewModel.gameIcon }} resizeMode="contain" style={styles.game} />
        <View style={styles.column}>
          <Text numberOfLines={1} style={type.title}>
            {viewModel.tournamentName}
          </Text>
          <Fact label="social_club_featured_club_vacancy" value={viewModel.vacancy} />
          <Fact label="player_card_booking_complete_time" value={viewModel.time} />
        </View>
      </View>
    </View>
  ),
  { marginBottom: 8 },
);

const Fact = ({ label, value }: { label: string; value: string }) => (
  <View style={styles.fact}>
    <Text numberOfLines={1} style={styles.secondary}>
      {I18n.t(label)}
    </Text>
    <Text numberOfLines={1} style={styles.value}>
      {value}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  card: { gap: space.m, padding: space.l, paddingTop: 38 },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m, pointerEvents: 'box-none' },
  column: { flex: 1, gap: 2, pointerEvents: 'box-none' },
  logo: { width: 50, height: 50, pointerEvents: 'none' },
  followers: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    pointerEvents: 'box-none',
  },
  follow: { width: 120, marginHorizontal: 0 },
  secondary: { ...type.small, flexShrink: 1, color: color.textSecondary },
  /** To the card: on Android only a View lets a finger through. */
  through: { flexShrink: 1, pointerEvents: 'none' },
  game: { width: 40, height: 40, borderRadius: radius.round },
  fact: { flexDirection: 'row', gap: space.s },
  value: { ...type.small, flexShrink: 1 },
});
