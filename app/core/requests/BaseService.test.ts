import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { runInAction } from 'mobx';
import { useLocalServices } from '../../../local/testing';
import { GlobalStore } from '../stores/GlobalStore';
import { BaseService } from './BaseService';
import { GraphQLRequest } from './GraphQLRequest';
import { HttpRequest } from './HttpRequest';

const local = useLocalServices();
const service = new BaseService();

it.each([
  [null, 'delete', null],
  [undefined, 'delete', null],
  ['', null, null],
  ['https://images/a.jpg', null, null],
  ['/a/b.jpg', 'update', 'file:///a/b.jpg'],
  ['file:///a/b.jpg', 'update', 'file:///a/b.jpg'],
])('the image %s of an edit form: %s', (value, action, file) => {
  expect(service.getImageUpdateActionAndFile(value)).toEqual({ action, file });
});

it('reads page numbers that came as texts', () => {
  expect(service.getPageMeta({ current: '2', pages: 5, total: '93' })).toEqual({ current: 2, pages: 5, total: 93 });
});

it('tells who is online, and nobody when there is no answer', async () => {
  local.signIn();
  const names = ['kestrel', 'constructor', ...Array.from({ length: 9 }, (_, i) => `nobody${i}`)];
  const online = await service.queryOnlineStatus(names);
  expect(local.calls().at(-1)?.body).toEqual(names);
  expect(online.has('constructor')).toBe(false);

  local.fault({ answer: 'error' });
  expect((await service.queryOnlineStatus(names)).size).toBe(0);
  const sent = local.calls().length;
  expect((await service.queryOnlineStatus([])).size).toBe(0);
  expect(local.calls()).toHaveLength(sent);
});

it('yields the body of an outside reply', async () => {
  const request = new HttpRequest<unknown[]>('get', local.url, '/local/calls');
  expect(await service.runHttpRequest(request)).toEqual([]);
  await expect(service.runHttpRequest({} as HttpRequest)).rejects.toThrow('invalid request');
});

describe('the game-data server', () => {
  let reply: { status: number; body: object };
  const server = createServer((_, response) => response.writeHead(reply.status).end(JSON.stringify(reply.body)));
  beforeAll(async () => {
    await new Promise<void>((resolve) => server.listen(0, resolve));
    runInAction(() => {
      GlobalStore.gameDataBaseURL = `http://localhost:${(server.address() as AddressInfo).port}`;
    });
  });
  afterAll(() => server.close());

  const ask = () => service.runGQRequest(new GraphQLRequest());
  const traced = { message: 'm', extensions: { code: 'C1', exception: { stacktrace: 'at x' } } };

  it('yields its data', async () => {
    reply = { status: 200, body: { data: { level: 3 } } };
    await expect(ask()).resolves.toEqual({ level: 3 });
  });

  it.each([
    [200, { data: {}, errors: [traced] }, 'GameDataServerError: code: C1, trace: at x'],
    [400, { errors: [{ message: 'syntax' }] }, 'GameDataServerError: internal server errror'],
    [502, {}, 'GameDataServerError: HTTP status 502'],
  ])('fails with what it reports: %s %j', async (status, body, text) => {
    reply = { status, body };
    expect(String(await ask().catch((error) => error))).toBe(text);
  });
});
