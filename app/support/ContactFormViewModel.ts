import { action, computed, observableRef, runInAction } from 'mobx';
import { createRef } from 'react';
import type { ScrollView } from 'react-native';
import { ScreenTracker } from '../core/analytics/ScreenTracker';
import { QUESTION_CATEGORY, tracker } from '../core/analytics/tracker';
import { AppManager } from '../core/app/AppManager';
import { I18n } from '../core/texts/I18n';
import { ValidatorFactory, ValidatorType } from '../core/validators/ValidatorFactory';
import type { ContactForm } from '../member/contact/ContactUsApi';
import { MemberService } from '../member/MemberService';
import type { PickedPicture } from '../platform/pictures';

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
type FieldKey = (typeof FIELD_KEY)[keyof typeof FIELD_KEY];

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
  analyze?: string | ((screen: { viewModel: ContactFormViewModel }) => string);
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

const MAX_IMAGES = 2;
const MAX_IMAGE_SIZE = 5 * 1024 * 1024;

/** Any form that goes to the support. Its kinds differ in their options and in what they preset. */
export class ContactFormViewModel {
  readonly type: string;
  readonly title: string;
  readonly subtitle: string;
  readonly description: string | null;
  readonly items: readonly string[] | null;
  readonly fields: readonly FormField[];
  readonly trackedCategory: string;
  readonly customAnalysis?: CustomAnalysis;

  @observableRef accessor values: FormValues = { email: MemberService.myProfile.email };
  @observableRef accessor errTips: Partial<Record<FieldKey, string>> = {};
  @observableRef accessor images: readonly PickedPicture[] = [];
  readonly tags: readonly Option[] = Object.values(ABUSE_REASON_KEY).map(({ ID, name }) => ({
    ID,
    name: I18n.t(name),
  }));
  /** The form's scroll view. */
  readonly scrollRef = createRef<ScrollView>();
  private readonly emailValidator = ValidatorFactory.get(ValidatorType.Email);
  private isSending = false;

  constructor(options: FormOptions) {
    this.type = options.type;
    this.title = options.title;
    this.subtitle = options.subtitle;
    this.description = options.description ?? null;
    this.items = options.items ?? null;
    this.fields = options.fields;
    this.trackedCategory = options.trackedCategory;
    this.customAnalysis = options.customAnalysis;
  }

  @computed get enableSend(): boolean {
    return this.fields.every(({ key, key2, required }) => {
      if (required === false) return true;
      const value = (key2 && this.values[key2]) || this.values[key];
      return Array.isArray(value) ? value.length >= (required ?? 0) : typeof value === 'string' && value !== '';
    });
  }

  /** The field whose option the form's tray offers; no form has two. */
  get selectField(): FormField | undefined {
    return this.fields.find(({ type }) => type === FIELD.Select);
  }

  get selectedOption(): Option | null {
    const value = this.selectField && this.values[this.selectField.key];
    return value && typeof value === 'object' && 'ID' in value ? value : null;
  }

  @computed get canUpload(): boolean {
    return this.images.length < MAX_IMAGES;
  }

  onEnter = () => {
    if (this.customAnalysis?.onEnter) this.customAnalysis.onEnter();
    else ScreenTracker.send(`${this.title}/${this.subtitle}`);
  };

  @action protected setValues(values: FormValues) {
    this.values = { ...this.values, ...values };
  }

  // ── Filling ──

  @action onFieldValueChange = ({ key, key2 = key }: FormField, value: string) => {
    this.setValues({ [key2]: value });
    this.errTips = { ...this.errTips, [key2]: undefined };
  };

  isTagActive = ({ ID }: Option): boolean => this.values.abuseReasons?.includes(ID) ?? false;

  onReasonTagClicked = (tag: Option) => {
    const { abuseReasons = [] } = this.values;
    this.setValues({
      abuseReasons: this.isTagActive(tag) ? abuseReasons.filter((ID) => ID !== tag.ID) : [...abuseReasons, tag.ID],
    });
  };

  onUploadImageClicked = async () => {
    const [image] = (await AppManager.pickImage()) ?? [];
    if (!image) return;
    if (image.fileSize > MAX_IMAGE_SIZE) {
      AppManager.showToast(I18n.t('support_image_too_large', { size: toSizeText(MAX_IMAGE_SIZE) }));
      return;
    }
    if (!this.canUpload || this.images.some(({ uri }) => uri === image.uri)) return;
    runInAction(() => {
      this.images = [...this.images, image];
    });
    requestAnimationFrame(() => this.scrollRef.current?.scrollToEnd({ animated: true }));
  };

  @action onImageRemove = (image: PickedPicture) => {
    this.images = this.images.filter(({ uri }) => uri !== image.uri);
  };

  // ── Sending ──

  /** What is wrong with the values, by field. */
  validate({ email }: FormValues): Partial<Record<FieldKey, string>> {
    // An account may have an address from a provider that our rule doesn't know; its member can write to us all the same.
    if (email && email === MemberService.myProfile.email) return {};
    const broken = this.emailValidator.validate(email).find(({ pass }) => !pass);
    return broken ? { email: broken.rule.errorMessage } : {};
  }

  onSendClicked = async (screen: { goBack(): void }) => {
    if (this.isSending) return;
    const errTips = this.validate(this.values);
    runInAction(() => {
      this.errTips = errTips;
    });
    if (Object.keys(errTips).length > 0) {
      // The address stands near the top, and whoever has just written the last field doesn't see what is wrong with it.
      this.scrollRef.current?.scrollTo({ y: 0, animated: true });
      return;
    }

    this.isSending = true;
    // After a failure, what was entered stays for another try.
    await AppManager.whileBusy(async () => {
      await MemberService.sendToContactUs({
        type: this.type,
        images: this.images.map(({ uri }) => uri),
        ...this.values,
      });
      AppManager.showSuccessToast(I18n.t('me_contact_us_complete'));
      await this.report();
      screen.goBack();
    });
    this.isSending = false;
  };

  /** The support has the message by now: nothing that fails here may make the member send it again. */
  private async report() {
    try {
      await this.customAnalysis?.afterSend?.();
      tracker.feedback(this.trackedCategory);
    } catch (error) {
      if (__DEV__) console.warn('The sent form could not be reported.', error);
    }
  }
}

/** The line of an attached picture, such as "photo.jpg (2 MB)". */
export function genImageItemTxt({ fileName, fileSize }: Partial<Pick<PickedPicture, 'fileName' | 'fileSize'>>): string {
  return fileName && fileSize !== undefined ? `${fileName} (${toSizeText(fileSize)})` : '';
}

function toSizeText(bytes: number): string {
  const units = ['B', 'KB', 'MB', 'GB'];
  let size = bytes;
  while (size >= 1000 && units.length > 1) {
    size /= 1000;
    units.shift();
  }
  return `${Math.round(size)} ${units[0]}`;
}
