/*
 * Runs NewOrderSender inside started stores and compares what an order leaves behind: the outcome
 * that place returns, the titles of the error toasts, and the outcomes in the desk's ledger. A
 * test starts the stores, sets the faults for what follows, places the order, and then looks at
 * those traces. The ledger tells whether an order went out at all, which outcome and toast alone
 * cannot show. Placements that must overlap are started without an await, so that the next
 * statement meets them on their way.
 */
import { when } from 'mobx';
import { describe, expect, it, onTestFinished, vi } from 'vitest';
import { wsState } from '#/network/connector/wsState';
import { ProtoOrvoOrderType, ProtoOrvoTimeInForce, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { ToastControllerStore } from '#/toasts/stores/ToastControllerStore';
import { createDeferred } from '../../../../test/doubles/createDeferred';
import { startPortfolio, until } from '../../../../test/startPortfolio';
import {
  desk,
  setConnected,
  setFaults,
  signIn,
  startStores,
  withSandbox,
} from '../../../../test/startStores';
import { canOpenTrades, type NewOrder, NewOrderSender } from './NewOrderSender';

const ORDER: NewOrder = {
  symbol: 'EURUSD',
  side: ProtoOrvoTradeSide.TRADE_SIDE_BUY,
  volume: 0.3,
  type: ProtoOrvoOrderType.ORDER_TYPE_MARKET,
  tif: ProtoOrvoTimeInForce.TIME_IN_FORCE_GTC,
};
const OTHER_ACCOUNT = '5004';

/**
 * The stored size of 0.3 makes both endings visible: it reads as undefined once the sender has
 * removed it, and still as 0.3 after a failure.
 */
const start = async (onAccepted?: () => unknown) => {
  const started = await startPortfolio({});
  const { app, stores } = started;
  stores.lotSizeStore.set('EURUSD', 0.3);
  // A function, since the toasts have to be read at the moment of the check and not at the start.
  const titles = () => started.errorToasts().map(({ title }) => title);
  return {
    ...started,
    sender: new NewOrderSender(stores, { name: 'Test', onAccepted }),
    titles,
    switchAccount: () => app.switchTradingAccountInteractor.ensureActiveAccount(`default:${OTHER_ACCOUNT}`),
  };
};

/**
 * An empty list means that no order got as far as the ledger. One that was refused or lost has an
 * entry too.
 */
const readOutcomes = async (login?: string) =>
  (await desk.readBook(login)).ledger.map(({ outcome }) => outcome);

withSandbox();

it('sends one order however often it is asked to, and forgets the size once the broker has it', async () => {
  const { app, sender, stores, titles } = await start();
  // The first call marks the request as running before it waits for anything, so the other two
  // find it taken. The volume of 5 makes no difference: the guard does not look at the order.
  const placements = [sender.place(ORDER), sender.place(ORDER), sender.place({ ...ORDER, volume: 5 })];
  expect(sender.isPlacing).toBe(true);
  expect(await Promise.all(placements)).toEqual([
    { kind: 'accepted' },
    { kind: 'ignored' },
    { kind: 'ignored' },
  ]);
  expect([sender.isPlacing, stores.lotSizeStore.get('EURUSD'), titles()]).toEqual([false, undefined, []]);
  await until(() => app.portfolioStore.positions.length === 1);
  expect(app.portfolioStore.positions[0]).toMatchObject({ symbol: 'EURUSD', volume: 0.3 });
  expect(await readOutcomes()).toEqual(['executed']);
});

it('keeps the size that the user has chosen for the next order meanwhile', async () => {
  const { sender, stores } = await start();
  const placement = sender.place(ORDER);
  // The sender read 0.3 when the order was placed. On acceptance it finds 2, which is not what it
  // read, and leaves it alone.
  stores.lotSizeStore.set('EURUSD', 2);
  await placement;
  expect(stores.lotSizeStore.get('EURUSD')).toBe(2);
});

// Each row gives the fault, the kind of outcome and the ledger. The ledger and the outcome may
// differ: a refusal that the connector cannot vouch for is unknown to the sender. The rows with a
// lost reply expect "accepted", which run returns only if placeOrder resolves in spite of the
// loss.
describe.each<[string, object, 'accepted' | 'failed' | 'unknown', string[]]>([
  ['is refused', { nextCallError: 1 }, 'failed', ['refused']],
  ['a connector has lost sight of', { nextCallError: 4 }, 'unknown', ['refused']],
  ['a connector cannot pass on', { nextCallError: 5 }, 'unknown', ['refused']],
  ['was executed, but the reply was a 502', { loseNextReply: '502' }, 'accepted', ['executed']],
  ['was executed, but the reply was empty', { loseNextReply: 'empty' }, 'accepted', ['executed']],
  ['was executed, but the reply was cut off', { loseNextReply: 'cut' }, 'accepted', ['executed']],
  ['was lost on its way', { loseNextRequest: '502' }, 'unknown', ['lost']],
])('an order that %s', (_, fault, kind, outcomes) => {
  it(`is told as ${kind} once, and never sent again`, async () => {
    const onAccepted = vi.fn();
    const { app, sender, stores, titles } = await start(onAccepted);
    await setFaults(fault);
    // A toast that stays is on screen first, and the failure has to appear all the same.
    app.toastStore.show({ title: 'Something else', autoHide: false });
    expect(await sender.place(ORDER)).toMatchObject({ kind });
    // For an unknown outcome the sender shows no toast of its own, so this title comes from
    // another part of the app. Exactly one title also proves that the user is not told twice.
    const told = { accepted: [], failed: ['Order failed'], unknown: ['We could not confirm your request'] };
    expect(titles()).toEqual(told[kind]);
    const isExecuted = kind === 'accepted';
    // Read back by now, so that whoever tries again knows.
    await until(() => app.portfolioStore.positions.length === Number(isExecuted));
    // The size survives both a failed and an unknown order, so that another attempt starts with
    // 0.3 again.
    expect(stores.lotSizeStore.get('EURUSD')).toBe(isExecuted ? undefined : 0.3);
    expect(onAccepted).toHaveBeenCalledTimes(Number(isExecuted));
    expect(await readOutcomes()).toEqual(outcomes);
  });
});

// As a field offers it where the catalogue has no sound least size.
it.each([0, -0.01, Number.NaN])('is not sent with a size of %f, and the user learns that', async (volume) => {
  const { sender, titles } = await start();
  // The sender does not check the volume itself. The error has to come out of placeOrder, before
  // anything reaches the ledger.
  expect(await sender.place({ ...ORDER, volume })).toMatchObject({ kind: 'failed' });
  expect([await readOutcomes(), titles()]).toEqual([[], ['Order failed']]);
});

it('stays busy after a lost request until the portfolio has been read back, so that nobody orders twice', async () => {
  const { app, sender } = await start();
  const reading = createDeferred();
  // With the read-back held open, run cannot return its unknown outcome, and the request goes on
  // counting as running.
  const readBack = vi.spyOn(app.portfolioStore, 'readBack').mockReturnValue(reading.promise);
  await setFaults({ loseNextRequest: '502' });
  const placement = sender.place(ORDER);
  await vi.waitFor(() => expect(readBack).toHaveBeenCalled(), 5000);
  expect([sender.isPlacing, await sender.place(ORDER)]).toEqual([true, { kind: 'ignored' }]);
  reading.resolve();
  expect(await placement).toMatchObject({ kind: 'unknown' });
});

it('is not sent without a network, and the user learns that', async () => {
  const { errorToasts, sender } = await start();
  await setFaults({ dropSockets: true, refuseSockets: true });
  await when(() => !wsState.isConnected, { timeout: 2000 });
  setConnected(false);
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'failed' });
  // This description belongs to NothingSentError alone. Any other error would have named the
  // symbol instead.
  expect(errorToasts()).toMatchObject([
    { title: 'Order failed', description: expect.stringContaining('nothing was sent') },
  ]);
  setConnected(true);
  expect(await readOutcomes()).toEqual([]);
});

it('is not sent on a price from before the line was lost, and the user learns that', async () => {
  const { sender, stores, titles } = await start();
  // Watching the symbol brings a price to the screen. Only then can that price be outdated;
  // without one the order would be let through.
  const release = stores.websocketSymbolDataProvider.addAhead(['EURUSD']);
  onTestFinished(release);
  await until(() => stores.marketDataStore.hasMarketData('EURUSD'));
  await setFaults({ dropSockets: true });
  await until(() => !stores.marketDataStore.isPriceLive('EURUSD'));
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'failed' });
  expect([titles(), await readOutcomes()]).toEqual([['Order failed'], []]);
  // The refusal lasts no longer than the dead price: the same sender gets its next order through
  // once a live one is back.
  await until(() => stores.marketDataStore.isPriceLive('EURUSD'));
  expect(await sender.place(ORDER)).toEqual({ kind: 'accepted' });
});

it('is not sent from a screen that waits for its first price without a line', async () => {
  const { sender, stores } = await start();
  await setFaults({ dropSockets: true, refuseSockets: true });
  // The sockets are refused before the symbol is watched, so no price comes. That it is among the
  // watched symbols has to be enough to stop the order.
  onTestFinished(stores.websocketSymbolDataProvider.addAhead(['EURUSD']));
  await until(() => !stores.marketDataStore.isPriceLive('EURUSD'));
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'failed' });
  expect(await readOutcomes()).toEqual([]);
});

it('tells of a refusal only until the next attempt is made, which an order for something else is not', async () => {
  const { sender, titles } = await start();
  await setFaults({ nextCallError: 1 });
  await sender.place(ORDER);
  // The id of a failure toast contains the symbol, so this order hides only a failure for GBPUSD.
  // The one for EURUSD stays until EURUSD is ordered again.
  await sender.place({ ...ORDER, symbol: 'GBPUSD' });
  expect(titles()).toEqual(['Order failed']);
  await sender.place(ORDER);
  expect(titles()).toEqual([]);
});

it('stays busy until the caller has done its part, whose failure does not turn the order into a failed one', async () => {
  const part = createDeferred();
  const { app, sender, titles } = await start(async () => {
    await part.promise;
    // Thrown after the broker has accepted. The sender logs it and still returns "accepted", for a
    // failure here would invite a second order.
    throw new Error('No way back');
  });
  const placement = sender.place(ORDER);
  await until(() => app.portfolioStore.positions.length === 1);
  expect([sender.isPlacing, await sender.place(ORDER)]).toEqual([true, { kind: 'ignored' }]);
  part.resolve();
  expect([await placement, titles(), sender.isPlacing]).toEqual([{ kind: 'accepted' }, [], false]);
});

describe('after a switch of account', () => {
  it('sends nothing, and says so', async () => {
    const { sender, switchAccount, titles } = await start();
    // The switch retires the stores that this sender holds, and canOpenTrades then says no. As
    // they were retired before the press, the title names no account.
    switchAccount();
    expect(await sender.place(ORDER)).toMatchObject({ kind: 'failed' });
    // It was meant for neither of the two.
    expect(titles()).toEqual(['Order failed']);
    expect([await readOutcomes(), await readOutcomes(OTHER_ACCOUNT)]).toEqual([[], []]);
  });

  it.each([
    ['a refusal', { nextCallError: 1 }, 'Order failed', ['refused']],
    ['a lost request', { loseNextRequest: '502' }, 'We could not confirm your request', ['lost']],
  ])('tells of %s with the account that it was sent for', async (_, fault, title, outcomes) => {
    const { sender, switchAccount, errorToasts } = await start();
    await setFaults(fault);
    // The order leaves before the switch, so the sender has already noted account 5001. When the
    // refusal arrives the stores are retired, and the toast names that account, stays on screen
    // and has no id by which a later attempt could hide it.
    const placement = sender.place(ORDER);
    switchAccount();
    await placement;
    await vi.waitFor(() =>
      expect(errorToasts()).toMatchObject([{ title: `Trading account 5001: ${title}`, autoHide: false }]),
    );
    expect(errorToasts()[0]?.onPress).toBeUndefined();
    expect([await readOutcomes(), await readOutcomes(OTHER_ACCOUNT)]).toEqual([outcomes, []]);
  });
});

it.each([
  ['a guest', undefined],
  ['a user whose account has expired', 'eve'],
  ['a user who waits for approval', 'paul'],
])('sends nothing for %s, and says so', async (_, name) => {
  const app = await startStores();
  if (name) await signIn(app, name);
  const stores = app.foregroundStore;
  // The spy shows that the order is stopped before placeOrder is called, not merely turned down by
  // the other side.
  const send = vi.spyOn(app.networkStore.connectorHttpClient, 'placeOrder');
  const toastHost = new ToastControllerStore();
  onTestFinished(app.toastStore.onMounted(toastHost));
  expect(canOpenTrades(stores)).toBe(false);
  expect(await new NewOrderSender(stores, { name: 'Test' }).place(ORDER)).toMatchObject({ kind: 'failed' });
  expect([send.mock.calls, toastHost.toasts.map(({ title }) => title)]).toEqual([[], ['Order failed']]);
});
