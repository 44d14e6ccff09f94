import { act, render, screen } from '@testing-library/react-native';
import * as React from 'react';
import { makeScreenProps } from '../../core/navigation/testing';
import { pressHardwareBack } from '../../platform/backButton.web';
import { Text } from '../Text';
import { FormPageScreen, type FormPageScreenProps } from './FormPageScreen';

function show(props: Partial<FormPageScreenProps> = {}) {
  const page = React.createRef<FormPageScreen>();
  render(<FormPageScreen ref={page} {...makeScreenProps('Contact', { id: 7 })} {...props} />);
  return page.current as FormPageScreen;
}

it('is the screen of the route that draws it', () => {
  const onEnter = jest.fn();
  const onBackPressed = jest.fn(() => true);
  const page = show({
    viewModel: { onEnter },
    navBarProps: { title: 'Contact' },
    children: <Text>Content</Text>,
    renderFooter: () => <Text>Footer</Text>,
    analyze: () => 'contact',
    onBackPressed,
  });
  act(() => page.onScreenEnter());
  act(() => page.onScreenLeave());
  act(() => page.onScreenEnter());
  expect(onEnter.mock.calls).toEqual([[{ id: 7 }], [{ id: 7 }]]);
  expect(pressHardwareBack()).toBe(true);
  expect(onBackPressed).toHaveBeenCalledTimes(1);
  expect(page.analyze()).toBe('contact');
  expect(screen.getAllByText(/./).map(({ props }) => props.children)).toEqual(['Contact', 'Content', 'Footer']);
});

it('swallows the back button and has no name of its own unless told otherwise', () => {
  const page = show();
  act(() => page.onScreenEnter());
  expect(pressHardwareBack()).toBe(true);
  expect(page.analyze()).toBeNull();
});
