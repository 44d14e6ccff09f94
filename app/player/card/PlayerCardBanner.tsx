import Camera from '@phosphor-icons/core/assets/fill/camera-fill.svg';
import Next from '@phosphor-icons/core/assets/regular/caret-right.svg';
import Chat from '@phosphor-icons/core/assets/regular/chat-circle.svg';
import Check from '@phosphor-icons/core/assets/regular/check.svg';
import More from '@phosphor-icons/core/assets/regular/dots-three.svg';
import Language from '@phosphor-icons/core/assets/regular/translate.svg';
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import { AppManager } from '../../core/app/AppManager';
import { format } from '../../core/texts/format';
import { I18n } from '../../core/texts/I18n';
import { moneyFormat } from '../../core/utils/numbers';
import { OutlineButton } from '../../ui/buttons/OutlineButton';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import { pairedButton } from '../../ui/buttons/pairedButton';
import { SquareButton } from '../../ui/buttons/SquareButton';
import { Touchable } from '../../ui/buttons/Touchable';
import { Bone } from '../../ui/list/Skeleton';
import { Picture, type PictureSource } from '../../ui/Picture';
import { Text } from '../../ui/Text';
import { color, space, type } from '../../ui/theme';
import { CardCover } from '../CardCover';
import { FramedAvatar } from '../FramedAvatar';
import { goalFact } from '../goals';
import type { MemberRole } from '../PlayerProfile';

export interface BannerProfile {
  /** Undefined until the member is known. */
  memberId?: number;
  nickname?: string;
  level?: number;
  /** Addresses of pictures. */
  avatar?: string | null;
  border?: string | null;
  cover?: string | null;
  postCount?: number;
  followerCount?: number;
  followingCount?: number;
  isFollowing?: boolean;
  personalGoal?: string;
  mainLanguage?: string;
  memberRoles?: readonly MemberRole[];
  /** What the member tells about themselves has come: goal, language and roles. */
  hasAbout?: boolean;
}

export interface PlayerCardBannerProps {
  profile?: BannerProfile;
  /** The card is the signed-in member's own. */
  isSelf?: boolean;
  moreOptions?: readonly { text: string; onSelect: () => void }[];
  onAvatarEdit?: () => void;
  onCoverEdit?: () => void;
  onFollowClick?: () => void;
  onUnfollowClick?: () => void;
  onInviteToClick?: () => void;
  onChatClick?: () => void;
  goToPosts?: () => void;
  goToFollowers?: () => void;
  goToFollowings?: () => void;
  goToAboutMember?: () => void;
}

/** The head of a player card: who it is, how many follow, and what can be done with them. */
export function PlayerCardBanner({ profile = {}, isSelf = false, ...actions }: PlayerCardBannerProps) {
  const { nickname = '', memberRoles = [], personalGoal, hasAbout = false } = profile;
  const goal = goalFact(personalGoal);
  return (
    <View>
      <CardCover source={profile.cover} />
      <View style={styles.head}>
        <View>
          <FramedAvatar avatar={profile.avatar} frame={profile.border} level={profile.level} />
          {isSelf && (
            <CameraButton
              label={`${I18n.t('a11y_change_picture')}, ${nickname}`}
              onPress={actions.onAvatarEdit}
              style={styles.avatarCamera}
            />
          )}
        </View>
        <Text role="heading" numberOfLines={1} style={styles.name}>
          {nickname}
        </Text>
      </View>
      {isSelf && (
        <View style={styles.coverEdge}>
          <CameraButton
            label={`${I18n.t('a11y_change_picture')}, ${I18n.t('me_player_card_cover')}`}
            onPress={actions.onCoverEdit}
            style={styles.coverCamera}
          />
        </View>
      )}
      <View style={styles.counters}>
        <Counter title={I18n.t('btn_wall_posts')} count={profile.postCount} onPress={actions.goToPosts} />
        <Counter title={I18n.t('player_followers')} count={profile.followerCount} onPress={actions.goToFollowers} />
        <Counter title={I18n.t('player_following')} count={profile.followingCount} onPress={actions.goToFollowings} />
      </View>
      {!isSelf && <Actions isKnown={profile.memberId !== undefined} isFollowing={!!profile.isFollowing} {...actions} />}
      <View style={styles.divider} />
      <View style={styles.facts}>
        {goal && <Fact {...goal} />}
        {hasAbout && <Fact icon={Language} text={profile.mainLanguage ?? 'N/A'} />}
      </View>
      {memberRoles.length > 0 && (
        <View style={styles.roles}>
          {memberRoles.map(({ key, text }) => (
            <Text key={key} style={styles.role}>
              {text}
            </Text>
          ))}
        </View>
      )}
      <Touchable
        disabled={!hasAbout}
        onPress={actions.goToAboutMember}
        drawnHeight={20}
        style={[styles.about, !hasAbout && styles.hidden]}
      >
        <Text numberOfLines={1} style={styles.aboutText}>
          {format(I18n.t('me_player_card_about_me'), nickname)}
        </Text>
        <Picture source={Next} width={16} tint={color.link} />
      </Touchable>
    </View>
  );
}

interface CameraButtonProps {
  label: string;
  onPress?: () => void;
  style: StyleProp<ViewStyle>;
}

const CameraButton = ({ label, onPress, style }: CameraButtonProps) => (
  <SquareButton
    icon={Camera}
    accessibilityLabel={label}
    onPress={onPress}
    size={24}
    iconSize={14}
    style={[styles.camera, style]}
  />
);

/** Nothing stands there until the number is known; its room does. */
function Counter({ title, count, onPress }: { title: string; count?: number; onPress?: () => void }) {
  const value = moneyFormat(count);
  return (
    <Touchable onPress={onPress} accessibilityLabel={`${title} ${value}`.trim()} style={styles.counter}>
      <Text numberOfLines={1} style={styles.counterTitle}>
        {title}
      </Text>
      <Text numberOfLines={1} adjustsFontSizeToFit style={[styles.count, value.length > 7 && styles.longCount]}>
        {value}
      </Text>
    </Touchable>
  );
}

type ActionsProps = Omit<PlayerCardBannerProps, 'profile' | 'isSelf'> & { isKnown: boolean; isFollowing: boolean };

function Actions({ isKnown, isFollowing, moreOptions = [], ...actions }: ActionsProps) {
  const onMoreClick = () => {
    ScreenTracker.send('moreInfo');
    AppManager.showActionSheet(moreOptions, (index) => moreOptions[index]?.onSelect());
  };
  const { width } = useWindowDimensions();
  // Beside the icons the smallest phones have no room for words.
  const [row, square] = width < NARROW ? [styles.wrapped, styles.wide] : [null, null];
  const follow = I18n.t(isFollowing ? 'social_club_btn_followed' : 'social_club_btn_follow');
  const invite = I18n.t('explore_invite_to');
  const following = isFollowing ? (
    <OutlineButton
      {...fitting(follow)}
      suffixIcon={Check}
      onClick={actions.onUnfollowClick}
      style={[styles.button, styles.outlined]}
    />
  ) : (
    <PrimaryButton {...fitting(follow)} onClick={actions.onFollowClick} style={styles.button} />
  );
  const inviting = <PrimaryButton {...fitting(invite)} onClick={actions.onInviteToClick} style={styles.button} />;
  // Who isn't known yet can neither be followed nor invited nor written to.
  const coming = <Bone width={90} height={36} style={styles.button} />;
  return (
    <View style={[styles.actions, row]}>
      {isKnown ? following : coming}
      {isKnown ? inviting : coming}
      <SquareButton
        icon={Chat}
        accessibilityLabel={I18n.t('a11y_chat')}
        onPress={actions.onChatClick}
        disabled={!isKnown}
        style={square}
      />
      <SquareButton icon={More} accessibilityLabel={I18n.t('a11y_more')} onPress={onMoreClick} style={square} />
    </View>
  );
}

const NARROW = 350;

/** Some languages need two lines for what English says in a word. */
const fitting = (text: string) =>
  text.length > 9 ? { text, numberOfLines: 2, fontStyle: styles.longWords } : { text };

const FACT_HEIGHT = 22;

const Fact = ({ icon, text }: { icon: PictureSource; text: string }) => (
  <View style={styles.fact}>
    <Picture source={icon} width={FACT_HEIGHT} tint={color.link} />
    <Text numberOfLines={2} style={styles.factText}>
      {text}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  head: { alignItems: 'center', paddingTop: 39, paddingHorizontal: space.l },
  // The room is there before the name is.
  name: { ...type.name, minHeight: type.name.lineHeight, maxWidth: '100%', marginTop: space.s, textAlign: 'center' },
  camera: { borderRadius: 12 },
  avatarCamera: { position: 'absolute', top: 10, right: 14 },
  // As high as the cover, whatever the width of the card.
  coverEdge: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    aspectRatio: 343 / 107,
    pointerEvents: 'box-none',
  },
  coverCamera: { position: 'absolute', right: 7, bottom: 11 },
  counters: { flexDirection: 'row', marginTop: space.xxl, paddingHorizontal: space.s },
  counter: { flex: 1, alignItems: 'center', paddingHorizontal: space.xs },
  counterTitle: { ...type.small, color: color.textSecondary },
  count: { ...type.score, minHeight: type.score.lineHeight, marginTop: 2 },
  longCount: { fontSize: 14 },
  actions: { flexDirection: 'row', gap: space.s, marginTop: space.xl, paddingHorizontal: space.l },
  button: { ...pairedButton, flexGrow: 1, flexShrink: 1, flexBasis: 90, height: 36 },
  // The words and their tick share a line in Russian too.
  outlined: { paddingHorizontal: 2 },
  longWords: { fontSize: 12, lineHeight: 14, paddingHorizontal: 2 },
  wrapped: { flexWrap: 'wrap' },
  wide: { flexGrow: 1, flexBasis: '40%' },
  divider: { height: 4, marginTop: space.xl, backgroundColor: color.page },
  // The room is there before the facts are.
  facts: {
    flexDirection: 'row',
    gap: space.m,
    minHeight: FACT_HEIGHT,
    marginTop: space.xl,
    paddingHorizontal: space.l,
  },
  fact: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: space.s },
  factText: { ...type.body, flex: 1, fontSize: 16 },
  // A tag goes on to the next line as a whole.
  roles: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: space.xs,
    marginTop: space.l,
    paddingHorizontal: space.l,
  },
  role: { ...type.body, maxWidth: '100%', color: color.accent },
  about: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.xs,
    marginTop: space.m,
    paddingHorizontal: space.l,
  },
  hidden: { opacity: 0 },
  aboutText: { ...type.body, flexShrink: 1, fontWeight: '600', color: color.link },
});
