/*
 * Renders the close sheet with different props and compares its whole text, in which bracketed
 * words mark where each prop or faked part ends up. The sheet around it is replaced by a plain
 * element that keeps its content when told to close, so the words shown on the way out can be
 * read. The root store holds a single symbol whose market opens a fixed time from now.
 */
import { cleanup, render, screen } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { registerRootStoreFactory } from '#/root/getRootStore';
import type { BottomSheetViewProps } from '#/ui-kit/components/sheets/BottomSheetView';
import { CloseSymbolModal, type CloseSymbolModalProps } from './CloseSymbolModal';
import { closeSymbolTestIds } from './closeSymbolTestIds';

vi.mock('@react-navigation/native', async (importOriginal) => ({
  ...(await importOriginal<object>()),
  // No navigator is rendered here, so the answer has to be given.
  useIsFocused: () => true,
}));
vi.mock('#/platform/animation/Beating', () => ({ Beating: () => null }));
vi.mock('#/features/fees/components/FeesAccordion', () => ({ FeesAccordion: () => '[fees]' }));
// Like a sheet that never finishes sliding out.
vi.mock('#/ui-kit/components/sheets/BottomSheetView', () => ({
  BottomSheetView: ({ headerTitle, children }: BottomSheetViewProps) => (
    <main>
      {headerTitle}
      {children}
    </main>
  ),
}));

/**
 * 26 hours, 3 minutes and 4.9 seconds, which shows as 26:03:04: hours run past a day and the
 * fraction is cut off. That 0.9 also leaves room for the real time that rendering takes.
 */
const OPENS_IN_MS = ((26 * 60 + 3) * 60 + 4.9) * 1000;
const gold = { name: 'XAUUSD' };
const symbolListStore = {
  get: (name: string) => (name === gold.name ? gold : undefined),
  getNextTradingSession: () => ({ upcomingDate: new Date(Date.now() + OPENS_IN_MS) }),
};
registerRootStoreFactory(() => ({ foregroundStore: { symbolListStore } }) as never);
afterEach(cleanup);

const asking = {
  isShowing: true,
  title: '[title]',
  profit: '+$5.00',
  profitLossLabel: '[label]',
  disclaimer: '[disclaimer]',
  primaryButtonTitle: '[close]',
  onPrimaryButtonClick: () => {},
  secondaryButtonTitle: '[back]',
};
const sheet = (props: Partial<CloseSymbolModalProps>) => (
  <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
    <CloseSymbolModal testIds={closeSymbolTestIds} {...props} />
  </SafeAreaInsetsContext>
);
const read = () => screen.getByRole('main').textContent;
/**
 * In the order of the page, so the primary button comes first.
 */
const listDisabled = () =>
  screen.getAllByRole('button').map((button) => button.getAttribute('aria-disabled') === 'true');

// Without a profit its label, the disclaimer and the fees go too. A closed market leaves only the
// title and the countdown, with no buttons, and an unknown symbol counts from zero.
it.each([
  [{}, '[title]+$5.00[label][disclaimer][fees][close][back]'],
  [{ profit: undefined }, '[title][close][back]'],
  [{ isMarketClosed: true, symbol: 'XAUUSD' }, '[title]Market opens in26:03:04'],
  [{ isMarketClosed: true, symbol: 'UNKNOWN' }, '[title]Market opens in0:00:00'],
])('with %j says %s', (props, text) => {
  render(sheet({ ...asking, ...props }));
  expect(read()).toBe(text);
});

it('follows the figure until it is answered, and keeps its words while it is busy and leaves', () => {
  const { rerender } = render(sheet(asking));
  rerender(sheet({ ...asking, profit: '+$6.00' }));
  const busy = '[title]+$6.00[label][disclaimer][fees][back]';
  // The new title, figure and closed market arrive together with the loading state and are all
  // ignored. Only the primary button's words go, while the button itself stays, disabled like the
  // other.
  rerender(sheet({ ...asking, isLoading: true, title: '[other]', profit: '-', isMarketClosed: true }));
  expect(read()).toBe(busy);
  expect(listDisabled()).toEqual([true, true]);
  // The closing sheet gets no words at all and still shows the last ones.
  rerender(sheet({ isShowing: false }));
  expect(read()).toBe(busy);
  rerender(sheet({ ...asking, title: '[next]', profit: undefined }));
  expect(read()).toBe('[next][close][back]');
});

it('keeps the place of a button that has nothing to do yet', () => {
  const { rerender } = render(sheet({ ...asking, onPrimaryButtonClick: undefined }));
  const text = read();
  // Only the button without a handler is disabled, and the text is the same before and after it
  // gets one.
  expect(listDisabled()).toEqual([true, false]);
  rerender(sheet(asking));
  expect([read(), listDisabled()]).toEqual([text, [false, false]]);
});
