import { useLocalServices } from '../../local/testing';
import { OrvaneService } from './OrvaneService';

const local = useLocalServices();

it.each([
  ['lost', undefined, 'may have arrived'],
  ['error', 502, 'may have arrived'],
  ['error', 400, 'refused'],
] as const)('tells whoever suggests a translation what its end "%s" (%s) means', async (answer, status, words) => {
  local.signIn();
  await OrvaneService.init();
  local.fault({ answer, status, path: '/orvane/v1/feedback' });
  const judged = { id: 1, original: '早點睡', translated: 'Sleep' };
  await expect(OrvaneService.feedback(judged, 'Sleep early!')).rejects.toThrow(words);
});
