import Check from '@phosphor-icons/core/assets/bold/check-bold.svg';
import Popcorn from '@phosphor-icons/core/assets/duotone/popcorn-duotone.svg';
import Sword from '@phosphor-icons/core/assets/duotone/sword-duotone.svg';
import Language from '@phosphor-icons/core/assets/duotone/translate-duotone.svg';
import Chat from '@phosphor-icons/core/assets/regular/chat-circle.svg';
import More from '@phosphor-icons/core/assets/regular/dots-three.svg';
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import { AppManager } from '../../core/app/AppManager';
import { format } from '../../core/texts/format';
import { I18n } from '../../core/texts/I18n';
import { moneyFormat } from '../../core/utils/numbers';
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
import { Picture } from '../../ui/Picture';
import { Fact } from '../../ui/surface/Fact';
import { TagLine } from '../../ui/surface/TagLine';
import { Text } from '../../ui/Text';
import { color, radius, space, type } from '../../ui/theme';
import type { PlayerItemViewModel } from './PlayerItemViewModel';

type Props = { data: PlayerItemViewModel; searchText?: string };

/** A member in a list. */
export function PlayerCell({ data, searchText }: Props) {
  const { isCompetitive, isLeisure, tags } = data;
  const goal = isCompetitive ? 'social_create_basic_info_competitive' : 'social_create_basic_info_leisure';
  return (
    <FramedCard style={styles.card}>
      <Touchable accessibilityLabel={data.nickname} onPress={data.onCardClick}>
        <FallbackImage source={{ uri: data.banner }} resizeMode="cover" accessible={false} style={styles.banner} />
        <View style={styles.named}>
          <NameLight />
          <View style={styles.names}>
            <HighlightText name={data.nickname} searchText={searchText} numberOfLines={2} style={type.section} />
            <Followers data={data} />
          </View>
          <CardPicture picture={data.avatar} border={data.border} level={data.level} />
        </View>
        <View style={styles.facts}>
          {(isCompetitive || isLeisure) && (
            <View style={styles.half}>
              <Fact icon={isCompetitive ? Sword : Popcorn} text={I18n.t(goal)} />
            </View>
          )}
          <View style={styles.half}>
            <Fact icon={Language} text={data.language} />
          </View>
        </View>
      </Touchable>
      <TagLine tags={tags} />
      <Games data={data} />
      {data.myself ? <View style={styles.end} /> : <Actions data={data} />}
    </FramedCard>
  );
}

const Followers = observer(({ data }: Props) => (
  <Text numberOfLines={1} style={styles.followers}>
    {format(I18n.t('social_club_featured_club_followers'), moneyFormat(data.followers))}
  </Text>
));

const Games = observer(
  ({ data: { games } }: Props) =>
    games.length > 0 && (
      <View style={styles.games}>
        {games.map(({ key, name, icon, onPress }) => (
          <Touchable key={key} accessibilityLabel={name} drawnWidth={28} drawnHeight={28} onPress={onPress}>
            <Picture source={{ uri: icon ?? undefined }} width={28} style={styles.game} />
          </Touchable>
        ))}
      </View>
    ),
);

const Actions = observer(function Actions({ data }: Props) {
  const showMenu = () => {
    const { moreOptions } = data;
    AppManager.showActionSheet(moreOptions, (index) => moreOptions[index]?.onSelect());
    ScreenTracker.send('moreInfo');
  };
  return (
    <>
      <DividerLine style={styles.line} />
      <View style={styles.buttons}>
        {data.isFollowing ? (
          <OutlineButton
            text={I18n.t('social_club_btn_followed')}
            suffixIcon={Check}
            onClick={data.onFollowingClick}
            style={styles.button}
          />
        ) : (
          <PrimaryButton text={I18n.t('social_club_btn_follow')} onClick={data.follow} style={styles.button} />
        )}
        <PrimaryButton text={I18n.t('explore_invite_to')} onClick={data.inviteTo} style={styles.button} />
        <View style={styles.icons}>
          <SquareButton icon={Chat} size={BUTTON_SIZE} accessibilityLabel={I18n.t('a11y_chat')} onPress={data.onChat} />
          <SquareButton icon={More} size={BUTTON_SIZE} accessibilityLabel={I18n.t('a11y_more')} onPress={showMenu} />
        </View>
      </View>
    </>
  );
});

/** The card while its member is on the way. */
export const PlayerSkeleton: SkeletonRow = ({ index }) =>
  index < 3 && (
    <FramedCard style={styles.card}>
      <View style={styles.banner} />
      <View style={styles.named}>
        <View style={[styles.names, styles.boneLines]}>
          <Bone width={150} height={16} />
          <Bone width={90} height={12} />
        </View>
        <Bone width={74} height={74} style={styles.boneFace} />
      </View>
      <View style={styles.facts}>
        <View style={styles.half}>
          <Bone width={110} height={14} />
        </View>
        <Bone width={90} height={14} style={styles.half} />
      </View>
      <View style={styles.games}>
        {[1, 2, 3].map((game) => (
          <Bone key={game} width={28} height={28} />
        ))}
      </View>
      <DividerLine style={styles.line} />
      <View style={styles.buttons}>
        <Bone width="auto" height={BUTTON_SIZE} style={styles.button} />
        <Bone width="auto" height={BUTTON_SIZE} style={styles.button} />
        <Bone width={BUTTON_SIZE} height={BUTTON_SIZE} />
        <Bone width={BUTTON_SIZE} height={BUTTON_SIZE} />
      </View>
    </FramedCard>
  );

const BUTTON_SIZE = 38;

const styles = StyleSheet.create({
  card: { marginHorizontal: space.l, marginBottom: space.l },
  banner: { width: '100%', aspectRatio: 343 / 107, backgroundColor: color.raised },
  named: { minHeight: CARD_PICTURE_HEIGHT },
  names: { marginLeft: CARD_PICTURE_WIDTH, paddingRight: space.m, paddingTop: space.m },
  followers: { ...type.small, color: color.textSecondary },
  facts: { flexDirection: 'row', gap: space.s, paddingTop: space.s, paddingHorizontal: space.l },
  half: { flex: 1 },
  games: { flexDirection: 'row', gap: 10, marginTop: space.m, paddingHorizontal: space.l },
  game: { borderRadius: radius.small },
  line: { width: 'auto', marginTop: space.m, marginHorizontal: space.l },
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: space.s,
    paddingVertical: space.m,
    paddingHorizontal: space.l,
  },
  icons: { flexDirection: 'row', gap: space.s },
  // They share the row, and the icons take the next one where the texts are too long for that.
  button: { flexGrow: 1, flexBasis: 'auto', minWidth: '30%', height: BUTTON_SIZE },
  end: { height: space.m },
  boneLines: { gap: space.s },
  boneFace: { position: 'absolute', top: -8, left: 20, borderRadius: radius.round },
});
