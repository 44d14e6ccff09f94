import { action } from 'mobx';
import { I18n } from '../core/texts/I18n';
import { ContactFormViewModel } from './ContactFormViewModel';
import {
  type CustomAnalysis,
  FIELD,
  FIELD_KEY,
  FORM_TYPE,
  type FormField,
  type FormOptions,
  type FormValues,
  type Option,
  TRACKED_CATEGORY,
} from './formOptions';

interface Params {
  customAnalysis?: CustomAnalysis;
}

const email = (): FormField => ({
  key: FIELD_KEY.EMAIL,
  type: FIELD.Input,
  label: I18n.t('me_contact_us_detail_email'),
});

const details = (labelKey = 'me_contact_us_detail_more_info'): FormField => ({
  key: FIELD_KEY.DETAILS,
  type: FIELD.InputBlock,
  label: I18n.t(labelKey),
});

export class TechnicalVirtualViewModel extends ContactFormViewModel {
  constructor({ bookingSerial, customAnalysis }: Params & { bookingSerial?: string } = {}) {
    super({
      type: FORM_TYPE.TECHNICAL.VIRTUAL_CLASSROOM,
      title: I18n.t('me_contact_us_technical_title'),
      subtitle: I18n.t('me_contact_us_technical_virtual_classroom'),
      fields: [
        email(),
        { key: FIELD_KEY.BOOKING_NUMBER, type: FIELD.Input, label: I18n.t('me_contact_us_detail_booking_number') },
        details(),
      ],
      trackedCategory: TRACKED_CATEGORY.TECHNICAL_PROGLEM_VIRTUAL_CLASSROOM,
      customAnalysis,
    });
    this.setValues({ courseBookingSerial: bookingSerial });
  }
}

/** A kind of form in which nothing is preset. */
function plainForm(createOptions: () => Omit<FormOptions, 'customAnalysis'>) {
  return class extends ContactFormViewModel {
    constructor({ customAnalysis }: Params = {}) {
      super({ ...createOptions(), customAnalysis });
    }
  };
}

export const LoginAccountCannotLoginViewModel = plainForm(() => ({
  type: FORM_TYPE.LOGIN_OR_ACCOUNT.CANT_LOGIN,
  title: I18n.t('me_contact_us_login_title'),
  subtitle: I18n.t('me_contact_us_login_cannot_login'),
  fields: [email(), details()],
  trackedCategory: TRACKED_CATEGORY.LOGIN_OR_ACCOUNT_ISSUE_CANT_LOG_IN,
}));

export const LoginAccountOtherViewModel = plainForm(() => ({
  type: FORM_TYPE.LOGIN_OR_ACCOUNT.OTHER,
  title: I18n.t('me_contact_us_login_title'),
  subtitle: I18n.t('me_contact_us_login_other_issue'),
  fields: [email(), details()],
  trackedCategory: TRACKED_CATEGORY.LOGIN_OR_ACCOUNT_ISSUE_OTHER,
}));

export const MiscsOtherViewModel = plainForm(() => ({
  type: FORM_TYPE.MISC.OTHER,
  title: I18n.t('me_contact_us_misc'),
  subtitle: I18n.t('me_contact_us_other'),
  fields: [email(), details()],
  trackedCategory: TRACKED_CATEGORY.MISC_OTHER,
}));

export const BusinessPartnershipViewModel = plainForm(() => ({
  type: FORM_TYPE.BUSSINESS.PARTNERSHIP,
  title: I18n.t('me_contact_us_cooperation'),
  subtitle: I18n.t('me_contact_us_cooperation_partner'),
  fields: [
    { key: FIELD_KEY.COMPANY, type: FIELD.Input, label: I18n.t('me_contact_us_cooperation_company_name') },
    { key: FIELD_KEY.ISSUER_NAME, type: FIELD.Input, label: I18n.t('me_contact_us_cooperation_your_name') },
    email(),
    details('me_contact_us_cooperation_detail'),
    {
      key: FIELD_KEY.WEBSITE,
      type: FIELD.Input,
      label: I18n.t('me_contact_us_cooperation_company_website'),
      required: false,
    },
  ],
  trackedCategory: TRACKED_CATEGORY.BUSINESS_COOPERATION,
}));

// ── Reports of abuse ──

/** What the opener knows about what is reported. */
export interface AbuseParams
  extends Params,
    Pick<
      FormValues,
      | 'abuseName'
      | 'abuseType'
      | 'abuseId'
      | 'abuseMessage'
      | 'details'
      | 'aubseLink'
      | 'courseBookingSerial'
      | 'company'
      | 'website'
      | 'scrimMatchSerial'
      | 'partnerName'
    > {}

const abuseOptions = () => ({
  title: I18n.t('me_contact_us_misc'),
  subtitle: I18n.t('me_contact_us_misc_abuse'),
  description: I18n.t('me_contact_us_detail_misc_hint1'),
  items: [2, 3, 4, 6, 5].map((hint) => I18n.t(`me_contact_us_detail_misc_hint${hint}`)),
  trackedCategory: TRACKED_CATEGORY.MISC_ABUSE,
});

const abuseName = (): FormField => ({
  key: FIELD_KEY.ABUSE_NAME,
  type: FIELD.Input,
  label: I18n.t('me_contact_us_detail_misc_abuse_id'),
});

const abuseReasons = (): FormField => ({
  key: FIELD_KEY.ABUSE_REASONS,
  type: FIELD.ReasonTags,
  label: I18n.t('me_contact_us_detail_misc_reason_tag'),
  desc: I18n.t('me_contact_us_detail_misc_reason_tag_desc'),
  required: 1,
});

/** Reports a member, a team, a club or a chat message. */
export class MiscsAbuseViewModel extends ContactFormViewModel {
  constructor({ customAnalysis, ...presets }: AbuseParams = {}) {
    const targets: [Option, ...Option[]] = [
      { ID: 'member', name: I18n.t('vantor_tab_player') },
      { ID: 'team', name: I18n.t('main_tab_team') },
      { ID: 'club', name: I18n.t('main_tab_club') },
    ];
    super({
      ...abuseOptions(),
      type: FORM_TYPE.MISC.ABUSE,
      fields: [
        email(),
        {
          key: FIELD_KEY.ABUSE_TYPE_OPTIONS,
          type: FIELD.Select,
          label: I18n.t('me_contact_us_misc_abuse_group'),
          required: false,
          options: targets,
          onChange: (option) => this.onAbuseTypeChange(option),
        },
        abuseName(),
        abuseReasons(),
        details(),
      ],
      customAnalysis,
    });
    // The kind that the opener gave is sent until the member picks one, also when it is none of those offered.
    const shown = targets.find(({ ID }) => ID === presets.abuseType) ?? targets[0];
    this.setValues({ ...presets, abuseTypeOptions: shown });
  }

  @action onAbuseTypeChange = (option: Option) => {
    this.setValues({ abuseType: option.ID, abuseTypeOptions: option });
  };
}

/** Reports a post or a comment: the opener tells which, and the member only says why. */
export class MiscsAbusePostViewModel extends ContactFormViewModel {
  constructor({ customAnalysis, ...presets }: AbuseParams = {}) {
    super({
      ...abuseOptions(),
      type: FORM_TYPE.MISC.ABUSE_POST,
      fields: [
        email(),
        { ...abuseName(), disabled: true },
        { key: FIELD_KEY.ABUSE_ID, type: FIELD.Input, label: '', hidden: true },
        abuseReasons(),
        details(),
      ],
      customAnalysis,
    });
    this.setValues(presets);
  }
}

/** Every kind of form by its name; whoever opens one makes it anew and hands it to the form's screen. */
export const contactFormViewModels = {
  TechnicalVirtualViewModel,
  LoginAccountCannotLoginViewModel,
  LoginAccountOtherViewModel,
  MiscsAbuseViewModel,
  MiscsAbusePostViewModel,
  MiscsOtherViewModel,
  BusinessPartnershipViewModel,
};
