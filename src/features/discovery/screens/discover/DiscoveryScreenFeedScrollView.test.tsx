/*
 * Checks that a feed section already on screen is kept when others appear above it. Simple inputs
 * replace the sections, and two observables switch the markets and the weekend section on in turn.
 */
import { act, cleanup, render, screen } from '@testing-library/react';
import { observable, runInAction } from 'mobx';
import { afterEach, expect, it, vi } from 'vitest';
import type { DiscoveryScreenViewModel } from '../../view-models/DiscoveryScreenViewModel';
import { DiscoveryScreenFeedScrollView } from './DiscoveryScreenFeedScrollView';

vi.mock('@react-navigation/native', async (importOriginal) => ({
  ...(await importOriginal<object>()),
  useIsFocused: () => true,
}));
// Without a first price, coming into sight is not enough to draw a section that is not among the
// first.
vi.mock('#/features/instruments/hooks/useHasFirstPrice', () => ({ useHasFirstPrice: () => false }));
vi.mock('#/platform/scrolling/SightSection', () => ({
  SightSection: ({ children }: object & { children: unknown }) => children,
}));
vi.mock('../../components/BrowseAllView', () => ({ BrowseAllView: () => <input aria-label="markets" /> }));
vi.mock('../../components/weekend/WeekendTradingSectionComponent', () => ({
  WeekendTradingSectionComponent: () => <input aria-label="weekend" />,
}));
vi.mock('./CardSections', () => ({
  TopTradedSection: () => <input aria-label="top traded" />,
  PopularSection: () => <input aria-label="popular" />,
  VolumeSpikeSection: () => <input aria-label="volume spike" />,
}));

afterEach(cleanup);

it('a section that is there stays as it is when another one comes before it', () => {
  const browseAllViewModel = observable({ isVisible: false });
  const weekendTradingViewModel = observable({ isVisibleAfterAllMarkets: false });
  const vm = { browseAllViewModel, core: {}, weekendTradingViewModel };
  render(<DiscoveryScreenFeedScrollView vm={vm as unknown as DiscoveryScreenViewModel} />);
  const section = screen.getByLabelText('top traded');
  act(() => runInAction(() => Object.assign(browseAllViewModel, { isVisible: true })));
  screen.getByLabelText('markets');
  // Top traded moves from index 1 to 2 while only two sections count as first, so from here it
  // stays only because it was drawn before.
  act(() => runInAction(() => Object.assign(weekendTradingViewModel, { isVisibleAfterAllMarkets: true })));
  screen.getByLabelText('weekend');
  // A section mounted anew would be another node, and this one would be detached.
  expect(section.isConnected).toBe(true);
  // Popular goes through index 1, 2 and 3 against limits of 1, 2 and 2, so it is never among the
  // first.
  expect(screen.queryByLabelText('popular')).toBeNull();
});
