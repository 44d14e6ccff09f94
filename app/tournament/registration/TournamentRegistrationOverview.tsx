import { observer } from 'mobx-react';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { Portal } from '../../ui/popup/Portal';
import { TournamentInfoBlock } from '../TournamentInfoBlock';
import { AgreementCheckbox } from './AgreementCheckbox';
import { AvatarInfoRow } from './AvatarInfoRow';
import { DualButtonFooter } from './DualButtonFooter';
import { RegistrationSectionLabel } from './RegistrationSectionLabel';
import { SelectMembersModal } from './SelectMembersModal';
import { SelectTeamModal } from './SelectTeamModal';
import { SectionEnd, StepPage } from './StepPage';
import { TicketBlock } from './TicketBlock';
import { TournamentRegistrationOverviewViewModel } from './TournamentRegistrationOverviewViewModel';

type OverviewParams = { serial: string | number };

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.TournamentRegistrationOverview]: OverviewParams;
  }
}

/**
 * The first step of a registration within the app, which leads through the others of this folder. Nothing opens it so far:
 * the button of a tournament hands members over to the site.
 */
@observer
export class TournamentRegistrationOverview extends Page<OverviewParams> {
  private readonly viewModel = new TournamentRegistrationOverviewViewModel(this.params, this.closeAfterwards);

  onScreenEnter() {
    super.onScreenEnter();
    this.viewModel.onEnter();
  }

  render() {
    const { viewModel } = this;
    const { applier, format, selectTeamViewModel, selectStartersViewModel } = viewModel;
    return (
      <StepPage title={viewModel.name} onBack={this.goBack}>
        <RegistrationSectionLabel>{I18n.t('tournament_join_step5_applier')}</RegistrationSectionLabel>
        <AvatarInfoRow avatar={applier.avatar} title={applier.name} subtitle={applier.nickname} />
        <SectionEnd />
        <RegistrationSectionLabel>{I18n.t('tournament_info_detail_format_title')}</RegistrationSectionLabel>
        <TournamentInfoBlock {...format} />
        <SectionEnd />
        <RegistrationSectionLabel>{I18n.t('tournament_info_detail_tournament_detail_ticket')}</RegistrationSectionLabel>
        <TicketBlock ticket={viewModel.ticket} />
        <SectionEnd />
        <AgreementCheckbox
          checked={viewModel.agree}
          onToggle={viewModel.onToggleAgree}
          onTermClick={viewModel.onTermOfUseClick}
          onPrivacyClick={viewModel.onPrivacyPolicyClick}
        />
        <DualButtonFooter
          leftTxt={I18n.t('btn_wall_discard')}
          rightTxt={I18n.t('btn_next')}
          rightDisabled={!viewModel.agree}
          onLeft={this.goBack}
          onRight={viewModel.onNext}
        />
        {(selectTeamViewModel || selectStartersViewModel) && (
          <Portal name="tournament-overview-modals">
            {selectTeamViewModel && (
              <SelectTeamModal enable viewModel={selectTeamViewModel} onClose={viewModel.onCancelSelectTeam} />
            )}
            {selectStartersViewModel && (
              <SelectMembersModal
                enable
                title="Starters"
                viewModel={selectStartersViewModel}
                onClose={viewModel.onCancelSelectStarters}
              />
            )}
          </Portal>
        )}
      </StepPage>
    );
  }
}
