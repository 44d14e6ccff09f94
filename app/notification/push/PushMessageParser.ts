import { Platform } from 'react-native';
import type { NotificationEvent, PushMessage } from '../../platform/push';
import { AppPushMessage, ChatPushMessage, LocalNotification, RemoteMessage } from './pushRecords';

type Json = Readonly<Record<string, unknown>>;
/** What can't be recognised comes back as it was. */
type Parsed = RemoteMessage | LocalNotification | Json;

/** Tells the pushes of the chat service and of the main server apart, which come in another form on each phone. */
export const PushMessageParser = {
  /** A push that has just arrived. */
  onMessage(message: PushMessage | null | undefined): Parsed {
    return parse(message, (push, data) => {
      const { from, ttl, messageId, sentTime, collapseKey } = push;
      const envelope = { from, ttl, messageId, sentTime };
      const received = parseOfIos({ ...push, userInteraction: false }, data);
      if (received) return received;
      if (data.message && data.sendbird) return new RemoteMessage({ ...envelope, data: new ChatPushMessage(data) });
      if (data.data && data.category)
        return new RemoteMessage({ ...envelope, collapseKey, data: new AppPushMessage(data) });
      return push;
    });
  },

  /** A tap on a notification; on iOS also the arrival of one. */
  onNotification(notification: NotificationEvent | null | undefined): Parsed {
    return parse(notification, (event, data) => {
      const received = parseOfIos(event, data);
      if (received) return received;
      // The app has posted it for a push, which it carries along whole.
      if (event.message) {
        const { from, ttl, messageId, sentTime, data: pushed } = data;
        const { userInteraction } = event;
        const chat = new ChatPushMessage(pushed as Json);
        return new RemoteMessage({ from, ttl, messageId, sentTime, userInteraction, data: chat });
      }
      // Android has shown it by itself, and puts its own fields among the data.
      if (data.collapse_key && data.category) {
        return new RemoteMessage({
          from: data.from,
          ttl: data['google.ttl'],
          messageId: data['google.message_id'],
          sentTime: data['google.sent_time'],
          collapseKey: data.collapse_key,
          userInteraction: event.userInteraction,
          data: new AppPushMessage({ category: data.category, data }),
        });
      }
      return event;
    });
  },
};

function parseOfIos(event: Json, data: Json): LocalNotification | null {
  if (Platform.OS !== 'ios') return null;
  if (data.sendbird) return new LocalNotification({ ...event, data: new ChatPushMessage(data) });
  if (data.data && data.category) return new LocalNotification({ ...event, data: new AppPushMessage(data) });
  return null;
}

function parse(raw: object | null | undefined, read: (raw: Json, data: Json) => Parsed): Parsed {
  const given = (raw ?? {}) as Json;
  try {
    return read(given, given.data as Json);
  } catch {
    return given;
  }
}
