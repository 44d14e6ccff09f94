import { observable, runInAction } from 'mobx';
import { storedKeys, writeText } from '../../platform/storage';
import { leaveScreen } from '../navigation/screens';
import { Once } from '../requests/Once';
import { UserProfile } from '../stores/UserProfile';
import { UserStore } from '../stores/UserStore';
import { DraftStore } from './Drafts';

// As on a phone, which can copy nothing but files of its own.
jest.mock('../../platform/keptPictures', () => {
  const kept = jest.requireActual('../../platform/keptPictures');
  return { ...kept, keepPicture: (picture: string) => (/^https:/.test(picture) ? null : kept.keepPicture(picture)) };
});

const PICTURE = 'data:image/jpeg;base64,AAAA';

class Editor {
  @observable accessor input = '';
  @observable accessor mentions: { nickname: string }[] = [];
  @observable accessor photos: string[] = [];
  readonly draft;

  constructor(drafts: DraftStore, key = 'comment:story:12') {
    this.draft = drafts.keep(this, key, ['input', 'mentions'], ['photos']);
  }

  type(input: string, photos: string[] = []) {
    runInAction(() => Object.assign(this, { input, photos }));
  }
}

const signIn = (memberID: number) => UserStore.updateLoginState({ userProfile: new UserProfile({ memberID }) });
const inputAfterRestart = (key?: string) => new Editor(new DraftStore(), key).input;

let drafts: DraftStore;
beforeEach(() => {
  jest.useFakeTimers();
  signIn(1);
  drafts = new DraftStore();
  drafts.clear();
});
afterEach(() => jest.useRealTimers());

test('what was typed outlives a closed app, with its mentions and pictures', () => {
  const editor = new Editor(drafts);
  const photos = [PICTURE, 'https://images.example/posted.jpg'];
  editor.type('Hello @Mira', photos);
  runInAction(() => editor.mentions.push({ nickname: 'Mira' }));
  jest.runAllTimers();
  const { input, mentions, photos: kept } = new Editor(new DraftStore());
  expect({ input, mentions, photos: kept }).toEqual({
    input: 'Hello @Mira',
    mentions: [{ nickname: 'Mira' }],
    photos,
  });
  expect(inputAfterRestart('comment:story:13')).toBe('');
});

test('of what somebody edits only the changed fields come back, over what the others hold by now', () => {
  class Settings {
    @observable accessor tagline = '';
    @observable accessor name: string;
    constructor(store: DraftStore, name: string) {
      this.name = name;
      store.keep(this, 'club:7', ['name', 'tagline']);
    }
  }
  const settings = new Settings(drafts, 'Old name');
  runInAction(() => {
    settings.tagline = 'Typed';
  });
  jest.runAllTimers();
  expect(new Settings(new DraftStore(), 'New name')).toMatchObject({ name: 'New name', tagline: 'Typed' });
});

test('it is written when the typing pauses, and at once when the page is left', () => {
  const editor = new Editor(drafts);
  editor.type('half a wo');
  expect(inputAfterRestart()).toBe('');
  expect(new Editor(drafts).input).toBe('half a wo');
  leaveScreen('any');
  expect(inputAfterRestart()).toBe('half a wo');
});

test.each<[string, (editor: Editor) => void]>([
  ['was sent', (editor) => editor.draft.clear()],
  ['was deleted again', (editor) => editor.type('')],
])('nothing is left of a text that %s', (_, finish) => {
  const editor = new Editor(drafts);
  editor.type('Hello', [PICTURE]);
  jest.runAllTimers();
  finish(editor);
  jest.runAllTimers();
  expect(inputAfterRestart()).toBe('');
  expect(storedKeys().filter((key) => key.includes('PICTURE'))).toEqual([]);
  editor.type('And another thing');
  jest.runAllTimers();
  expect(inputAfterRestart()).toBe('And another thing');
});

test('the next member sees nothing of it, nor does a page that is still open write into their drafts', () => {
  const editor = new Editor(drafts);
  editor.type('secret');
  jest.runAllTimers();
  signIn(2);
  expect(new Editor(drafts).input).toBe('');
  expect(inputAfterRestart()).toBe('');
  editor.type('secret, too');
  jest.runAllTimers();
  expect(inputAfterRestart()).toBe('');
});

test('whom the server has signed out in the middle of a text finds it at the next sign-in', () => {
  new Editor(drafts).type('half a wo');
  UserStore.updateLoginState();
  leaveScreen('any');
  jest.runAllTimers();
  signIn(2);
  expect(inputAfterRestart()).toBe('');
  signIn(1);
  expect(inputAfterRestart()).toBe('half a wo');
});

test('what was sent without an answer, right before the app was closed, is known to be in doubt', async () => {
  class Form {
    @observable accessor input = '';
    readonly once = new Once();
    constructor(store: DraftStore) {
      store.keep(this, 'comment:story:12', ['input'], [], this.once);
    }
  }
  const form = new Form(drafts);
  runInAction(() => {
    form.input = 'Hello';
  });
  await new Promise<void>((begin) => {
    const neverAnswered = () => new Promise(() => begin());
    form.once.run(neverAnswered, async () => undefined);
  });
  const reopened = new Form(new DraftStore());
  expect([reopened.input, reopened.once.triedAt]).toEqual(['Hello', form.once.triedAt]);
  expect(form.once.triedAt).toBeGreaterThan(0);
});

test('fifty drafts are kept, those changed last', () => {
  for (let at = 0; at < 52; at += 1) new Editor(drafts, `talk:${at}`).type('hi');
  jest.runAllTimers();
  expect([0, 1, 2, 51].map((at) => inputAfterRestart(`talk:${at}`))).toEqual(['', '', 'hi', 'hi']);
});

test('what a damaged copy holds in another form is left out, the rest is there', () => {
  const fields = { input: 7, mentions: [{ nickname: 'Mira' }] };
  const stored = [3, ['comment:story:12', { fields, pictures: { photos: ['gone.txt'] } }]];
  writeText('DRAFTS', JSON.stringify({ member: 1, drafts: stored }));
  expect(new Editor(new DraftStore())).toMatchObject({ input: '', mentions: [{ nickname: 'Mira' }], photos: [] });
});
