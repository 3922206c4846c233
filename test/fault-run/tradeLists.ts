import { expect } from 'vitest';
import { ProtoOrvoOrderType, ProtoOrvoTimeInForce, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { desk, setFaults } from '../startStores';
import { isOvertaken } from './pressAtRandom';
import { ACCOUNTS, type FaultRun, LOGINS, pause } from './startFaultRun';

/** Opens one of the six sheets, and tells the trades that it asks about. */
const ask = ({ app, list, pick, random }: FaultRun): string[] => {
  const { positions, orders } = app.portfolioStore;
  const ofPositions = random() < 0.6;
  const trades = ofPositions
    ? positions.map(({ positionId, symbol }) => ({ id: positionId, symbol, positionId, orderId: 0 }))
    : orders.map(({ orderCode, orderId, symbol }) => ({
        id: orderCode,
        symbol,
        positionId: '',
        orderId,
      }));
  if (trades.length === 0) return [];
  const trade = pick(trades);
  const scope = pick(['one', 'one', 'one', 'group', 'all']);
  list.onTabPress(ofPositions ? 'Positions' : 'Orders');
  if (scope === 'all') list.onCloseAllPress();
  else if (scope === 'group')
    (ofPositions ? list.onCloseGroupPositionPress : list.onCancelGroupOrderPress)(trade);
  else if (ofPositions) list.onClosePositionPress({ ...trade, lots: '1.00' });
  else list.onCancelOrderPress({ ...trade, type: 'Limit' });
  const isMeant = ({ id, symbol }: typeof trade) =>
    scope === 'all' || (scope === 'group' ? symbol === trade.symbol : id === trade.id);
  return trades.filter(isMeant).map(({ id }) => id);
};

export const closeOrCancel = async (run: FaultRun): Promise<void> => {
  const { app, list, pick, random, switchAccount, takeNewCalls, toasts } = run;
  const { requestAccountId } = app.activeTradingAccountStore;
  const meant = ask(run);
  if (meant.length === 0) return;
  const confirm = list.closeSymbolModalProps.onPrimaryButtonClick!;
  const presses = [confirm(), confirm()];
  await pause(random() * 20);
  await pick([
    () => {},
    () => presses.push(confirm()),
    switchAccount,
    () => setFaults({ dropSockets: true }),
  ])();
  await Promise.all([...presses, confirm()]);

  const calls = await takeNewCalls();
  const told = toasts.takeTold();
  const sent = calls.map(({ fields }) => `${fields.accountId} ${fields.positionId ?? fields.orderCode}`);
  const story = `${meant} gave ${JSON.stringify(calls)}, told as ${told}`;
  expect(
    meant.map((id) => `${requestAccountId} ${id}`),
    story,
  ).toEqual(expect.arrayContaining(sent));
  expect(new Set(sent).size, story).toBe(sent.length);
  // A call that a fault refuses at the door is in no ledger.
  const hasFailed = calls.length < meant.length || calls.some(({ outcome }) => outcome === 'refused');
  const isUnknown = run.isUnknown(calls, told);
  const expected = isUnknown ? ['unknown'] : hasFailed ? ['failed'] : [];
  if (told.length > 0 || !isOvertaken(calls)) expect(told, story).toEqual(expected);
};

/** As another device of the user would. */
export const tradeAside = async ({ app, getLogin, pick, takeNewCalls, toasts }: FaultRun): Promise<void> => {
  const { requestAccountId: accountId } = app.activeTradingAccountStore;
  const client = app.networkStore.connectorHttpClient;
  const [symbol, price] = pick(Object.entries(ACCOUNTS[getLogin()].prices));
  const order = {
    accountId,
    symbol,
    volume: 1,
    side: ProtoOrvoTradeSide.TRADE_SIDE_BUY,
    tif: ProtoOrvoTimeInForce.TIME_IN_FORCE_GTC,
  };
  const position = pick(app.portfolioStore.positions.filter(({ volume }) => volume > 0.3));
  const { ORDER_TYPE_LIMIT, ORDER_TYPE_MARKET } = ProtoOrvoOrderType;
  const lower = Number((price - 0.005).toFixed(3));
  await pick<() => Promise<unknown>>([
    () => client.placeOrder({ ...order, type: ORDER_TYPE_MARKET }),
    () => client.placeOrder({ ...order, type: ORDER_TYPE_MARKET, stopLoss: lower }),
    () => client.placeOrder({ ...order, type: ORDER_TYPE_LIMIT, limitPrice: lower }),
    async () => position && client.closePosition({ ...position, accountId, volume: 0.25 }),
  ])().catch(() => {});
  expect((await takeNewCalls()).length).toBeLessThan(2);
  // Nobody has pressed anything.
  toasts.takeTold();
};

/** Far enough to fill the limits and hit the stop losses, and back. */
export const dipPrice = async (run: FaultRun): Promise<void> => {
  const { pick } = run;
  run.disturb();
  const [symbol, price] = pick(Object.entries(ACCOUNTS[pick(LOGINS)].prices));
  await desk.pinPrice(symbol, Number((price - 0.01).toFixed(3)));
  await desk.pinPrice(symbol, price);
};
