import { observer } from 'mobx-react';
import { Fragment } from 'react';
import { StyleSheet } from 'react-native';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { OutlineButton } from '../../ui/buttons/OutlineButton';
import { Touchable } from '../../ui/buttons/Touchable';
import { Portal } from '../../ui/popup/Portal';
import { Text } from '../../ui/Text';
import { space, type } from '../../ui/theme';
import { MaskBlock } from '../MaskBlock';
import { AvatarInfoRow } from './AvatarInfoRow';
import { type MemberPick, membersOf } from './application';
import { DualButtonFooter } from './DualButtonFooter';
import { RegistrationSectionLabel } from './RegistrationSectionLabel';
import { SelectMembersModal } from './SelectMembersModal';
import { SelectTeamModal } from './SelectTeamModal';
import { MemberEnd, SectionEnd, StepPage } from './StepPage';
import {
  type TeamDataParams,
  TournamentRegistrationTeamDataViewModel,
} from './TournamentRegistrationTeamDataViewModel';

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.TournamentRegistrationTeamData]: TeamDataParams;
  }
}

@observer
export class TournamentRegistrationTeamData extends Page<TeamDataParams> {
  private readonly viewModel = new TournamentRegistrationTeamDataViewModel(this.params);

  render() {
    const { viewModel } = this;
    const { team, starters, bench, starterCount, benchCount } = viewModel;
    const counted = (key: string, pick: MemberPick | null, count: number) =>
      `${I18n.t(key)} (${membersOf(pick).length}/${count})`;
    const optional = I18n.t('fight_booking_Invite_optional');
    const benchTitle = `${counted('tournament_join_step3_bench', bench, benchCount)} ${optional}`;
    return (
      <StepPage title={viewModel.name} onBack={this.goBack}>
        <RegistrationSectionLabel>{I18n.t('tournament_join_step2_your_team')}</RegistrationSectionLabel>
        <Touchable onPress={viewModel.onTeamClick} accessibilityLabel={team.name}>
          <AvatarInfoRow isTeam avatar={team.avatar} title={team.name} />
        </Touchable>
        <SectionEnd />
        <RegistrationSectionLabel>{I18n.t('tournament_info_btn_participants')}</RegistrationSectionLabel>
        <MaskBlock>
          <Text style={styles.hint}>{I18n.t('tournament_info_register_desc')}</Text>
        </MaskBlock>
        <SectionEnd />
        <RegistrationSectionLabel>
          {counted('tournament_join_step3_starter', starters, starterCount)}
        </RegistrationSectionLabel>
        <Members pick={starters} />
        <OutlineButton
          text={I18n.t('tournament_join_step3_starter_btn')}
          onClick={viewModel.onStartersClick}
          style={styles.button}
        />
        <RegistrationSectionLabel>{benchTitle}</RegistrationSectionLabel>
        <Members pick={bench} />
        <OutlineButton
          text={I18n.t('tournament_join_step3_bench_btn')}
          onClick={viewModel.onBenchClick}
          style={styles.button}
        />
        <DualButtonFooter
          leftTxt={I18n.t('btn_wall_discard')}
          rightTxt={I18n.t('btn_next')}
          rightDisabled={!viewModel.canNext}
          onLeft={viewModel.onDiscard}
          onRight={viewModel.onNext}
        />
        <Pickers viewModel={viewModel} />
      </StepPage>
    );
  }
}

const Members = ({ pick }: { pick: MemberPick | null }) =>
  membersOf(pick).map(({ id, avatar, name, nickname }) => (
    <Fragment key={id}>
      <AvatarInfoRow avatar={avatar} title={name} subtitle={nickname} />
      <MemberEnd />
    </Fragment>
  ));

/** At most one of them is open. */
const Pickers = observer(function Pickers({ viewModel }: { viewModel: TournamentRegistrationTeamDataViewModel }) {
  const { selectTeamViewModel, selectStartersViewModel, selectBenchViewModel } = viewModel;
  const members = selectStartersViewModel ?? selectBenchViewModel;
  if (!selectTeamViewModel && !members) return null;
  return (
    <Portal name="tournament-teamdata-modals">
      {selectTeamViewModel && (
        <SelectTeamModal enable viewModel={selectTeamViewModel} onClose={viewModel.onCancelSelectTeam} />
      )}
      {members && (
        <SelectMembersModal
          enable
          title={I18n.t(selectStartersViewModel ? 'tournament_join_step3_starter' : 'tournament_join_step3_bench')}
          viewModel={members}
          onClose={viewModel.onCancelSelect}
        />
      )}
    </Portal>
  );
});

const styles = StyleSheet.create({
  hint: { ...type.body, margin: space.l },
  button: { height: 44, margin: space.l },
});
