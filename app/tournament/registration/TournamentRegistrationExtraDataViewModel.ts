import { action, computed, observable } from 'mobx';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { APP_STACK, NAV } from '../../core/navigation/routeKeys';
import type { ParticipantAnswers } from '../TournamentApi';
import { type BasicApplicationData, membersOf, type TeamApplication } from './application';
import { FieldType, fieldsFor, type ParticipantField, ParticipantFieldsModel } from './ParticipantFieldsModel';

export type ExtraDataParams = TeamApplication & { basicApplicationData: BasicApplicationData };

/** The join code, and what everybody who takes part is asked. */
export class TournamentRegistrationExtraDataViewModel {
  @observable accessor joinCode = '';
  readonly participants: readonly ParticipantFieldsModel[];
  readonly enableJoinCode: boolean;
  readonly enableParticipants: boolean;

  constructor(private readonly params: ExtraDataParams) {
    const { basicApplicationData, team, starters, bench } = params;
    const { isJoinCode, requestTitles = [], applier } = basicApplicationData;
    this.enableJoinCode = isJoinCode;
    this.enableParticipants = requestTitles.length > 0;
    const members = team ? [...membersOf(starters), ...membersOf(bench)] : [applier];
    this.participants = this.enableParticipants
      ? members.map((member) => new ParticipantFieldsModel({ member, fields: fieldsFor(requestTitles) }))
      : [];
  }

  get name(): string {
    return this.params.basicApplicationData.name;
  }

  @computed get canNext(): boolean {
    const hasCode = !this.enableJoinCode || this.joinCode !== '';
    return hasCode && this.participants.every((participant) => participant.isAllFieldsFilled());
  }

  @action onJoinCodeChange = (text: string) => {
    this.joinCode = text;
  };

  onNext = () => {
    const { basicApplicationData, team, starters, bench } = this.params;
    const answers = this.participants.map(answersOf);
    const params = { basicApplicationData, team, starters, bench, joinCode: this.joinCode, answers };
    NavigationManager.push(NAV.AppStack, APP_STACK.TournamentRegistrationConfirmation, params);
  };
}

const answersOf = ({ member, fields }: ParticipantFieldsModel): ParticipantAnswers => ({
  memberId: member.id,
  fields: fields.map(({ type, label, value }) => ({
    type: type === FieldType.Image ? 'picture' : 'text',
    answer: answerOf(value),
    title: label,
  })),
});

const answerOf = (value: ParticipantField['value']) => (typeof value === 'string' ? value : (value?.[0]?.uri ?? ''));
