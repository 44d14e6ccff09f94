import Verified from '@phosphor-icons/core/assets/fill/seal-check-fill.svg';
import { Image } from 'expo-image';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { CardBorderFrame } from '../../ui/avatar/CardBorderFrame';
import { LevelAvatar } from '../../ui/avatar/LevelAvatar';
import { NavBar } from '../../ui/bars/NavBar';
import { OutlineButton } from '../../ui/buttons/OutlineButton';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import { pairedButton } from '../../ui/buttons/pairedButton';
import { Picture } from '../../ui/Picture';
import { Text } from '../../ui/Text';
import { color, radius, space, type } from '../../ui/theme';
import { type RequestDetailParams, TeamMemberRequestDetailViewModel } from './TeamMemberRequestDetailViewModel';

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.TeamMemberRequestDetail]: RequestDetailParams;
  }
}

export class TeamMemberRequestDetail extends Page<RequestDetailParams> {
  private readonly viewModel = new TeamMemberRequestDetailViewModel(this.params, this.closeAfterwards);

  analyze() {
    return 'playerApplicationCard';
  }

  protected reportEnter() {
    ScreenTracker.send(this.viewModel.applicant.name);
  }

  render() {
    const { applicant, levelInfo, onRemoveClicked, onAcceptClicked } = this.viewModel;
    return (
      <View style={styles.page}>
        <NavBar onBackClick={this.goBack} />
        <View style={styles.frame}>
          <CardBorderFrame childrenStyle={styles.card}>
            <ScrollView bounces={false} showsVerticalScrollIndicator={false}>
              <View style={styles.block}>
                <Image source={banner} contentFit="cover" accessible={false} style={styles.banner} />
                <View style={styles.person}>
                  <LevelAvatar avatar={applicant.avatar ?? boy} level={applicant.level} />
                  <Text role="heading" style={styles.name}>
                    {applicant.name}
                  </Text>
                  <View style={styles.gameId}>
                    <Text style={styles.secondary}>{applicant.inGameId ?? ' '}</Text>
                    {applicant.isVerified && <Picture source={Verified} width={18} tint={color.online} />}
                  </View>
                </View>
              </View>
              {levelInfo && (
                <View style={[styles.block, styles.level]}>
                  <Image source={levelInfo.icon} contentFit="contain" accessible={false} style={styles.rank} />
                  <View style={styles.facts}>
                    <Text style={type.score}>{levelInfo.name}</Text>
                    <Text style={styles.secondary}>
                      {`${I18n.t('social_create_basic_info_team_server')}: ${levelInfo.server}`}
                    </Text>
                    <Text style={styles.position}>{levelInfo.meta}</Text>
                  </View>
                </View>
              )}
              {applicant.about != null && (
                <View style={styles.introduction}>
                  <Text role="heading" style={type.heading}>
                    {I18n.t('team_recruiting_introduction')}
                  </Text>
                  <View style={styles.box}>
                    <Text style={type.body}>{applicant.about}</Text>
                  </View>
                </View>
              )}
            </ScrollView>
          </CardBorderFrame>
        </View>
        <View style={styles.answers}>
          <OutlineButton text={I18n.t('btn_remove')} onClick={onRemoveClicked} style={styles.answer} />
          <PrimaryButton text={I18n.t('btn_accept')} onClick={onAcceptClicked} style={styles.answer} />
        </View>
      </View>
    );
  }
}

const banner = require('../../assets/team/user_banner.png');
const boy = require('../../assets/avatar/boy.jpg');

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.page },
  frame: { flex: 1, margin: space.s },
  card: { backgroundColor: color.bar },
  block: { borderBottomWidth: 4, borderBottomColor: color.page },
  banner: { position: 'absolute', top: 0, left: 0, right: 0, height: 200 },
  person: { alignItems: 'center', paddingTop: 28, paddingBottom: space.xl, paddingHorizontal: space.l },
  name: { ...type.name, marginTop: space.m, textAlign: 'center' },
  gameId: { flexDirection: 'row', alignItems: 'center', gap: 6, marginTop: space.xs },
  secondary: { ...type.body, color: color.textSecondary },
  level: { flexDirection: 'row', alignItems: 'center', gap: space.xl, padding: space.l, minHeight: 112 },
  rank: { width: 64, height: 72 },
  facts: { flex: 1, gap: 2 },
  position: { ...type.body, fontWeight: '700' },
  introduction: { gap: space.m, padding: space.l, flexGrow: 1 },
  box: { minHeight: 44, padding: space.m, borderRadius: radius.box, backgroundColor: color.raised },
  answers: { flexDirection: 'row', gap: space.s, paddingHorizontal: space.l, paddingVertical: space.m },
  answer: { ...pairedButton, flexGrow: 1, flexShrink: 1, flexBasis: 100, height: 44 },
});
