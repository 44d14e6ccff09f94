import { useLocalServices } from '../../../local/testing';
import { GlobalStore } from '../stores/GlobalStore';
import { I18n } from './I18n';
import { RemoteTranslatorService } from './RemoteTranslator';

const local = useLocalServices();
const FILES = '/images/pub/media/ss/i18n/locales/';
const requestedFiles = () =>
  local
    .calls()
    .map(({ path }) => path.replace(FILES, ''))
    .sort();

beforeEach(async () => {
  GlobalStore.imageBaseURL = `${local.url}/images`;
  await I18n.switchLanguage('zh_HK');
});

it("gives the member's language, then English, then the key, and fetches each file once", async () => {
  const translator = new RemoteTranslatorService();
  const mission = 'B4E-167-BM_mission_retired';
  expect(await translator.translateMany([`${mission}_title`, `${mission}_desc`, 'unknown'])).toEqual([
    '昔日時光',
    'Be there from the first season on.',
    'unknown',
  ]);
  expect(await translator.translate('')).toBe('');
  expect(requestedFiles()).toEqual(['en.json', 'zh-hant.json']);
});

it.each(['error', 'html'] as const)('after a failure (%s) fetches only the file that is missing', async (answer) => {
  const translator = new RemoteTranslatorService();
  local.fault({ path: `${FILES}en.json`, answer, status: 500 });
  await expect(translator.translate('')).rejects.toThrow();
  expect(await translator.translate('B4E-167-BM_mission_retired_desc')).toMatch(/^Be there/);
  expect(requestedFiles()).toEqual(['en.json', 'en.json', 'zh-hant.json']);
});
