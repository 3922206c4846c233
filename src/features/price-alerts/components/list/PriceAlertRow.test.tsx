/*
 * Renders one row per case, compares its whole text, then clicks its buttons in the order they
 * stand and compares which callbacks of the model have run.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it } from 'vitest';
import type { PriceAlertListItem } from '../../logic/priceAlertItems';
import { PriceAlertRow } from './PriceAlertRow';

afterEach(cleanup);

/**
 * The cases spread their changes over this pending, one-time sell alert.
 */
const alert: PriceAlertListItem = {
  id: 1,
  symbol: 'EURUSD',
  price: '1.1',
  type: 'BID',
  description: '',
  repeatable: false,
  enabled: true,
  triggered: false,
};
/**
 * Month 0 is January. The parts are local time, and the cases expect the same clock time back.
 */
const fired = { triggered: true, triggeredDate: new Date(2026, 0, 5, 9, 30).getTime() };

// A `triggeredDate` of 0 hides the date but still offers to recreate, because the button goes by
// `triggered` and the date line by whether the number is truthy.
it.each([
  [{}, false, 'Sell price: 1.1', 'open remove'],
  [{ type: 'ASK', description: 'Note', repeatable: true }, false, 'Buy price: 1.1Note', 'open remove'],
  [fired, false, 'Sell price: 1.105-01-2026 09:30', 'open recreate remove'],
  [{ ...fired, triggeredDate: 0 }, false, 'Sell price: 1.1', 'open recreate remove'],
  [{ ...fired, repeatable: true }, false, 'Sell price: 1.105-01-2026 09:30', 'open remove'],
  // It is about to become another alert.
  [fired, true, 'Sell price: 1.105-01-2026 09:30', ''],
] as const)('shows %j, being set anew: %s', (changes, isBusy, text, offered) => {
  const pressed: string[] = [];
  const note = (name: string) => () => pressed.push(name);
  const { container } = render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <PriceAlertRow
        priceAlert={{ ...alert, ...changes }}
        model={{
          isRecreatingTriggeredAlert: () => isBusy,
          onPriceAlertPress: note('open'),
          onRecreatePriceAlertPress: note('recreate'),
          onDeletePriceAlertPress: note('remove'),
        }}
      />
    </SafeAreaInsetsContext>,
  );
  expect(container.textContent).toBe(text);
  // Disabled buttons are found by their role too, but clicking them notes nothing, which is why
  // the busy case expects an empty list.
  for (const button of screen.getAllByRole('button')) fireEvent.click(button);
  expect(pressed.join(' ')).toBe(offered);
});
