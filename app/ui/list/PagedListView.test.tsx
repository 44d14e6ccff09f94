import { fireEvent, render, screen } from '@testing-library/react-native';
import { PagedList, type RowPage } from '../../core/lists/PagedList';
import { HttpError, ServerError } from '../../core/requests/errors';
import { Text } from '../Text';
import { PagedListView } from './PagedListView';

type Row = { id: string };

/** Draws a list whose reads are answered one after another. */
function draw(...replies: (Partial<RowPage<Row>> | null)[]) {
  const read = jest.fn(async (): Promise<RowPage<Row>> => {
    const reply = replies.shift();
    return reply ? { rows: [], pages: 1, ...reply } : new Promise(() => {});
  });
  render(
    <PagedListView
      list={new PagedList(read)}
      renderItem={({ item }) => <Text>{item.id}</Text>}
      emptyText="nobody yet"
    />,
  );
  return read;
}

const anna = { rows: [{ id: 'anna' }], pages: 2 };

it('shows the shape of its rows until the first ones are here', async () => {
  draw(null);
  expect(await screen.findByRole('progressbar')).toBeOnTheScreen();
  expect(screen.queryByText('nobody yet')).toBeNull();
});

it('tells an empty list from one that failed, and tries again', async () => {
  draw({});
  expect(await screen.findByText('nobody yet')).toBeOnTheScreen();
  expect(screen.queryByRole('button')).toBeNull();
  screen.unmount();

  draw({ failed: new HttpError('') }, { failed: new ServerError('', 'U5006') }, anna);
  expect(await screen.findByText('Network connectivity problems, please try again.')).toBeOnTheScreen();
  fireEvent.press(screen.getByRole('button', { name: 'Retry' }));
  expect(await screen.findByText('The Club does not exist')).toBeOnTheScreen();
  fireEvent.press(screen.getByRole('button', { name: 'Retry' }));
  expect(await screen.findByText('anna')).toBeOnTheScreen();
});

it('keeps its rows when the next page fails, and offers to try that one again', async () => {
  const read = draw(anna, { failed: new HttpError('') }, { rows: [{ id: 'ben' }], pages: 2 });
  fireEvent(await screen.findByText('anna'), 'endReached');
  fireEvent.press(await screen.findByRole('button', { name: 'Retry' }));
  expect(await screen.findByText('ben')).toBeOnTheScreen();
  expect(screen.getByText('anna')).toBeOnTheScreen();
  expect(read.mock.calls).toEqual([[1], [2], [2]]);
});
