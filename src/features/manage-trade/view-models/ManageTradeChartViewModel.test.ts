import { expect, it } from 'vitest';
import { createFakeNumericFormatterStore } from '../../../../test/doubles/createFakeNumericFormatterStore';
import { type ManageTradeChartHost, ManageTradeChartViewModel } from './ManageTradeChartViewModel';

it('a line that is dropped between two prices of the instrument lands on the nearer one', () => {
  const taken: number[] = [];
  const take = (price: number) => taken.push(price);
  const chart = new ManageTradeChartViewModel({
    symbol: { priceIncrement: 0.25 },
    numericFormatterStore: createFakeNumericFormatterStore(),
    priceInput: { onValueChange: take },
    stopLoss: { onSyncValues: take },
    takeProfit: { onSyncValues: take },
  } as unknown as ManageTradeChartHost);
  chart.onChartPriceChange(101.37);
  chart.onChartStopLossChange('99.62');
  chart.onChartTakeProfitChange('103.9');
  expect(taken).toEqual([101.25, 99.5, 104]);
});
