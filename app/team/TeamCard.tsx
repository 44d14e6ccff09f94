import Popcorn from '@phosphor-icons/core/assets/duotone/popcorn-duotone.svg';
import Sword from '@phosphor-icons/core/assets/duotone/sword-duotone.svg';
import Members from '@phosphor-icons/core/assets/duotone/users-three-duotone.svg';
import Camera from '@phosphor-icons/core/assets/regular/camera.svg';
import Chat from '@phosphor-icons/core/assets/regular/chat-circle.svg';
import More from '@phosphor-icons/core/assets/regular/dots-three.svg';
import Moon from '@phosphor-icons/core/assets/regular/moon.svg';
import Pulse from '@phosphor-icons/core/assets/regular/pulse.svg';
import { observer } from 'mobx-react';
import type * as React from 'react';
import { ScrollView, StyleSheet, View, type ViewStyle } from 'react-native';
import { ScreenTracker } from '../core/analytics/ScreenTracker';
import { AppManager } from '../core/app/AppManager';
import type { SheetOption } from '../core/app/pictures';
import { format } from '../core/texts/format';
import { I18n } from '../core/texts/I18n';
import { Avatar } from '../ui/avatar/Avatar';
import { FallbackImage } from '../ui/avatar/FallbackImage';
import { DividerLine } from '../ui/buttons/DividerLine';
import { HighlightText } from '../ui/buttons/HighlightText';
import { OutlineButton } from '../ui/buttons/OutlineButton';
import { PrimaryButton } from '../ui/buttons/PrimaryButton';
import { SquareButton } from '../ui/buttons/SquareButton';
import { Touchable } from '../ui/buttons/Touchable';
import { Bone, type SkeletonRow } from '../ui/list/Skeleton';
import { Picture, type PictureSource } from '../ui/Picture';
import { FramedCard, NameLight } from '../ui/surface/FramedCard';
import { Text } from '../ui/Text';
import { color, display, radius, space, type } from '../ui/theme';

/** What the card shows and does. `TeamSummaryViewModel` makes most of it from a team's record. */
export interface TeamCardData {
  teamName?: string;
  /** Addresses of pictures. */
  banner?: string | null;
  teamIcon?: string | null;
  border?: string | null;
  gameIcon?: string | null;
  level?: number | string | null;
  language?: string;
  timezoneWithOffset?: string;
  memberCount?: number;
  memberLimit?: number;
  isCompetitive?: boolean;
  isHighActivity?: boolean;
  platformIcon?: PictureSource;
  platformName?: string;
  gameName?: string;
  serverName?: string;
  tags?: readonly { key: string; text: string }[];
  /** Without it the card offers nothing to do, neither a chat nor a menu. */
  actionButton?: { text: string; disabled?: boolean; isBorder?: boolean; onClick: () => void } | null;
  onChatClick?: () => void;
  menuOptions?: readonly (SheetOption & { ID?: string; onSelect: () => unknown })[];
  /** Opens the team. The card on the team's own page leads nowhere. */
  onClickCard?: () => void;
  /** The member may change logo and cover. */
  editAvatar?: boolean;
  onAvatarEdit?: () => void;
  onCoverEdit?: () => void;
}

/** A team in a list, and at the top of its own page. */
export const TeamCard = observer(function TeamCard({ data, searchText }: { data: TeamCardData; searchText?: string }) {
  const { onClickCard, tags = [] } = data;
  const about = <About data={data} searchText={searchText} />;
  return (
    <FramedCard isLit={!onClickCard} style={styles.card}>
      {onClickCard ? (
        <Touchable accessibilityLabel={data.teamName} onPress={onClickCard}>
          {about}
        </Touchable>
      ) : (
        about
      )}
      {/* Beside the touch area: a finger that pushes the tags doesn't open the team. */}
      <ScrollView
        horizontal
        nestedScrollEnabled
        bounces={false}
        overScrollMode="never"
        showsHorizontalScrollIndicator={false}
        style={styles.tags}
        contentContainerStyle={styles.tagRow}
      >
        {tags.map(({ key, text }) => (
          <Text key={key} style={styles.tag}>
            {text}
          </Text>
        ))}
      </ScrollView>
      {data.actionButton ? <Actions data={data} /> : <View style={styles.end} />}
    </FramedCard>
  );
});

const About = observer(function About({ data, searchText }: { data: TeamCardData; searchText?: string }) {
  const { banner, isCompetitive, isHighActivity } = data;
  const members = `${data.memberCount ?? 0} / ${data.memberLimit ?? 0}`;
  const goal = isCompetitive ? 'social_create_basic_info_competitive' : 'social_create_basic_info_leisure';
  const activity = isHighActivity ? 'social_team_list_activity_high_combine' : 'social_team_list_activity_low_combine';
  return (
    <>
      <View style={styles.banner}>
        <FallbackImage source={{ uri: banner }} resizeMode="cover" accessible={false} style={styles.picture} />
        {data.editAvatar && (
          <CameraButton of="social_create_cover" onPress={data.onCoverEdit} style={styles.coverCamera} />
        )}
      </View>
      <View style={styles.named}>
        <NameLight />
        <View style={styles.names}>
          <HighlightText name={data.teamName} searchText={searchText} numberOfLines={2} style={type.section} />
          <Text numberOfLines={1} style={styles.place}>
            {data.language}
          </Text>
          <Text numberOfLines={1} style={styles.place}>
            {data.timezoneWithOffset}
          </Text>
        </View>
        <Logo data={data} />
      </View>
      <View style={styles.facts}>
        <View style={styles.pair}>
          <View style={styles.half}>
            <Fact icon={Members} text={format(I18n.t('social_club_featured_club_members'), members)} />
          </View>
          <View style={styles.half}>
            <Fact icon={isCompetitive ? Sword : Popcorn} text={I18n.t(goal)} />
          </View>
        </View>
        <Fact
          icon={isHighActivity ? Pulse : Moon}
          tint={isHighActivity ? color.online : color.textSecondary}
          text={I18n.t(activity)}
        />
        {data.platformIcon && <Fact icon={data.platformIcon} text={data.platformName} />}
        {data.gameName !== undefined && (
          <Fact icon={{ uri: data.gameIcon ?? undefined }} text={data.gameName}>
            <Text style={styles.place}>({data.serverName})</Text>
          </Fact>
        )}
      </View>
    </>
  );
});

/** Most frames have a slot for the level; a team without one gets the plain ring and a badge. */
const Logo = observer(function Logo({ data }: { data: TeamCardData }) {
  const { teamIcon, border, level, editAvatar, onAvatarEdit } = data;
  return (
    <View style={styles.logo}>
      <View style={styles.behindLogo} />
      <Avatar isTeam gradient={!border} source={{ uri: teamIcon }} style={styles.teamIcon} />
      {border ? (
        <FallbackImage source={{ uri: border }} resizeMode="contain" accessible={false} style={styles.border} />
      ) : (
        <Picture source={badge} width={26} style={styles.badge} />
      )}
      <Text numberOfLines={1} style={styles.level}>
        {level}
      </Text>
      {editAvatar && (
        <CameraButton of="social_create_basic_info_team_logo" onPress={onAvatarEdit} style={styles.logoCamera} />
      )}
    </View>
  );
});

type FactProps = { icon: PictureSource; text?: string; tint?: string; children?: React.ReactNode };

const Fact = ({ icon, text, tint = color.link, children }: FactProps) => (
  <View style={styles.fact}>
    <Picture source={icon} width={20} tint={tint} style={styles.icon} />
    <View style={styles.factText}>
      <Text style={type.body}>{text}</Text>
      {children}
    </View>
  </View>
);

const Actions = observer(function Actions({ data }: { data: TeamCardData }) {
  const { actionButton, onChatClick, menuOptions = [] } = data;
  if (!actionButton) return null;
  const { isBorder, ...button } = actionButton;
  const ActionButton = isBorder ? OutlineButton : PrimaryButton;
  const showMenu = () => {
    AppManager.showActionSheet(menuOptions, (index) => menuOptions[index]?.onSelect());
    ScreenTracker.send('moreInfo');
  };
  return (
    <View style={styles.actions}>
      <DividerLine style={styles.line} />
      <View style={styles.buttons}>
        <ActionButton {...button} style={styles.button} />
        <SquareButton
          icon={Chat}
          size={BUTTON_SIZE}
          accessibilityLabel={I18n.t('a11y_chat')}
          onPress={() => onChatClick?.()}
        />
        <SquareButton icon={More} size={BUTTON_SIZE} accessibilityLabel={I18n.t('a11y_more')} onPress={showMenu} />
      </View>
    </View>
  );
});

/** `of`: key of the name of what it changes. */
type CameraButtonProps = { of: string; onPress?: () => void; style: ViewStyle };

const CameraButton = ({ of, onPress, style }: CameraButtonProps) => (
  <SquareButton
    icon={Camera}
    size={24}
    iconSize={14}
    accessibilityLabel={`${I18n.t('a11y_change_picture')}, ${I18n.t(of)}`}
    onPress={onPress}
    style={[styles.camera, style]}
  />
);

const badge = require('../assets/avatar/level_background.png');

const BUTTON_SIZE = 38;
/** The logo reaches so far into the cover. */
const LOGO_RISE = 28;

const styles = StyleSheet.create({
  card: { marginHorizontal: space.l },
  banner: { width: '100%', aspectRatio: 343 / 107, backgroundColor: color.raised },
  picture: { width: '100%', height: '100%' },
  named: { minHeight: 109 + 8 - LOGO_RISE },
  names: { marginLeft: 131, paddingRight: space.m, paddingTop: 3 },
  place: { ...type.small, color: color.textSecondary },
  logo: { position: 'absolute', top: -LOGO_RISE, left: 0, width: 113, height: 117 },
  // So that no cover shows between picture and frame.
  behindLogo: {
    position: 'absolute',
    top: 17,
    left: 17,
    width: 80,
    height: 80,
    borderRadius: 32,
    backgroundColor: color.bar,
  },
  teamIcon: { position: 'absolute', top: 20, left: 20, width: 74, height: 74 },
  border: { position: 'absolute', top: 4, left: 3, width: 109, height: 109 },
  badge: { position: 'absolute', top: 80, left: 44 },
  level: {
    ...display,
    position: 'absolute',
    top: 87,
    left: 46,
    width: 24,
    fontSize: 9,
    lineHeight: 12,
    textAlign: 'center',
  },
  facts: { gap: 10, paddingTop: space.s, paddingHorizontal: space.l },
  pair: { flexDirection: 'row', gap: space.s },
  half: { flex: 1 },
  fact: { flexDirection: 'row', gap: space.s },
  factText: { flex: 1 },
  icon: { borderRadius: radius.small },
  tags: { flexGrow: 0, marginTop: space.m },
  tagRow: { minHeight: 20, gap: 6, paddingHorizontal: space.l },
  tag: { ...type.body, color: color.accent },
  actions: { paddingTop: space.m, paddingBottom: space.m },
  line: { width: 'auto', marginHorizontal: space.l },
  buttons: { flexDirection: 'row', gap: space.s, paddingTop: space.m, paddingHorizontal: space.l },
  button: { flexGrow: 1, flexShrink: 1, height: BUTTON_SIZE },
  end: { height: 9 },
  skeleton: {
    height: 380,
    marginTop: space.m,
    marginHorizontal: space.l,
    borderRadius: radius.card,
    overflow: 'hidden',
    backgroundColor: color.bar,
  },
  bones: { flexDirection: 'row', gap: space.xl, padding: space.l },
  boneLines: { gap: space.s },
  boneFact: { marginTop: space.l, marginLeft: space.l },
  camera: { position: 'absolute', borderRadius: radius.round },
  coverCamera: { right: 7, bottom: 35 },
  logoCamera: { top: 10, left: 92 },
});

/** The card while its team is on its way. */
export const TeamCardSkeleton: SkeletonRow = ({ index }) =>
  index < 2 && (
    <View style={styles.skeleton}>
      <Bone width="100%" height={106} />
      <View style={styles.bones}>
        <Bone width={74} height={74} style={{ borderRadius: radius.round }} />
        <View style={styles.boneLines}>
          <Bone width={150} height={16} />
          <Bone width={80} height={12} />
          <Bone width={130} height={12} />
        </View>
      </View>
      {[140, 100, 60, 120].map((width) => (
        <Bone key={width} width={width} height={14} style={styles.boneFact} />
      ))}
    </View>
  );
