/*
 * Renders the portfolio summary card against a fake account and checks what a user reads and where
 * the fee links lead. `show` installs the stores, draws the card and returns the fake's controls,
 * among them `change` for pushing new metrics. The cases cover signs, masking, temporary accounts
 * and loading, and then the two presentations, which differ in how they reach the page of the
 * fees.
 */
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { urls } from '#/features/registration/logic/urls';
import { setRootStore } from '#/root/getRootStore';
import { testIds } from '#/test-ids/testIds';
import { KitProvider } from '#/ui-kit/KitProvider';
import { OverlayHost } from '#/ui-kit/OverlayHost';
import { lightTheme } from '#/ui-kit/theme/UIKitTheme';
import { createFakeAccountSummary } from '../../../../../test/doubles/createFakeAccountSummary';
import { PortfolioSummaryCard } from './PortfolioSummaryCard';
import { portfolioSummaryCardTestIds as ids } from './portfolioSummaryCardTestIds';

vi.mock('#/features/client-area/hooks/useLicense', () => ({ useLicense: () => ({ isBafin: false }) }));
// The tests' document reports an ended animation as an error.
vi.mock('#/platform/animation/Pulsing', () => ({
  // Keeps the test ID, by which the placeholders are counted below.
  Pulsing: ({ testID }: { testID?: string }) => <div data-testid={testID} />,
}));

afterEach(cleanup);

type State = Parameters<typeof createFakeAccountSummary>[0];

/**
 * Free margin is derived, so a case cannot contradict itself: equity 1000 with used margin 3000
 * gives -2000, the "-$2,000.00" of the second row.
 */
const at = (equity: number, usedMargin: number, unrealizedPl: number) => ({
  metrics: { equity, usedMargin, unrealizedPl, freeMargin: equity - usedMargin },
});

/**
 * Props are spread last, so a test may override `showMarginLevel`, which is on here by default.
 */
const show = (state: State, props?: ComponentProps<typeof PortfolioSummaryCard>) => {
  const account = createFakeAccountSummary(state);
  const openPage = vi.fn();
  const foregroundStore = {
    ...account.stores,
    featureFlagsStore: { get: () => ({ payload: false }) },
    appNavigationStore: { navigateToTaxAndFeesModal: openPage },
  };
  // Has to precede the render, since the components look up their stores while they draw.
  setRootStore({ foregroundStore } as never);
  render(
    <SafeAreaInsetsContext value={{ top: 0, bottom: 0, left: 0, right: 0 }}>
      <KitProvider theme={lightTheme}>
        <OverlayHost>
          <PortfolioSummaryCard showMarginLevel {...props} />
        </OverlayHost>
      </KitProvider>
    </SafeAreaInsetsContext>,
  );
  return { ...account, openPage };
};

/**
 * Gives undefined for an element that is not there, which lets the tests check absence and text in
 * the same way.
 */
const read = (testID: string) => screen.queryByTestId(testID)?.textContent;

// The margin level is equity over used margin: 1500 / 1000 reads 150%, 1000 / 3000 reads 33%, and
// with no used margin there is no ratio, hence the dash. When masked, the label is the neutral
// "P&L", so that it does not give away whether the account is in profit.
it.each<[State, string]>([
  [at(1500, 1000, 3), 'Profit+$3.00Free margin$500.00Equity$1,500.00Margin level150%'],
  [at(1000, 3000, -12.5), 'Loss-$12.50Free margin-$2,000.00Equity$1,000.00Margin level33%'],
  [at(5000, 0, 0), 'Profit$0.00Free margin$5,000.00Equity$5,000.00Margin level-'],
  [{ ...at(1000, 3000, -12.5), isMasked: true }, 'P&L$Free margin$Equity$Margin level%'],
  [{ isTemporary: true }, 'P&L-Free margin-Equity-Margin level-'],
])('%j reads "%s"', (state, text) => {
  show(state, { showDefaultValues: state?.isTemporary });
  expect(read(ids.name)).toBe(text);
});

// Four placeholders stand for profit or loss, free margin, equity and margin level. Masking alone
// must not remove them, and the arrival of the metrics must.
it('figures that are on their way are placeholders, also while they are hidden', () => {
  const { change } = show({ isMasked: true });
  expect(screen.getAllByTestId(testIds.skeletonShimmer)).toHaveLength(4);
  act(() => change(at(1500, 1000, 3)));
  expect(screen.queryByTestId(testIds.skeletonShimmer)).toBeNull();
});

it('on a screen it tells of the fees in a sheet of its own, which leaves for their page', async () => {
  const { openPage, events } = show(at(1500, 1000, 3));
  // Neither the tax text within the card nor the sheet exists before the label is pressed.
  expect([read(ids.plTaxInfo.title), read('TaxAndFeesSheet')]).toEqual([undefined, undefined]);
  fireEvent.click(screen.getByRole('button', { name: 'Profit' }));
  expect(read('taxAndFeesSheet.title')).toBe('P&L subject to fees');
  fireEvent.click(screen.getByTestId('taxAndFeesSheet.buttons.fees'));
  // The sheet goes away asynchronously, so its absence is waited for before the calls are
  // compared.
  await waitFor(() => expect(read('TaxAndFeesSheet')).toBeUndefined());
  expect([openPage.mock.calls, events]).toEqual([[[urls.feesUrl, undefined]], []]);
});

it('in a sheet it closes that sheet before the page of the fees opens', () => {
  const closeModal = vi.fn();
  const { openPage } = show(at(1500, 1000, 3), { presentationMode: 'modal', closeModal });
  fireEvent.click(screen.getByTestId(`${ids.plTaxInfo.buttons}.fees`));
  // The order matters as much as the calls: a page opened first would come while the sheet is
  // still up.
  expect(closeModal).toHaveBeenCalledBefore(openPage);
});
