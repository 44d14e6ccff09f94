// What the phone's native modules answer, each as its Kotlin, Swift or Objective-C does. Methods that answer nothing needn't
// stand here when their declaration says so.
import { adAnswers } from './answers/ads';
import { facilityAnswers } from './answers/facilities';
import { pictureAnswers } from './answers/pictures';
import { pushAnswers } from './answers/push';
import { reactNativeAnswers } from './answers/reactNative';
import { requestAnswers } from './answers/requests';
import { signInAnswers } from './answers/signIn';
import { storageAnswers } from './answers/storage';
import type { Answers } from './modules';
import type { Host } from './Situation';

export const answersOf = (host: Host): Answers => ({
  ...reactNativeAnswers(host),
  ...facilityAnswers(host),
  ...storageAnswers(host),
  ...requestAnswers(host),
  ...pictureAnswers(host),
  ...pushAnswers(host),
  ...signInAnswers(host),
  ...adAnswers(host),
});
