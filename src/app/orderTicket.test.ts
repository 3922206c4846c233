import { autorun, observable, runInAction } from 'mobx';
import { expect, it, onTestFinished } from 'vitest';
import {
  type OrderEntryScreenParams,
  OrderEntryScreenViewModel,
} from '#/features/order-entry/view-models/OrderEntryScreenViewModel';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { startPortfolio, until } from '../../test/startPortfolio';
import { desk, setFaults, withSandbox } from '../../test/startStores';

withSandbox();

/** A ticket on screen, whose instrument becomes known with `learnInstrument`. */
const open = async (params: Partial<OrderEntryScreenParams> = {}) => {
  const { stores } = await startPortfolio({});
  const { get } = stores.symbolListStore;
  const isKnown = observable.box(false);
  Object.defineProperty(stores.symbolListStore, 'get', {
    value: (name: string) => (isKnown.get() ? get(name) : undefined),
  });
  const side = ProtoOrvoTradeSide.TRADE_SIDE_BUY;
  const ticket = new OrderEntryScreenViewModel(stores, { symbol: 'EURUSD', side, ...params });
  onTestFinished(autorun(() => [ticket.placeOrderButtonDisabled, ticket.priceInput?.errorMessage]));
  onTestFinished(ticket.initializer.clear);
  ticket.initializer.start();
  const learnInstrument = async () => {
    runInAction(() => isKnown.set(true));
    await until(() => !!ticket.lotsInput && !!ticket.marketPrice);
  };
  return { stores, ticket, learnInstrument };
};

it('keeps the chosen tab when the instrument arrives, and the typed price when the tab is tapped again', async () => {
  const { ticket, learnInstrument } = await open();
  ticket.onOrderTypeTabValueChange('limitStop');
  await learnInstrument();
  expect([ticket.displayOrderType, ticket.priceInput?.value]).toEqual(['limitStop', 1.1002]);
  ticket.priceInput?.onInputChange('1.08');
  ticket.onOrderTypeTabValueChange('limitStop');
  expect(ticket.priceInput?.value).toBe(1.08);
});

it('tells what is wrong with the price of the market once somebody presses for an order at it', async () => {
  const { ticket, learnInstrument } = await open();
  await learnInstrument();
  ticket.onOrderTypeTabValueChange('limitStop');
  const read = () => [ticket.placeOrderButtonDisabled, ticket.priceInput?.errorMessage];
  expect(read()).toEqual([false, undefined]);
  await ticket.onPlaceOrder();
  expect(read()).toEqual([true, 'Price must differ from the market price']);
  expect((await desk.readBook()).ledger).toEqual([]);
});

it('holds an order that the market has just turned into another one, once somebody has chosen its price', async () => {
  const { ticket, learnInstrument } = await open();
  await learnInstrument();
  ticket.onOrderTypeTabValueChange('limitStop');
  const read = () => [ticket.pendingOrderEntryType, ticket.placeOrderButtonDisabled];
  const cross = async (price: number) => {
    await desk.pinPrice('EURUSD', price);
    await until(() => ticket.marketPrice !== undefined && ticket.bid === price);
    return read();
  };
  expect([await cross(1.101), await cross(1.099)]).toEqual([
    ['limit', false],
    ['limit', false],
  ]);
  ticket.priceInput?.onInputChange('1.1003');
  expect([read(), await cross(1.101)]).toEqual([
    ['stop', false],
    ['limit', true],
  ]);
});

it('says in private mode what the order takes, but not what the account has', async () => {
  const { stores, ticket, learnInstrument } = await open();
  await stores.portfolioSettingsStore.setMasking(true);
  await learnInstrument();
  const { marginDetails } = ticket;
  const readOrder = () => marginDetails.getMarketBuyMarginDetails(1);
  await until(() => readOrder().rawMargin > 0);
  expect([marginDetails.availableMargin, readOrder().margin]).toEqual([
    '$•••••',
    expect.stringMatching(/^\$\d/),
  ]);
});

it('forgets the size with its order, also when the field loses its focus only then', async () => {
  const { stores, ticket, learnInstrument } = await open();
  await learnInstrument();
  ticket.lotsInput?.onInputFocus();
  ticket.lotsInput?.onInputChange('5');
  expect(stores.lotSizeStore.get('EURUSD')).toBe(5);
  await ticket.onPlaceOrder();
  ticket.lotsInput?.onInputBlur();
  expect(stores.lotSizeStore.get('EURUSD')).toBeUndefined();
});

it('sends an order that nobody could confirm again as the same one, though its stop loss has followed the market', async () => {
  const { ticket, learnInstrument } = await open();
  await learnInstrument();
  ticket.stopLoss.onToggle();
  ticket.stopLoss.onSelectTab('Pips');
  ticket.stopLoss.pipsViewModel.input?.onInputChange('50');
  await setFaults({ deliverNextAfterMs: 4000 });
  await ticket.onPlaceOrder();
  await desk.pinPrice('EURUSD', 1.101, 1.1012);
  await until(() => ticket.bid === 1.101);
  await ticket.onPlaceOrder();
  await expect
    .poll(
      async () => (await desk.readBook()).ledger.map(({ fields, outcome }) => [fields.stopLoss, outcome]),
      {
        timeout: 6000,
      },
    )
    .toEqual([
      [1.0962, 'executed'],
      [1.0952, 'repeated'],
    ]);
});

it('goes on with a price of its own when the market closes', async () => {
  const { stores, ticket, learnInstrument } = await open();
  const { get } = stores.symbolListStore;
  const isOpen = observable.box(true);
  const tradingSessions = [
    { time: 'Sunday, 00:00:00Z', event: 'SESSION_OPEN' },
    { time: 'Sunday, 00:00:01Z', event: 'SESSION_CLOSE' },
  ];
  Object.defineProperty(stores.symbolListStore, 'get', {
    value: (name: string) => (isOpen.get() ? get(name) : { ...get(name), tradingSessions }),
  });
  await learnInstrument();
  expect(ticket.displayOrderType).toBe('market');
  runInAction(() => isOpen.set(false));
  expect([ticket.displayOrderType, ticket.priceInput?.value]).toEqual(['limitStop', 1.1002]);
});

it('takes only prices that the instrument has, and with them the broker takes the order', async () => {
  await desk.pinPrice('OATS', 342, 342.5);
  const { ticket, learnInstrument } = await open({ symbol: 'OATS' });
  await learnInstrument();
  ticket.onOrderTypeTabValueChange('limitStop');
  await until(() => !!ticket.conversionRate);
  ticket.priceInput?.onInputChange('340.30');
  const message = 'Price must be a multiple of 0.25';
  expect([ticket.placeOrderButtonDisabled, ticket.priceInput?.errorMessage]).toEqual([true, message]);
  ticket.priceInput?.onInputChange('340.25');
  ticket.stopLoss.onToggle();
  expect([ticket.placeOrderButtonDisabled, ticket.priceInput?.errorMessage]).toEqual([false, undefined]);
  await ticket.onPlaceOrder();
  const stopPrice = ticket.stopLoss.price;
  expect((await desk.readBook()).orders).toMatchObject([{ limitPrice: 340.25, stopLoss: { stopPrice } }]);
});
