import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Animated, ScrollView } from 'react-native';
import { CountTabButton } from './CountTabButton';
import { NavBar } from './NavBar';
import { TopTabHeader } from './TopTabHeader';
import { decideByDirection, type ScrollHideProps, withScrollHide } from './withScrollHide';

// The phone's own animations don't run here.
jest.mock('../motion', () => ({ ...jest.requireActual('../motion'), useNativeDriver: false }));

describe('a bar that hides while a list scrolls', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  /** Drives the list and reads where the bar stands. */
  function start(...[distance, decide, inset]: [number, Parameters<typeof withScrollHide>[2]?, number?]) {
    let props: ScrollHideProps | undefined;
    const Page = withScrollHide(
      (given: ScrollHideProps) => {
        props = given;
        return <Animated.View style={{ transform: [{ translateY: given.translateY }] }} />;
      },
      distance,
      decide,
      inset,
    );
    const outer = { onScroll: jest.fn(), onScrollEnd: jest.fn() };
    render(<Page screenProps={outer} />);
    // "+ 0" turns -0 into 0.
    const read = () => (props as unknown as { translateY: { __getValue(): number } }).translateY.__getValue() + 0;
    return {
      outer,
      scroll: (y: number) => {
        act(() => props?.onScroll({ nativeEvent: { contentOffset: { y } } } as never));
        return read();
      },
      release: () => {
        act(() => {
          props?.onScrollEnd();
          jest.advanceTimersByTime(300);
        });
        return read();
      },
      show: () => {
        act(() => {
          props?.initAnimate();
          jest.advanceTimersByTime(300);
        });
        return read();
      },
    };
  }

  it('follows the finger, stops at its ends and slides to the nearer decision on release', () => {
    const list = start(-44);
    expect([list.scroll(30), list.release()]).toEqual([-30, 0]);
    expect([list.scroll(300), list.release()]).toEqual([-44, -44]);
    expect([list.scroll(290), list.release()]).toEqual([-34, 0]);
    expect([list.scroll(600), list.release(), list.show()]).toEqual([-44, -44, 0]);
    expect(list.outer.onScroll).toHaveBeenCalledTimes(4);
    expect(list.outer.onScrollEnd).toHaveBeenCalledTimes(4);
  });

  it('moves a bottom bar down, and with distance 0 none at all', () => {
    const bottom = start(50);
    expect([bottom.scroll(300), bottom.release()]).toEqual([50, 50]);
    const still = start(0);
    expect([still.scroll(300), still.release()]).toEqual([0, 0]);
  });

  it('ignores the overscroll above the top inset', () => {
    const list = start(-44, null, 44);
    expect([list.scroll(-44), list.scroll(-90), list.scroll(-44), list.scroll(-24)]).toEqual([0, 0, 0, -20]);
  });

  it('keeps the last decision while the finger trembles', () => {
    const list = start(-44, decideByDirection);
    list.scroll(300);
    expect([list.release(), list.scroll(299), list.release()]).toEqual([-44, -43, -44]);
  });

  it('stays hidden when the list reports once more where it rests, as browsers do', () => {
    const list = start(-44);
    list.scroll(300);
    list.scroll(300);
    expect(list.release()).toBe(-44);
  });
});

it('shows a count from 1 on, and no more than two digits', () => {
  const badge = (count: number | null) => {
    const { unmount } = render(<CountTabButton title="Posts" count={count} />);
    const text = ['9', '10', '99', '99+'].find((shown) => screen.queryByText(shown)) ?? null;
    unmount();
    return text;
  };
  expect([null, 0, 9, 10, 99, 100].map(badge)).toEqual([null, null, '9', '10', '99', '99+']);
});

it('draws of the bar only what it is given, and ignores a disabled action', () => {
  const onActionClick = jest.fn();
  const { rerender } = render(<NavBar />);
  expect(screen.queryAllByRole('button')).toHaveLength(0);
  rerender(<NavBar title="Club" onBackClick={() => {}} onActionClick={onActionClick} action={NavBar.ACTION.Edit} />);
  fireEvent.press(screen.getByRole('button', { name: 'Edit' }));
  expect(screen.getByRole('button', { name: 'Back' })).toBeOnTheScreen();
  rerender(<NavBar onActionClick={onActionClick} action={NavBar.ACTION.Edit} actionDisabled />);
  fireEvent.press(screen.getByRole('button', { name: 'Edit' }));
  expect(onActionClick).toHaveBeenCalledTimes(1);
});

it('brings the tapped tab to the middle of the strip, once it knows where the tab lies', () => {
  const onTabClick = jest.fn();
  const tabs = ['a', 'b'].map((id) => ({ id, title: id }));
  render(<TopTabHeader tabs={tabs} active="a" onTabClick={onTabClick} />);
  const strip = screen.UNSAFE_getByType(ScrollView);
  const { scrollTo } = strip.instance as { scrollTo: jest.Mock };
  const tab = screen.getByRole('tab', { name: 'b' });
  fireEvent.press(tab);
  expect(scrollTo).not.toHaveBeenCalled();

  fireEvent(strip, 'layout', { nativeEvent: { layout: { width: 300 } } });
  fireEvent(tab, 'layout', { nativeEvent: { layout: { x: 400, width: 80 } } });
  fireEvent.press(tab);
  expect(scrollTo).toHaveBeenLastCalledWith({ x: 290, animated: true });
  expect(onTabClick.mock.calls).toEqual([['b'], ['b']]);
});

it('keeps the open tab in sight while the page is swiped, also one that was tapped before', () => {
  const tabs = ['a', 'b'].map((id) => ({ id, title: id }));
  const { rerender } = render(<TopTabHeader tabs={tabs} active="a" />);
  const strip = screen.UNSAFE_getByType(ScrollView);
  const { scrollTo } = strip.instance as { scrollTo: jest.Mock };
  fireEvent(strip, 'layout', { nativeEvent: { layout: { width: 300 } } });
  tabs.forEach(({ id }, i) => {
    fireEvent(screen.getByRole('tab', { name: id }), 'layout', { nativeEvent: { layout: { x: 400 * i, width: 80 } } });
  });
  fireEvent.press(screen.getByRole('tab', { name: 'b' }));
  scrollTo.mockClear();
  for (const active of ['b', 'a', 'b']) rerender(<TopTabHeader tabs={tabs} active={active} />);
  expect(scrollTo.mock.calls.map(([{ x }]) => x)).toEqual([-110, 290]);
});

it('opens with the open tab in sight', () => {
  render(<TopTabHeader tabs={[{ id: 'a', title: 'a' }]} active="a" />);
  const strip = screen.UNSAFE_getByType(ScrollView);
  const { scrollTo } = strip.instance as { scrollTo: jest.Mock };
  scrollTo.mockClear();
  fireEvent(screen.getByRole('tab', { name: 'a' }), 'layout', { nativeEvent: { layout: { x: 400, width: 80 } } });
  fireEvent(strip, 'layout', { nativeEvent: { layout: { width: 300 } } });
  fireEvent(strip, 'contentSizeChange');
  expect(scrollTo.mock.calls).toEqual([[{ x: 290, animated: false }]]);
});
