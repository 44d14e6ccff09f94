import * as Notifications from 'expo-notifications';
import { Platform } from 'react-native';
import { type NotificationEvent, onNotification } from './push';

jest.mock('@react-native-firebase/messaging', () => ({}));
jest.mock('expo-notifications', () => ({
  addNotificationReceivedListener: jest.fn(),
  addNotificationResponseReceivedListener: jest.fn(),
  clearLastNotificationResponse: jest.fn(),
  getLastNotificationResponse: jest.fn(() => null),
}));
const library = jest.mocked(Notifications);

const notification = (content: object, trigger: object | null = null) =>
  ({ date: 5, request: { identifier: 'member-7', content, trigger } }) as unknown as Notifications.Notification;
const tap = (tapped: Notifications.Notification) => ({ notification: tapped, actionIdentifier: 'default' });

function listen() {
  const events: NotificationEvent[] = [];
  onNotification((event) => events.push(event));
  const tapped = library.addNotificationResponseReceivedListener.mock.lastCall?.[0];
  return { events, tapped: tapped ?? fail };
}
const fail = () => {
  throw new Error('nobody listens');
};

afterEach(() => jest.restoreAllMocks());

it.each([
  ['posted by the app', notification({ body: 'Hi', data: { from: '1' } }), { message: 'Hi', data: { from: '1' } }],
  [
    'pushed to an iPhone',
    notification({ body: 'Hi', data: null }, { type: 'push', payload: { sendbird: {} } }),
    { message: 'Hi', data: { sendbird: {} } },
  ],
  [
    'pushed to Android',
    notification({ title: null, data: { category: 'a' } }, { type: 'push', channelId: null }),
    { message: undefined, data: { category: 'a' } },
  ],
])('a tap on what was %s brings its data along', (_, tapped, expected) => {
  const phone = listen();
  phone.tapped(tap(tapped));
  expect(phone.events).toEqual([{ ...expected, userInteraction: true }]);
});

it('the tap that opened the app counts once, though it is told twice', () => {
  const first = tap(notification({ body: 'Hi', data: {} }));
  library.getLastNotificationResponse.mockReturnValueOnce(first);
  const phone = listen();
  phone.tapped(first);
  expect(phone.events).toHaveLength(1);
  phone.tapped(tap({ ...first.notification, date: 6 }));
  expect(phone.events).toHaveLength(2);
  expect(library.clearLastNotificationResponse).toHaveBeenCalled(); // Else it comes again after a restart from within.
});

it('only iOS tells what arrives while the app is open', () => {
  library.addNotificationReceivedListener.mockClear();
  jest.replaceProperty(Platform, 'OS', 'android');
  listen();
  expect(library.addNotificationReceivedListener).not.toHaveBeenCalled();
  jest.replaceProperty(Platform, 'OS', 'ios');
  const { events } = listen();
  library.addNotificationReceivedListener.mock.lastCall?.[0](notification({ body: 'Hi', data: {} }));
  expect(events).toMatchObject([{ userInteraction: false }]);
});
