import { runInAction } from 'mobx';
import { useLocalServices } from '../../../local/testing';
import { getConfig } from '../../core/config';
import { GlobalStore } from '../../core/stores/GlobalStore';
import { extractMeta, isVideoSourceValid } from './linkMeta';

const local = useLocalServices();

it('reads what pages and videos tell about themselves', async () => {
  runInAction(() => {
    GlobalStore.twitchClientID = 'id';
  });
  const text = 'https://youtu.be/a-b?x=1&y=2 https://a.org/winter-open www.twitch.tv/videos/12 https://youtu.be/gone';
  const [youtube, page, twitch, missing] = await extractMeta(text);
  expect(youtube).toEqual({
    url: 'https://youtu.be/a-b?x=1&y=2',
    title: 'Video a-b',
    image: expect.stringMatching(/^http/),
  });
  expect(page).toMatchObject({ url: 'https://a.org/winter-open', title: 'Winter open', image: expect.any(String) });
  expect(twitch).toMatchObject({ url: 'http://www.twitch.tv/videos/12', title: '12' });
  expect(missing).toBeNull();
  // What was typed can't change the question.
  expect(local.calls('/providers/youtube/oembed')[0]?.query).toEqual({ url: youtube?.url, format: 'json' });
});

it('a page that can not be read gives its address alone, one that can not be reached gives nothing', async () => {
  for (const page of ['gone', 'plain']) {
    expect(await extractMeta(`https://a.org/${page}`)).toEqual([{ url: `https://a.org/${page}` }]);
  }
  local.fault({ answer: 'cut', path: '/providers/' });
  expect(await extractMeta('https://a.org/x')).toEqual([]);
  expect(await extractMeta('watch this')).toEqual([]);
});

it('only the beginning of a huge page is loaded', async () => {
  const started = performance.now();
  expect(await extractMeta(`${local.url}/articles/endless`)).toMatchObject([{ title: 'Patience' }]);
  expect(performance.now() - started).toBeLessThan(5000);
});

it('takes the tags for previews first, and finds pictures by their path', async () => {
  const page = `<title>T</title><meta name="description" content="other"><meta property="og:description" content="A &amp; B">
    <meta property="og:image" content="/img/a.png"><meta name="twitter:image" content="//cdn.org/b.png">`;
  getConfig().providers.web = '';
  const fetchPage = jest
    .spyOn(globalThis, 'fetch')
    .mockResolvedValue(new Response(page, { headers: { 'Content-Type': 'text/html' } }));
  const [meta] = await extractMeta('https://a.org/post/1');
  fetchPage.mockRestore();
  expect(meta).toEqual({
    url: 'https://a.org/post/1',
    title: 'T',
    description: 'A & B',
    image: 'https://a.org/img/a.png',
    'twitter:image': 'https://cdn.org/b.png',
  });
});

it.each([
  ['https://www.youtube.com/watch?v=-a', true],
  ['https://youtube.com/watch?app=m&v=a', true],
  ['https://m.youtube.com/watch?v=a', true],
  ['youtu.be/-x', true],
  ['https://www.twitch.tv/videos/123', true],
  ['https://www.twitch.tv/somebody', false],
  ['https://m.facebook.com/watch/?v=1', true],
  ['https://www.facebook.com/team/videos/1', true],
  ['https://vimeo.com/1', true],
  ['https://vimeo.com/about', false],
  ['https://evil.org/?https://youtu.be/x', false],
  ['https://youtu.be.evil.org/x', false],
  ['https://evil.org/youtu.be/x', false],
  ['http://', false],
])('%s is the address of a video: %s', (address, isVideo) => {
  expect(isVideoSourceValid(address)).toBe(isVideo);
});
