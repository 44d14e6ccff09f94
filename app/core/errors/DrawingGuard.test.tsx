import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { DrawingGuard } from './DrawingGuard';

interface Row {
  name?: string;
}

const Name = ({ row }: { row: Row }) => <Text>{row.name?.toUpperCase() ?? fail()}</Text>;
const fail = () => {
  throw new Error('A row without a name.');
};

const list = (rows: Row[]) => (
  <>
    {rows.map((row, index) => (
      <DrawingGuard
        // biome-ignore lint/suspicious/noArrayIndexKey: a recycled row stays and gets another record.
        key={index}
        subject={row}
        renderFailure={(again) => <Text onPress={again}>again</Text>}
      >
        <Name row={row} />
      </DrawingGuard>
    ))}
  </>
);

it('keeps a row that fails from taking the others away, and tries it again when asked or when it gets another record', () => {
  const report = jest.spyOn(console, 'error').mockImplementation();
  const broken: Row = {};
  const { rerender } = render(list([{ name: 'anna' }, broken]));
  expect(screen.getByText('ANNA')).toBeTruthy();

  fireEvent.press(screen.getByText('again'));
  expect(screen.getByText('again')).toBeTruthy();
  broken.name = 'ben';
  fireEvent.press(screen.getByText('again'));
  expect(screen.getByText('BEN')).toBeTruthy();

  rerender(list([{}, { name: 'cleo' }]));
  expect(screen.getByText('CLEO')).toBeTruthy();
  rerender(list([{ name: 'dora' }, { name: 'cleo' }]));
  expect(screen.getByText('DORA')).toBeTruthy();
  expect(report).toHaveBeenCalled();
  report.mockRestore();
});
