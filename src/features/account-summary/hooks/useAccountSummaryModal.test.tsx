/*
 * Drives the hook through two openings of the sheet, one left by the button and one simply closed,
 * with mocks in place of analytics and navigation.
 */
import { renderHook } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { setRootStore } from '#/root/getRootStore';
import { useAccountSummaryModal } from './useAccountSummaryModal';

it('reports each opening, and leads to the portfolio only when asked to and once the sheet has gone', () => {
  const [track, navigateToPortfolioScreen, closeModal] = [vi.fn(), vi.fn(), vi.fn()];
  setRootStore({
    foregroundStore: { analyticsStore: { track }, appNavigationStore: { navigateToPortfolioScreen } },
  } as never);
  const { result, rerender } = renderHook((isShowing) => useAccountSummaryModal(closeModal, isShowing), {
    initialProps: true,
  });

  result.current.onAccountOverviewPressed();
  // Closing alone must not navigate; that waits for `onNextScreen`.
  rerender(false);
  expect(closeModal).toHaveBeenCalledOnce();
  expect(navigateToPortfolioScreen).not.toHaveBeenCalled();
  result.current.onNextScreen();
  expect(navigateToPortfolioScreen).toHaveBeenCalledOnce();

  // The second opening ends without a press, so the destination of the first must not be used
  // again.
  rerender(true);
  rerender(false);
  result.current.onNextScreen();
  expect(navigateToPortfolioScreen).toHaveBeenCalledOnce();
  const view = ['Screen View', { screen_id: 'Account Summary Sheet' }];
  // Two openings give two views; the closings between them report nothing.
  expect(track.mock.calls).toEqual([view, view]);
});
