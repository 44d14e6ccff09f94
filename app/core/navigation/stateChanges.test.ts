import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import type { NavigationState } from '@react-navigation/native';
import { StateChanges } from './stateChanges';

const stateWith = (viewModel: object) => ({ routes: [{ params: { viewModel } }] }) as unknown as NavigationState;

it('lets go of the pages that were closed, and of all that they were opened with', async () => {
  setFlagsFromString('--expose-gc');
  const collectGarbage: () => void = runInNewContext('gc');
  const changes = new StateChanges();
  const viewModels: WeakRef<object>[] = [];
  let current = stateWith({});
  for (let visit = 0; visit < 100; visit++) {
    const viewModel = {};
    viewModels.push(new WeakRef(viewModel));
    const next = stateWith(viewModel);
    changes.note(current, next, { type: 'PUSH' });
    expect(changes.between(current, next)).toHaveLength(1);
    current = next;
  }
  await new Promise((resolve) => setTimeout(resolve));
  collectGarbage();
  expect(viewModels.filter((ref) => ref.deref()).length).toBeLessThan(5);
  expect(current.routes).toHaveLength(1);
});
