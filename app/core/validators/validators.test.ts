import { ValidationRule, Validator } from './Validator';
import { ValidatorFactory, ValidatorType } from './ValidatorFactory';

const { Username, Email, Password, PasswordConfirm, SocialNetwork, TeamName, TeamUrlKey, ClubName, ClubContact } =
  ValidatorType;
const T = true;
const F = false;

it.each<[ValidatorType, string | null, boolean[], string?]>([
  [Username, 'mia_', [F, T]],
  [Username, 'mi a_x', [T, F]],
  [Username, 'mia_-.7', [T, T]],
  [Username, null, [F, F]],
  [Email, 'mia.a-b@my-mail.example.org', [T, T]],
  [Email, 'mia@example.info', [T, F]],
  [Email, 'mia@example.info.uk', [T, T]],
  [Email, 'mia..a@example.org', [T, F]],
  [Email, 'mia@org', [T, F]],
  [Email, '', [F, F]],
  [Password, 'Abcdefg1', [T, T]],
  [Password, 'abcdefg1', [T, F]],
  [Password, 'Abcdefg1!', [T, F]],
  [Password, 'Abcdefg1Abcdefg1Abcde', [F, T]],
  [PasswordConfirm, '', [F, T], ''],
  [PasswordConfirm, 'Abcdefg1', [T, F], 'Abcdefg2'],
  [SocialNetwork, 'https://www.twitch.tv/mia', [T, T]],
  [SocialNetwork, 'https://www.twitch.tv.evil.org/mia', [T, F]],
  [SocialNetwork, 'my-site.example.org:80/a/b?c=d#e', [T, F]],
  [SocialNetwork, '10.0.0.1', [T, F]],
  [SocialNetwork, 'https://-a.org', [F, F]],
  [SocialNetwork, 'hello', [F, F]],
  [TeamName, '競技隊', [T, T]],
  [TeamName, 'my team', [T, F]],
  [TeamUrlKey, '競技隊', [T, F]],
  [ClubName, 'a b', [T, T]],
  [ClubName, 'ab c ', [T, F]],
  [ClubContact, 'https://discord.gg/abc', [T], 'discord'],
  [ClubContact, 'https://youtu.be/abc', [T], 'youtube'],
  [ClubContact, 'http://example.org', [F], 'link'],
  [ClubContact, 'https://example.org', [F], 'pigeon'],
  [ClubContact, '', [F], 'email'],
])('%s of "%s": %j', (type, text, expected, other = undefined) => {
  expect(
    ValidatorFactory.get(type)
      .validate(text, other)
      .map(({ pass }) => pass),
  ).toEqual(expected);
});

it.each([
  [Email, 'a'.repeat(200_000)],
  [Email, `${'a.'.repeat(100_000)}@`],
  [Email, `a@${'a-'.repeat(100_000)}`],
  [SocialNetwork, `${'a-'.repeat(100_000)}!`],
  [SocialNetwork, `a.org${'/a'.repeat(100_000)}!`],
  [ClubName, `a${' '.repeat(200_000)}`],
])('decides a very long %s at once', (type, text) => {
  const started = process.cpuUsage(); // The machine may be busy with something else.
  expect(ValidatorFactory.get(type).validate(text).at(-1)?.pass).toBe(false);
  expect(process.cpuUsage(started).user).toBeLessThan(200_000);
});

it('refuses kinds and rules it does not know', () => {
  expect(() => ValidatorFactory.get('toString' as ValidatorType)).toThrow(new TypeError('invalide validator type'));
  expect(() => new Validator().addRule({} as ValidationRule)).toThrow(new TypeError('invalid rule type'));
  expect(ValidatorFactory.get(Username).rules[0]).toBeInstanceOf(ValidationRule);
});
