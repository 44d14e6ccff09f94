import { action, observableRef } from 'mobx';
import type { PickedPicture } from '../../platform/pictures';
import type { RequestTitle } from '../TournamentDetail';
import type { MemberEntry } from './application';

export const FieldType = { Input: 'input', Image: 'image' } as const;

export interface ParticipantField {
  type: (typeof FieldType)[keyof typeof FieldType];
  key: string | number;
  value: string | readonly PickedPicture[] | null;
  label: string;
}

/** The questions of a tournament, without answers. */
export const fieldsFor = (requestTitles: readonly RequestTitle[]): ParticipantField[] =>
  requestTitles.map(({ id, name, type }) => ({
    type: type === 'picture' ? FieldType.Image : FieldType.Input,
    key: id,
    value: null,
    label: name,
  }));

/** Somebody who takes part, and what they have to answer. */
export class ParticipantFieldsModel {
  @observableRef accessor member: MemberEntry;
  @observableRef accessor fields: readonly ParticipantField[];

  constructor({ member, fields }: { member: MemberEntry; fields: readonly ParticipantField[] }) {
    this.member = member;
    this.fields = fields;
  }

  get id() {
    return this.member?.id ?? null;
  }

  @action onFieldUpdate = ({ key }: Pick<ParticipantField, 'key'>, value: ParticipantField['value']) => {
    this.fields = this.fields.map((field) => (field.key === key ? { ...field, value } : field));
  };

  isAllFieldsFilled(): boolean {
    return this.fields.every(({ value }) => !!value?.length);
  }
}
