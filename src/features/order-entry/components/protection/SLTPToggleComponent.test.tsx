/*
 * Checks a protection in two parts. The first test works the whole component with a real view
 * model, from the explanation through the switch to the amount field, and compares the figures in
 * the other units. The second runs the scrolling hook alone with hand-made refs, since the DOM of
 * a test has no real layout to measure.
 */
import { act, cleanup, fireEvent, render, renderHook, screen } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { SLTPSection, SLTPViewModel } from '#/features/trading/view-models/protection/SLTPViewModel';
import { localeMap } from '#/localisation/localeMap';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import type { BottomSheetViewProps } from '#/ui-kit/components/sheets/BottomSheetView';
import { createFakeNumericFormatterStore } from '../../../../../test/doubles/createFakeNumericFormatterStore';
import { createFakeSymbol } from '../../../../../test/doubles/createFakeSymbol';
import { sltpToggleTestIds } from './protectionTestIds';
import { SLTPToggleComponent } from './SLTPToggleComponent';
import { type ScrollingArea, useSectionInSight } from './useSectionInSight';

// Draws just the title, in an open `dialog`, so that the sheet can be found by its role while it
// is visible.
vi.mock('#/ui-kit/components/sheets/BottomSheetView', () => ({
  BottomSheetView: ({ visible, headerTitle }: BottomSheetViewProps) =>
    visible && <dialog open>{headerTitle}</dialog>,
}));
afterEach(cleanup);

/**
 * The numbers keep the sums simple: for 100,000 units at a rate of 1, a pip of 0.0001 is worth
 * €10.
 */
const createEditor = () =>
  new SLTPViewModel(
    {
      entryPrice: 1.1,
      validationPriceBasis: 1.1,
      initialPriceBasis: 1.1,
      side: ProtoOrvoTradeSide.TRADE_SIDE_BUY,
      symbol: createFakeSymbol(),
      symbolName: 'EURUSD',
      volume: 100_000,
      conversionRate: 1,
      accountCurrency: 'EUR',
      strings: localeMap.en,
      isRTL: false,
      numericFormatterStore: createFakeNumericFormatterStore(),
      featureFlagsStore: { get: () => undefined as never },
      analyticsStore: { track: async () => {} },
    },
    { section: SLTPSection.StopLoss, location: 'Here' },
  );

it('shows the field of the chosen unit and what it comes to in the others', () => {
  const { amountTab, priceTab } = sltpToggleTestIds.stopLoss;
  // Throws when an id is missing, so it also proves that each figure is there.
  const read = (...ids: string[]) => ids.map((id) => screen.getByTestId(id).textContent);
  const editor = createEditor();
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <SLTPToggleComponent section={SLTPSection.StopLoss} vm={editor} />
    </SafeAreaInsetsContext>,
  );
  // The explanation opens while the stop loss is still off.
  fireEvent.click(screen.getByRole('button', { name: 'Stop loss' }));
  expect(screen.getByRole('dialog').textContent).toBe('Stop loss');

  fireEvent.click(screen.getByRole('switch', { name: 'Stop loss' }));
  // The starting distance of 5 pips costs 5 × €10 = €50.
  expect(read(priceTab.pips, priceTab.amount)).toEqual(['5.0', '-€50.00']);

  fireEvent.click(screen.getByRole('button', { name: 'Amount' }));
  const field = screen.getByRole('textbox', { name: 'Stop loss: Amount (€)' });
  fireEvent.focus(field);
  // A stop loss amount has to be negative here, so a plain 80 is refused until the sign is
  // changed.
  fireEvent.change(field, { target: { value: '80' } });
  expect(read(amountTab.error)).toEqual(['Stop loss must be lower than or equal to -1.00']);
  // `act` is needed because the model is called directly and not through an event. With -80 the
  // distance is 80 / 10 = 8 pips, and the price of a buy is 1.1 - 0.0008 = 1.09920.
  act(() => editor.onPositiveNegativeSignPress());
  expect(read(amountTab.price, amountTab.pips)).toEqual(['1.09920', '8.0']);
  expect(screen.queryByTestId(amountTab.error)).toBeNull();
  fireEvent.change(field, { target: { value: '' } });
  expect(read(amountTab.price, amountTab.pips)).toEqual(['--', '--']);
  // It holds the button of the order as well, but nobody is interrupted.
  expect(screen.queryByTestId(amountTab.error)).toBeNull();
  // Leaving the empty field is what brings up the message that a value is missing.
  fireEvent.blur(field);
  expect(read(amountTab.error)).toEqual(['Enter a stop loss']);
});

it('comes into sight once after it was switched on, as soon as the area around it has a height', () => {
  const scrollTo = vi.fn();
  const area: ScrollingArea = {
    scrollRef: { current: { scrollTo, getInnerViewRef: () => ({}) } as never },
    extraOffset: 32,
  };
  // Off at the first render, so the hook takes "off" as the state already dealt with.
  let isOn = false;
  const { result, rerender } = renderHook((place) => useSectionInSight(() => isOn, place), {
    initialProps: area,
  });
  // Reports a top of 900, far from the layout's own `y` of 5, to tell the measured position from
  // the fallback.
  const measureLayout = (_: unknown, onMeasured: (x: number, top: number) => void) => onMeasured(0, 900);
  result.current.sectionRef.current = { measureLayout } as never;
  const layOut = (state: boolean) =>
    act(() => {
      isOn = state;
      result.current.onLayout({ nativeEvent: { layout: { height: 200, y: 5 } } } as never);
    });
  // Without a visible height the hook returns before it notes the new state, so the switch stays
  // pending and isn't lost.
  layOut(true);
  expect(scrollTo).not.toHaveBeenCalled();
  rerender({ ...area, containerHeight: 500 });
  // The first layout scrolls to 900 + 200 - 500 + 32 = 632. The second brings no change of state
  // and the third switches off, so neither scrolls.
  for (const state of [true, true, false]) layOut(state);
  expect(scrollTo.mock.calls).toEqual([[{ y: 632, animated: true }]]);
});
