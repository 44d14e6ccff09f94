import { when } from 'mobx';
import { useLocalServices } from '../../local/testing';
import { GlobalStore } from '../core/stores/GlobalStore';
import { NewPostViewModel } from '../wall/editor/NewPostViewModel';
import { takeSharedText } from './takeSharedText';

const local = useLocalServices();

let post: NewPostViewModel;
beforeEach(() => {
  local.signIn();
  post = new NewPostViewModel('team-post', 'team', 1);
  post.initReaction();
});
afterEach(() => post.dispose());

const free = () => when(() => !GlobalStore.isShowBusyCursor, { timeout: 4000 });

it.each([
  ['https://youtu.be/last-second', 'video', ''],
  ['What a play! https://youtu.be/last-second', 'video', 'What a play!'],
  [
    'https://a.org/first and https://youtu.be/last-second',
    'none',
    'https://a.org/first and https://youtu.be/last-second',
  ],
  ['no address', 'none', 'no address'],
])('%s makes a post of the kind "%s"', async (shared, mode, text) => {
  takeSharedText(post, shared);
  await free();
  expect([post.addMode, post.text, post.canCreate]).toEqual([mode, text, true]);
});

it('a video that can’t be found is shared as it was written', async () => {
  local.fault({ answer: 'error', times: 0 });
  takeSharedText(post, 'See https://youtu.be/gone');
  expect(GlobalStore.isShowBusyCursor).toBe(true);
  await free();
  expect([post.addMode, post.text, post.shareUrl]).toEqual([
    'none',
    'See https://youtu.be/gone',
    'https://youtu.be/gone',
  ]);
});

it('of a text that is too long, the address is left whole', () => {
  takeSharedText(post, `${'word '.repeat(397)}https://example.com/couch-cup`);
  expect(post.text.length).toBeLessThanOrEqual(2000);
  expect(post.shareUrl).toBe('https://example.com/couch-cup');
});

it('an editor that closes leaves nobody waiting', () => {
  const stop = takeSharedText(post, 'https://youtu.be/last-second');
  stop();
  expect(GlobalStore.isShowBusyCursor).toBe(false);
});
