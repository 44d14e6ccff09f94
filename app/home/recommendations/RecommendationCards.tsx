import { observer } from 'mobx-react';
import type * as React from 'react';
import { StyleSheet, View } from 'react-native';
import type { ClubCardViewModel } from '../../club/card/ClubCardViewModel';
import { I18n } from '../../core/texts/I18n';
import { moneyFormat } from '../../core/utils/numbers';
import { Avatar, ClubAvatar } from '../../ui/avatar/Avatar';
import { FallbackImage } from '../../ui/avatar/FallbackImage';
import { OutlineButton } from '../../ui/buttons/OutlineButton';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import { Touchable } from '../../ui/buttons/Touchable';
import { CarouselSection } from '../../ui/carousel/CarouselSection';
import type { PictureSource } from '../../ui/Picture';
import { Fade } from '../../ui/surface/Fade';
import { Text } from '../../ui/Text';
import { color, display, radius, space, type } from '../../ui/theme';
import type { BlogPost } from '../../wall/records/BlogPost';
import { withCardUpdateGuard } from '../../wall/withCardUpdateGuard';
import type { DailyBlogViewModel } from './DailyBlogViewModel';
import type { RecommendationBlock } from './RecommendationBlock';
import type { RecommendedClubsViewModel } from './RecommendedClubsViewModel';
import type { RecommendedPlayerItemViewModel, RecommendedPlayersViewModel } from './RecommendedPlayersViewModel';
import type { RecommendedTeamItemViewModel, RecommendedTeamsViewModel } from './RecommendedTeamsViewModel';

type BlockCardProps<Entry> = {
  block: RecommendationBlock<Entry>;
  renderCard: (entry: Entry) => React.ReactNode;
  height?: number;
};

/** A block whose entries never came takes no room. */
const BlockCard = observer(function BlockCard<Entry>({ block, renderCard, height = 265 }: BlockCardProps<Entry>) {
  if (!block.loading && block.list.length === 0) return null;
  return (
    <View style={styles.block}>
      <CarouselSection
        viewModel={block}
        renderContent={renderCard}
        containerStyle={{ height }}
        contentStyle={styles.card}
      />
    </View>
  );
}) as <Entry>(props: BlockCardProps<Entry>) => React.ReactElement;

type ItemCardProps = {
  name: string;
  isBan: boolean;
  cover?: string | null;
  face: React.ReactElement;
  button: { text: string; suffixIcon?: PictureSource; isBorder: boolean; onClick: () => unknown };
  onClick: () => unknown;
  children: React.ReactNode;
};

/** Somebody to get to know: the face breaks out of the card's upper edge. */
function ItemCard({ name, isBan, cover, face, button, onClick, children }: ItemCardProps) {
  const Button = button.isBorder ? OutlineButton : PrimaryButton;
  return (
    <Touchable accessibilityLabel={name} onPress={onClick} style={styles.item}>
      <View style={styles.cover}>
        {!!cover && <FallbackImage source={{ uri: cover }} resizeMode="cover" style={styles.coverPicture} />}
        <Fade into={color.raised} />
      </View>
      <View style={styles.face}>{face}</View>
      <Text numberOfLines={1} style={styles.name}>
        {isBan && I18n.t('banned_hint')}
        {name}
      </Text>
      <View style={styles.facts}>{children}</View>
      <Button
        text={I18n.t(button.text)}
        suffixIcon={button.suffixIcon}
        onClick={() => void button.onClick()}
        style={styles.button}
      />
    </Touchable>
  );
}

const pictureOf = (uri: string | null) => (uri ? { uri } : null);

const ClubItem = observer(function ClubItem({ club }: { club: ClubCardViewModel }) {
  const { name, isBan, banner, avatar, followButton, onCardClick, followerCount, memberCount, isFeature } = club;
  return (
    <ItemCard
      name={name}
      isBan={isBan}
      cover={banner}
      face={<ClubAvatar gradient source={pictureOf(avatar)} style={styles.avatar} />}
      button={followButton}
      onClick={onCardClick}
    >
      {isFeature && <Text style={styles.featured}>{I18n.t('social_club_featured_club')}</Text>}
      <Counter text={I18n.t('player_followers')} count={followerCount} />
      <View style={styles.rule} />
      <Counter text={I18n.t('social_club_list_sorting_members')} count={memberCount} />
    </ItemCard>
  );
});

function Counter({ text, count }: { text: string; count: number }) {
  return (
    <View style={styles.counter}>
      <Text numberOfLines={1} style={styles.label}>
        {text}
      </Text>
      <Text numberOfLines={1} style={styles.count}>
        {moneyFormat(count)}
      </Text>
    </View>
  );
}

const TeamItem = observer(function TeamItem({ team }: { team: RecommendedTeamItemViewModel }) {
  const { name, isBan, banner, avatar, gameIcon, gameName, button, onClick } = team;
  return (
    <ItemCard
      name={name}
      isBan={isBan}
      cover={banner}
      face={<Avatar gradient isTeam source={pictureOf(avatar)} style={styles.avatar} />}
      button={button}
      onClick={onClick}
    >
      {!!gameIcon && <FallbackImage source={{ uri: gameIcon }} style={styles.gameIcon} />}
      <Text numberOfLines={1} style={styles.label}>
        {gameName}
      </Text>
    </ItemCard>
  );
});

const PlayerItem = observer(function PlayerItem({ player }: { player: RecommendedPlayerItemViewModel }) {
  const { username, isBan, cover, logo, followers, followButton, onCardClick } = player;
  return (
    <ItemCard
      name={username}
      isBan={isBan}
      cover={cover}
      face={<Avatar gradient source={pictureOf(logo)} style={styles.avatar} />}
      button={followButton}
      onClick={onCardClick}
    >
      <Text numberOfLines={1} style={styles.label}>
        <Text style={styles.count}>{moneyFormat(followers)}</Text> {I18n.t('player_followers')}
      </Text>
    </ItemCard>
  );
});

function DailyItem({ post, onClick }: { post: BlogPost; onClick: () => void }) {
  const uri = post.imageL?.uri;
  return (
    <Touchable accessibilityLabel={post.title} accessibilityRole="link" onPress={onClick} style={styles.daily}>
      {!!uri && <FallbackImage source={{ uri }} resizeMode="cover" style={styles.dailyPicture} />}
      <Text numberOfLines={3} style={styles.dailyTitle}>
        {post.title}
      </Text>
    </Touchable>
  );
}

type CardProps<Block> = { viewModel: Block };

export const RecommendedClubsCard = withCardUpdateGuard(({ viewModel }: CardProps<RecommendedClubsViewModel>) => (
  <BlockCard block={viewModel} renderCard={({ data }) => <ClubItem club={data} />} />
));

export const RecommendedTeamsCard = withCardUpdateGuard(({ viewModel }: CardProps<RecommendedTeamsViewModel>) => (
  <BlockCard block={viewModel} renderCard={(team) => <TeamItem team={team} />} />
));

export const RecommendedPlayersCard = withCardUpdateGuard(({ viewModel }: CardProps<RecommendedPlayersViewModel>) => (
  <BlockCard block={viewModel} renderCard={({ data }) => <PlayerItem player={data} />} />
));

export const DailyCard = withCardUpdateGuard(({ viewModel }: CardProps<DailyBlogViewModel>) => (
  <BlockCard
    block={viewModel}
    height={215}
    renderCard={(post) => <DailyItem post={post} onClick={() => viewModel.onCardClick(post)} />}
  />
));

const FACE = 54;

const styles = StyleSheet.create({
  block: { marginBottom: space.s },
  // The face may stand out of it.
  card: { overflow: 'visible', backgroundColor: 'transparent' },
  item: {
    flex: 1,
    marginTop: FACE / 2,
    padding: space.m,
    justifyContent: 'flex-end',
    borderRadius: radius.card,
    backgroundColor: color.raised,
  },
  cover: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: 84,
    overflow: 'hidden',
    borderTopLeftRadius: radius.card,
    borderTopRightRadius: radius.card,
  },
  coverPicture: { width: '100%', height: '100%' },
  face: { position: 'absolute', top: -FACE / 2, left: 0, right: 0, alignItems: 'center' },
  avatar: { width: FACE, height: FACE },
  name: { ...type.title, fontWeight: '700', textAlign: 'center' },
  facts: { minHeight: 36, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: space.s },
  featured: {
    position: 'absolute',
    left: -space.m,
    bottom: 64,
    paddingHorizontal: space.s,
    ...type.small,
    fontWeight: '700',
    color: color.bar,
    backgroundColor: color.star,
  },
  counter: { flex: 1, alignItems: 'center' },
  rule: { width: 1, height: 24, backgroundColor: color.rowLine },
  label: { ...type.small, color: color.textSecondary, flexShrink: 1 },
  count: { ...display, fontSize: 12, lineHeight: 16, color: color.text },
  gameIcon: { width: 16, height: 16, borderRadius: 3 },
  button: { flexGrow: 0, alignSelf: 'stretch', marginTop: space.xs },
  daily: { flex: 1, overflow: 'hidden', borderRadius: radius.card, backgroundColor: color.raised },
  dailyPicture: { width: '100%', height: 88 },
  dailyTitle: { ...type.body, fontWeight: '600', margin: space.m },
});
