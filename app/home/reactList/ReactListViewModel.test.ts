import { members } from '../../../local/core/members';
import { useLocalServices } from '../../../local/testing';
import { posts } from '../../../local/wall/posts';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { ReactListViewModel } from './ReactListViewModel';

const local = useLocalServices();

/** Gives a post these reactions, each from somebody else. */
function react(counts: Record<string, number>) {
  const { world } = local.services;
  const people = members(world).list.values();
  const [{ id, reactions }] = posts(world);
  reactions.clear();
  for (const [kind, count] of Object.entries(counts)) {
    for (let i = 0; i < count; i++) reactions.set(people.next().value?.id ?? 0, kind);
  }
  return { ref: 'story', refId: id } as const;
}

it('shows a tab for each reaction that somebody gave, and all who gave it, page by page', async () => {
  local.signIn();
  const viewModel = new ReactListViewModel(react({ laugh: 25, defaults: 2 }));
  await viewModel.onEnter();
  expect(viewModel.reacts).toEqual([
    { id: 'defaults', cnt: 2 },
    { id: 'laugh', cnt: 25 },
  ]);
  expect(viewModel.list.rows).toHaveLength(2);

  await viewModel.onReactClicked(viewModel.reacts[1]);
  await viewModel.list.more();
  expect(viewModel.list.rows).toHaveLength(25);
  expect(viewModel.list.isComplete).toBe(true);

  const opened = jest.spyOn(NavigationManager, 'push').mockImplementation();
  viewModel.onUserClicked(viewModel.list.rows[0]);
  expect(opened.mock.calls[0][2]).toEqual({ username: viewModel.list.rows[0].username });
});

it('drops the members of the tab that was left while they were on their way', async () => {
  local.signIn();
  const viewModel = new ReactListViewModel(react({ defaults: 3, laugh: 1 }));
  await viewModel._queryReacts();
  local.fault({ path: '/api/wall254', answer: 'late', ms: 100 });
  const slow = viewModel.onReactClicked(viewModel.reacts[0]);
  await Promise.all([slow, viewModel.onReactClicked(viewModel.reacts[1])]);
  expect(viewModel.list.rows).toHaveLength(1);
});
