/*
 * Enters random values on the screen of a position or a pending order, presses a button, and
 * compares the calls in the ledger with what the screen showed. managePosition and manageOrder
 * pick a trade, keep its view model alive through withScreen, and hand a Button to pressWhatever.
 * The button's read has to run before its press, because the model and the trade behind it may
 * change afterwards. A wrong call or message throws, while a call that isExcused does not excuse
 * is added to run.faults.
 */
import { autorun, when } from 'mobx';
import { expect } from 'vitest';
import { AppManagePendingOrderViewModel } from '#/features/manage-trade/view-models/order/AppManagePendingOrderViewModel';
import { ModifyOrderViewModel } from '#/features/manage-trade/view-models/order/legacy/ModifyOrderViewModel';
import type { ManagePendingOrderViewModel } from '#/features/manage-trade/view-models/order/ManagePendingOrderViewModel';
import { AppManagePositionViewModel } from '#/features/manage-trade/view-models/position/AppManagePositionViewModel';
import { ProtoOrvoOrderType, ProtoOrvoTimeInForce } from '#/protocol/generated/enums';
import type { ProtoOrvoOrder } from '#/protocol/generated/orders';
import type { InitializerStore } from '#/state/InitializerStore';
import type { LedgerEntry } from '../../sandbox/connector/TradingCalls';
import { setFaults } from '../startStores';
import { typeNumber } from './enterNumber';
import { chooseExpiry, choosePrice, protect, type TypedTexts } from './fillInTicket';
import { isCalmFor, isExcused, isOvertaken } from './pressAtRandom';
import { readNumber } from './readShownOrder';
import { type FaultRun, pause } from './startFaultRun';
import { readProtection } from './tradeWithTicket';

const { ORDER_TYPE_LIMIT, ORDER_TYPE_STOP } = ProtoOrvoOrderType;

/** A call as the texts on the screen mean it. */
type Meant = Pick<LedgerEntry, 'call'> & { fields: object };

type Button = {
  symbol: string;
  /** In their order. Nothing while the button cannot be pressed. */
  read: () => Meant[] | undefined;
  /** Never rejects. */
  press: () => Promise<unknown>;
};

type ManagedTrade = { initializer: InitializerStore };

/**
 * An empty text gives undefined and not a number, which describeProtection takes as no price.
 */
const readPrice = ({ language }: FaultRun, text: string | undefined): number | undefined =>
  text ? readNumber(text, language) : undefined;

/** Holds the screen open as its view does, until the trade has gone or somebody has left it. */
export const withScreen = async <Model extends ManagedTrade>(
  { navigation }: FaultRun,
  name: string,
  create: (routeKey: string) => Model,
  use: (model: Model, screen: { isOpen: () => boolean; leave: () => void }) => Promise<void>,
): Promise<void> => {
  navigation.open(name);
  // The key belongs to this one opening, so a later screen of the same name does not count as this
  // one being open.
  const key = navigation.getKey();
  const model = create(key);
  model.initializer.start();
  const leave = () => {
    // This can run twice, first as the event in pressWhatever and then at the end. The check keeps
    // the second run from closing a screen that is not its own.
    if (navigation.isInFront(key)) navigation.returnToPortfolio();
    model.initializer.clear();
  };
  await use(model, { isOpen: () => navigation.isInFront(key), leave });
  leave();
};

/** Presses a button that changes a trade, with something in between, and once more if that is still possible. */
const pressWhatever = async (run: FaultRun, button: Button, leave: () => void): Promise<void> => {
  const { app, pick, random, switchAccount, takeNewCalls, toasts } = run;
  if (random() < 0.35) await run.addOrderFault();
  for (let attempt = 0; attempt < 2; attempt += 1) {
    // Taken before the press, since the event may switch accounts while the calls must still carry
    // the old one.
    const { requestAccountId: accountId } = app.activeTradingAccountStore;
    const isCalm = isCalmFor(run, button.symbol);
    // The second attempt reads afresh: once the screen has been left this gives nothing, and then
    // a single call is already too many.
    const meant = button.read();
    // Pressed twice without waiting, the button must still act once: one meant close with two
    // ledger entries fails, as 2 is more than 1.
    const presses = [button.press(), button.press()];
    run.totals.presses += 2;
    await pause(random() * 20);
    const event = pick([
      () => {},
      () => {},
      leave,
      () => switchAccount().then(leave),
      () => setFaults({ dropSockets: true }),
    ]);
    await event();
    await Promise.all(presses);

    const calls = await takeNewCalls();
    const told = toasts.takeTold();
    const story = `${JSON.stringify(meant)} gave ${JSON.stringify(calls)}, told as ${told}`;
    run.totals.orders += calls.length;
    // One after the other, and none after the first that failed.
    expect(calls.length, story).toBeLessThanOrEqual(meant?.length ?? 0);
    // Calls are matched by their place in the list, so their order matters. Fields that are not in
    // meant are not compared.
    for (const [index, call] of calls.entries()) {
      const { call: name, fields } = meant![index]!;
      expect(call, story).toMatchObject({ call: name, fields: { accountId, ...fields } });
      if (!isExcused(call, isCalm)) run.faults.push(`${call.reason}: ${story}`);
    }
    // A call that a fault refuses at the door is in no ledger.
    const hasFailed =
      calls.length < (meant?.length ?? 0) || calls.some(({ outcome }) => outcome === 'refused');
    const isUnknown = run.isUnknown(calls, told);
    // An unknown outcome goes before a failure. With nothing meant and no calls, 0 < 0 is false,
    // so hasFailed asks for no word.
    const expected = isUnknown ? ['unknown'] : hasFailed ? ['failed'] : [];
    // What was meant for a position that has closed meanwhile needs no word.
    const isNeedless = calls.some(({ reason }) => reason?.startsWith('No position')) || isOvertaken(calls);
    // A needless call may pass in silence, but whatever is told must still be the expected word.
    if (told.length > 0 || !isNeedless) expect(told, story).toEqual(expected);
  }
};

const describeProtection = (
  run: FaultRun,
  { positionId, side, symbol }: { positionId: string; side: number; symbol: string },
  saved: ProtoOrvoOrder | undefined,
  text: string | undefined,
  isStopLoss: boolean,
): { rank: number; meant: Meant }[] => {
  const price = readPrice(run, text);
  const prices = isStopLoss ? { stopPrice: price } : { limitPrice: price };
  const savedPrice = saved && (isStopLoss ? saved.stopPrice : saved.limitPrice);
  // With nothing shown and nothing saved both are undefined, so an untouched empty field means no
  // call.
  if (price === savedPrice) return [];
  if (!saved) {
    // A protection is an order on the opposite side: 3 - side turns 1 into 2 and 2 into 1. A stop
    // loss is placed as a stop order, a take profit as a limit order.
    const type = isStopLoss ? ORDER_TYPE_STOP : ORDER_TYPE_LIMIT;
    const fields = { positionId, symbol, side: 3 - side, type, volume: 0, ...prices };
    return [{ rank: 0, meant: { call: 'placeOrder', fields } }];
  }
  const { orderCode } = saved;
  // A cleared field cancels, another price modifies. The ranks put placing first, then modifying,
  // then cancelling.
  return price === undefined
    ? [{ rank: 2, meant: { call: 'cancelOrder', fields: { orderCode } } }]
    : [{ rank: 1, meant: { call: 'modifyOrder', fields: { order: { orderCode, positionId, ...prices } } } }];
};

/** Closes a position or a part of it, or changes its protections, or tries to. */
export const managePosition = async (run: FaultRun): Promise<void> => {
  const { app, language, pick, random } = run;
  // The undefined entry keeps the list from being empty and lets a round pass without a trade.
  const [position] = [pick([...app.portfolioStore.positions, undefined])];
  if (!position) return;
  const { positionId } = position;
  const stores = app.foregroundStore;
  const create = (routeKey: string) => new AppManagePositionViewModel(stores, { positionId, routeKey });
  await withScreen(run, 'ManagePositionScreen', create, async (model, screen) => {
    // The autorun observes these values as a drawn view would, so MobX keeps them up to date until
    // stopDrawing is called.
    const stopDrawing = autorun(() => [
      model.manageTradeChartViewModel.chartOrder,
      model.closePositionViewModel?.isClosePositionDisabled,
      model.positionRiskTabViewModel?.isUpdatePositionButtonDisabled,
      model.conversionRate,
    ]);
    // After 1.5 s without them the wait ends quietly, and the check below decides whether there is
    // anything to press.
    await when(() => !!model.lotsInputViewModel && !!model.oppositeMarketPrice, { timeout: 1500 }).catch(
      () => {},
    );
    const {
      closePositionViewModel: closing,
      lotsInputViewModel: lots,
      positionRiskTabViewModel: risk,
      symbol,
    } = model;
    if (closing && lots && risk && symbol) {
      const closePart = () => {
        const text = pick(['', '0', '0.1', '0.25', '0.3', '0.5', '1', '1.5', '0.005']);
        if (random() < 0.8) typeNumber(run, lots, text);
      };
      const isClosing = random() < 0.5;
      if (isClosing) closePart();
      const editors = [risk.stopLossViewModel, risk.takeProfitViewModel];
      const typed: TypedTexts = new Map();
      // With random() at 0.5 the count goes 1.5, 0.5 and then stops, which makes two edits. When
      // closing there are none.
      for (let count = random() * 3; !isClosing && count > 0; count -= 1)
        protect(run, pick(editors), symbol, typed);
      const readClosing = (): Meant[] | undefined => {
        // Read at the moment of the press, since the position may have changed or closed since the
        // screen opened.
        const held = model.position;
        const isHeldUp = closing.isClosePositionDisabled || closing.isClosingPosition;
        if (!screen.isOpen() || !held || isHeldUp) return undefined;
        const size = readNumber(lots.displayValue, language);
        // Closing the whole is expected as volume 0: of a held 1, a shown 1 gives 0 and a shown
        // 0.25 stays 0.25.
        const volume = size === held.volume ? 0 : size;
        return [
          { call: 'closePosition', fields: { positionId, side: held.side, symbol: held.symbol, volume } },
        ];
      };
      const readProtections = (): Meant[] | undefined => {
        const held = model.position;
        if (!screen.isOpen() || !held || risk.isUpdatePositionButtonDisabled) return undefined;
        // A cleared stop loss and a new take profit have ranks 2 and 0, and are sorted into
        // placeOrder, then cancelOrder. Equal ranks keep the stop loss first.
        return [
          ...describeProtection(run, held, held.stopLoss, readProtection(risk.stopLossViewModel), true),
          ...describeProtection(run, held, held.takeProfit, readProtection(risk.takeProfitViewModel), false),
        ]
          .toSorted((one, other) => one.rank - other.rank)
          .map(({ meant }) => meant);
      };
      const button = isClosing
        ? { read: readClosing, press: closing.onClosePositionPress }
        : { read: readProtections, press: risk.onUpdatePositionPress };
      await pressWhatever(run, { symbol: symbol.name, ...button }, screen.leave);
    }
    // The observer has to go before withScreen clears the model.
    stopDrawing();
  });
  run.leaveField();
};

/** In either generation of its screen. */
export const openOrder = (run: FaultRun, { orderId, symbol }: ProtoOrvoOrder) => {
  const stores = run.app.foregroundStore;
  // One draw decides both the route's name and the class, so that the two belong together.
  const isOlder = run.random() < 0.5;
  return {
    name: isOlder ? 'ModifyPendingOrderModal' : 'ManagePendingOrderScreen',
    create: (routeKey: string): ManagePendingOrderViewModel =>
      new (isOlder ? ModifyOrderViewModel : AppManagePendingOrderViewModel)(stores, {
        orderId,
        symbol,
        routeKey,
      }),
  };
};

/** Changes a pending order or cancels it, or tries to. */
export const manageOrder = async (run: FaultRun): Promise<void> => {
  const { app, language, pick, random } = run;
  const order = pick([...app.portfolioStore.orders, undefined]);
  if (!order) return;
  const { name, create } = openOrder(run, order);
  await withScreen(run, name, create, async (model, screen) => {
    const stopDrawing = autorun(() => [model.saveChangesButtonDisabled, model.marginRequiredValue]);
    await when(() => !!model.lotsInput && !!model.marketPrice, { timeout: 1500 }).catch(() => {});
    const { lotsInput, orderLifetimeViewModel: lifetime, priceInput, stopLoss, symbol, takeProfit } = model;
    if (lotsInput && priceInput && lifetime && stopLoss && takeProfit && symbol) {
      const isCancelling = random() < 0.25;
      const typed: TypedTexts = new Map();
      const acts = [
        () => typeNumber(run, lotsInput, pick(['', '0', '0.1', '0.5', '1', '1.5', '0.005'])),
        () => choosePrice(run, model, symbol, typed),
        () => chooseExpiry(run, lifetime),
        () => protect(run, stopLoss, symbol, typed),
        () => protect(run, takeProfit, symbol, typed),
      ];
      for (let count = random() * 5; !isCancelling && count > 0; count -= 1) pick(acts)();
      const { orderCode } = order;
      const readCancel = (): Meant[] | undefined =>
        screen.isOpen() && model.order ? [{ call: 'cancelOrder', fields: { orderCode } }] : undefined;
      const readChange = (): Meant[] | undefined => {
        const { order: held } = model;
        if (!screen.isOpen() || !held || model.saveChangesButtonDisabled) return undefined;
        const price = readNumber(priceInput.displayValue, language);
        // A missing protection is expected as 0 here, not left undefined.
        const shown = {
          stopLoss: readPrice(run, readProtection(stopLoss)) ?? 0,
          takeProfit: readPrice(run, readProtection(takeProfit)) ?? 0,
        };
        // What was held counts as well as what is shown: removing the last protection still goes
        // out as protectOrder, with both prices 0.
        const isProtected = !!(held.stopLoss || held.takeProfit || shown.stopLoss || shown.takeProfit);
        const expiry = model.orderLifetimeViewModel?.selectedExpiryDate;
        // With an expiry chosen, GTD is expected; without one, GTC, unless the held tif is unset
        // or 0, which is then kept. The price goes under limitPrice for a limit order and under
        // stopPrice otherwise.
        const change = {
          orderCode,
          volume: readNumber(lotsInput.displayValue, language),
          tif: expiry
            ? ProtoOrvoTimeInForce.TIME_IN_FORCE_GTD
            : held.tif && ProtoOrvoTimeInForce.TIME_IN_FORCE_GTC,
          ...(held.type === ORDER_TYPE_LIMIT ? { limitPrice: price } : { stopPrice: price }),
        };
        return [
          isProtected
            ? { call: 'protectOrder', fields: { order: change, ...shown } }
            : { call: 'modifyOrder', fields: { order: change } },
        ];
      };
      // Both halves come from the same act, or the calls of one would be held against the meaning
      // of the other.
      const button = isCancelling
        ? { read: readCancel, press: model.onCancelOrderPress }
        : { read: readChange, press: model.onSaveChangesPress };
      await pressWhatever(run, { symbol: symbol.name, ...button }, screen.leave);
    }
    stopDrawing();
  });
  run.leaveField();
};
