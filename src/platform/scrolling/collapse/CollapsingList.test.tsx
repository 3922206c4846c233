/*
 * Drives the list for phones without a phone. The mocks keep the handlers that the list registers
 * in `phone`, and the tests call them in the order in which a device reports a gesture. Animated
 * scrolls end up in `phone.snaps`, which `draw` empties before each test.
 */
import { act, cleanup, render } from '@testing-library/react';
import { type PropsWithChildren, use, useState } from 'react';
import { afterEach, expect, it, vi } from 'vitest';
import { CollapsingList } from './CollapsingList.tsx';
import { CollapseValuesContext } from './collapseValues';

type Handlers = Record<string, ((event: object) => void) | undefined>;

const phone = vi.hoisted(() => ({
  scroll: {} as Handlers,
  pan: {} as Handlers,
  onContentSizeChange: (_width: number, _height: number) => {},
  snaps: [] as number[],
}));

vi.mock('@shopify/flash-list', () => ({
  FlashList: ({ onContentSizeChange }: typeof phone) => {
    phone.onContentSizeChange = onContentSizeChange;
    return null;
  },
}));
vi.mock('react-native-gesture-handler', () => ({
  GestureDetector: ({ children }: PropsWithChildren) => children,
  usePanGesture: (handlers: Handlers) => Object.assign(phone.pan, handlers),
}));
vi.mock('react-native-reanimated', () => ({
  default: {
    View: ({ children }: PropsWithChildren) => children,
    createAnimatedComponent: (view: unknown) => view,
  },
  useAnimatedRef: () => undefined,
  useAnimatedStyle: () => undefined,
  // Computed anew at each read, so it is never behind the shared values.
  useDerivedValue: (get: () => unknown) => ({ get }),
  useSharedValue: (first: unknown) => {
    // The box outlives a render, and setting it causes none, as with a real shared value.
    const [box] = useState({ value: first });
    return { get: () => box.value, set: (value: unknown) => Object.assign(box, { value }) };
  },
  useAnimatedScrollHandler: (handlers: Handlers) => Object.assign(phone.scroll, handlers),
  scrollTo: (_list: unknown, _x: number, y: number, animated: boolean) => {
    // An animated scroll is only noted. The offset stays as it was, and a test reports the end of
    // the momentum itself.
    if (animated) return phone.snaps.push(y);
    // As iOS does.
    phone.scroll.onScroll?.({ contentOffset: { y } });
    return phone.scroll.onMomentumEnd?.({ contentOffset: { y } });
  },
}));

afterEach(cleanup);

const Card = () => {
  use(CollapseValuesContext)!.card.set(200);
  return null;
};

const draw = () => {
  phone.snaps = [];
  render(<CollapsingList data={[]} renderItem={null} bar={<Card />} header={<Card />} isShort={false} />);
  act(() => phone.onContentSizeChange(390, 2000));
};

it('on a phone a dragged header snaps only when it is let go', () => {
  draw();
  phone.pan.onActivate?.({ translationY: -10 });
  // The drag starts from 0 - 10 = -10, so these moves scroll to 30, 80 and 130. Letting go at 130,
  // past the middle of the card's 200, snaps to 200.
  for (const translationY of [-40, -90, -140]) phone.pan.onUpdate?.({ translationY });
  expect(phone.snaps).toEqual([]);
  phone.pan.onDeactivate?.({});
  expect(phone.snaps).toEqual([200]);
});

// Let go at 60 without speed, the list snaps back to 0. With speed left it waits for the end of
// the momentum, where 120 leads to 200.
it.each([
  [0, [0]],
  [1.5, []],
])('on a phone a list caught in its snap obeys the finger, and at a speed of %d snaps to %j', (y, snaps) => {
  draw();
  phone.scroll.onBeginDrag?.({});
  // Android reports the snap that the finger has stopped.
  phone.scroll.onMomentumEnd?.({ contentOffset: { y: 150 } });
  phone.scroll.onEndDrag?.({ contentOffset: { y: 60 }, velocity: { y } });
  expect(phone.snaps).toEqual(snaps);
  phone.scroll.onMomentumEnd?.({ contentOffset: { y: 120 } });
  expect(phone.snaps).toEqual([...snaps, 200]);
});
