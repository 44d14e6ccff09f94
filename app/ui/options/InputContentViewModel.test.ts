import { NavigationManager } from '../../core/navigation/NavigationManager';
import { InputContentViewModel } from './InputContentViewModel';

it.each([
  [undefined, 500],
  [0, 500],
  [300, 300],
])('takes a limit of %s as %i', (maxLength, limit) => {
  expect(new InputContentViewModel({ maxLength, updateText: () => {} }).maxLength).toBe(limit);
});

it('hands the text over once, and only when there is some', async () => {
  const goBack = jest.spyOn(NavigationManager, 'goBack').mockImplementation(() => {});
  const updateText = jest.fn();
  const viewModel = new InputContentViewModel({ text: 'abc', updateText });
  viewModel.onChangeText('');
  expect(viewModel.canCreate).toBe(false);
  viewModel.onChangeText(' ');
  expect(viewModel.canCreate).toBe(true);
  await Promise.all([viewModel.onSave(), viewModel.onSave()]);
  expect(updateText.mock.calls).toEqual([[' ']]);
  expect(goBack).toHaveBeenCalledTimes(1);
});
