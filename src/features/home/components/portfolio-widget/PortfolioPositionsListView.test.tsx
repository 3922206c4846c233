import { act, cleanup, render, screen } from '@testing-library/react';
import { observable, runInAction } from 'mobx';
import type { ComponentProps } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { InSight } from '#/platform/scrolling/inSight';
import { registerRootStoreFactory } from '#/root/getRootStore';
import type { PortfolioWidgetViewModel } from '../../view-models/PortfolioWidgetViewModel';
import { PortfolioPositionsListView } from './PortfolioPositionsListView';

/** Every text, each time it is drawn. */
const drawn = vi.hoisted(() => [] as unknown[]);
vi.mock('#/platform/text/Text', async (original) => {
  const { Text } = await original<typeof import('#/platform/text/Text')>();
  return {
    Text: (props: ComponentProps<typeof Text>) => {
      drawn.push(props.children);
      return <Text {...props} />;
    },
  };
});

registerRootStoreFactory(() => ({ foregroundStore: { localeStore: new LocaleStore() } }) as never);
afterEach(cleanup);

const profits = observable.map<string, string>({ EURUSD: '+$5.00', XAUUSD: '-$3.00' });
const push = (changes: Record<string, string>) => act(() => runInAction(() => void profits.merge(changes)));

const vm = {
  portfolio: {
    isMasked: false,
    getMarketStatus: () => 'market-fresh',
    figures: {
      getSymbolProfitStr: (symbol: string) => profits.get(symbol),
      getSymbolProfitState: () => 'neutral',
    },
  },
} as unknown as PortfolioWidgetViewModel;
const groups = ['EURUSD', 'XAUUSD'].map((symbol) => ({ symbol, count: 1, type: 'Position' }) as const);

const draw = (isInSight: boolean) => (
  <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
    <InSight value={isInSight}>
      <PortfolioPositionsListView vm={vm} groups={groups} hasMore={false} />
    </InSight>
  </SafeAreaInsetsContext>
);

it('a push draws the one profit that changed, and out of sight none until the list is back', () => {
  const { rerender } = render(draw(true));
  drawn.length = 0;
  push({ EURUSD: '+$6.00' });
  expect(drawn).toEqual(['+$6.00']);

  rerender(draw(false));
  drawn.length = 0;
  push({ EURUSD: '+$7.00' });
  expect(drawn).toEqual([]);
  rerender(draw(true));
  expect(screen.getByText('+$7.00')).toBeTruthy();
});
