/*
 * Renders the balance with a real formatter and a stubbed root store, and checks the exact text
 * for known, unknown, awaited and masked balances. Formatter and component share one mutable
 * settings object, so each case sets the mask on it before rendering.
 */
import { cleanup, render, screen } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { afterEach, beforeAll, expect, it, vi } from 'vitest';
import { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import { setRootStore } from '#/root/getRootStore';
import { AccountBalance } from './AccountBalance';
import { accountCardTestIds } from './accountCardTestIds';

// The tests' document reports an ended animation as an error.
vi.mock('#/platform/animation/Pulsing', () => ({ Pulsing: () => null }));

const portfolioSettingsStore = { isMasked: false };

beforeAll(() => {
  const numericFormatterStore = new NumericFormatterStore({
    localeStore: { locale: 'en', isRTL: false },
    portfolioSettingsStore,
    featureFlagsStore: { get: () => ({}) } as never,
  });
  setRootStore({ foregroundStore: { numericFormatterStore, portfolioSettingsStore } } as never);
});
afterEach(cleanup);

it.each<
  [Omit<ComponentProps<typeof AccountBalance>, 'isActive'> & { isMasked?: boolean }, string | undefined]
>([
  [{ balance: 0 }, '$0.00'],
  [{ balance: -12.5 }, '-$12.50'],
  [{ balance: null }, '--'],
  [{ balance: undefined }, undefined],
  [{ balance: undefined, showDefaultBalance: true }, '$0.00'],
  [{ balance: 12.5, isMasked: true }, '$'],
  [{ balance: undefined, isMasked: true }, undefined],
])('writes %o as %s', ({ isMasked = false, ...props }, text) => {
  portfolioSettingsStore.isMasked = isMasked;
  render(<AccountBalance isActive currency="USD" {...props} />);
  // While the skeleton shows there is no amount element, the query gives null, and the text
  // becomes undefined. The table's undefined therefore means that no text was rendered, as opposed
  // to '--' for an unknown balance.
  expect(screen.queryByTestId(accountCardTestIds.labels.amount)?.textContent).toBe(text);
});
