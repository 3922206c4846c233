/*
 * Tests a whole desk from the outside: requests, prices and the clock go in, and the reported book
 * and the events are compared with amounts worked out by hand. Each test calls `open` for a desk
 * of its own, whose clock stands still until the test moves it. The first groups cover money:
 * rounding, profit, margin, fees and swap. Then come margin calls and stop-outs, timers and the
 * books that accounts start with. A seeded random run at the end looks for states that the single
 * cases do not reach.
 */
import { afterEach, describe, expect, test, vi } from 'vitest';
import {
  ProtoOrvoClosePositionReq,
  ProtoOrvoModifyOrder,
  ProtoOrvoNewOrderReq,
} from '../../src/protocol/generated/orders.ts';
import { findBookFaults } from '../../test/findBookFaults.ts';
import { ConnectorError } from '../connector/envelope.ts';
import { Faults } from '../Faults.ts';
import { People } from '../people/People.ts';
import { noise } from '../world/noise.ts';
import { World } from '../world/World.ts';
import type { BookPlan } from './BookPlan.ts';
import { Desk } from './Desk.ts';
import { toCents } from './money.ts';
import { reportBook } from './reportBook.ts';
import { BUY, DAY, GTC, GTD, LIMIT, listProtections, MARKET, opposite, SELL, STOP } from './trades.ts';

/**
 * Six hours before nightfall at 21:00 UTC, and within the trading hours of US shares, so a test
 * meets no swap unless it moves the clock.
 */
const WEDNESDAY = Date.parse('2026-03-11T15:00:00Z');
const HOUR = 3_600_000;

// Keeps fake timers from reaching into the next test, also when a test fails halfway.
afterEach(() => {
  vi.useRealTimers();
});

/**
 * Builds a fresh world and desk for one account. The world asks the `clock` object for the time,
 * so a test moves time by setting `clock.now`.
 */
const open = ({ login = '5001', time = WEDNESDAY } = {}) => {
  const clock = { now: time };
  const world = new World({ instruments: 0, seed: 1, now: () => clock.now });
  const people = new People();
  const desk = new Desk({ world, faults: new Faults(), people });
  const account = people.all.flatMap(({ accounts }) => accounts).find((each) => each.login === login)!;
  // Reading is not passive: after the clock has moved, it is the read that brings the book up to
  // date, which the swap test relies on.
  const read = () => reportBook(desk.read(account));
  return {
    clock,
    world,
    desk,
    account,
    read,
    fill: (plan: Partial<BookPlan>) => desk.replace(account, () => ({ balance: 10_000, ...plan })),
    // Without an ask the spread is 0, which keeps sums simple. Going through `movePrices` lets the
    // desk react to every single price, so a series of pins can set off events along the way.
    pin: (symbol: string, bid: number, ask = bid) => desk.movePrices(() => world.find(symbol)!.pin(bid, ask)),
    // Pairs that are not listed convert at 1, also a currency into itself.
    fixRates: (rates: Record<string, number>) =>
      vi.spyOn(world, 'convert').mockImplementation((from, to) => rates[from + to] ?? 1),
    place: (order: Partial<ProtoOrvoNewOrderReq>) =>
      desk.deal(account, (dealer) =>
        dealer.place(ProtoOrvoNewOrderReq.fromPartial({ type: MARKET, tif: GTC, side: BUY, ...order })),
      ),
    // By default closes the first position whole, as a volume of 0 stands for all of it.
    close: (volume = 0, index = 0) => {
      const request = ProtoOrvoClosePositionReq.fromPartial({ ...read().positions[index], volume });
      return desk.deal(account, (dealer) => dealer.close(request));
    },
    // An order event is reduced to its symbol and any other to its kind and level, so one short
    // list shows calls, stop-outs and closings in their order.
    risks: () =>
      desk
        .listEvents(account)
        .map(({ kind, message }) =>
          kind === 'order' ? message.symbol : `${kind} ${message.actualRiskLevel}`,
        ),
  };
};

// In binary, 1.005 × 100 comes out just under 100.5, so plain rounding would lose a cent.
// 1.0049999 is truly below the half and must stay at 100. For −0.004 the result has to be a plain
// 0, because `toBe` tells 0 from −0.
test.each([
  [1.005, 101],
  [-1.005, -101],
  [1.0049999, 100],
  [0.000035 * 0.01 * 100_000, 4],
  [-0.004, 0],
  [12_345_678.905, 1_234_567_891],
])('%d is %d cents', (amount, cents) => expect(toCents(amount)).toBe(cents));

describe('a round trip', () => {
  // Prices are bid and ask at the opening, then at the close. Margin is that at the opening.
  test.each([
    // 49 pips of $10; 100,000 × 1.08005 × 3.33 %; $3.50 a lot, twice.
    ['5001', 'EURUSD', BUY, 1, [1.08, 1.0801, 1.085, 1.0851], 490, 3596.57, -7],
    // −¥0.52 × 50,000 × 0.0066; 50,000 × 150.01 × 3.33 % × 0.0066; the commission is in dollars.
    ['5001', 'USDJPY', SELL, 0.5, [150, 150.02, 150.5, 150.52], -171.6, 1648.46, -3.5],
    // 0.1 pips of $600; (50 lots × 3.33 % + 10 × 5 %) × $100,000.
    ['5001', 'EURUSD', SELL, 60, [1, 1, 0.99999, 0.99999], 60, 216_500, -420],
    // (2,000 × 20 % + 3,000 × 25 % + 1,000 × 50 %) × $100.01; 0.08 % of $600,120 and of $606,000.
    ['5001', 'AAPL', BUY, 6000, [100, 100.02, 101, 101.02], 5880, 165_016.5, -964.9],
    // In euros: $9.50 × 10 ounces × 0.9; 10 × 4,000.25 × 5 % × 0.9; no commission.
    ['5011', 'XAUUSD', BUY, 0.1, [4000, 4000.5, 4010, 4010.5], 85.5, 1800.11, 0],
    // $0.35 are €0.315, rounded for each deal.
    ['5011', 'EURUSD', BUY, 0.1, [1.1, 1.1, 1.1, 1.1], 0, 329.67, -0.64],
    // £2 a pip, in no other currency: 2 × 10,000 × 1.08005 × 3.33 %.
    ['5002', 'EURUSD_SB', BUY, 2, [1.08, 1.0801, 1.085, 1.0851], 98, 719.31, 0],
  ] as const)('on %s in %s', (login, symbol, side, volume, prices, profit, margin, commission) => {
    const { fixRates, fill, pin, place, close, read } = open({ login });
    // Large enough for the biggest margin in the table, 216,500, so no order is refused.
    fill({ balance: 1_000_000 });
    fixRates({ JPYUSD: 0.0066, USDEUR: 0.9 });
    pin(symbol, prices[0], prices[1]);
    place({ symbol, side, volume });
    expect(read()).toMatchObject({ usedMargin: margin, positions: [{ margin }] });
    pin(symbol, prices[2], prices[3]);
    expect(read().unrealizedPl).toBe(profit);
    close();
    // The commission is taken for both deals. In the first case the account ends with 1,000,000 +
    // 490 − 7 = 1,000,483. `toFixed` removes the tail that binary sums leave.
    expect(read()).toMatchObject({
      balance: Number((1_000_000 + profit + commission).toFixed(2)),
      totalPl: profit,
      usedMargin: 0,
      history: { positions: [{ profit, commission }] },
    });
  });
});

test('of a hedge the larger side takes margin, so it needs no free margin up to that size', () => {
  const { fill, pin, place, read } = open();
  pin('US500', 6000);
  fill({ balance: 900 });
  // Gives the used margin after the deal, or the reason why it was refused.
  const order = (side: typeof BUY | typeof SELL, volume: number) =>
    place({ symbol: 'US500', side, volume }).rejection?.explanation ?? read().usedMargin;
  // $300 a lot. The third lot takes the last cent.
  expect([order(BUY, 2), order(BUY, 1), order(BUY, 0.1), order(SELL, 3), order(SELL, 0.1)]).toEqual([
    600,
    900,
    'Insufficient margin',
    900,
    'Insufficient margin',
  ]);
});

test('a closed part takes its share of the fees, and no lot or cent is left over', () => {
  const { fill, pin, close, read } = open();
  pin('EURUSD', 1.101);
  // 0.1 + 0.2 is 0.30000000000000004, so three closings of 0.1 would leave a remainder if sizes
  // were not rounded.
  const position = { symbol: 'EURUSD', side: 'buy', volume: 0.1 + 0.2, openPrice: 1.1, swap: -1 } as const;
  fill({ positions: [{ ...position, stopLoss: 1 }] });
  // The remainder keeps the position's id while the closed parts get new ones. The history
  // therefore shows the old id, and the stop loss, just on the last part.
  const { positionId } = read().positions[0]!;
  close(0.1);
  close(0.1);
  // The swap of −100 cents cannot be split evenly. The first third takes −33, half of the other
  // −67 is rounded to −34, and the last part takes the −33 that are left, so the sum is again
  // −100.
  expect(read().positions).toMatchObject([{ positionId, volume: 0.1, commission: -0.35, swap: -0.33 }]);
  close(0.1);
  const { positions, history, balance } = read();
  expect(positions).toEqual([]);
  expect(
    history.positions.map((part) => [part.positionId === positionId, part.swap, !!part.stopLoss]),
  ).toEqual([
    [false, -0.33, false],
    [false, -0.34, false],
    [true, -0.33, true],
  ]);
  // $10 gained and $0.35 paid each time.
  expect(balance).toBe(10_028.95);
});

test('a size with a tail in its last bits closes whole', () => {
  const { fill, place, close, read } = open();
  fill({ positions: [{ symbol: 'EURUSD', side: 'buy', volume: 0.1 + 0.2 }] });
  // Makes a second position of the same odd size, this time by an order and not by a plan, as the
  // two come into the book by different ways.
  place({ symbol: 'EURUSD', volume: 0.1 + 0.2 });
  close();
  close();
  expect(read().positions).toEqual([]);
});

test('swap is charged once for each weekday night that the clock passes, threefold on its day', () => {
  const { clock, fill, pin, read, desk } = open();
  pin('EURUSD', 1.08);
  // Long: (2 − 3.9 − 0.8) % of 10,800 pips over 360 nights is −0.81 pips. Short: 1.1 % is 0.33 pips.
  const position = { symbol: 'EURUSD', volume: 1 };
  fill({
    positions: [
      { ...position, side: 'buy' },
      { ...position, side: 'sell' },
    ],
  });
  const swapsAt = (time: string) => {
    clock.now = Date.parse(`2026-03-${time}Z`);
    return read().positions.map(({ swap }) => swap);
  };
  // One second before nightfall nothing is due. At 21:00 sharp Wednesday's night counts three
  // times: −0.81 pips × $10 × 3 = −24.30, and 0.33 × $10 × 3 = 9.90.
  expect(swapsAt('11T20:59:59')).toEqual([0, 0]);
  expect(swapsAt('11T21:00:00')).toEqual([-24.3, 9.9]);
  // Sets the clock back before a nightfall that was already charged, so the next step forward
  // comes by it once more.
  expect(swapsAt('11T12:00:00')).toEqual([-24.3, 9.9]);
  // Thursday and Friday, and neither Wednesday again nor the weekend.
  expect(swapsAt('16T12:00:00')).toEqual([-40.5, 16.5]);
  // Forces a night while the clock stands still on a Monday. It counts once, −8.10 and 3.30, and
  // the balance has by then paid every swap: 10,000 − 48.60 + 19.80 = 9,971.20.
  desk.passNight();
  expect(read()).toMatchObject({ balance: 9971.2, positions: [{ swap: -48.6 }, { swap: 19.8 }] });
});

test("swap is charged in the account's currency", () => {
  const { fixRates, fill, pin, read, desk } = open({ login: '5011' });
  fixRates({ USDEUR: 0.9 });
  pin('EURUSD', 1.08);
  fill({ positions: [{ symbol: 'EURUSD', side: 'buy', volume: 1 }] });
  desk.passNight();
  // Wednesday's $24.30.
  expect(read().positions).toMatchObject([{ swap: -21.87 }]);
});

describe('a falling margin level', () => {
  const short = { side: 'sell', volume: 1 } as const;

  test('gives one margin call, and the next only after 150 %', () => {
    const { fill, pin, risks } = open();
    pin('US500', 6000);
    // Equity is the price less 5,700, margin a twentieth of the price.
    fill({ balance: 1300, positions: [{ symbol: 'US500', side: 'buy', volume: 1, openPrice: 7000 }] });
    // 6000 gives 300 / 300 = 100 % and the first call. 6100 and 5950 stay below 150 %, so there is
    // no other. 6162.1 reaches 149.98 %, which is not enough, but 6162.2 reaches 150.01 % and
    // allows a new call. 6000.1 is still just above 100 %, and 5990 gives 290 / 299.5 = 96.83 %.
    for (const price of [6000, 6100, 5950, 6162.1, 6000, 6162.2, 6000.1, 5990]) pin('US500', price);
    expect(risks()).toEqual(['marginCall 100', 'marginCall 96.83']);
  });

  test('closes the worst positions of open markets, and no more than it must', () => {
    // At this hour the market of AAPL is closed while the indices trade, so the position with the
    // largest loss cannot be closed.
    const { clock, fill, pin, read, risks } = open({ time: Date.parse('2026-03-11T09:00:00Z') });
    const pins = { AAPL: 500, US500: 6000, US100: 20_000, US30: 40_000 };
    for (const [symbol, price] of Object.entries(pins)) pin(symbol, price);
    // Margins of 100, 300, 1,000 and 2,000; losses of 400, 10, 200 and 300.
    fill({
      balance: 1310,
      positions: [
        { ...short, symbol: 'AAPL', openPrice: 100 },
        { ...short, symbol: 'US500', openPrice: 5990 },
        { ...short, symbol: 'US100', openPrice: 19_800 },
        { ...short, symbol: 'US30', openPrice: 39_700 },
      ],
    });
    // Equity is 1,310 − 910 = 400 against a margin of 3,400, or 11.76 %. Closing US30 leaves 400 /
    // 1,400 = 28.57 %, still too low, and closing US100 leaves 400 / 400 = 100 %. US500 may
    // therefore stay. Equity does not move, since a closing only turns an open loss into a booked
    // one.
    expect(read()).toMatchObject({ balance: 810, equity: 400, usedMargin: 400 });
    expect(risks()).toEqual(['marginCall 11.76', 'stopOut 11.76', 'US30', 'US100']);

    // AAPL now loses 900, so equity is −100 against a margin of 500, or −20 %, and US500 has to
    // go. At 1001 only the position in the closed market is left, so no second stop-out is
    // announced.
    pin('AAPL', 1000);
    pin('AAPL', 1001);
    expect(risks().slice(4)).toEqual(['stopOut -20', 'US500']);
    // By 14:00 UTC the market of AAPL is open, and the read alone is enough to close the last
    // position.
    clock.now += 5 * HOUR;
    expect(read().positions).toEqual([]);
  });
});

test('only a book that is watched and holds a trade keeps a timer, and its metrics come twice a second', () => {
  // Has to come before the desk is built, so that a timer it starts is a fake one.
  vi.useFakeTimers();
  const { desk, account, fill, place, close } = open();
  const receive = vi.fn();
  // Gives the number of live timers and how many messages came within one second.
  const timersAfterASecond = () => {
    receive.mockClear();
    vi.advanceTimersByTime(1000);
    return [vi.getTimerCount(), receive.mock.calls.length];
  };
  fill({ positions: [{ symbol: 'EURUSD', side: 'buy', volume: 0.1 }] });
  expect(timersAfterASecond()).toEqual([0, 0]);
  const stop = desk.watch(account, { stream: 'metrics', receive });
  expect(timersAfterASecond()).toEqual([1, 2]);
  close();
  expect(timersAfterASecond()).toEqual([0, 0]);
  // The watcher is still there, so a new trade has to start the timer again without another call
  // of `watch`.
  place({ symbol: 'EURUSD', volume: 0.1 });
  expect(timersAfterASecond()).toEqual([1, 2]);
  stop();
  expect(timersAfterASecond()).toEqual([0, 0]);
});

// The moments are a weekday in trading hours, a Saturday, a Sunday night close to the end of a
// year, and a summer Monday just before 14:00 UTC.
test.each(['2026-03-11T15:00:00Z', '2026-03-14T12:30:00Z', '2026-12-27T23:59:00Z', '2027-07-05T13:59:00Z'])(
  'the books that the sandbox starts with are sound on %s',
  (moment) => {
    const time = Date.parse(moment);
    const { read, risks } = open({ time });
    const book = read();
    // A starting book must add up and must not set off a margin call or a stop-out by itself.
    expect([findBookFaults(book), risks()]).toEqual([[], []]);
    expect([book.balance, book.positions.length, book.orders.length]).toEqual([12_480.35, 9, 4]);
    expect(book.equity / book.usedMargin).toBeGreaterThan(2.5);
    // Winners and losers both have to be there, and no profit of exactly 0.
    expect(new Set(book.positions.map(({ profit = 0 }) => Math.sign(profit)))).toEqual(new Set([1, -1]));
    const shown = book.history.positions.filter(
      ({ openTime, closeTime }) =>
        openTime < closeTime && closeTime < time / 1000 && closeTime > time / 1000 - 88 * 86_400,
    );
    expect(shown).toHaveLength(45);

    // Tax is taken on gains only: some finished positions have it, and none of those closed
    // without a profit.
    const { history } = open({ login: '5051', time }).read();
    expect(history.positions.some(({ withdrawal }) => withdrawal < 0)).toBe(true);
    expect(history.positions.filter(({ withdrawal, profit = 0 }) => withdrawal && profit <= 0)).toEqual([]);
  },
);

test.each([1, 2, 3])('a book adds up after every step of the random run %d', (seed) => {
  const { clock, desk, account, world, fill, pin, place, read } = open({ login: '5011' });
  let draws = 0;
  // Drawn from the seed and a counter, so a failing run can be repeated. The formula brings values
  // between −1 and 1 into the range from 0 to 1.
  const random = () => (noise(seed * 7919, draws++) + 1) / 2;
  // An empty list gives undefined in spite of the type. The steps below allow for that with `??`
  // or by spreading it.
  const choose = <Item>(items: readonly Item[]): Item => items[Math.floor(random() * items.length)]!;
  const sizes = { EURUSD: 0.07, USDJPY: 0.13, XAUUSD: 0.03, BTCUSD: 0.01, AAPL: 7 };
  const symbols = Object.keys(sizes) as (keyof typeof sizes)[];
  const near = (symbol: string) => {
    const instrument = world.find(symbol)!;
    // Up to 3 % above or below the present bid, so prices fall on both the right and the wrong
    // side of the market.
    return instrument.round(instrument.quote(clock.now).bid * (0.97 + 0.06 * random()));
  };
  const maybeNear = (symbol: string) => (random() < 0.3 ? near(symbol) : undefined);
  const deal = (request: Parameters<Desk['deal']>[1]) => desk.deal(account, request);
  // Picks among pending orders and the protections of both pending orders and positions, which are
  // the orders that can be changed or cancelled.
  const chooseOrder = () => {
    const { positions, pendingOrders } = desk.read(account);
    const parents = [...pendingOrders, ...[...positions.values()].map(({ order }) => order)];
    return choose([...pendingOrders, ...parents.flatMap(listProtections)]);
  };
  const order = () => {
    const symbol = choose(symbols);
    place({
      symbol,
      side: choose([BUY, SELL]),
      type: choose([MARKET, MARKET, LIMIT, STOP]),
      tif: choose([GTC, DAY, GTD]),
      expireDate: new Date(clock.now + 20 * HOUR).toISOString(),
      volume: sizes[symbol] * choose([1, 3, 7]),
      limitPrice: near(symbol),
      stopPrice: near(symbol),
      stopLoss: maybeNear(symbol),
      takeProfit: maybeNear(symbol),
    });
  };
  // The step that places an order is listed three times to make it more likely, or the book would
  // often be empty.
  const steps = [
    order,
    order,
    order,
    () => {
      const position = choose(read().positions);
      const volume = choose([0, 0.01, 0.02, 1]);
      deal((dealer) => dealer.close(ProtoOrvoClosePositionReq.fromPartial({ ...position, volume })));
    },
    () => {
      // Without a position there is no `positionId`, and the request goes in as an ordinary order
      // of volume 0, which is one more bad input to survive.
      const { positionId, symbol = 'EURUSD', side = BUY } = choose(read().positions) ?? {};
      const prices = { limitPrice: near(symbol), stopPrice: near(symbol) };
      place({ positionId, symbol, side: opposite(side), type: choose([LIMIT, STOP]), volume: 0, ...prices });
    },
    () => {
      const { symbol = 'EURUSD', ...old } = chooseOrder() ?? {};
      const prices = { limitPrice: near(symbol), stopPrice: near(symbol) };
      const request = ProtoOrvoModifyOrder.fromPartial({ ...old, symbol, tif: GTC, ...prices });
      deal((dealer) =>
        dealer.modify(request, choose([undefined, { stopLoss: near(symbol), takeProfit: 0 }])),
      );
    },
    () => deal((dealer) => dealer.cancel(chooseOrder()?.orderCode ?? '')),
    () => {
      const symbol = choose(symbols);
      // About one price in seven also jumps by 15 %, far enough to pass protections and bring the
      // account near a stop-out.
      const bid = near(symbol) * (random() < 0.15 ? choose([0.85, 1.15]) : 1);
      pin(symbol, bid, bid * 1.0002);
    },
    () => {
      clock.now += random() * 9 * HOUR;
      const { equity } = read();
      // Tops up an account that has run low, so that it can go on trading through all the steps.
      if (equity < 3000) desk.deposit(account, 5000.01 - equity);
    },
  ];

  fill({ balance: 5000 });
  for (let step = 0; step < 1200; step += 1) {
    const before = read();
    const orderCount = before.history.orders.length;
    try {
      choose(steps)();
    } catch (error) {
      // Only refusals that the desk throws on purpose are expected here; any other error fails the
      // test. A refused request must have changed neither the balance nor the order history.
      if (!(error instanceof ConnectorError)) throw error;
      expect([read().balance, read().history.orders.length]).toEqual([before.balance, orderCount]);
    }
    // Checked after each step, so that a failure names the step that broke the book and not a
    // later one.
    expect(findBookFaults(read()), `step ${step}`).toEqual([]);
  }
  // The run is worth something only if it came by every way in which a position or an order ends.
  const { history, deposits } = read();
  // The four reasons are a request to close, a stop loss, a take profit and a stop-out.
  expect(new Set(history.positions.map(({ closeReason }) => closeReason)).size).toBe(4);
  expect(history.orders.map(({ status }) => status)).toEqual(expect.arrayContaining([3, 4, 5, 6]));
  // Shows that the account did run low at least once.
  expect(deposits).toBeGreaterThan(0);
});
