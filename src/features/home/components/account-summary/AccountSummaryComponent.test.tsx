/*
 * Renders the account summary, and in one test its older form, on a fake account and checks what
 * can be read on the screen. The start helper installs the root store, renders and returns a way
 * to change the account afterwards, so a test can follow the screen from one state to the next.
 * The figures hang together: balance is 2,000, and free margin and result follow from equity and
 * used margin.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import type { ComponentType, ReactNode } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { equityCardTestIds } from '#/features/account-summary/components/equityCardTestIds';
import { setRootStore } from '#/root/getRootStore';
import { KitProvider } from '#/ui-kit/KitProvider';
import { lightTheme } from '#/ui-kit/theme/UIKitTheme';
import { createFakeAccountSummary } from '../../../../../test/doubles/createFakeAccountSummary';
import { CIRCUMFERENCE } from '../../logic/donutGeometry';
import { homeScreenTestIds } from '../homeScreenTestIds';
import { AccountSummaryComponent } from './AccountSummaryComponent';
import { HomeAccountSummaryComponent } from './legacy/HomeAccountSummaryComponent';

// The tests' document reports an ended animation as an error.
vi.mock('#/platform/animation/Pulsing', () => ({ Pulsing: () => null }));
vi.mock('#/platform/animation/Appearing', () => ({
  // Shows or drops the children at once, so a test can expect the alert to be gone right after a
  // change without waiting for an animation.
  Appearing: ({ isShown, children }: { isShown: boolean; children: ReactNode }) => isShown && children,
}));

afterEach(cleanup);

const { container, hideEquity } = homeScreenTestIds.accountSummary;

/** Thresholds: 150, 100 and 20 %. */
const at = (equity: number, usedMargin = 1000) => ({
  metrics: {
    equity,
    usedMargin,
    balance: 2000,
    freeMargin: equity - usedMargin,
    unrealizedPl: equity - 2000,
  },
});

/**
 * Fixed insets and a fixed theme take the place of what the app's root would provide.
 */
const wrapper = ({ children }: { children: ReactNode }) => (
  <SafeAreaInsetsContext value={{ top: 0, bottom: 0, left: 0, right: 0 }}>
    <KitProvider theme={lightTheme}>{children}</KitProvider>
  </SafeAreaInsetsContext>
);

const start = (
  initial?: Parameters<typeof createFakeAccountSummary>[0],
  Summary: ComponentType = AccountSummaryComponent,
) => {
  // The card and the stores come from the same fake account, so one change reaches everything on
  // the screen.
  const account = createFakeAccountSummary(initial);
  const onDepositPress = vi.fn();
  // Must come before the render, which already needs the stores. Only the parts used here are
  // given, hence the cast.
  setRootStore({
    foregroundStore: {
      ...account.stores,
      portfolioActionButtonViewModel: { onDepositPress },
      portfolioScreenStore: { equityCardViewModel: account.card },
    },
  } as never);
  render(<Summary />, { wrapper });
  // Wrapped in act, so that React has finished redrawing before the next expectation reads the
  // screen.
  const change = (changes: Parameters<typeof account.change>[0]) => act(() => account.change(changes));
  return { change, onDepositPress };
};

const read = () => screen.getByTestId(container).textContent;

/** In percent of the ring, and whether the stop-out is marked on it. */
const readGauge = () => {
  const ring = screen.getByTestId(container);
  // The arc has no test id and is found by its round ends and stroke width; a change to either in
  // the drawing has to be made here too.
  const arc = ring.querySelector<SVGPathElement>('path[stroke-linecap="round"][stroke-width="8"]')!;
  // The first number of the dash pattern is the length drawn. Divided by the circumference it
  // gives the share of the ring.
  const drawn = Number.parseFloat(arc.style.strokeDasharray);
  return [Math.round((drawn / CIRCUMFERENCE) * 100), ring.querySelector('line') !== null];
};

it('shows no figure before it is known, and none of trades where there are none', () => {
  const { change } = start();
  // Neither digits nor a dash in their place may appear before the first metrics arrive.
  expect(read()).not.toMatch(/\d|--/);
  change(at(2500, 0));
  expect(read()).toContain('$2,500.00');
  expect(read()).not.toContain('margin');
});

// Above a margin level of 100 % the arc is a tenth of the level: 2,500 on 1,000 is 250 % and fills
// 25 %, while 1,010 gives 10.1, rounded to 10. From 100 % down the arc is the level itself and the
// mark appears, so 800 fills 80 %.
it.each([
  // equity on a margin of 1,000, arc, mark
  [2500, 25, false],
  [1010, 10, false],
  // Called at exactly 100 %.
  [1000, 100, true],
  [800, 80, true],
])('an equity of %s on a margin of 1,000 fills %s %% of the ring', (equity, arc, isMarked) => {
  start(at(equity));
  expect(readGauge()).toEqual([arc, isMarked]);
});

it('the eye hides every amount at once', () => {
  start(at(800));
  // Equity and margin level are both visible first (800 / 1,000 = 80 %), so that the check after
  // the press proves something.
  expect(read()).toMatch(/\$800\.00.*80\.00%/);
  fireEvent.click(screen.getByTestId(hideEquity));
  expect(read()).not.toMatch(/\d/);
});

// Masks through the account rather than by a press on the eye, to show that the older card follows
// the shared setting.
it('private mode hides the amounts of the older card too', () => {
  const { change } = start(at(800), HomeAccountSummaryComponent);
  expect(document.body.textContent).toContain('$800.00');
  change({ isMasked: true });
  expect(document.body.textContent).not.toMatch(/\d/);
});

// Goes from 250 % down to 90 % and back. The alert must come and go with the level alone, without
// being dismissed.
it('warns of a margin call for as long as it lasts, and leads to a deposit', () => {
  const { change, onDepositPress } = start(at(2500));
  const { riskAlertView, marginLevelModal } = equityCardTestIds;
  expect(screen.queryByTestId(riskAlertView)).toBeNull();
  change(at(900));
  fireEvent.click(screen.getByTestId(marginLevelModal.addFundButton));
  // The deposit is told the button's label and the place it was pressed.
  expect(onDepositPress).toHaveBeenCalledWith('Add funds', 'Home Screen - Equity Card - Notification');
  change(at(2500));
  expect(screen.queryByTestId(riskAlertView)).toBeNull();
});
