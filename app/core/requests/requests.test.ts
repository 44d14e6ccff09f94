import { runInAction } from 'mobx';
import { Platform } from 'react-native';
import { useLocalServices } from '../../../local/testing';
import { GlobalStore } from '../stores/GlobalStore';
import { UserStore } from '../stores/UserStore';
import { I18n } from '../texts/I18n';
import { ApiRequest } from './ApiRequest';
import { HttpError } from './errors';
import { GraphQLRequest } from './GraphQLRequest';
import { HttpRequest } from './HttpRequest';
import { ContentType, MultipartRequest } from './MultipartRequest';
import { transfer } from './transfer';
import { WebUrl } from './WebUrl';

const local = useLocalServices();

/** What arrives at the server; nothing is served at this path. */
async function received(request: HttpRequest) {
  await request.exec().catch(() => {});
  return local.calls().at(-1);
}

describe('a call', () => {
  afterEach(() => jest.restoreAllMocks());

  it('brings its query as it was typed, without the entries that have no value', async () => {
    const request = new HttpRequest('get', local.url, '/echo');
    request.addQueryMap({ a: 1, b: null, c: 0, d: '', e: undefined, text: 'AC & DC #1 + ü\ud83d' });
    const call = await received(request);
    expect(call?.query).toEqual({ a: '1', c: '0', d: '', text: 'AC & DC #1 + ü\ufffd' });
    expect(call?.headers['content-type']).toBeUndefined();
  });

  it('brings its data as JSON: an empty record unless something was added, or a list in its place', async () => {
    const request = new HttpRequest('post', local.url, '/echo');
    expect(await received(request)).toMatchObject({ body: {}, headers: { 'content-type': 'application/json' } });
    request.addData({ a: 1, b: 1 });
    request.addData({ b: 2 });
    expect((await received(request))?.body).toEqual({ a: 1, b: 2 });
    request.addData(['x']);
    expect((await received(request))?.body).toEqual(['x']);
  });

  it('fails with the status of a bad reply, and when nobody answers', async () => {
    await expect(new HttpRequest('get', local.url, '/nowhere').exec()).rejects.toMatchObject({ status: 404 });
    local.fault({ answer: 'cut' });
    await expect(new ApiRequest('get', '/api/public/remote-config').exec()).rejects.toThrow('no connection');
  });

  it.each([
    ['before the time limit', 0, 1000],
    ['by the time limit', 50, 10],
  ])('fails when its answer breaks off %s, which Android takes for an empty one', async (_, duration, timeLimit) => {
    jest.replaceProperty(Platform, 'OS', 'android');
    const text = () => new Promise<string>((resolve) => setTimeout(() => resolve(''), duration));
    const headers = new Headers({ 'content-length': '120' });
    jest.spyOn(globalThis, 'fetch').mockResolvedValue({ status: 200, headers, text } as Response);
    await expect(transfer(local.url, { method: 'post', timeLimit })).rejects.toThrow(HttpError);
  });

  it.each([
    ['ios', true],
    ['android', false],
    ['web', false],
  ] as const)('that changes something by a GET gets past the cache of %s', async (system, isNamedAnew) => {
    jest.replaceProperty(Platform, 'OS', system);
    const now = jest.spyOn(Date, 'now');
    const sent = async (request: HttpRequest, time: number) => {
      now.mockReturnValue(time);
      return (await received(request))?.query;
    };
    class Deletion extends HttpRequest {
      override readonly isWrite = true;
    }
    const deletion = new Deletion('get', local.url, '/echo');
    expect(await sent(deletion, 1)).toEqual(isNamedAnew ? { _: '1' } : {});
    deletion.addQuery('id', 7);
    expect(await sent(deletion, 2)).toEqual(isNamedAnew ? { id: '7', _: '2' } : { id: '7' });
    expect(await sent(new HttpRequest('get', local.url, '/echo'), 3)).toEqual({});
  });

  it('shares a read that is under way, but not one that began before something was sent', async () => {
    const read = () => new ApiRequest('get', '/api/public/remote-config').exec();
    const isSent = () => local.calls('/api/public/remote-config').length;
    const [first, second] = await Promise.all([read(), read()]);
    expect(isSent()).toBe(1);
    expect(first).toEqual(second);
    expect(first.data).not.toBe(second.data); // Nobody finds what another caller made of the records.

    // A question may be asked by a POST.
    class Question extends HttpRequest {
      override readonly isWrite = false;
    }
    const ask = (text: string) => {
      const question = new Question('post', local.url, '/echo');
      question.addData({ text });
      return question.exec().catch(() => {});
    };
    await Promise.all(['a', 'a', 'b'].map(ask));
    expect(local.calls('/echo')).toHaveLength(2);

    const upload = new MultipartRequest('post', '/echo');
    upload.addPart('req', ContentType.Json, '{}');
    for (const [request, sent] of [
      [new HttpRequest('post', local.url, '/echo'), 3],
      [upload, 5],
    ] as const) {
      local.fault({ answer: 'late', ms: 200 });
      const before = read();
      await received(request);
      await read();
      expect(isSent()).toBe(sent);
      await before;
    }
  });
});

it('names the member and the region in calls of the main server', async () => {
  UserStore.updateAccessToken('first');
  const request = new ApiRequest('post', '/api/x', true, true);
  expect(request.absoluteUri).toBe(`${local.url}/api/x`);
  UserStore.updateAccessToken('second');
  expect(request.headers.Authorization).toBe('Bearer first');
  request.renewToken();
  expect(request.headers.Authorization).toBe('Bearer second');

  await I18n.switchLanguage('zh_TW');
  expect(new ApiRequest('get', '/api/x', false, true).absoluteUri).toBe(`${local.url}/api/x?_locale=zh_TW`);
  request.addLocaleCodeData();
  expect(request.data).toEqual({ locale_code: 'zh_TW' });
});

describe('an upload', () => {
  const PIXEL = 'R0lGODlhAQABAAAAACH5BAEKAAEALAAAAAABAAEAAAICTAEAOw==';

  it('brings texts as fields and pictures as files, whatever form they were given in', async () => {
    const request = new MultipartRequest('post', '/echo');
    request.addPart('req', ContentType.Json, '{"text":"näme"}');
    request.addPart('logo', ContentType.PlainText, null);
    request.addPart('imagefiles', ContentType.Base64, PIXEL, 'imagefile');
    request.addPart('imagefiles', ContentType.Base64, `data:image/gif;base64,${PIXEL}`, 'a "b".gif');
    request.addPart('cover', ContentType.File, `file://data:image/gif;base64,${PIXEL}`, 'cover');
    const call = await received(request);
    expect(call?.body).toEqual({ text: 'näme', logo: '' });
    expect(call?.files).toEqual({
      imagefiles: [
        { name: 'imagefile', type: 'image/gif', size: 37 },
        { name: 'a "b".gif', type: 'image/gif', size: 37 },
      ],
      cover: [{ name: 'cover', type: 'image/gif', size: 37 }],
    });
  });

  it('gets more time than other calls only when it brings pictures', async () => {
    const timeLimit = jest.spyOn(AbortSignal, 'timeout');
    const request = new MultipartRequest('post', '/echo');
    request.addPart('req', ContentType.Json, '{}');
    await received(request);
    request.addPart('cover', ContentType.Base64, PIXEL, 'cover');
    await received(request);
    expect(timeLimit.mock.calls).toEqual([[20_000], [120_000]]);
  });

  it('needs parts, and a name for each file', async () => {
    const request = new MultipartRequest('post', '/echo');
    await expect(request.exec()).rejects.toThrow('Only support multipart/formdata');
    expect(() => request.addPart('image', ContentType.File, '/tmp/a.jpg')).toThrow('filename is required');
  });
});

it('asks the game-data server at the first address it was told', async () => {
  const request = new GraphQLRequest();
  request.addQuery('{ version }');
  await expect(request.exec()).rejects.toThrow('empty gameDataBaseURL');
  for (const path of ['/echo/first', '/echo/second']) {
    runInAction(() => {
      GlobalStore.gameDataBaseURL = local.url + path;
    });
    await request.exec().catch(() => {});
    expect(local.calls().at(-1)).toMatchObject({ path: '/echo/first', body: { query: '{ version }' } });
  }
});

describe('pages of the main site', () => {
  it.each([
    ['zh_TW', () => new WebUrl.Support(), '/TW/zh/support?platform=ios'],
    ['en_GLOBAL', () => new WebUrl.Banner(7), '/GLOBAL/en/news/news-home/7'],
    ['en_US', () => new WebUrl.TeamUrl('abc'), '/team/my-team/abc'],
    ['en_US', () => new WebUrl.TeamUrl(), '/team/my-team/'],
    ['en_US', () => new WebUrl.ClubUrl('../a/b?c#d'), '/club/my-club/..%2Fa%2Fb%3Fc%23d'],
    [
      'en_US',
      () => new WebUrl.GameStatisticDetail('lol', 'Hide & seek', 'kr'),
      '/statistics/lol/summoner/kr/Hide%20%26%20seek',
    ],
    ['fr_FR', () => new WebUrl.GameStatisticDetail('csgo', 'x', ''), '/FR/fr'],
    ['fr_FR', () => new WebUrl.PrivacyPolicy(), '/policy/privacy-policy?platform=ios'],
    ['fr_FR', () => new WebUrl.Custom('/talvenex?a=b'), '/FR/fr/talvenex?a=b'],
  ])('in %s: %s', async (locale, page, expected) => {
    await I18n.switchLanguage(locale);
    expect(page().absoluteUri).toBe(local.url + expected);
  });

  it('follow the stored region where they are read so', () => {
    for (const [locale, prefix] of [
      ['fr_FR', '/FR/fr'],
      ['en_HK', '/HK/en'],
      ['en_US', ''],
      [null, ''],
    ]) {
      runInAction(() => {
        GlobalStore.locale = locale;
      });
      expect(new WebUrl.BlogHome().absoluteLocalUri).toBe(`${local.url}${prefix}/blog?platform=ios`);
    }
  });

  it('refuse a key that would lead to another page', () => {
    expect(() => new WebUrl.TeamUrl('..')).toThrow('invalid path segment');
  });
});
