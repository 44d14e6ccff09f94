import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { action, observable } from 'mobx';
import { makeScreenProps } from '../../core/navigation/testing';
import { TournamentFilterSelect } from './TournamentFilterSelect';

const OPTIONS = ['Grab Bag', 'Other'].map((name, ID) => ({ ID, name }));

function open(searchResults = OPTIONS) {
  const viewModel = observable(
    {
      currentFilter: { id: 'region', title: 'Region', placeholder: 'Find a region', value: { ID: 1, name: 'Other' } },
      searchText: 'AB',
      searchResults,
      onSearchTextChange: action((text: string) => {
        viewModel.searchText = text;
      }),
      clearSearch: jest.fn(),
      onFilterChange: jest.fn(),
    },
    {},
    { deep: false },
  );
  const onActivityResult = jest.fn();
  const props = makeScreenProps('TournamentFilterSelect', { viewModel, onActivityResult });
  const { unmount } = render(<TournamentFilterSelect {...props} />);
  return { viewModel, onActivityResult, unmount, actions: props.actions };
}

it('hands the chosen value to its opener, and leaves no search behind', () => {
  const { viewModel, onActivityResult, unmount, actions } = open();
  expect(screen.getByText('2 items')).toBeTruthy();
  expect(screen.getByText('ab')).toBeTruthy(); // The match within "Grab Bag".
  fireEvent.changeText(screen.getByLabelText('Find a region'), 'ba');
  expect(viewModel.searchText).toBe('ba');
  fireEvent.press(screen.getByRole('radio', { name: 'Grab Bag' }));
  expect(viewModel.onFilterChange).toHaveBeenCalledWith('region', OPTIONS[0]);
  expect([onActivityResult.mock.calls, actions]).toEqual([[[true]], [{ type: 'GO_BACK' }]]);
  expect(viewModel.clearSearch).not.toHaveBeenCalled();
  act(unmount);
  expect(viewModel.clearSearch).toHaveBeenCalledTimes(1);
});

it('says so when nothing matches', () => {
  const { onActivityResult, unmount } = open([]);
  expect(screen.getByText('0 items')).toBeTruthy();
  expect(screen.getByText(/^No results!/)).toBeTruthy();
  act(unmount);
  expect(onActivityResult).not.toHaveBeenCalled();
});
