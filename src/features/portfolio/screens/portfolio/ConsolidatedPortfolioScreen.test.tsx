/*
 * Renders the screen with its route, stores and child mocked, and records which tab each entry
 * asks for.
 */
import { cleanup, render } from '@testing-library/react';
import type { ComponentType } from 'react';
import { afterEach, expect, it, vi } from 'vitest';
import { ConsolidatedPortfolioScreen } from './ConsolidatedPortfolioScreen';

/**
 * Hoisted, because vi.mock is moved above the other statements and its factories read these
 * objects.
 */
const { route, stores } = vi.hoisted(() => ({
  route: { params: undefined as object | undefined },
  stores: { tradesTabSelectorStore: {} },
}));
vi.mock('@react-navigation/native', () => ({ useRoute: () => route }));
vi.mock('#/root/useStores', () => ({ useStores: () => stores }));
vi.mock('#/features/diagnostics/components/useScreenViewTracking', () => ({
  useScreenViewTracking: () => {},
}));
vi.mock('./PortfolioScreen', () => ({ PortfolioScreen: () => null }));

afterEach(cleanup);

it('each entry that names a list opens it, and another account does not inherit that', () => {
  const chosen: string[] = [];
  const Screen = ConsolidatedPortfolioScreen as ComponentType<{ turn: number }>;
  // Observer components skip a render with equal props, so a new number each time makes sure that
  // the screen reads the route again.
  let turn = 0;
  const { rerender } = render(<div />);
  const enter = (params: object | undefined) => {
    route.params = params;
    // Every entry gets a new selector, as after a change of account.
    stores.tradesTabSelectorStore = {
      portfolioTabSelectorViewModel: { onTabInteraction: (tab: string) => chosen.push(tab) },
    };
    rerender(<Screen turn={++turn} />);
  };
  enter(undefined);
  enter({ type: 'Order' });
  enter({ type: 'Order' });
  enter({ type: 'Position' });
  // The same params object with a new store: the effect does not run again, so the record stays at
  // three.
  enter(route.params);
  expect(chosen).toEqual(['Orders', 'Orders', 'Positions']);
});
