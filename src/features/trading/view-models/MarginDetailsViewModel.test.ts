/*
 * Checks the margin, notional and low-margin figures against amounts worked out by hand and
 * against a simulated desk. `create` builds the model on fake stores, and a test replaces the
 * instrument, quote, rate or account that it is about. The desk test compares the model's figure
 * with the rise in used margin between two books that differ by one position. Later tests change
 * the account under a running autorun and read the model through the order ticket.
 */
import { autorun } from 'mobx';
import { expect, it, test, vi } from 'vitest';
import { ProtoOrvoMarginPriceType, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { Book } from '../../../../sandbox/desk/Book';
import type { PlannedPosition } from '../../../../sandbox/desk/BookPlan';
import { fillBook } from '../../../../sandbox/desk/fillBook';
import { reportBook } from '../../../../sandbox/desk/reportBook';
import { People } from '../../../../sandbox/people/People';
import { World } from '../../../../sandbox/world/World';
import { createFakeAccountSummary } from '../../../../test/doubles/createFakeAccountSummary';
import { createFakeSymbol } from '../../../../test/doubles/createFakeSymbol';
import { MarginDetailsViewModel } from './MarginDetailsViewModel';
import { OrderMarginDetailsViewModel } from './OrderMarginDetailsViewModel';

const { TRADE_SIDE_BUY: BUY, TRADE_SIDE_SELL: SELL } = ProtoOrvoTradeSide;
const { MARGIN_PRICE_TYPE_MARKET: AT_MARKET, MARGIN_PRICE_TYPE_OPEN: AT_OPENING } = ProtoOrvoMarginPriceType;

type Account = NonNullable<Parameters<typeof createFakeAccountSummary>[0]>;

/**
 * The two sides differ, so that a buy and a sell of one lot can be told apart: 550.10 from the
 * ask, 550.00 from the bid.
 */
const QUOTE: { bid?: number; ask?: number } = { bid: 1.1, ask: 1.1002 };

/** One lot at 1.1 takes 550: 1 % of its value, at a rate of 0.5. */
const create = (
  {
    symbol = createFakeSymbol({ marginPriceType: AT_OPENING }) as ReturnType<typeof createFakeSymbol> | null,
    quote = QUOTE,
    rate = 0.5,
    currency = 'USD',
  } = {},
  account: Account = { metrics: { freeMargin: 1000 } },
) => {
  // An `undefined` in the first argument brings back the default, so a test passes `symbol: null`
  // or an empty quote to take something away.
  const { stores, change } = createFakeAccountSummary(account);
  const onDepositPress = vi.fn();
  const model = new MarginDetailsViewModel(
    {
      ...stores,
      activeTradingAccountStore: { activeAccount: { currency } },
      symbolListStore: { get: () => symbol ?? undefined },
      marketDataStore: { get: () => ({ item: quote }) as never },
      conversionRateStore: { get: () => rate },
      portfolioActionButtonViewModel: { onDepositPress },
    },
    { symbolName: 'EURUSD' },
  );
  return { model, change, onDepositPress };
};

const now = Date.now();
const world = new World({ instruments: 0, seed: 1, now: () => now });
const accounts = new People().all.flatMap((person) => person.accounts);

// The sign gives the side: above zero is a purchase, below it a sale. In the third row 7.5 lots
// are held and 20 sold, so 12.5 go beyond the hedge; in the fourth the sale of 2 stays within the
// 3 held.
test.each([
  ['a purchase', '5001', 'EURUSD', [], 1],
  ['a sale through all tiers in a foreign currency', '5051', 'AAPL', [], -6000],
  ['a sale beyond a hedge', '5001', 'EURUSD', [7, 0.5], -20],
  ['a hedge', '5001', 'USDJPY', [3], -2],
  ['a bet', '5002', 'GBPUSD_SB', [-10], 75],
])('the margin shown for %s is what the desk charges', (_, login, symbol, held, lots) => {
  const owner = accounts.find((each) => each.login === login)!;
  // Each call fills a new book with the same balance and numbers its positions from 1, so two
  // books share only the owner and the world.
  const openBook = (sizes: number[]) => {
    let id = 0;
    const book = new Book(owner, world, () => ++id);
    const positions = sizes.map(
      (size): PlannedPosition => ({ symbol, side: size > 0 ? 'buy' : 'sell', volume: Math.abs(size) }),
    );
    fillBook(book, { balance: 1e7, positions });
    return { ...reportBook(book), contract: book.contract(symbol) };
  };
  // The books differ by the last position alone, so the rise in used margin is its charge. The
  // model is given only the state before it.
  const [before, after] = [openBook(held), openBook([...held, lots])];
  const { instrument, quote, rate } = before.contract;
  const { model } = create(
    { symbol: instrument.describe(now), quote, rate, currency: before.currency },
    {
      metrics: before,
      positions: before.positions.map((position) => ({ ...position, symbol })),
      margins: Object.fromEntries(before.positions.map(({ positionId, margin }) => [positionId, margin])),
    },
  );

  const atMarket = lots > 0 ? model.getMarketBuyMarginDetails : model.getMarketSellMarginDetails;
  const shown = Number(atMarket(Math.abs(lots)).margin.replace(/[^\d.]/g, ''));
  // The desk rounds the margin of each position to the cent.
  expect(Math.abs(shown - (after.usedMargin - before.usedMargin))).toBeLessThan(0.015);
});

test.each([
  ['its opening price', AT_OPENING, QUOTE, [550.1, 550, 525]],
  ['the middle of the market, whatever its own price', AT_MARKET, QUOTE, [550.05, 550.05, 550.05]],
  ['its opening price while the market has one side', AT_MARKET, { bid: 1.1 }, [0, 550, 525]],
])('an order takes margin at %s', (_, marginPriceType, quote, margins) => {
  const { model } = create({ symbol: createFakeSymbol({ marginPriceType }), quote });
  const pending = model.getMarginDetails({ side: BUY, price: 1.05, lots: 1 });
  const orders = [model.getMarketBuyMarginDetails(1), model.getMarketSellMarginDetails(1), pending];
  expect(orders.map(({ rawMargin }) => rawMargin)).toEqual(margins);
});

test.each([
  ['the instrument', { symbol: null }, {}],
  ['the price', { quote: {} }, {}],
  ['the rate', { rate: 0 }, {}],
  ['the free margin', {}, { metrics: undefined }],
])('without %s the margin is unknown, and no warning shows', (_, market, account) => {
  // One lot takes about 550, so a free margin of 1 would raise the warning if all figures were
  // known. The account is spread last, so that its `metrics: undefined` wins.
  const { model } = create(market, { metrics: { freeMargin: 1 }, ...account });
  expect(model.getMarketBuyMarginDetails(1)).toEqual({ margin: '--', rawMargin: 0, isLowMargin: false });
  expect(model.isBalanceError(1)).toBe(false);
});

it('takes the smallest size for none, and no size for what it is', () => {
  // The smallest size is 0.01 lots: 550 × 0.01 = 5.50 of margin, and 0.01 × 100,000 × 1.1 = 1,100
  // of notional value. A size of 0 is not replaced by it.
  const { model } = create();
  expect(model.getMarketSellMarginDetails(undefined).margin).toBe('$5.50');
  expect(model.getMarketSellMarginDetails(0).margin).toBe('--');
  expect(model.getNotionalValue({ price: 1.1, lots: undefined })).toBe('1100.00000');
  expect(model.getNotionalValue({ price: undefined, lots: 1 })).toBe('--');
});

it('warns of a size that the free margin does not cover, and follows it', () => {
  const { model, change } = create();
  const shown: unknown[] = [];
  const stop = autorun(() => shown.push([model.availableMargin, model.isBalanceError(1)]));
  // This lies between the two margins: a buy takes 550.10 and is low, a sell takes 550.00 and is
  // not, so there is no balance error yet.
  change({ metrics: { freeMargin: 550.05 } });
  expect(model.getMarketBuyMarginDetails(1).isLowMargin).toBe(true);
  change({ metrics: { freeMargin: 0 } });
  change({ metrics: { freeMargin: -20 } });
  stop();
  expect(shown).toEqual([
    ['$1,000.00', false],
    ['$550.05', false],
    ['$0.00', true],
    ['-$20.00', true],
  ]);
});

test('the ticket shows the margin of the order that it would send', () => {
  const { model, onDepositPress } = create();
  const lotsViewModel = { value: 2 as number | undefined, hasError: false };
  const order = new OrderMarginDetailsViewModel({
    lotsViewModel,
    marginDetailsViewModel: model,
    addFundsContext: { linkText: 'Add funds', location: 'Order Entry Screen' },
  });
  const readAll = () =>
    [
      order.marginDetails(true, BUY, undefined),
      order.marginDetails(true, SELL, undefined),
      order.marginDetails(false, SELL, 1.2),
      order.marginDetails(false, SELL, undefined),
    ].map(({ margin }) => margin);
  let observed: string[] = [];
  // The autorun runs once and is disposed of at once, so these figures are read inside a reaction
  // and the later ones outside.
  autorun(() => (observed = readAll()))();
  expect(observed).toEqual(['$1,100.20', '$1,100.00', '$1,200.00', '--']);
  // The size falls back to 0.01 lots, so the order at 1.2 goes from 1,200 to 6.
  lotsViewModel.value = undefined;
  expect(readAll()).toEqual(['$5.50', '$5.50', '$6.00', '--']);

  order.onAddFundsPress();
  expect(onDepositPress.mock.calls).toEqual([['Add funds', 'Order Entry Screen']]);
});
