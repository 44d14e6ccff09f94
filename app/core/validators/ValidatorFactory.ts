import { I18n } from '../texts/I18n';
import { isClubContact, isEmail, isProfileAddress, isWebAddress } from './forms';
import { type CheckFn, ValidationRule, Validator } from './Validator';

export enum ValidatorType {
  Username = 'Username',
  Email = 'Email',
  Password = 'Password',
  PasswordConfirm = 'PasswordConfirm',
  SocialNetwork = 'SocialNetwork',
  TeamName = 'TeamName',
  TeamUrlKey = 'TeamUrlKey',
  ClubName = 'ClubName',
  ClubUrlKey = 'ClubUrlKey',
  ClubContact = 'ClubContact',
}

type Rule = readonly [check: CheckFn, messageKey: string];

const isNotEmpty: CheckFn = (text) => !!text;
const hasLength =
  (min: number, max: number): CheckFn =>
  (text) =>
    !!text && text.length >= min && text.length <= max;
const passes =
  (check: (text: string) => boolean): CheckFn =>
  (text) =>
    check(text ?? '');
const matches = (...patterns: RegExp[]) => passes((text) => patterns.every((pattern) => pattern.test(text)));

// Names may hold every character beyond ASCII, also those that take two units.
const urlKeyRule: Rule = [matches(/^[A-Za-z\d]+$/), 'social_create_basic_info_team_name_error4'];
const teamLength: Rule = [hasLength(3, 20), 'social_create_basic_info_team_name_error5'];
const clubLength: Rule = [hasLength(3, 30), 'social_create_basic_info_team_name_error3'];

const RULES: Readonly<Record<Exclude<ValidatorType, ValidatorType.ClubContact>, readonly Rule[]>> = {
  Username: [
    [hasLength(5, 16), 'oobe_sign_up_username_rule1'],
    [matches(/^[A-Za-z\d._-]+$/), 'oobe_sign_up_username_rule2'],
  ],
  Email: [
    [isNotEmpty, 'oobe_sign_up_email_rule1'],
    [passes(isEmail), 'oobe_sign_up_email_rule2'],
  ],
  Password: [
    [hasLength(8, 20), 'oobe_sign_up_password_rule1'],
    [matches(/^[A-Za-z\d]+$/, /[A-Z]/, /[a-z]/, /\d/), 'oobe_sign_up_password_rule2'],
  ],
  PasswordConfirm: [
    [isNotEmpty, 'oobe_sign_up_placeholder_password_again'],
    [(text, password) => text === password, 'oobe_sign_up_password_again_error'],
  ],
  SocialNetwork: [
    [passes(isWebAddress), 'me_profile_social_error1'],
    [passes(isProfileAddress), 'me_profile_social_error2'],
  ],
  TeamName: [teamLength, [matches(/^[A-Za-z\d\u0080-\uffff]+$/), 'social_create_basic_info_team_name_error4']],
  TeamUrlKey: [teamLength, urlKeyRule],
  ClubName: [
    clubLength,
    [
      matches(/^[A-Za-z\d\u0080-\uffff][A-Za-z\d\u0080-\uffff\s]+[A-Za-z\d\u0080-\uffff]$/),
      'social_create_club_name_error',
    ],
  ],
  ClubUrlKey: [clubLength, urlKeyRule],
};

export const ValidatorFactory = {
  /** A new validator, with its messages in the current language. */
  get(type: ValidatorType): Validator {
    const validator = new Validator();
    if (type === ValidatorType.ClubContact) {
      const isContact: CheckFn = (text, kind) => isClubContact(text ?? '', kind);
      validator.addRule(new ValidationRule(isContact, I18n.t('club_contact_url_invalid')));
      return validator;
    }
    if (!Object.hasOwn(RULES, type)) throw new TypeError('invalide validator type');
    for (const [check, messageKey] of RULES[type]) validator.addRule(new ValidationRule(check, I18n.t(messageKey)));
    return validator;
  },
};
