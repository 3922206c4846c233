/*
 * Checks what a client can read or change outside trading: the pushes a socket follows, account
 * figures, paged history, instrument lists, the one-click setting, deposits and made-to-order
 * books. Each test starts its own trader and compares what comes back through one door with what
 * another shows, such as a reply with the pushes or with the book read directly. Frames pile up
 * until takePushes() collects them, so tests about pushes subscribe first, then act, then take.
 * Login 5001 is the default; 5004 belongs to the same person and 5011 to another.
 */
import { describe, expect, test } from 'vitest';
import {
  ProtoOrvoAccountFullReq,
  ProtoOrvoAccountFullRes,
  ProtoOrvoAccountReq,
  ProtoOrvoAccountRes,
  ProtoOrvoUpdateUserOneClickTradingSettingsReq,
  ProtoOrvoUpdateUserOneClickTradingSettingsRes,
} from '../../src/protocol/generated/accounts.ts';
import { ProtoOrvoMessage } from '../../src/protocol/generated/envelope.ts';
import { ProtoOrvoOrderHistoryReq, ProtoOrvoOrderHistoryRes } from '../../src/protocol/generated/history.ts';
import {
  ProtoOrvoSymbolListReq,
  ProtoOrvoSymbolListRes,
  ProtoOrvoSymbolTreeReq,
  ProtoOrvoSymbolTreeRes,
} from '../../src/protocol/generated/instruments.ts';
import {
  ProtoOrvoMarketDataEvents,
  ProtoOrvoMarketDataSubscribeReq,
} from '../../src/protocol/generated/market-data.ts';
import {
  ProtoOrvoOrderListReq,
  ProtoOrvoOrderListRes,
  ProtoOrvoPositionListReq,
  ProtoOrvoPositionListRes,
} from '../../src/protocol/generated/orders.ts';
import { findBookFaults } from '../../test/findBookFaults.ts';
import { startTrader } from '../../test/startTrader.ts';
import { TEST_MOMENT } from '../../test/testClock.ts';
import { envelope } from './envelope.ts';

const DAY = 86_400;
/**
 * In seconds, as the history requests and the times in their replies are, while the test moment is
 * in milliseconds.
 */
const NOW = TEST_MOMENT / 1000;

describe('a socket', () => {
  test('follows only the accounts of its person, once each, and no longer than it asks', async () => {
    const { subscribe, unsubscribe, takePushes, cancel, readBook } = await startTrader();
    const foreign = await subscribe('default:5011');
    // Subscribing gets four frames back here, and all must be errors. The lengths have to match,
    // so a portfolio slipping through for the foreign account would fail.
    expect(foreign).toMatchObject(Array(4).fill({ kind: 'error', message: { errorCode: 3 } }));

    const { orders } = await readBook();
    await subscribe('default:5004');
    await subscribe();
    // This is the second subscription to 5001. It still answers with the full portfolio, its
    // orders in the order of the book.
    expect((await subscribe()).find(({ kind }) => kind === 'portfolio')?.message).toMatchObject({
      account: 'default:5001',
      orders: orders.map(({ orderCode }) => ({ orderCode })),
    });
    await cancel(orders[0]!);
    const kinds = (await takePushes()).map(({ kind }) => kind);
    // One of each, although the account was subscribed to twice. A doubled subscription would push
    // the event and the portfolio twice.
    expect(kinds.filter((kind) => kind !== 'metrics')).toEqual(['order', 'portfolio']);

    await unsubscribe();
    await cancel(orders[1]!);
    // Not even metrics may come, which are therefore not filtered out here.
    expect(await takePushes()).toEqual([]);
  });

  test('gets its frames in order when pushes stop being late', async () => {
    const { subscribe, setFaults, setBook, takePushes } = await startTrader({ login: '5004' });
    await subscribe();
    // The first change is held back for 400 ms and the second is not. Sent as they fall due,
    // balance 2 would overtake balance 1 and leave the client with an old figure.
    await setFaults({ latePushMs: 400 });
    await setBook({ balance: 1 }, '5004');
    await setFaults({ latePushMs: 0 });
    await setBook({ balance: 2 }, '5004');
    const pushes = await takePushes();
    expect(
      pushes.flatMap(({ kind, message }) => (kind === 'metrics' ? message.metrics?.balance : [])),
    ).toEqual([1, 2]);
  });

  test('gets a pinned price at once, for the bet too, and the market again when it is freed', async () => {
    const { socket, pinPrice, freePrices, takePushes } = await startTrader();
    const bids: Record<string, number | undefined> = {};
    // Listens before it subscribes, so the first prices are not missed, and keeps the latest bid
    // by symbol. Other frames share the socket and would not decode as market data.
    socket.addEventListener('message', ({ data }) => {
      const { payloadType, payload } = ProtoOrvoMessage.decode(new Uint8Array(data));
      if (payloadType !== 32) return;
      for (const { symbol, bid } of ProtoOrvoMarketDataEvents.decode(payload).event) bids[symbol] = bid;
    });
    const request = { accountId: '', symbol: ['EURUSD', 'EURUSD_SB'] };
    socket.send(
      new Uint8Array(
        envelope('PAYLOAD_TYPE_MARKET_DATA_SUBSCRIBE_REQ', ProtoOrvoMarketDataSubscribeReq, request),
      ),
    );
    await takePushes();
    // The twin is expected at the bid of EURUSD and not at its own earlier one, so the last
    // comparison also proves that both have the same price.
    const market = { EURUSD: bids.EURUSD, EURUSD_SB: bids.EURUSD };
    // Given just a bid, the pin adds the spread by itself: 1.5 + 0.00009.
    expect(await pinPrice('EURUSD', 1.5)).toMatchObject({ bid: 1.5, ask: 1.50009 });
    await takePushes();
    expect(bids).toEqual({ EURUSD: 1.5, EURUSD_SB: 1.5 });
    await freePrices();
    await takePushes();
    expect(bids).toEqual(market);
  });

  test('that was away finds the order filled whose price came and went', async () => {
    const { setBook, pinPrice, freePrices, subscribe } = await startTrader();
    await setBook({ orders: [{ symbol: 'US500', side: 'buy', type: 'limit', volume: 1, price: 1000 }] });
    // The ask touches the limit of 1000 exactly, which is enough to fill it. Nobody is subscribed
    // at this point.
    await pinPrice('US500', 999, 1000);
    await freePrices();
    // The price is free again before the first look, so the fill must have happened at the time of
    // the pin and not on reading.
    const [portfolio] = await subscribe();
    expect(portfolio?.message).toMatchObject({ orders: [], positions: [{ openPrice: 1000 }] });
  });
});

test('every way to read an account tells its book', async () => {
  const { call, request, setBook, pinPrice } = await startTrader();
  // Pinned first, because every figure below depends on this price.
  await pinPrice('US500', 6000, 6000);
  const trade = { symbol: 'US500', side: 'buy', volume: 2 } as const;
  await setBook({
    balance: 1000,
    positions: [{ ...trade, openPrice: 5990 }],
    orders: [{ ...trade, type: 'limit', price: 5000 }],
    history: [{ ...trade, openPrice: 5000, closePrice: 5002.5 }],
  });
  // Two units bought at 5990 and now at 6000 make 20, so equity is 1,020. The margin is 5% of
  // 12,000 = 600, which leaves 420; the pending order takes none. The total of 25 adds the closed
  // trade, 2 x 2.5 = 5.
  const figures = {
    balance: 1000,
    equity: 1020,
    usedMargin: 600,
    freeMargin: 420,
    unrealizedPl: 20,
    totalPl: 25,
  };
  const position = [{ symbol: 'US500', volume: 2, profit: 20, margin: 600 }];
  const order = [{ limitPrice: 5000, positionEffect: 'OPEN' }];
  const marginLevels = { alertLevel1: 1.5, alertLevel2: 1, liquidation: 0.5 };
  // The requests name no account and get the default one.
  const reads = [
    call('PAYLOAD_TYPE_ACCOUNT_FULL_REQ', ProtoOrvoAccountFullReq, ProtoOrvoAccountFullRes),
    call('PAYLOAD_TYPE_ACCOUNT_REQ', ProtoOrvoAccountReq, ProtoOrvoAccountRes),
    call('PAYLOAD_TYPE_POSITION_LIST_REQ', ProtoOrvoPositionListReq, ProtoOrvoPositionListRes),
    call('PAYLOAD_TYPE_ORDER_LIST_REQ', ProtoOrvoOrderListReq, ProtoOrvoOrderListRes),
  ];
  expect(await Promise.all(reads.map((read) => read({})))).toMatchObject([
    { account: { ...figures, position, order, marginLevels } },
    { account: figures, positions: position },
    { position },
    { order },
  ]);
  // The check on the owner has to hold for each way of reading, not just for one.
  for (const read of reads) await expect(read({ accountId: 'default:5011' })).rejects.toThrow('UNAUTHORIZED');
  const { accounts } = await (await request('GET', '/client-area/api/accounts/all')).json();
  expect(accounts[0]).toMatchObject({ login: '5001', balance: 1000, freeMargin: 420 });
});

test('the history comes in pages, the latest change first, within the range asked for', async () => {
  const { call, readBook } = await startTrader();
  const read = call('PAYLOAD_TYPE_ORDER_HISTORY_REQ', ProtoOrvoOrderHistoryReq, ProtoOrvoOrderHistoryRes);
  // Pages count from 0. The range is spread after the default end, so a test can replace it.
  const readPages = (count: number, range = {}) =>
    Promise.all(Array.from({ length: count }, (_, page) => read({ to: NOW, ...range, page, pageSize: 20 })));
  // One page more than needed, to see that reading past the end gives an empty page and no error.
  const pages = await readPages(4);
  // 45 finished and 9 open.
  expect(pages.map(({ positions }) => positions.length)).toEqual([20, 20, 14, 0]);
  const positions = pages.flatMap((page) => page.positions);
  const times = positions.map(({ modifyTime }) => modifyTime);
  expect(times).toEqual(times.toSorted((a, b) => b - a));
  // No position appears on two pages: 20 + 20 + 14 = 54 different ids.
  expect(new Set(positions.map(({ positionId }) => positionId)).size).toBe(54);
  expect(positions.filter(({ closeTime }) => !closeTime)).toHaveLength(9);

  // A page holds at most 20, even when 100 are asked for.
  expect((await read({ to: NOW, pageSize: 100 })).positions).toHaveLength(20);
  // Twenty pages are simply plenty. Comparing the count with the book shows that they reached the
  // end.
  const orders = (await readPages(20)).flatMap((page) => page.orders);
  expect(orders).toHaveLength((await readBook()).history.orders.length);
  expect(orders.every(({ price, modifyTime = 0 }) => price > 0 && modifyTime <= NOW)).toBe(true);
  expect(new Set(orders.map(({ status }) => status))).toEqual(new Set([2, 3, 4, 5, 6]));

  // Times run from the latest to the earliest, so the smaller index is the end of the range.
  const [to = 0, from = 0] = [times[5], times[30]];
  expect(to - from).toBeGreaterThan(DAY);
  const within = (await readPages(2, { from, to })).flatMap((page) => page.positions);
  // Both ends belong to the range: indexes 5 to 30 are 26 positions, hence two pages.
  expect(within).toEqual(positions.slice(5, 31));
});

test('a spread-bet account is offered the twins, and nobody else is', async () => {
  const { call } = await startTrader({ login: '5002' });
  const list = call('PAYLOAD_TYPE_SYMBOL_LIST_REQ', ProtoOrvoSymbolListReq, ProtoOrvoSymbolListRes);
  const { symbols } = await list({});
  expect(symbols.filter(({ name }) => !name.endsWith('_SB'))).toEqual([]);
  // Stakes are in pounds: a lot of 100 times a pip of 0.01 is 1 GBP a pip, although the pair
  // itself is quoted in yen.
  expect(symbols.find(({ name }) => name === 'USDJPY_SB')).toMatchObject({
    quoteCurrency: 'GBP',
    pipSize: 0.01,
    lotSize: 100,
    commissions: [],
    minPriceDistance: 0,
  });
  expect(
    (await list({ accountId: 'default:5001' })).symbols.filter(({ name }) => name.includes('_SB')),
  ).toEqual([]);
  const { tree } = await call(
    'PAYLOAD_TYPE_SYMBOL_TREE_REQ',
    ProtoOrvoSymbolTreeReq,
    ProtoOrvoSymbolTreeRes,
  )({});
  const groups = tree!.categories.flatMap(({ subCategories }) => subCategories);
  expect(groups.map(({ name }) => name)).toEqual(expect.arrayContaining(['SB FX Majors', 'SB Gold']));
  // The tree and the list must offer equally many symbols, so none is left out of the groups.
  expect(groups.flatMap((group) => group.symbols)).toHaveLength(symbols.length);
});

test('one-click trading is kept for the person', async () => {
  const { call, readBook } = await startTrader();
  const update = call(
    'PAYLOAD_TYPE_UPDATE_USER_ONE_CLICK_TRADING_SETTINGS_REQ',
    ProtoOrvoUpdateUserOneClickTradingSettingsReq,
    ProtoOrvoUpdateUserOneClickTradingSettingsRes,
  );
  // Switched on and then off again, since false alone would also pass if nothing were ever stored.
  for (const oneClickTradingEnabled of [true, false]) {
    await update({ oneClickTradingEnabled });
    // Set without naming an account, yet seen on another login of the same person, while the login
    // of somebody else stays as it was.
    expect(await readBook('5004')).toMatchObject({ oneClickTradingEnabled });
    expect(await readBook('5011')).toMatchObject({ oneClickTradingEnabled: false });
  }
});

test('deposits reach the book of their owner, once', async () => {
  const { address, request, readBook, subscribe, takePushes } = await startTrader({ login: '5004' });
  await subscribe();
  const topUp = (login: string, amount: number) =>
    request('PATCH', '/client-area/api/accounts/demo/deposit', { login, amount });
  // The balance comes back as text with two decimals, unlike the number in the pushes and the
  // book.
  expect(await (await topUp('5004', 0.1)).json()).toEqual({
    login: '5004',
    balance: '50000.10',
    currency: 'USD',
  });
  expect((await takePushes()).at(-1)?.message).toMatchObject({ metrics: { balance: 50_000.1 } });
  for (const refused of [topUp('5001', 1), topUp('5012', 1), topUp('5004', -1)]) {
    expect((await refused).status).toBe(422);
  }

  const { text1 } = await (await request('POST', '/client-area/api/connection-bridge/app')).json();
  // These form posts carry the text1 value in place of the session. The fields are spread after
  // it, so a test can put a wrong value there.
  const finish = (path: string, fields: Record<string, string> = {}) =>
    fetch(`${address}${path}`, { method: 'POST', body: new URLSearchParams({ text1, ...fields }) });
  await finish('/accounts/demo/5004/deposit', { amount: '0.2' });
  await finish('/wallet/deposit/account', { login: '5001', amount: '100' });
  // With a wrong text1 the amount must not arrive. The deposits of 100 further down would
  // otherwise be 1,100.
  await finish('/wallet/deposit/account', { login: '5001', amount: '1000', text1: 'forged' });
  const order = (paymentMethod?: string) =>
    request('POST', '/client-area/api/fundings', { account: 1, amount: 19.65, paymentMethod });
  for (const method of [undefined, 'instant-transfer', 'voucher', 'cheque']) {
    expect((await order(method)).status).toBe(422);
  }
  const ordered = await order('card');
  const confirmation = `/wallet/deposit/confirm/${(await ordered.json()).orderNumber}`;
  await finish(confirmation, { text1: 'forged' });
  // Still just the first 100: neither ordering a deposit nor confirming it with a wrong text1
  // moves money.
  expect((await readBook()).deposits).toBe(100);
  await finish(confirmation);
  // Confirmed a second time on purpose. The 19.65 may be added just once.
  await finish(confirmation);
  const books = [await readBook(), await readBook('5004')];
  // 100 + 19.65 = 119.65. The other account got 0.1 + 0.2, which plain floating-point addition
  // makes slightly more than 0.3, so the exact 0.3 shows that amounts are kept to the cent.
  expect(books).toMatchObject([
    { balance: 12_600, deposits: 119.65 },
    { balance: 50_000.3, deposits: 0.3 },
  ]);
  expect(books.flatMap(findBookFaults)).toEqual([]);
});

describe('a book to order', () => {
  test.each(['5001', '5002'])(
    'of 500 positions on %s has the funds for them, and is pushed without an event',
    async (login) => {
      const { subscribe, setBook, takePushes, readBook } = await startTrader({ login });
      await subscribe();
      // Numbers in place of lists ask for that many made-up entries.
      await setBook({ positions: 500, orders: 30, history: 50 }, login);
      const book = await readBook(login);
      expect([book.positions.length, book.orders.length, book.history.positions.length]).toEqual([
        500, 30, 50,
      ]);
      expect([findBookFaults(book), book.events]).toEqual([[], []]);
      // The balance is not given, so it is chosen to fit: equity comes to five times the margin,
      // far from a margin call.
      expect(book.equity / book.usedMargin).toBeCloseTo(5);
      // Five hundred new positions, yet no order event and no margin call among the frames.
      expect(new Set((await takePushes()).map(({ kind }) => kind))).toEqual(
        new Set(['portfolio', 'metrics']),
      );
    },
  );

  // Each body has one mistake: an unknown key, a negative count, a wrong value inside a list, or
  // an unknown instrument. The message has to point at it.
  test.each([
    [{ position: 5 }, 'has no "position"'],
    [{ orders: -1 }, '"orders" must be a list'],
    [
      { positions: [{ symbol: 'EURUSD', side: 1, volume: 1 }] },
      'positions[0]: "side" must be one of buy, sell',
    ],
    [{ positions: [{ symbol: 'NONE', side: 'buy', volume: 1 }] }, 'No instrument NONE'],
  ])('%j is refused, and the old one stays', async (body, problem) => {
    const { request, readBook } = await startTrader();
    const reply = await request('PUT', '/sandbox/desk/5001', body);
    expect([reply.status, (await reply.json()).message]).toEqual([400, expect.stringContaining(problem)]);
    // The nine open positions that the account began with are untouched, so a body is checked
    // before the old book is given up.
    expect((await readBook()).positions).toHaveLength(9);
  });
});
