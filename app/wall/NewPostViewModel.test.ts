import { runInAction, when } from 'mobx';
import { useLocalServices } from '../../local/testing';
import { AppManager } from '../core/app/AppManager';
import { GlobalStore } from '../core/stores/GlobalStore';
import { Mode, NewPostViewModel } from './NewPostViewModel';

const local = useLocalServices();
const PHOTO = 'data:image/jpeg;base64,AAAA';

let post: NewPostViewModel;
beforeEach(() => {
  const { memberID = 0 } = local.signIn();
  runInAction(() => {
    GlobalStore.wallHashtagRegex = '\\s#!';
    GlobalStore.prompts = [];
  });
  post = new NewPostViewModel('member-post', 'member', memberID, null, { name: 'Kestrel' });
  post.initReaction();
});
afterEach(() => post.dispose());

const created = () => local.calls('/api/wall262').at(-1)?.body as Record<string, unknown>;
it('goes out with its mentions and hashtags, and stays as it is while the server fails', async () => {
  post.onTextChange('gg @k');
  await post.queryMentionSuggestions('', true);
  const found = post.suggestionsData.find(({ nickname }) => /^\w+$/.test(nickname));
  if (!found) throw new Error('nobody was suggested');
  post.addMention(found);
  post.onTextChange(`${post.text}#win!`);
  post.onTopicCodeSelect('meme');

  local.fault({ answer: 'refusal', path: '/api/wall262' });
  await expect(post.createPost()).rejects.toThrow();
  expect([post.text, post.canCreate]).toEqual([`gg @${found.nickname} #win!`, true]);

  await post.createPost();
  expect(created()).toMatchObject({
    content_type: 'T',
    mention_member_ids: [found.id],
    hashtags: ['win'],
    topic_code: 'meme',
    poll_options: null,
    share_links: null,
  });
  expect([post.text, post.topicCode]).toEqual(['', 'meme']);
});

it('the link in its text is attached, until it is another one or photos take its place', async () => {
  post.onTextChange('see https://a.org/first');
  await post.parseShareUrlMeta();
  expect([post.addMode, post.shareMeta?.title]).toEqual([Mode.Link, 'First']);

  post.onTextChange('see https://a.org/second one');
  expect([post.addMode, post.shareMeta]).toEqual([Mode.None, null]);
  await post.parseShareUrlMeta();
  expect(post.shareMeta?.title).toBe('Second');
  post.onTextChange('see nothing');
  expect([post.addMode, post.shareMeta]).toEqual([Mode.None, null]);

  post.onTextChange('see https://a.org/third');
  const reading = post.parseShareUrlMeta();
  post.addPhotos([PHOTO]);
  await reading;
  expect([post.addMode, post.shareMeta]).toEqual([Mode.Photo, null]);
  await post.createPost();
  expect(created()).toMatchObject({ content_type: 'TI', share_links: null });
});

const typeVideoLink = (url: string) =>
  runInAction(() => {
    post.videoUrl = url;
  });

it('a video counts once it was found, as the link is by then', async () => {
  await post._onPickVideoLink();
  typeVideoLink('https://youtu.be/on');
  const reading = post.parseVideoUrlMeta();
  typeVideoLink('https://youtu.be/one');
  expect([post.videoMetaParsing, post.canCreate]).toEqual([true, false]);
  await reading;
  expect([post.videoMeta?.title, post.canCreate]).toEqual(['Video one', true]);
  post.onVideoThumbnailLoad(480, 360);
  await post.createPost();
  expect(created()).toMatchObject({
    content_type: 'TV',
    videos: [{ uri: 'https://youtu.be/one', title: 'Video one', width: 480, height: 360 }],
  });
});

it('a link is looked up once, when the typing has paused; a page without a video is refused', async () => {
  await post._onPickVideoLink();
  for (const url of ['https://a.o', 'https://a.org/', 'https://a.org/?v=youtu.be/x']) typeVideoLink(url);
  await new Promise((resolve) => setTimeout(resolve, 1600));
  await when(() => !post.videoMetaParsing);
  expect(local.calls('/providers/web')).toHaveLength(1);
  expect([post.isVideoLinkValid, post.canCreate]).toEqual([false, false]);
});

it('ten photos are enough, and the last one that goes leaves a plain post', () => {
  post.addPhotos(Array.from({ length: 12 }, () => PHOTO));
  expect([post.attachedImages.length, post.canAddPhotoCount, post.addMode]).toEqual([10, 0, Mode.Photo]);
  for (const _ of post.pictures) post.removePhoto(0);
  expect([post.addMode, post.canCreate]).toEqual([Mode.None, false]);
});

it('a poll sends the options that have a text', async () => {
  await post._onPickVote();
  for (const value of ['A', '', 'B']) {
    post.onOptionChange(value, post.voteOptions.length - 1);
    post.onAddOption();
  }
  post.removeVoteNullOption();
  expect(post.voteOptions.map(({ value }) => value)).toEqual(['A', 'B']);
  await post.createPost();
  expect(created()).toMatchObject({ content_type: 'TP', poll_options: ['A', 'B'] });
  post.onOptionRemove(0);
  expect(post.voteOptions).toHaveLength(1);
});

it.each([
  [Mode.Photo, '_onPickVideoLink', Mode.Video],
  [Mode.Photo, '_onPickVote', Mode.Vote],
  [Mode.Video, '_onPickVote', Mode.Vote],
  [Mode.Vote, '_onPickVideoLink', Mode.Video],
  [Mode.Vote, '_onPickPhoto', Mode.None], // The picker was closed again.
] as const)('from %s, %s asks before anything goes', async (from, pick, to) => {
  jest.spyOn(AppManager, 'pickImage').mockResolvedValue([]);
  if (from === Mode.Photo) post.addPhotos([PHOTO]);
  if (from === Mode.Video) await post._onPickVideoLink();
  if (from === Mode.Vote) await post._onPickVote();
  post.onOptionChange('A', 0);

  const first = post[pick]();
  GlobalStore.prompts[0]?.onCancel?.();
  await first;
  expect([post.addMode, post.voteIsEmpty]).toEqual([from, false]);

  const second = post[pick]();
  GlobalStore.prompts[0]?.onConfirm?.();
  await second;
  expect([post.addMode, post.pictures.length]).toEqual([to, 0]);
  if (from === Mode.Vote) expect(post.voteIsEmpty).toBe(true);
});

it('what was not sent is there again, until it was', async () => {
  const open = () => {
    const opened = new NewPostViewModel('member-post', 'member', 1);
    opened.keepDraft('post:member');
    return opened;
  };
  const first = open();
  first.onTextChange('half a');
  first.addPhotos([PHOTO]);
  const second = open();
  expect([second.text, second.attachedImages, second.addMode]).toEqual(['half a', [PHOTO], Mode.Photo]);
  await second.createPost();
  expect(open()).toMatchObject({ text: '', addMode: Mode.None, topicCode: null });
});
