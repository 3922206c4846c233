/*
 * Follows the equity text through three states of a fake account summary: absent at first, dashes
 * once the data is stale, and a formatted amount when the metrics arrive.
 */
import { act, cleanup, render, screen } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it } from 'vitest';
import { equityCardTestIds } from '#/features/account-summary/components/equityCardTestIds';
import { setRootStore } from '#/root/getRootStore';
import { createFakeAccountSummary } from '../../../../../../test/doubles/createFakeAccountSummary';
import { CompactEquityComponent } from './CompactEquityComponent';

afterEach(cleanup);

it('shows no equity of 0 while the first figures are on their way', () => {
  const { card, change } = createFakeAccountSummary();
  // Only the path that leads to the card is filled in, and the cast lets this partial store pass
  // the type check.
  setRootStore({ foregroundStore: { portfolioScreenStore: { equityCardViewModel: card } } } as never);
  render(
    <SafeAreaInsetsContext value={{ top: 0, bottom: 0, left: 0, right: 0 }}>
      <CompactEquityComponent />
    </SafeAreaInsetsContext>,
  );
  // A missing element reads as undefined, which tells it apart from one with an empty text.
  const read = () => screen.queryByTestId(equityCardTestIds.equityView.equity)?.textContent;
  expect(read()).toBeUndefined();
  act(() => change({ isStale: true }));
  expect(read()).toBe('--');
  act(() => change({ metrics: { equity: 2500 } }));
  expect(read()).toBe('$2,500.00');
});
