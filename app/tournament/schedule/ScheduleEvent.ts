import { AppManager } from '../../core/app/AppManager';
import { type AvatarInfo, MemberAvatarInfo } from '../../core/records/AvatarInfo';
import { I18n } from '../../core/texts/I18n';
import { readTime, writeDate } from '../../core/utils/dates';
import type { MemberEvent } from '../../member/profiles/MemberEvent';

export const EVENT_TYPE = { COURSE: 'course', T8T: 't8t' } as const;

const STATUS_TEXT: Readonly<Record<string, string>> = {
  ongoing: 'ongoing',
  completed: 'completed',
  t8t_completed: 'completed',
  draft: 'draft',
  course_income_in_process: 'income_process',
  course_income_completed: 'income_completed',
  course_income_frozen: 'income_frozen',
  course_confirmed_for_student: 'confirmed',
  course_confirmed_for_tutor: 'confirmed',
  course_reschedule_request_for_student: 'reschedule_request',
  course_reschedule_request_for_tutor: 'reschedule_request',
  course_classroom_open_for_student: 'classroom_open',
  course_classroom_open_for_tutor: 'classroom_open',
  course_classroom_closed_for_student: 'classroom_closed',
  course_cancelled_for_student: 'cancelled',
  course_cancelled_for_tutor: 'cancelled',
  registration_not_open: 'registration_not_open',
  registration_opened: 'registration_opened',
  registration_closed: 'registration_closed',
};

/** A tournament or a course as the calendar shows it. All its times are those of the device. */
export class ScheduleEvent {
  readonly serial?: string;
  readonly name?: string;
  readonly isT8T: boolean;
  private readonly code?: string;
  private readonly at: Date;
  private readonly avatar: AvatarInfo;

  constructor({ data, name, eventAt, type, code, avatar }: MemberEvent) {
    this.serial = data?.event_serial;
    this.name = name;
    this.isT8T = type === EVENT_TYPE.T8T;
    this.code = code;
    this.at = readTime(eventAt);
    this.avatar = avatar;
  }

  /** The same event comes with the month and among the recent ones. */
  get id(): string {
    return [this.isT8T, this.serial ?? this.name, this.at.getTime()].join();
  }

  get isOngoing(): boolean {
    return this.code === 'ongoing';
  }

  get eventAt(): string {
    return writeDate(this.at, 'YYYY/MM/DD HH:mm A');
  }

  /** The day on which the member has it, which may be another one elsewhere. */
  get ISODate(): string {
    return writeDate(this.at, 'YYYY-MM-DD');
  }

  get type(): string {
    return I18n.t(this.isT8T ? 'social_club_btn_tournamnet' : 'player_card_course');
  }

  get status(): string {
    const text = STATUS_TEXT[this.code ?? ''];
    return I18n.t(text ? `me_schedule_card_status_${text}` : 'unknown');
  }

  get avatarLogo(): string | null {
    return AppManager.addressOf(this.avatar.logo);
  }

  get avatarName(): string {
    return this.avatar instanceof MemberAvatarInfo ? this.avatar.nickname : this.avatar.name;
  }
}
