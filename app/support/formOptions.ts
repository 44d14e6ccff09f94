import { QUESTION_CATEGORY } from '../core/analytics/tracker';
import type { ContactForm } from '../member/contact/ContactUsApi';

/** The kinds of forms, as the support sorts them. */
export const FORM_TYPE = {
  TECHNICAL: { VIRTUAL_CLASSROOM: 'v-room', CHAT: 'chat', OTHER: 'other-tech' },
  LOGIN_OR_ACCOUNT: { CANT_LOGIN: 'cant-log-in', OTHER: 'other-account' },
  PAYMENT_OR_FINANCE: { EWALLET: 'e-wallet', REFUND: 'refund', OTHER: 'other-payment ' },
  MISC: { ABUSE: 'abuse', ABUSE_POST: 'abuse-post', OTHER: 'other-miscs' },
  BUSSINESS: { PARTNERSHIP: 'partnership' },
} as const;

export const TRACKED_CATEGORY = QUESTION_CATEGORY;

/** How a field is filled. */
export const FIELD = {
  Input: 'input',
  InputBlock: 'input block',
  ReasonTags: 'reason tags',
  Select: 'Select',
} as const;

export interface Option {
  ID: string;
  name: string;
}

/** What the member has entered, and what the opener of the form has preset. */
export interface FormValues extends Omit<ContactForm, 'type' | 'images'> {
  orderNumber?: string;
  abuseTypeOptions?: Option;
}

export const FIELD_KEY = {
  ABUSE_NAME: 'abuseName',
  BOOKING_NUMBER: 'courseBookingSerial',
  COMPANY: 'company',
  DETAILS: 'details',
  EMAIL: 'email',
  ISSUER_NAME: 'issuerName',
  ORDER_NUMBER: 'orderNumber',
  WEBSITE: 'website',
  ABUSE_REASONS: 'abuseReasons',
  SCRIM_MATCH_SERIAL: 'scrimMatchSerial',
  PARTNER_NAME: 'partnerName',
  ABUSE_TYPE: 'abuseType',
  ABUSE_TYPE_OPTIONS: 'abuseTypeOptions',
  ABUSE_ID: 'abuseId',
  ABUSE_MESSAGE: 'abuseMessage',
  ABUSE_LINK: 'aubseLink',
} as const satisfies Record<string, keyof FormValues>;
export type FieldKey = (typeof FIELD_KEY)[keyof typeof FIELD_KEY];

/** What somebody can be reported for. `name` is the key of a text. */
export const ABUSE_REASON_KEY = {
  Nudity: { ID: 'nudity', name: 'me_contact_us_detail_misc_reason_tag_nudity' },
  Violence: { ID: 'violence', name: 'me_contact_us_detail_misc_reason_tag_violence' },
  Harassment: { ID: 'harassment', name: 'me_contact_us_detail_misc_reason_tag_harassment' },
  Suicide: { ID: 'suicide', name: 'me_contact_us_detail_misc_reason_tag_suicide' },
  falsenesw: { ID: 'falsenews', name: 'me_contact_us_detail_misc_reason_tag_false_news' },
  Spam: { ID: 'spam', name: 'me_contact_us_detail_misc_reason_tag_spam' },
  Contraband: { ID: 'contraband', name: 'me_contact_us_detail_misc_reason_tag_unauthorized_sale' },
  Hatespeech: { ID: 'hatespeech', name: 'me_contact_us_detail_misc_reason_tag_hate_speech' },
  Terrorism: { ID: 'terrorism', name: 'me_contact_us_detail_misc_reason_tag_terrorism' },
  Fraud: { ID: 'fraud', name: 'me_contact_us_detail_misc_reason_tag_fraud' },
  racism: { ID: 'racism', name: 'me_contact_us_detail_misc_reason_tag_racism' },
} as const;

export interface FormField {
  key: FieldKey;
  /** Takes the place of `key` for what the member enters. */
  key2?: FieldKey;
  type: (typeof FIELD)[keyof typeof FIELD];
  label: string;
  /** False for an optional field; a number is the fewest entries of a list. */
  required?: false | number;
  disabled?: boolean;
  /** Not shown, but sent and, unless optional, needed like the others. */
  hidden?: boolean;
  /** Stands above the reason tags. */
  desc?: string;
  options?: readonly Option[];
  onChange?: (option: Option) => void;
}

/** What the opener of a form reports in place of the form. */
export interface CustomAnalysis {
  /** The form's word in the screen path. */
  analyze?: string | ((screen: { viewModel: FormOptions }) => string);
  onEnter?: () => void;
  afterSend?: () => unknown;
}

export interface FormOptions {
  type: string;
  title: string;
  subtitle: string;
  description?: string | null;
  /** Drawn as a list under the description. */
  items?: readonly string[] | null;
  fields: readonly FormField[];
  trackedCategory: string;
  customAnalysis?: CustomAnalysis;
}
