const mockStored = new Map<string, string>();
jest.mock('./storage', () => ({
  readText: (key: string) => mockStored.get(key) ?? null,
  writeText: (key: string, text: string) => mockStored.set(key, text),
  removeText: (key: string) => mockStored.delete(key),
}));

const LINK = 'https://vantora.example/reset-password?token=1';
jest.mock('react-native', () => ({ Linking: { getInitialURL: async () => LINK } }));

type Links = typeof import('./links');

/** The app's code, loaded anew on a phone that names the same link each time. Of the run before only what is stored is left. */
function start(): Links {
  let links: Links | undefined;
  jest.isolateModules(() => {
    links = require('./links');
  });
  return links as Links;
}

it('follows the link that opened the app once, however often the app restarts itself', async () => {
  const failed = start();
  expect(await failed.launchLink()).toBe(LINK);
  failed.keepLinkForgotten();

  const first = start();
  expect(await first.launchLink()).toBe(LINK);
  first.forgetLaunchLink();
  first.keepLinkForgotten();
  const second = start();
  expect(await second.launchLink()).toBeNull();
  second.keepLinkForgotten();
  expect(await start().launchLink()).toBeNull();

  // The member closes the app and taps the link once more.
  expect(await start().launchLink()).toBe(LINK);
});
