import { requestedPage } from './requestedPage.web';
import { buildSettings } from './settings';

jest.mock('./settings', () => ({ buildSettings: {} }));

const { location } = globalThis;
afterEach(() => Object.assign(globalThis, { location }));

const openAt = (search: string) => Object.assign(globalThis, { location: { search } });

test('an address names a page and what it is opened with', () => {
  openAt('?open=TeamDetail&urlKey=night-owls&year=2026&code=%222026%22&initTabTypeOverView=true');
  const params = { urlKey: 'night-owls', year: 2026, code: '2026', initTabTypeOverView: true };
  expect(requestedPage()).toEqual({ route: 'TeamDetail', params });
});

test('a build for real servers opens no page by its address', () => {
  openAt('?open=TeamDetail');
  expect(requestedPage()).not.toBeNull();
  Object.assign(buildSettings, { SERVER_ADDR: 'https://example.com' });
  expect(requestedPage()).toBeNull();
});
