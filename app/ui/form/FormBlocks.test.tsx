import { act, fireEvent, render, screen } from '@testing-library/react-native';
import * as React from 'react';
import { StyleSheet, View } from 'react-native';
import type { ReactTestRendererJSON } from 'react-test-renderer';
import { AppManager } from '../../core/app/AppManager';
import { PortalProvider } from '../popup/Portal';
import { FormBlocks } from './FormBlocks';
import type { Underline } from './Wrapper';

const { Wrapper, Picker, TagPicker, Radio, ImagePicker, Switch } = FormBlocks;

const options = ['PC', 'Mobile', 'Arcade', 'Xbox'].map((name, ID) => ({ ID, name }));
type Option = (typeof options)[number];
const show = (row: React.ReactElement) => render(<PortalProvider>{row}</PortalProvider>);
const press = (name: string | RegExp, role = 'button') =>
  act(async () => void fireEvent.press(screen.getByRole(role as 'button', { name })));

it.each<[Underline, object | null]>([
  [16, { left: 16, right: 16 }],
  [0, { left: 0, right: 0 }],
  [true, { left: 0, right: 0 }],
  [
    { left: 0, right: 16 },
    { left: 0, right: 16 },
  ],
  [false, null],
])('underline %j is inset by %j', (underline, insets) => {
  render(<Wrapper underline={underline} />);
  const { children } = screen.toJSON() as ReactTestRendererJSON;
  const [line] = (children ?? []) as ReactTestRendererJSON[];
  if (insets) expect(StyleSheet.flatten(line?.props.style)).toMatchObject(insets);
  else expect(line).toBeUndefined();
});

it('reports a choice once and closes its tray', async () => {
  const onSelected = jest.fn();
  const onOpen = jest.fn();
  show(<Picker id="platform" title="Platform" options={options} selected={null} {...{ onSelected, onOpen }} />);
  await press(/Platform/);
  expect(onOpen).toHaveBeenCalledTimes(1);
  expect(screen.queryByRole('radio', { checked: true })).toBeNull();
  await press('Arcade', 'radio');
  expect(onSelected.mock.calls).toEqual([[options[2]]]);
  expect(screen.queryByRole('radio')).toBeNull();

  screen.rerender(
    <PortalProvider>
      <Picker id="platform" title="Platform" options={options} selected={options[1]} clickable={false} />
    </PortalProvider>,
  );
  expect(screen.getByText('Mobile')).toBeTruthy();
  expect(screen.queryByRole('button')).toBeNull();
});

function Tags({ limit, initial }: { limit?: number; initial: Option[] }) {
  const [tags, setTags] = React.useState(initial);
  return (
    <>
      <TagPicker id="t" title="Tags" trayTitle="Pick" options={options} {...{ limit, tags, onTagsChanged: setTags }} />
      <View testID="tags" accessibilityLabel={tags.map(({ name }) => name).join()} />
    </>
  );
}
const tags = () => screen.getByTestId('tags').props.accessibilityLabel;

it('takes tags up to its limit, and gives each back from tray and chip', async () => {
  show(<Tags limit={3} initial={options.slice(0, 3)} />);
  await press(/Tags/);
  expect(screen.getByText('Pick (3/3)')).toBeTruthy();
  await press('Xbox', 'checkbox');
  expect(tags()).toBe('PC,Mobile,Arcade');
  await press('Mobile', 'checkbox');
  await press('Xbox', 'checkbox');
  expect(tags()).toBe('PC,Arcade,Xbox');
  await press(/PC/);
  expect(tags()).toBe('Arcade,Xbox');
});

it('takes every tag without a limit', async () => {
  show(<Tags initial={options.slice(0, 3)} />);
  await press(/Tags/);
  expect(screen.getByText('Pick')).toBeTruthy();
  await press('Xbox', 'checkbox');
  expect(tags()).toBe('PC,Mobile,Arcade,Xbox');
});

it('reports the segment that was not chosen, and the new state of a switch', async () => {
  const onSelectChanged = jest.fn();
  const onToggle = jest.fn();
  render(
    <View>
      <Radio options={options} selected={1} onSelectChanged={onSelectChanged} />
      <Switch text="Open" enable onToggle={onToggle} />
    </View>,
  );
  await press('Mobile', 'radio');
  await press('Xbox', 'radio');
  expect(onSelectChanged.mock.calls).toEqual([[options[3]]]);
  await press('Open', 'switch');
  expect(onToggle).toHaveBeenCalledWith(false);
});

it('keeps each picked picture once, up to the most it takes', async () => {
  const pictures = ['a', 'a', 'b'].map((uri) => ({ uri, fileName: `${uri}.jpg` }));
  const pickImage = jest.spyOn(AppManager, 'pickImage').mockImplementation(async () => [pictures.shift() as never]);
  const onChange = jest.fn();
  const latest = () => onChange.mock.lastCall[0].map(({ uri }: { uri: string }) => uri);
  render(<ImagePicker title="Proof" max={2} onChange={onChange} />);
  await press(/Upload/);
  await press(/Upload/);
  expect(latest()).toEqual(['a']);
  await press(/Upload/);
  expect(latest()).toEqual(['a', 'b']);
  expect(screen.getByRole('button', { name: /Upload/ })).toBeDisabled();
  await press(/a\.jpg/);
  expect(latest()).toEqual(['b']);
  pickImage.mockResolvedValue([]);
  await press(/Upload/);
  expect(onChange).toHaveBeenCalledTimes(4);
});
