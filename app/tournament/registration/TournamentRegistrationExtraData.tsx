import { observer } from 'mobx-react';
import { StyleSheet } from 'react-native';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { FormBlocks } from '../../ui/form/FormBlocks';
import { MaskBlock } from '../MaskBlock';
import { DualButtonFooter } from './DualButtonFooter';
import { ParticipantFieldsBlock } from './ParticipantFieldsBlock';
import { RegistrationSectionLabel } from './RegistrationSectionLabel';
import { SectionEnd, StepPage } from './StepPage';
import {
  type ExtraDataParams,
  TournamentRegistrationExtraDataViewModel,
} from './TournamentRegistrationExtraDataViewModel';

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.TournamentRegistrationExtraData]: ExtraDataParams;
  }
}

@observer
export class TournamentRegistrationExtraData extends Page<ExtraDataParams> {
  private readonly viewModel = new TournamentRegistrationExtraDataViewModel(this.params);

  render() {
    const { viewModel } = this;
    const { participants, joinCode, enableJoinCode, enableParticipants } = viewModel;
    const footer = (
      <DualButtonFooter
        leftTxt={I18n.t('btn_wall_discard')}
        rightTxt={I18n.t('btn_next')}
        rightDisabled={!viewModel.canNext}
        onLeft={this.goBack}
        onRight={viewModel.onNext}
      />
    );
    return (
      <StepPage title={viewModel.name} onBack={this.goBack} footer={footer}>
        {enableJoinCode && (
          <MaskBlock style={styles.code}>
            <FormBlocks.InputBlock
              title={I18n.t('tournament_info_detail_join_code')}
              style={styles.codeRow}
              blockProps={{
                placeholder: I18n.t('tournament_join_step4_join_code_placeholder'),
                value: joinCode,
                onChangeText: viewModel.onJoinCodeChange,
              }}
            />
          </MaskBlock>
        )}
        {enableParticipants && (
          <RegistrationSectionLabel>{I18n.t('tournament_info_btn_participants')}</RegistrationSectionLabel>
        )}
        {/* All of them stay: a row that has gone would forget the pictures that were picked in it. */}
        {participants.map((participant) => [
          <ParticipantFieldsBlock key={participant.id} viewModel={participant} />,
          <SectionEnd key={`after ${participant.id}`} />,
        ])}
      </StepPage>
    );
  }
}

const styles = StyleSheet.create({ code: { marginTop: 24 }, codeRow: { backgroundColor: 'transparent' } });
