/*
 * Checks the equity card, the card of four figures and the margin sheet against a fake account
 * whose metrics each test sets and changes. The setup puts a small root store in place first, then
 * the component is rendered inside the kit's providers and read back as plain text through test
 * ids. Animation and text wrapping are replaced, because the test document can do neither. The
 * cases follow the figures from loading through live, cut off and masked states into a margin
 * call.
 */
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import type { ReactNode } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { setRootStore } from '#/root/getRootStore';
import { KitProvider } from '#/ui-kit/KitProvider';
import { OverlayHost } from '#/ui-kit/OverlayHost';
import { lightTheme } from '#/ui-kit/theme/UIKitTheme';
import { createFakeAccountSummary } from '../../../../test/doubles/createFakeAccountSummary';
import { equityCardTestIds as ids, profitLossChipTestIds } from './equityCardTestIds';
import { HomeAccountSummary } from './home-summary/HomeAccountSummary';
import { homeAccountSummaryTestIds as homeIds } from './home-summary/homeAccountSummaryTestIds';
import { EquityCardComponent } from './home-summary/legacy/EquityCardComponent';
import { MarginLevelModalComponent } from './margin-level/MarginLevelModalComponent';

// The tests' document reports an ended animation as an error.
vi.mock('#/platform/animation/Pulsing', () => ({ Pulsing: () => null }));

// It lays nothing out either, so the tests say when a text wraps.
const wrapping = vi.hoisted(() => ({ report: undefined as (() => void) | undefined }));
// Each render of an item overwrites the slot, so it holds the callback of the item drawn last.
// Once the items are stacked they pass no callback, and the slot is empty.
vi.mock('#/platform/text/useWrapReport', () => ({
  useWrapReport: (onWrap?: () => void) => {
    wrapping.report = onWrap;
    return {};
  },
}));

// Queries search the whole document, so a card left over from one test would be found by the next.
afterEach(cleanup);

/**
 * Used margin and balance stay fixed, and the rest follows from equity. For 2500 the free margin
 * is 1500 and the profit 500, while 987.5 gives -12.5 and -1012.5.
 */
const at = (equity: number) => ({
  metrics: {
    equity,
    usedMargin: 1000,
    balance: 2000,
    freeMargin: equity - 1000,
    unrealizedPl: equity - 2000,
  },
});

/**
 * Call it before rendering, because the components take their stores from the root store that it
 * sets. The cast to never lets the store hold only the parts these tests need.
 */
const setUp = (initial?: Parameters<typeof createFakeAccountSummary>[0]) => {
  const account = createFakeAccountSummary(initial);
  const onDepositPress = vi.fn();
  const foregroundStore = {
    ...account.stores,
    featureFlagsStore: { get: () => ({ payload: false }) },
    portfolioActionButtonViewModel: { onDepositPress },
    portfolioScreenStore: { equityCardViewModel: account.card },
  };
  setRootStore({ foregroundStore } as never);
  // Wrapped in act so that React has redrawn before the next expectation reads the page.
  const change = (changes: Parameters<typeof account.change>[0]) => act(() => account.change(changes));
  return { card: account.card, change, onDepositPress };
};

const wrapper = ({ children }: { children: ReactNode }) => (
  <SafeAreaInsetsContext value={{ top: 0, bottom: 0, left: 0, right: 0 }}>
    <KitProvider theme={lightTheme}>
      <OverlayHost>{children}</OverlayHost>
    </KitProvider>
  </SafeAreaInsetsContext>
);

/**
 * Gives undefined when the element is not there and an empty string when it is there without text.
 * The tests rely on the difference.
 */
const read = (testID: string) => screen.queryByTestId(testID)?.textContent;

it('the equity card shows no figure before it is known, and follows the account into a margin call', () => {
  const { change, onDepositPress } = setUp();
  render(<EquityCardComponent />, { wrapper });
  expect(read(ids.loadingView)).toBe('');
  expect(document.body.textContent).toBe('');

  // Cut off before any figure came, the card must show dashes, since a zero would pass for a real
  // balance.
  change({ isStale: true });
  expect(read(ids.equityView.equity)).toBe('--');
  expect(read(ids.container)).not.toContain('0.00');

  change({ ...at(2500), isStale: false });
  expect([read(ids.equityView.equity), read(profitLossChipTestIds.container)]).toEqual([
    '$2,500.00',
    '+$500.00',
  ]);
  // Takes the first two numbers of the computed colour, red and green, so the test holds for any
  // shade in which green leads.
  const [red, green] = getComputedStyle(screen.getByText('+$500.00')).color.match(/\d+/g)!.map(Number);
  expect(green).toBeGreaterThan(red!);
  expect(read(ids.riskAlertView)).toBeUndefined();

  // Equity of 1200 on a used margin of 1000 is a margin level of 120%, low enough here for the
  // risk alert to appear.
  change(at(1200));
  fireEvent.click(screen.getByTestId(ids.equityView.eyeButton));
  // No dollar sign may be followed by a digit once the eye button has masked the card.
  expect(read(ids.container)).not.toMatch(/\$\d/);
  expect(read(ids.marginDetailView.progressProgressBar)).toBeUndefined();
  fireEvent.click(screen.getByTestId(`${ids.riskAlertView}.button`));
  expect(onDepositPress).toHaveBeenCalledWith('Add funds', 'Portfolio - Margin Level - Warning');

  // Equity is now below the used margin of 1000, and the card drops that label.
  change(at(900));
  expect(read(ids.container)).not.toContain('Used margin');
});

// The text is that of the whole card, in reading order. At a loss the free margin of -12.50 shows
// as $0.00. Masked, the label is the neutral P&L, since Loss would give the sign away. Loading
// expects undefined, because the container itself is not drawn yet.
it.each([
  ['at a loss', at(987.5), false, 'Balance$2,000.00Free margin$0.00Loss-$1,012.50Equity$987.50'],
  ['masked', at(987.5), true, 'Balance$Free margin$P&L$Equity$'],
  ['temporary', { isTemporary: true }, false, 'Balance$0.00Free margin$0.00Profit$0.00Equity$0.00'],
  [
    'cut off',
    { isStale: true },
    false,
    'Balance--Free margin--P&L--Equity--These figures are not live. Reconnecting…',
  ],
  ['loading', {}, false, undefined],
])('the card of four figures, for an account that is %s', (_, initial, isMasking, text) => {
  setUp(initial);
  render(<HomeAccountSummary isMasking={isMasking} />, { wrapper });
  expect(read(homeIds.container)).toBe(text);
});

it('a figure that wraps stacks all four, until the masking changes', () => {
  const { change } = setUp(at(2500));
  const { rerender } = render(<HomeAccountSummary isMasking={false} />, { wrapper });
  const getDirection = () =>
    getComputedStyle(screen.getByTestId(homeIds.label.balance).parentElement!).flexDirection;
  expect(getDirection()).toBe('row');
  // Stands in for a figure that has wrapped. It must come while the items are side by side, or
  // there is no callback to run.
  act(wrapping.report!);
  // A much shorter figure would fit again, yet the card must not jump back while it ticks.
  change(at(5));
  expect(getDirection()).toBe('column');
  // One render with the other masking is enough to forget the stacking, so going back starts side
  // by side.
  rerender(<HomeAccountSummary isMasking />);
  rerender(<HomeAccountSummary isMasking={false} />);
  expect(getDirection()).toBe('row');
});

it('the sheet starts one deposit once it has gone, and none when it is only closed', async () => {
  const { card, onDepositPress } = setUp({ ...at(900), isMasked: true });
  const { base, addFundButton } = ids.marginLevelModal;
  const waitUntilGone = () => waitFor(() => expect(read(base)).toBeUndefined());
  render(<MarginLevelModalComponent model={card} />, { wrapper });

  act(() => card.onMarginInfoPress());
  // Equity of 900 over a used margin of 1000 gives 90.00%. Masking hides the amounts but leaves
  // this ratio readable.
  expect(read(base)).toContain('90.00%');
  expect(read(base)).not.toMatch(/\$\d/);
  // Pressed twice on purpose: the deposit may start only once, and not before the sheet has gone.
  fireEvent.click(screen.getByTestId(addFundButton));
  fireEvent.click(screen.getByTestId(addFundButton));
  expect(onDepositPress).not.toHaveBeenCalled();
  await waitUntilGone();
  expect(onDepositPress.mock.calls).toEqual([['Add funds', 'Portfolio - Margin Level - Warning']]);

  // Opened again on its way out, it forgets the press.
  act(() => card.onMarginInfoPress());
  fireEvent.click(screen.getByTestId(addFundButton));
  act(() => card.onMarginInfoPress());
  fireEvent.keyDown(document, { key: 'Escape' });
  await waitUntilGone();
  // The one call counted is that of the first round, so the second round has added none.
  expect(onDepositPress).toHaveBeenCalledOnce();
});
