/*
 * Runs the order sheet's view model against a real chart view model and sandbox stores, from the
 * press on the crosshair's plus to the selection handed on. Each test sets the chart's prices,
 * presses a row by its index and then dismisses the sheet, since only the dismissal calls
 * onSelectOption. In between, the tests move the price, close the sheet or retire the stores to
 * see what becomes of the pending choice.
 */
import { expect, it, vi } from 'vitest';
import { ProtoOrvoOrderType, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { startPortfolio, until, watch } from '../../../../test/startPortfolio';
import { desk, withSandbox } from '../../../../test/startStores';
import { OrderOptionsModalViewModel } from './OrderOptionsModalViewModel';
import { OverviewChartViewModel } from './OverviewChartViewModel';

const { ORDER_TYPE_LIMIT: LIMIT, ORDER_TYPE_STOP: STOP } = ProtoOrvoOrderType;
const { TRADE_SIDE_BUY: BUY, TRADE_SIDE_SELL: SELL } = ProtoOrvoTradeSide;

withSandbox();

/** The market stands at 1.10000 for sells and 1.10020 for buys. */
const open = async () => {
  const { stores } = await startPortfolio({});
  const chart = new OverviewChartViewModel(stores, { symbolName: 'EURUSD', parentName: 'instrument' });
  const onSelectOption = vi.fn();
  const sheet = new OrderOptionsModalViewModel(stores, { chart, onSelectOption });
  const prices = stores.marketDataStore.get('EURUSD');
  watch(() => prices.item);
  // Without a first price the later judgement of limit or stop would have nothing to compare with,
  // so no test starts before it is there.
  await until(() => !!prices.item);
  return { stores, chart, onSelectOption, sheet, prices };
};

it('offers the orders that wait at the crosshair, on the side that makes them wait', async () => {
  const { chart, onSelectOption, sheet, stores } = await open();
  // Each call replaces the chart's prices, and the options are derived from them again.
  const offer = (crosshairPrice: number) => {
    chart.onCrosshairPlusButtonPress({ crosshairPrice, currentPrice: 1.1 });
    return sheet.options.map(({ description }) => description);
  };
  // 1.1087349 is cut to the grid as 1.10873. It lies above 1.1, so the sell waits as a limit and
  // the buy as a stop.
  expect(offer(1.1087349)).toEqual([
    'Sell 0.01 EURUSD @ 1.10873 Limit',
    'Buy 0.01 EURUSD @ 1.10873 Stop',
    'Create new order',
  ]);
  stores.lotSizeStore.set('EURUSD', 2.5);
  // A crosshair exactly at the market does not count as above it, which gives the buy the limit.
  expect(offer(1.1)).toEqual([
    'Buy 2.5 EURUSD @ 1.10000 Limit',
    'Sell 2.5 EURUSD @ 1.10000 Stop',
    'Create new order',
  ]);
  expect(offer(0)).toEqual(['Create new order']);

  // With no valid price the new order is the only row, so index 0 means that one and the selection
  // has the symbol alone.
  sheet.onItemPress(0);
  sheet.onDismiss();
  expect(onSelectOption.mock.calls).toEqual([[{ symbol: 'EURUSD' }]]);
});

it('hands on what was chosen once, when the sheet has gone, and nothing of a sheet that was closed', async () => {
  const { chart, onSelectOption, sheet } = await open();
  chart.onCrosshairPlusButtonPress({ crosshairPrice: 1.1087349, currentPrice: 1.1 });
  expect(chart.isShowingOrderOptions).toBe(true);
  sheet.onItemPress(0);
  // Closing after a press drops the choice, so the dismissal that follows has nothing to hand on.
  sheet.onClose();
  sheet.onDismiss();
  expect(chart.isShowingOrderOptions).toBe(false);

  // Closing keeps the chart's prices, so the reopened sheet offers the same rows without another
  // press on the plus.
  chart.onOrderOptionsModalOpen();
  sheet.onItemPress(0);
  expect([chart.isShowingOrderOptions, onSelectOption.mock.calls]).toEqual([false, []]);
  sheet.onDismiss();
  sheet.onDismiss();
  expect(onSelectOption.mock.calls).toEqual([
    [{ symbol: 'EURUSD', lots: 0.01, price: 1.10873, side: SELL, type: LIMIT }],
  ]);
});

// At 1.105 both rows begin above the market of 1.1. Once the bid is 1.11, the sell at 1.105 lies
// below it and becomes a stop; the buy lies below the ask of 1.1102 and becomes a limit. The last
// case has the price equal to the ask, which still counts as a limit.
it.each([
  ['a sell limit', 1.105, 0, { side: SELL, type: STOP }],
  ['a buy stop', 1.105, 1, { side: BUY, type: LIMIT }],
  ['a buy stop, just', 1.1102, 1, { side: BUY, type: LIMIT }],
])('the market makes the other kind of %s by crossing its price', async (_, crosshairPrice, row, chosen) => {
  const { chart, onSelectOption, sheet, prices } = await open();
  chart.onCrosshairPlusButtonPress({ crosshairPrice, currentPrice: 1.1 });
  await desk.pinPrice('EURUSD', 1.11, 1.1102);
  await until(() => prices.item?.bid === 1.11);
  sheet.onItemPress(row);
  sheet.onDismiss();
  expect(onSelectOption.mock.calls).toMatchObject([[{ ...chosen, price: crosshairPrice }]]);
});

it('a market that has no price any more leaves the choice as it was', async () => {
  const { chart, onSelectOption, sheet, stores } = await open();
  chart.onCrosshairPlusButtonPress({ crosshairPrice: 1.05, currentPrice: 1.1 });
  sheet.onItemPress(0);
  // Replaced only after the press, because building the options needs the digits from the same
  // store. A bid and ask of 0 are no prices, so the buy limit chosen at 1.05 stays one.
  vi.spyOn(stores.marketDataStore, 'get').mockReturnValue({ item: { ask: 0, bid: 0 } } as never);
  sheet.onDismiss();
  expect(onSelectOption.mock.calls).toMatchObject([[{ side: BUY, type: LIMIT }]]);
});

it('a choice made for one account opens nothing for the next', async () => {
  const { chart, onSelectOption, sheet, stores } = await open();
  chart.onCrosshairPlusButtonPress({ crosshairPrice: 1.05, currentPrice: 1.1 });
  sheet.onItemPress(0);
  stores.retire();
  sheet.onDismiss();
  expect(onSelectOption).not.toHaveBeenCalled();
});
