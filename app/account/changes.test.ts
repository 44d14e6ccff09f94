import { runInAction } from 'mobx';
import { useLocalServices } from '../../local/testing';
import { GlobalStore } from '../core/stores/GlobalStore';
import { ChangeBirthViewModel } from './changeBirth/ChangeBirthViewModel';
import { ChangeNicknameViewModel } from './changeNickname/ChangeNicknameViewModel';
import { ChangePwdViewModel } from './changePwd/ChangePwdViewModel';

jest.mock('../platform/restart', () => ({ restartApp: jest.fn(async () => {}) }));

const local = useLocalServices();
const SETTING = '/api/v2/member/account/setting';

beforeEach(() => {
  local.signIn('kestrel');
  runInAction(() => {
    GlobalStore.prompts = [];
  });
});

it.each([
  ['Vantora123', 'Short1a', 'Short1a', false],
  ['Vantora123', 'NoDigitsHere', 'NoDigitsHere', false],
  ['Vantora123', 'Changed456', 'Changed457', false],
  [null, 'Changed456', 'Changed456', false],
  ['Vantora123', 'Changed456', 'Changed456', true],
])('after %s the password "%s", repeated as "%s", can be saved: %s', (pwd, newPwd, reNewPwd, expected) => {
  const page = new ChangePwdViewModel({}, () => {});
  if (pwd) page.onFieldUpdated('pwd', pwd);
  page.onFieldUpdated('reNewPwd', reNewPwd);
  page.onFieldUpdated('newPwd', newPwd);
  expect(page.canSave).toBe(expected);
});

it('a password that is refused can be corrected, and the opener hears of the change', async () => {
  const onActivityResult = jest.fn();
  const close = jest.fn();
  const page = new ChangePwdViewModel({ onActivityResult }, close);
  page.onFieldUpdated('pwd', 'Wrong12345');
  page.onFieldUpdated('newPwd', 'Changed456');
  page.onFieldUpdated('reNewPwd', 'Changed456');
  await page.onSave();
  expect([close.mock.calls.length, GlobalStore.prompts.length, page.fields.newPwd]).toEqual([0, 1, 'Changed456']);
  page.onFieldUpdated('pwd', 'Vantora123');
  await page.onSave();
  expect(close).toHaveBeenCalledTimes(1);
  page.onGoBack();
  expect(onActivityResult.mock.calls).toEqual([[true]]);
});

it('a birthday is saved as the day that was picked, and only once it was confirmed', async () => {
  const onActivityResult = jest.fn();
  const page = new ChangeBirthViewModel({ onActivityResult }, () => {});
  expect(page.isPicked).toBe(false);
  page.onDateChanged(new Date(1999, 2, 5, 0, 30));
  page.onSave();
  expect(page.description).toMatch(/March, 05, 1999$/);
  page.onCancel();
  await page.onConfirm();
  expect(local.calls(SETTING)).toEqual([]);
  page.onSave();
  await Promise.all([page.onConfirm(), page.onConfirm()]);
  expect(local.calls(SETTING).map(({ body }) => body)).toEqual([{ modify_type: 'birthday', birthday: '19990305' }]);
  page.onGoBack();
  expect(onActivityResult.mock.calls).toEqual([[true]]);
});

it.each([
  ['', false],
  ['abcd', false],
  ['abcde', true],
  ['a'.repeat(17), false],
  ['ab cde', false],
])('the nickname "%s" can be sent: %s', (text, expected) => {
  const page = new ChangeNicknameViewModel();
  page.onInputChange(text);
  expect(page.canSend).toBe(expected);
});
