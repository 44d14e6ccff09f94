import { runInAction } from 'mobx';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { RouteRecord } from '../../core/navigation/RouteRecord';
import { NAV } from '../../core/navigation/routeKeys';
import { GlobalStore } from '../../core/stores/GlobalStore';
import { BaseChangeCoverScreenViewModel } from './BaseChangeCoverScreenViewModel';
import { BaseChangeFrameScreenViewModel } from './BaseChangeFrameScreenViewModel';
import type { DecorationRecord } from './DecorationChooser';

const dispatch = jest.fn();
const offered: DecorationRecord[] = [
  { code: 'plain', image: 'plain.jpg', isCurrent: true, isOwn: true },
  { code: 'dawn', image: 'dawn.jpg', isOwn: true },
  { code: 'royal', image: 'royal.jpg', isOwn: false },
];

beforeEach(() => {
  dispatch.mockClear();
  NavigationManager.register(NAV.AppStack, { getState: () => ({ routes: [], index: 0 }), dispatch });
  runInAction(() => {
    GlobalStore.imageBaseURL = 'https://images.example';
    GlobalStore.prompts = [];
  });
});

class Covers extends BaseChangeCoverScreenViewModel {
  queries = 0;
  async _doQuery() {
    this.queries++;
    return offered;
  }
  async _doApply(): Promise<unknown> {
    return { cover: `new ${this.selectedCover?.id}` };
  }
}

async function opened<T extends { onEnter(): void }>(viewModel: T): Promise<T> {
  viewModel.onEnter();
  await new Promise(setImmediate);
  return viewModel;
}

it('applies only a choice that is another than the one in use, and owned', async () => {
  const loading = new Covers();
  loading.onEnter();
  expect(loading.isApplyEnabled).toBe(false);

  const viewModel = await opened(new Covers());
  expect(viewModel.originalCoverCode).toBe('plain');
  expect(viewModel.list[1]?.source).toBe('https://images.example/dawn.jpg');
  const enabled = offered.map(({ code }) => {
    viewModel.onSelect({ id: code });
    return [viewModel.selectedCover?.id, viewModel.isApplyEnabled];
  });
  expect(enabled).toEqual([
    ['plain', false],
    ['dawn', true],
    ['royal', false],
  ]);
});

it('asks for the choices once, however often the page is entered', async () => {
  const viewModel = await opened(new Covers());
  await opened(viewModel);
  expect(viewModel.queries).toBe(1);
});

it('hands the new cover on and closes; a failure keeps the page and the choice', async () => {
  const onUpdated = jest.fn();
  const viewModel = await opened(new Covers({ onUpdated }));
  viewModel.onSelect({ id: 'dawn' });

  jest.spyOn(viewModel, '_doApply').mockRejectedValueOnce(new Error('offline'));
  await viewModel.onApplyPress();
  expect(onUpdated).not.toHaveBeenCalled();
  expect(dispatch).not.toHaveBeenCalled();
  expect(GlobalStore.prompts).toHaveLength(1);
  expect(GlobalStore.isShowBusyCursor).toBe(false);
  expect(viewModel.selectedCover?.id).toBe('dawn');

  await viewModel.onApplyPress();
  expect(onUpdated).toHaveBeenCalledWith('new dawn');
  expect(dispatch).toHaveBeenCalledWith({ type: 'GO_BACK' });
});

it('closes when the choices can’t be had', async () => {
  const viewModel = await opened(new BaseChangeFrameScreenViewModel({ level: 3, avatar: 'me.jpg' }));
  expect(viewModel.avatar).toBe('https://images.example/me.jpg');
  expect(GlobalStore.prompts).toHaveLength(1);
  expect(dispatch).toHaveBeenCalledWith({ type: 'GO_BACK' });
  expect(viewModel.loading).toBe(true);
});

it('leaves the page beneath alone when the member has gone back before the query failed', async () => {
  const routes = ['Me', 'ChangeFrame'].map((name) => new RouteRecord(name, name, undefined));
  NavigationManager.register(NAV.AppStack, { getState: () => ({ routes, index: routes.length - 1 }), dispatch });
  new BaseChangeFrameScreenViewModel({ level: 3, avatar: 'me.jpg' }).onEnter();
  routes.pop();
  await new Promise(setImmediate);
  expect(GlobalStore.prompts).toHaveLength(1);
  expect(dispatch).not.toHaveBeenCalled();
});
