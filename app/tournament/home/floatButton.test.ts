import { floatButtonOf } from './floatButton';

const CHECKIN_END = '2027-03-01T10:00:00.000Z';
const START = '2027-03-01T12:00:00+00:00';
const BETWEEN = Date.parse('2027-03-01T11:00:00Z');

const join = ['tournament_info_status_btn_join', 'register'];
const joined = ['social_club_btn_joined', null];
const cancel = ['social_club_btn_joined', 'cancel'];
const checkIn = ['tournament_info_status_btn_wait_for_check_in', 'checkIn'];
const checkedIn = ['tournament_info_status_btn_checkin_complete', null];

it.each([
  ['registration_not_open', {}, BETWEEN, null],
  ['registration_opened', { isJoined: true, isRegister: true }, BETWEEN, cancel],
  ['registration_opened', { isJoined: true }, BETWEEN, joined],
  ['registration_opened', {}, BETWEEN, join],
  ['registration_opened', null, BETWEEN, join],
  ['registration_closed', { checkinType: 'checkin', isCheckedIn: true }, BETWEEN, checkedIn],
  ['registration_closed', { checkinType: 'checkin' }, 0, checkIn],
  ['registration_closed', { checkinType: 'waiting', isCheckedIn: true }, 0, checkedIn],
  ['registration_closed', { checkinType: 'waiting' }, BETWEEN, checkIn],
  ['registration_closed', { checkinType: 'waiting' }, Date.parse(CHECKIN_END), null],
  ['registration_closed', { checkinType: 'waiting' }, Date.parse(START), null],
  ['registration_closed', { checkinType: 'null' }, BETWEEN, null],
  ['registration_closed', null, BETWEEN, null],
  ['ongoing', { isJoined: true, checkinType: 'checkin' }, BETWEEN, null],
  ['completed', { isJoined: true }, BETWEEN, null],
  ['cancelled', { isJoined: true, isRegister: true }, BETWEEN, null],
])('while it is %s, a viewer with %o finds the right button', (status, viewer, now, expected) => {
  const nothing = { isJoined: false, isRegister: false, isCheckedIn: false, checkinType: 'null' };
  const viewerStatus = viewer && { ...nothing, ...viewer };
  const button = floatButtonOf({ status, viewerStatus, checkinEnd: CHECKIN_END, eventStartAt: START }, now);
  expect(button && [button.text, button.action]).toEqual(expected);
  expect(button?.isBorder ?? false).toBe(expected === cancel);
});
