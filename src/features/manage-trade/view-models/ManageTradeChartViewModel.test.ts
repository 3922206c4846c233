/*
 * Drops a price, a stop loss and a take profit through the chart view model and checks what each
 * field receives. The host is cut down to what those drops read.
 */
import { expect, it } from 'vitest';
import { createFakeNumericFormatterStore } from '../../../../test/doubles/createFakeNumericFormatterStore';
import { type ManageTradeChartHost, ManageTradeChartViewModel } from './ManageTradeChartViewModel';

it('a line that is dropped between two prices of the instrument lands on the nearer one, in German too', () => {
  const taken: [string, number][] = [];
  const take = (line: string) => (price: number) => taken.push([line, price]);
  const chart = new ManageTradeChartViewModel({
    symbol: { priceIncrement: 0.25 },
    numericFormatterStore: createFakeNumericFormatterStore({
      locale: 'de',
      punctuationConfig: { enabled: true },
    }),
    priceInput: { onValueChange: take('price') },
    stopLoss: { onSyncValues: take('stopLoss') },
    takeProfit: { onSyncValues: take('takeProfit') },
  } as unknown as ManageTradeChartHost);
  // Steps of 0.25: 101.37 is 0.12 above 101.25 and 0.13 below 101.5. The protections arrive as
  // German text, so '103,9' is read as 103.9 first.
  chart.onChartPriceChange(101.37);
  chart.onChartStopLossChange('99,62');
  chart.onChartTakeProfitChange('103,9');
  expect(taken).toEqual([
    ['price', 101.25],
    ['stopLoss', 99.5],
    ['takeProfit', 104],
  ]);
});
