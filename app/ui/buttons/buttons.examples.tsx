import Bell from '@phosphor-icons/core/assets/regular/bell.svg';
import Camera from '@phosphor-icons/core/assets/regular/camera.svg';
import Chat from '@phosphor-icons/core/assets/regular/chat-circle.svg';
import More from '@phosphor-icons/core/assets/regular/dots-three.svg';
import Heart from '@phosphor-icons/core/assets/regular/heart.svg';
import * as React from 'react';
import { ImageBackground, StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { NoMatchResult } from '../list/NoMatchResult';
import { SectionText } from '../list/SectionText';
import { OfficialMark } from '../OfficialMark';
import { Text } from '../Text';
import { color, radius, space } from '../theme';
import { BlurBox } from './BlurBox';
import { CheckBox } from './CheckBox';
import { DividerLine } from './DividerLine';
import { GradientProgressBar } from './GradientProgressBar';
import { HighlightText } from './HighlightText';
import { IconButton } from './IconButton';
import { MenuButton } from './MenuButton';
import { OutlineButton } from './OutlineButton';
import { PrimaryButton } from './PrimaryButton';
import { RemoveButton } from './RemoveButton';
import { SendButton } from './SendButton';
import { SquareButton } from './SquareButton';
import { StarRating } from './StarRating';
import { ProgressShadow, SliderTrackShadow } from './trackShadows';

const nothing = () => {};

function ChosenStars() {
  const [rating, setRating] = React.useState(3);
  return <StarRating rating={rating} disabled={false} selectedStar={setRating} size={32} />;
}

export default [
  {
    name: 'Primary button: plain, icon, disabled, two lines',
    render: () => (
      <View style={styles.column}>
        <PrimaryButton text={I18n.t('btn_save')} onClick={nothing} />
        <View style={styles.row}>
          <PrimaryButton text={I18n.t('btn_add')} icon={Bell} onClick={nothing} />
          <PrimaryButton text={I18n.t('btn_save')} disabled />
        </View>
        <PrimaryButton text={null} icon={Bell} accessibilityLabel={I18n.t('btn_announcement')} onClick={nothing} />
        <PrimaryButton text={I18n.t('delete_account_desc')} numberOfLines={2} onClick={nothing} />
      </View>
    ),
  },
  {
    name: 'Outline button: plain, icon, disabled',
    render: () => (
      <View style={styles.column}>
        <OutlineButton text={I18n.t('btn_confirm_and_submit')} onClick={nothing} />
        <OutlineButton text={I18n.t('btn_add')} icon={Bell} suffixIcon={Chat} onClick={nothing} />
        <OutlineButton text={I18n.t('btn_save')} disabled />
      </View>
    ),
  },
  {
    name: 'Menu button: follow, following',
    render: () => (
      <View style={styles.row}>
        <MenuButton text={I18n.t('social_club_btn_follow')} onPress={nothing} />
        <MenuButton
          isMenu
          isBorderButton
          text={I18n.t('player_following')}
          optionText={I18n.t('btn_remove')}
          onPress={nothing}
        />
        <MenuButton isMenu text={I18n.t('btn_more')} optionText={I18n.t('btn_remove')} onPress={nothing} />
      </View>
    ),
  },
  {
    name: 'Icon buttons',
    render: () => (
      <View style={styles.row}>
        <IconButton btnIcon={Heart} btnString={1280} onPress={nothing} accessibilityLabel="1280" />
        <IconButton btnIcon={Chat} btnString={I18n.t('btn_wall_post')} onPress={nothing} />
      </View>
    ),
  },
  {
    name: 'Buttons of a card',
    render: () => (
      <View style={styles.card}>
        <PrimaryButton text={I18n.t('social_club_btn_follow')} onClick={nothing} style={styles.beside} />
        <SquareButton icon={Chat} onPress={nothing} accessibilityLabel={I18n.t('main_tab_chat_message')} />
        <SquareButton icon={More} onPress={nothing} accessibilityLabel={I18n.t('btn_more')} />
      </View>
    ),
  },
  {
    name: 'Buttons on a picture: change it, take it out',
    render: () => (
      <View style={styles.photo}>
        <SquareButton
          icon={Camera}
          size={24}
          iconSize={14}
          onPress={nothing}
          accessibilityLabel={I18n.t('btn_edit')}
          style={styles.round}
        />
        <RemoveButton onPress={nothing} />
      </View>
    ),
  },
  {
    name: 'Send: ready, nothing to send, a post that is not ready',
    render: () => (
      <View style={styles.row}>
        <SendButton onPress={nothing} />
        <SendButton onPress={nothing} disabled />
        <SendButton onPress={nothing} disabled keepsDisc />
      </View>
    ),
  },
  {
    name: 'Official mark',
    render: () => (
      <View style={styles.card}>
        <Text>Northwind Arena</Text>
        <OfficialMark />
      </View>
    ),
  },
  {
    name: 'Check box: open, checked, wrong',
    render: () => (
      <View style={styles.row}>
        <CheckBox />
        <CheckBox checked />
        <CheckBox error />
        <CheckBox checked error />
      </View>
    ),
  },
  {
    name: 'Progress: 0, a half, more than all, with its glow',
    render: () => (
      <View style={styles.bars}>
        <GradientProgressBar progress={0} />
        <GradientProgressBar progress={0.5} tag />
        <GradientProgressBar progress={1.4} />
        <View style={styles.experience}>
          <ProgressShadow width={125} />
          <View style={styles.lightEnd}>
            <SliderTrackShadow />
          </View>
          <GradientProgressBar gradient={false} pipe={styles.thin} water={styles.pink} />
        </View>
      </View>
    ),
  },
  {
    name: 'Stars: shown, chosen',
    render: () => (
      <View style={styles.column}>
        <StarRating rating={3.7} />
        <ChosenStars />
      </View>
    ),
  },
  {
    name: 'Search match',
    render: () => (
      <View>
        <HighlightText name="Dragon Slayer" searchText="SLAY" />
        <HighlightText name="İstanbul Gençlik Espor Kulübü 1" searchText="genç" />
        <HighlightText name="ドラゴンスレイヤーズ北日本連合" searchText="スレ" />
        <DividerLine />
      </View>
    ),
  },
  { name: 'Section title', render: () => <SectionText text={I18n.t('btn_announcement')} /> },
  { name: 'Nothing found', height: 420, render: () => <NoMatchResult text={I18n.t('no_data_team_search')} /> },
  {
    name: 'Blurred box',
    render: () => (
      <ImageBackground source={require('../../assets/onboarding/tutorial1.png')} style={styles.picture}>
        <BlurBox style={styles.blur}>
          <Text>{I18n.t('btn_announcement')}</Text>
        </BlurBox>
      </ImageBackground>
    ),
  },
];

const styles = StyleSheet.create({
  column: { gap: space.l },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: space.m, alignItems: 'center' },
  card: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  photo: { width: 160, height: 90, padding: 4, borderRadius: radius.box, backgroundColor: color.ribbon },
  beside: { height: 36 },
  round: { borderRadius: radius.round },
  bars: { gap: space.xl },
  experience: { width: 280, height: 12, justifyContent: 'center' },
  lightEnd: { position: 'absolute', left: 125, top: -6.5 },
  thin: { height: 4 },
  pink: { backgroundColor: color.experience },
  picture: { height: 160, padding: space.xl },
  blur: { padding: space.l, borderRadius: 12, overflow: 'hidden' },
});
