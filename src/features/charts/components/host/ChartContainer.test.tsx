import { cleanup, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { ChartContainer } from './ChartContainer';

const flag = { payload: false };

vi.mock('./ChartMvvm', () => ({ ChartMvvm: () => <img alt="Candles" /> }));
vi.mock('#/root/useStores', () => ({
  useStores: () => ({
    featureFlagsStore: { get: () => flag, getStable: () => flag },
    chartSessionStore: {},
  }),
}));

afterEach(cleanup);

test.each([
  { isNewest: false, useLegacyChart: undefined, knowsSheets: true },
  { isNewest: true, useLegacyChart: undefined, knowsSheets: false },
  { isNewest: true, useLegacyChart: true, knowsSheets: true },
])('only the older chart hides from screen readers under a sheet: %j', (chart) => {
  flag.payload = chart.isNewest;
  const show = (sheetPosition: 'Top' | 'Middle') => (
    <ChartContainer symbol="EURUSD" useLegacyChart={chart.useLegacyChart} sheetPosition={sheetPosition} />
  );
  const { rerender } = render(show('Top'));
  const candles = screen.getByAltText('Candles');
  expect(candles.closest('[aria-hidden=true]') !== null).toBe(chart.knowsSheets);
  rerender(show('Middle'));
  expect(screen.getByAltText('Candles')).toBe(candles);
  expect(candles.closest('[aria-hidden=true]')).toBeNull();
});
