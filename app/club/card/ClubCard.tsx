import Camera from '@phosphor-icons/core/assets/regular/camera.svg';
import Chat from '@phosphor-icons/core/assets/regular/chat-circle.svg';
import More from '@phosphor-icons/core/assets/regular/dots-three.svg';
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import { AppManager } from '../../core/app/AppManager';
import { I18n } from '../../core/texts/I18n';
import { ClubAvatar } from '../../ui/avatar/Avatar';
import { FallbackImage } from '../../ui/avatar/FallbackImage';
import { DividerLine } from '../../ui/buttons/DividerLine';
import { HighlightText } from '../../ui/buttons/HighlightText';
import { OutlineButton } from '../../ui/buttons/OutlineButton';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import { SquareButton } from '../../ui/buttons/SquareButton';
import { Touchable } from '../../ui/buttons/Touchable';
import { CountText } from '../../ui/CountText';
import { FramedCard } from '../../ui/list/FramedCard';
import { Bone, type SkeletonRow } from '../../ui/list/Skeleton';
import { OfficialMark } from '../../ui/OfficialMark';
import { FeaturedFlag } from '../../ui/surface/FeaturedFlag';
import { Text } from '../../ui/Text';
import { color, radius, space, type } from '../../ui/theme';
import type { CardButton, CardMenuOption } from './ClubCardViewModel';

export type ClubCardData = {
  /** The head of the club's own page: its card is the one that shines, and leads nowhere. */
  isPageHead?: boolean;
  onCardClick: () => void;
  banner?: string | null;
  isFeature?: boolean;
  name?: string;
  isOfficial?: boolean;
  followerCount?: number;
  memberCount?: number;
  onFollowerClick?: () => void;
  onMemberClick?: () => void;
  avatar?: string | null;
  /** The viewer may change logo and cover. */
  editAvatar?: boolean;
  onAvatarEdit?: () => void;
  onCoverEdit?: () => void;
  tagLine?: string | null;
  followButton?: CardButton;
  isOwner?: boolean;
  applyButton?: CardButton;
  onChat?: () => void;
  menuOptions?: readonly CardMenuOption[];
};

/** The card of a club, in lists and as the head of its own page. */
export const ClubCard = observer(function ClubCard({ data, searchText }: { data: ClubCardData; searchText?: string }) {
  const { isPageHead = false, name = '', editAvatar, tagLine, isOwner, menuOptions = [] } = data;
  return (
    <FramedCard isLit={isPageHead || data.isFeature} corner={CORNER} style={[styles.card, isPageHead && styles.head]}>
      {/* Lies under the rest: a screen reader can't reach a button inside another one. */}
      {!isPageHead && (
        <Touchable
          onPress={data.onCardClick}
          accessibilityLabel={name}
          activeOpacity={1}
          style={StyleSheet.absoluteFill}
        />
      )}
      <View style={styles.cover}>
        <FallbackImage
          source={{ uri: data.banner }}
          resizeMode="cover"
          transition={150}
          accessible={false}
          style={styles.picture}
        />
        {data.isFeature && <FeaturedFlag />}
      </View>
      <View style={styles.band}>
        <View style={styles.logo}>
          <ClubAvatar gradient source={{ uri: data.avatar }} style={styles.avatar} />
          {editAvatar && (
            <EditButton of="social_create_club_logo" onPress={data.onAvatarEdit} style={styles.logoButton} />
          )}
        </View>
        <View style={styles.facts}>
          <View style={styles.name}>
            <HighlightText
              name={name}
              searchText={searchText}
              numberOfLines={2}
              style={[styles.nameText, name.length > ROOMY && styles.longName]}
            />
            {data.isOfficial && <OfficialMark />}
          </View>
          <View style={styles.counts}>
            <Count
              text="social_club_featured_club_followers"
              count={data.followerCount}
              onClick={data.onFollowerClick}
            />
            <Count text="social_club_featured_club_members" count={data.memberCount} onClick={data.onMemberClick} />
          </View>
        </View>
      </View>
      {!!tagLine && (
        <View style={styles.tagLine}>
          <Text numberOfLines={3} style={type.body}>
            {tagLine.replace(/\r?\n/g, ' ')}
          </Text>
        </View>
      )}
      <DividerLine style={styles.divider} />
      <View style={styles.buttons}>
        {data.followButton && <ActionButton {...data.followButton} />}
        {!isOwner && data.applyButton && <ActionButton {...data.applyButton} />}
        {!isOwner && (
          <View style={styles.icons}>
            {data.onChat && (
              <SquareButton
                icon={Chat}
                size={BUTTON_HEIGHT}
                onPress={data.onChat}
                accessibilityLabel={I18n.t('a11y_chat')}
              />
            )}
            {menuOptions.length > 0 && (
              <SquareButton
                icon={More}
                size={BUTTON_HEIGHT}
                onPress={() => showMenu(menuOptions)}
                accessibilityLabel={I18n.t('a11y_more')}
              />
            )}
          </View>
        )}
      </View>
      {editAvatar && <EditButton of="social_create_cover" onPress={data.onCoverEdit} style={styles.coverButton} />}
    </FramedCard>
  );
});

function showMenu(options: readonly CardMenuOption[]) {
  const texts = options.map(({ key, text }) => ({ key, text: I18n.t(text) }));
  AppManager.showActionSheet(texts, (index) => options[index]?.onSelect());
  ScreenTracker.send('moreInfo');
}

function ActionButton({ text, suffixIcon, isBorder, onClick }: CardButton) {
  const Button = isBorder ? OutlineButton : PrimaryButton;
  return <Button text={I18n.t(text)} suffixIcon={suffixIcon} onClick={onClick} style={styles.button} />;
}

type CountProps = { text: string; count?: number; onClick?: () => void };

/** In lists a count leads nowhere, and a finger on it doesn't open the club either. */
function Count({ text, count = 0, onClick }: CountProps) {
  const content = <CountText text={I18n.t(text)} count={count} style={type.small} />;
  return onClick ? (
    <Touchable onPress={onClick} drawnHeight={COUNT_HEIGHT} style={styles.count}>
      {content}
    </Touchable>
  ) : (
    <View style={styles.count}>{content}</View>
  );
}

/** A picture that the viewer may change; `of` is the key of its name. */
function EditButton({ of, onPress, style }: { of: string; onPress?: () => void; style: object }) {
  const accessibilityLabel = `${I18n.t('a11y_change_picture')}: ${I18n.t(of)}`;
  return <SquareButton icon={Camera} size={24} iconSize={14} {...{ onPress, accessibilityLabel, style }} />;
}

/** The shape of a card that is still to come. Three of them fill any phone. */
export const ClubCardSkeleton: SkeletonRow = ({ index }) =>
  index < 3 && (
    <FramedCard corner={CORNER} style={styles.card}>
      <Bone width="100%" height={107} style={styles.boneCover} />
      <View style={styles.band}>
        <Bone width={LOGO} height={LOGO} style={styles.logo} />
        <View style={[styles.facts, styles.boneFacts]}>
          <Bone width={150} height={16} />
          <Bone width={190} height={12} />
        </View>
      </View>
      <View style={styles.tagLine}>
        <Bone width="80%" height={14} />
      </View>
      <DividerLine style={styles.divider} />
      <View style={styles.buttons}>
        <Bone width="46%" height={BUTTON_HEIGHT} />
        <Bone width="46%" height={BUTTON_HEIGHT} />
      </View>
    </FramedCard>
  );

const FRAME = 2;
const CORNER = radius.box + FRAME;
const LOGO = 60;
const BUTTON_HEIGHT = 38;
const COUNT_HEIGHT = 20;
/** A longer name is set smaller: the longest ones have 30 letters. */
const ROOMY = 18;

const styles = StyleSheet.create({
  card: { marginHorizontal: space.l, marginBottom: space.l },
  head: { marginTop: space.m, marginBottom: space.s },
  // What isn't a button lets a finger through to the card. On Android only a View does.
  cover: { width: '100%', aspectRatio: 343 / 107, backgroundColor: color.raised, pointerEvents: 'none' },
  picture: { width: '100%', height: '100%' },
  coverButton: { position: 'absolute', top: space.s, right: space.s },
  band: { minHeight: 60, flexDirection: 'row', gap: space.l, paddingHorizontal: space.l, pointerEvents: 'box-none' },
  logo: { width: LOGO, height: LOGO, marginTop: -8, pointerEvents: 'box-none' },
  avatar: { width: LOGO, height: LOGO, pointerEvents: 'none' },
  logoButton: { position: 'absolute', right: -6, bottom: -6 },
  facts: { flex: 1, justifyContent: 'center', paddingVertical: space.s, pointerEvents: 'box-none' },
  name: { flexDirection: 'row', alignItems: 'center', gap: space.s, pointerEvents: 'none' },
  nameText: { ...type.section, flexShrink: 1 },
  longName: { fontSize: 13, lineHeight: 18 },
  counts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: space.l, pointerEvents: 'box-none' },
  count: { height: COUNT_HEIGHT, flexShrink: 1, justifyContent: 'center' },
  tagLine: { paddingHorizontal: space.l, pointerEvents: 'none' },
  divider: { marginTop: space.m },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s, padding: space.m },
  icons: { flexDirection: 'row', gap: space.s },
  // They share the row, and take the next one for themselves where their texts are too long for that.
  button: {
    flexGrow: 1,
    flexBasis: 'auto',
    minWidth: '30%',
    height: BUTTON_HEIGHT,
    paddingHorizontal: space.s,
    borderRadius: radius.box,
  },
  boneCover: { borderRadius: 0 },
  boneFacts: { gap: space.s },
});
