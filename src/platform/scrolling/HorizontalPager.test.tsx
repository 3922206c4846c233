/*
 * Puts the browser pager and the phone pager through swipes without a real screen. The mocks leave
 * in `device` the gesture handlers, the style function and the end of the latest motion. A test
 * swipes, reads from the row's offset which page is shown, and ends the motion with `comeToRest`,
 * so it can also look while the row still moves.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { type PropsWithChildren, useState } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Text } from '#/platform/text/Text';
import { HorizontalPager } from './HorizontalPager';
import { HorizontalPager as PhonePager } from './HorizontalPager.tsx';

const WIDTH = 400;

type Finger = { canceled: boolean; translationX: number; velocityX: number };

/** What the pager has asked of a phone, and the end of the latest motion on either platform. */
const device = vi.hoisted(() => ({
  pan: {} as Partial<Record<'onActivate' | 'onUpdate' | 'onDeactivate', (event: Finger) => void>>,
  getStyle: () => ({ transform: [{ translateX: '' }] }),
  endMotion: () => {},
}));

vi.mock('react-native-gesture-handler', () => ({
  GestureDetector: ({ children }: PropsWithChildren) => children,
  usePanGesture: (handlers: object) => Object.assign(device.pan, handlers),
}));
vi.mock('react-native-worklets', () => ({
  scheduleOnRN: (run: (...values: unknown[]) => void, ...values: unknown[]) => run(...values),
}));
vi.mock('react-native-reanimated', () => ({
  default: { View: ({ children }: PropsWithChildren) => <div data-testid="row">{children}</div> },
  Easing: { out: () => undefined },
  useAnimatedStyle: (getStyle: typeof device.getStyle) => Object.assign(device, { getStyle }),
  // One box for the component's whole life, as with a real shared value: writing to it draws
  // nothing anew.
  useSharedValue: (first: unknown) => {
    const [box] = useState({ value: first });
    return { get: () => box.value, set: (value: unknown) => Object.assign(box, { value }) };
  },
  // Gives the target at once, so the row reads as arrived while `onEnd` still waits for
  // `comeToRest`.
  withTiming: (value: number, _timing: object, onEnd: (isFinished: boolean) => void) => {
    device.endMotion = () => onEnd(true);
    return value;
  },
}));

beforeEach(() => {
  // Without layout, elements in the test DOM have no width. A swipe of 100 is a quarter of this
  // one.
  Object.defineProperty(HTMLElement.prototype, 'offsetWidth', { configurable: true, value: WIDTH });
  HTMLElement.prototype.setPointerCapture = () => {};
  HTMLElement.prototype.animate = () => {
    const motion = { cancel: () => {}, onfinish: () => {} };
    // Looks up `onfinish` only when called, because the pager can set it only after `animate` has
    // returned.
    device.endMotion = () => motion.onfinish();
    return motion as unknown as Animation;
  };
});
afterEach(cleanup);

const comeToRest = () => act(() => device.endMotion());

/** A finger that goes so far, and lets go at `end`. */
const swipe = (way: number, end = way) => {
  const at = (clientX: number) => ({ clientX, clientY: 0, pointerId: 1, isPrimary: true, button: 0 });
  fireEvent.pointerDown(screen.getByTestId('pager'), at(200));
  // For `swipe(-300, -200)` the finger passes 50 and -100 and comes back to 0, so its last move
  // goes the other way.
  for (const x of [way / 2, way, end]) fireEvent.pointerMove(window, at(200 + x));
  fireEvent.pointerUp(window, at(200 + end));
};

const swipePhone = (translationX: number) => {
  const finger = { canceled: false, translationX, velocityX: translationX };
  // An `act` for each step lets React draw in between, so the next step finds the handlers of the
  // latest render.
  for (const step of ['onActivate', 'onUpdate', 'onDeactivate'] as const)
    act(() => device.pan[step]?.(finger));
};

/** The page at the place to which its row has moved. */
const readPage = (row: Element, translate: string) => {
  const pages = [...row.children] as HTMLElement[];
  // The first page's margin, in page widths, shifts the whole row: a margin of 900% and a row at
  // -1000% give index 10 - 9 = 1.
  const first = Number.parseFloat(pages[0]!.style.marginLeft) / 100;
  return pages[-Number.parseFloat(translate) / 100 - first]?.textContent;
};

const readShown = () => {
  const row = screen.getByTestId('pager').firstElementChild as HTMLElement;
  return readPage(row, row.style.translate);
};

const readShownOnPhone = () =>
  readPage(screen.getByTestId('row'), device.getStyle().transform[0]!.translateX);

/** Stays on the middle of three pages, as a calendar does. */
const Weeks = ({ Pager }: { Pager: typeof HorizontalPager }) => {
  const [week, setWeek] = useState(10);
  // `pageIndex` stays 1 while the numbers move: selecting index 2 at week 10 draws 10, 11 and 12.
  return (
    <Pager testID="pager" pageIndex={1} onPageSelected={(index) => setWeek(week + index - 1)}>
      {[week - 1, week, week + 1].map((each) => (
        <Text key={each}>{each}</Text>
      ))}
    </Pager>
  );
};

it.each([
  ['browser', HorizontalPager, swipe, readShown],
  ['phone', PhonePager, swipePhone, readShownOnPhone],
] as const)('in a %s each of several quick swipes counts, and no page jumps', (_, Pager, turn, read) => {
  render(<Weeks Pager={Pager} />);
  expect(read()).toBe('10');
  // No rest between the swipes: each starts while the last motion is unfinished, and 10 still
  // becomes 13.
  for (let count = 0; count < 3; count += 1) turn(-100);
  expect(read()).toBe('13');
  comeToRest();
  expect(read()).toBe('13');
  turn(100);
  comeToRest();
  expect(read()).toBe('12');
});

// Of a width of 400, 100 is enough to turn and 30 is not. A finger on its way back at -200 turns
// nothing, nor does one that pulls right on the first page.
it.each([
  [-100, -100, [1]],
  [-30, -30, []],
  [-300, -200, []],
  [100, 100, []],
])('a finger that goes to %d and lets go at %d selects %j', (way, end, selected) => {
  const onPageSelected = vi.fn();
  render(
    <HorizontalPager testID="pager" pageIndex={0} onPageSelected={onPageSelected}>
      <Text>first</Text>
      <Text>second</Text>
    </HorizontalPager>,
  );
  swipe(way, end);
  expect(onPageSelected).not.toHaveBeenCalled();
  comeToRest();
  expect(onPageSelected.mock.calls.flat()).toEqual(selected);
});

it('goes where its owner leads it, without telling it so', () => {
  const onPageSelected = vi.fn();
  const draw = (pageIndex: number) => (
    <HorizontalPager testID="pager" pageIndex={pageIndex} onPageSelected={onPageSelected}>
      <Text>first</Text>
      <Text>second</Text>
    </HorizontalPager>
  );
  const { rerender } = render(draw(0));
  rerender(draw(1));
  comeToRest();
  expect(readShown()).toBe('second');
  expect(onPageSelected).not.toHaveBeenCalled();
});
