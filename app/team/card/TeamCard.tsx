import Popcorn from '@phosphor-icons/core/assets/duotone/popcorn-duotone.svg';
import Sword from '@phosphor-icons/core/assets/duotone/sword-duotone.svg';
import Members from '@phosphor-icons/core/assets/duotone/users-three-duotone.svg';
import Camera from '@phosphor-icons/core/assets/regular/camera.svg';
import Chat from '@phosphor-icons/core/assets/regular/chat-circle.svg';
import More from '@phosphor-icons/core/assets/regular/dots-three.svg';
import Moon from '@phosphor-icons/core/assets/regular/moon.svg';
import Pulse from '@phosphor-icons/core/assets/regular/pulse.svg';
import { observer } from 'mobx-react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import { AppManager } from '../../core/app/AppManager';
import type { SheetOption } from '../../core/app/appState';
import { format } from '../../core/texts/format';
import { I18n } from '../../core/texts/I18n';
import { CARD_PICTURE_HEIGHT, CARD_PICTURE_WIDTH, CardPicture } from '../../ui/avatar/CardPicture';
import { FallbackImage } from '../../ui/avatar/FallbackImage';
import { DividerLine } from '../../ui/buttons/DividerLine';
import { HighlightText } from '../../ui/buttons/HighlightText';
import { OutlineButton } from '../../ui/buttons/OutlineButton';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import { SquareButton } from '../../ui/buttons/SquareButton';
import { Touchable } from '../../ui/buttons/Touchable';
import { FramedCard, NameLight } from '../../ui/list/FramedCard';
import { Bone, type SkeletonRow } from '../../ui/list/Skeleton';
import type { PictureSource } from '../../ui/Picture';
import { Fact } from '../../ui/surface/Fact';
import { TagLine } from '../../ui/surface/TagLine';
import { Text } from '../../ui/Text';
import { color, radius, space, type } from '../../ui/theme';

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
    <FramedCard isLit={!onClickCard} style={[styles.card, onClickCard && styles.inList]}>
      {onClickCard ? (
        <Touchable accessibilityLabel={data.teamName} onPress={onClickCard}>
          {about}
        </Touchable>
      ) : (
        about
      )}
      <TagLine tags={tags} />
      {data.actionButton ? <Actions data={data} /> : <View style={styles.end} />}
    </FramedCard>
  );
});

const About = observer(function About({ data, searchText }: { data: TeamCardData; searchText?: string }) {
  const { banner, isCompetitive, isHighActivity } = data;
  // Stays together where the words around it need a second line.
  const members = `${data.memberCount ?? 0}\u00a0/\u00a0${data.memberLimit ?? 0}`;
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
          <Text numberOfLines={2} style={styles.place}>
            {data.timezoneWithOffset?.replace('GMT ', 'GMT\u00a0')}
          </Text>
        </View>
        <CardPicture isTeam picture={data.teamIcon} border={data.border} level={data.level}>
          {data.editAvatar && (
            <CameraButton
              of="social_create_basic_info_team_logo"
              onPress={data.onAvatarEdit}
              style={styles.logoCamera}
            />
          )}
        </CardPicture>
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

/** `of`: key of the text that names the picture, such as the logo. */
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

const BUTTON_SIZE = 38;
const styles = StyleSheet.create({
  card: { marginHorizontal: space.l },
  inList: { marginBottom: space.l },
  banner: { width: '100%', aspectRatio: 343 / 107, backgroundColor: color.raised },
  picture: { width: '100%', height: '100%' },
  named: { minHeight: CARD_PICTURE_HEIGHT },
  names: { marginLeft: CARD_PICTURE_WIDTH, paddingRight: space.m, paddingTop: 3 },
  place: { ...type.small, color: color.textSecondary },
  facts: { gap: 10, paddingTop: space.s, paddingHorizontal: space.l },
  pair: { flexDirection: 'row', gap: space.s },
  half: { flex: 1 },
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
