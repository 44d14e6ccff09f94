import { observer } from 'mobx-react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { getWindowHeight } from '../../core/utils/images';
import { Avatar } from '../../ui/avatar/Avatar';
import { BlurBox } from '../../ui/buttons/BlurBox';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import { TextBox } from '../../ui/form/TextBox';
import { Light } from '../../ui/surface/Light';
import { Text } from '../../ui/Text';
import { color, radius, space, type } from '../../ui/theme';
import { CardCloseButton } from '../CardCloseButton';
import { type TeamApplyParams, TeamApplyViewModel } from './TeamApplyViewModel';

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.TeamApply]: TeamApplyParams;
  }
}

/** Lies over the page from which somebody applies to a team. */
export class TeamApply extends Page<TeamApplyParams> {
  private readonly viewModel = new TeamApplyViewModel(this.params, this.closeAfterwards);

  componentDidMount() {
    super.componentDidMount();
    this.viewModel.load();
  }

  onScreenPop() {
    super.onScreenPop();
    this.viewModel.onGoBack();
  }

  render() {
    return (
      <View style={styles.page}>
        <TeamApplyCard viewModel={this.viewModel} onClose={this.goBack} />
      </View>
    );
  }
}

type TeamApplyCardProps = { viewModel: TeamApplyViewModel; onClose: () => void };

const TeamApplyCard = observer(function TeamApplyCard({ viewModel, onClose }: TeamApplyCardProps) {
  const { team, avatar, rankRequirement, classRequirement, introduction, canSend } = viewModel;
  return (
    <BlurBox style={[styles.card, { maxHeight: getWindowHeight() - 160 }]}>
      <Light />
      <ScrollView nestedScrollEnabled bounces={false} style={styles.scroll} contentContainerStyle={styles.content}>
        <View style={styles.team}>
          <Avatar isTeam gradient source={{ uri: avatar }} style={styles.logo} />
          <Text style={styles.name}>{team?.name ?? ' '}</Text>
        </View>
        {!!team?.description && (
          <View style={styles.part}>
            <Text style={styles.title}>{I18n.t('team_recruiting_requirement_description')}</Text>
            <Text style={type.body}>{team.description}</Text>
          </View>
        )}
        {rankRequirement && (
          <View style={styles.part}>
            <Text style={styles.title}>{I18n.t('team_recruiting_rank_requirement')}</Text>
            <View style={styles.rank}>
              {rankRequirement.icon && (
                <Image source={{ uri: rankRequirement.icon }} resizeMode="contain" style={styles.rankIcon} />
              )}
              <Text style={styles.name}>{rankRequirement.label}</Text>
            </View>
          </View>
        )}
        {classRequirement.length > 0 && (
          <View style={styles.part}>
            <Text style={styles.title}>{I18n.t('team_recruiting_class_reqirement')}</Text>
            <View style={styles.chips}>
              {classRequirement.map(({ ID, name }) => (
                <Text key={ID} style={styles.chip}>
                  {name}
                </Text>
              ))}
            </View>
          </View>
        )}
        <View style={styles.part}>
          <Text style={styles.title}>{I18n.t('team_recruiting_your_introduction')}</Text>
          <TextBox
            value={introduction}
            placeholder={I18n.t('team_recruiting_your_introduction_placeholder')}
            onPress={viewModel.onIntroClick}
          />
        </View>
      </ScrollView>
      <View style={styles.footer}>
        <PrimaryButton
          text={I18n.t('team_recruiting_send_application')}
          disabled={!canSend}
          onClick={viewModel.onSend}
          style={styles.send}
        />
      </View>
      <CardCloseButton onPress={onClose} />
    </BlurBox>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', paddingHorizontal: space.l, backgroundColor: color.cardMask },
  card: {
    width: '100%',
    maxWidth: 420,
    alignSelf: 'center',
    overflow: 'hidden',
    borderRadius: 14,
    backgroundColor: 'rgba(30, 30, 30, 0.8)',
  },
  scroll: { flexGrow: 0, flexShrink: 1 },
  content: { gap: space.xl, padding: space.l },
  team: { flexDirection: 'row', alignItems: 'center', gap: space.m, marginRight: space.xxl },
  logo: { width: 40, height: 40 },
  name: { ...type.title, flexShrink: 1, fontWeight: '700' },
  part: { gap: space.s },
  title: { ...type.small, color: color.textSecondary },
  rank: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  rankIcon: { width: 50, height: 55 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s },
  chip: {
    ...type.small,
    overflow: 'hidden',
    paddingHorizontal: space.m,
    paddingVertical: 6,
    borderRadius: radius.round,
    backgroundColor: color.field,
  },
  footer: { padding: space.l },
  send: { height: 44 },
});
