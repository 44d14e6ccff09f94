import { Fragment } from 'react';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { TournamentInfoBlock } from '../TournamentInfoBlock';
import { AvatarInfoRow } from './AvatarInfoRow';
import { DualButtonFooter } from './DualButtonFooter';
import { RegistrationSectionLabel } from './RegistrationSectionLabel';
import { SectionEnd, StepPage } from './StepPage';
import { TicketBlock } from './TicketBlock';
import {
  type ConfirmationParams,
  TournamentRegistrationConfirmationViewModel,
} from './TournamentRegistrationConfirmationViewModel';

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.TournamentRegistrationConfirmation]: ConfirmationParams;
  }
}

export class TournamentRegistrationConfirmation extends Page<ConfirmationParams> {
  private readonly viewModel = new TournamentRegistrationConfirmationViewModel(this.params);

  render() {
    const { application, team, lineup, onNext } = this.viewModel;
    const { applier, format, ticket, name } = application;
    const lineupTitle = `${I18n.t('fight_booking_title_lineup')} (${lineup.length})`;
    return (
      <StepPage title={name} onBack={this.goBack}>
        <RegistrationSectionLabel>{I18n.t('tournament_join_step5_applier')}</RegistrationSectionLabel>
        <AvatarInfoRow avatar={applier.avatar} title={applier.name} subtitle={applier.nickname} />
        <SectionEnd />
        {team && (
          <>
            <RegistrationSectionLabel>{I18n.t('player_card_team')}</RegistrationSectionLabel>
            <AvatarInfoRow isTeam avatar={team.avatar} title={team.name} />
            <SectionEnd />
          </>
        )}
        {lineup.length > 0 && <RegistrationSectionLabel>{lineupTitle}</RegistrationSectionLabel>}
        {lineup.map(({ id, avatar, name: title, nickname }) => (
          <Fragment key={id}>
            <AvatarInfoRow avatar={avatar} title={title} subtitle={nickname} />
            <SectionEnd />
          </Fragment>
        ))}
        <RegistrationSectionLabel>{I18n.t('tournament_info_detail_format_title')}</RegistrationSectionLabel>
        <TournamentInfoBlock {...format} />
        <SectionEnd />
        <RegistrationSectionLabel>{I18n.t('tournament_info_detail_tournament_detail_ticket')}</RegistrationSectionLabel>
        <TicketBlock ticket={ticket} />
        <SectionEnd />
        <DualButtonFooter
          leftTxt={I18n.t('btn_wall_discard')}
          rightTxt={I18n.t('btn_next')}
          onLeft={this.goBack}
          onRight={onNext}
        />
      </StepPage>
    );
  }
}
