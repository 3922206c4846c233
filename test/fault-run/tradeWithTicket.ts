import { autorun, observable, reaction, runInAction, when } from 'mobx';
import { OrderEntryScreenViewModel } from '#/features/order-entry/view-models/OrderEntryScreenViewModel';
import type { SLTPViewModel } from '#/features/trading/view-models/protection/SLTPViewModel';
import type { OrderEntryParams } from '#/navigation/routeParams';
import { ProtoOrvoOrderType, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { fillInTicket, type TypedTexts } from './fillInTicket';
import { pressAtRandom } from './pressAtRandom';
import { readNumber, type ShownOrder } from './readShownOrder';
import type { FaultRun } from './startFaultRun';

const { ORDER_TYPE_LIMIT, ORDER_TYPE_MARKET, ORDER_TYPE_STOP } = ProtoOrvoOrderType;
const { TRADE_SIDE_BUY, TRADE_SIDE_SELL } = ProtoOrvoTradeSide;

/** A button that has come to mean another order takes no press for a little longer than this. */
const REACTION_MS = 700;

/** The price of a protection as its screen says it; nothing while it is off. */
export const readProtection = (protection: SLTPViewModel): string | undefined => {
  const { amountViewModel, enabled, pipsViewModel, priceViewModel, selectedTab } = protection;
  if (!enabled) return undefined;
  if (selectedTab === 'Price') return priceViewModel.input?.displayValue ?? '';
  // It stands under the field.
  return (selectedTab === 'Pips' ? pipsViewModel : amountViewModel).displayPrice;
};

const readTicket = (ticket: OrderEntryScreenViewModel): ShownOrder => {
  const { isMarketOrderDisplayed: isMarket, lotsInput, orderDetails, orderLifetimeViewModel } = ticket;
  return {
    login: orderDetails.tradingAccountInfo,
    symbol: ticket.symbolName,
    title: ticket.orderButtonText,
    lots: lotsInput?.displayValue ?? '',
    price: isMarket ? undefined : ticket.priceInput?.displayValue,
    expiry: isMarket ? undefined : orderLifetimeViewModel.selectedExpiryDate,
    stopLoss: readProtection(ticket.stopLoss),
    takeProfit: readProtection(ticket.takeProfit),
  };
};

/** As its screen holds it: drawn all the time, and closed when its order is placed while it is in front. */
export const openTicket = (
  { app, navigation }: FaultRun,
  order: Pick<OrderEntryParams, 'side' | 'symbol' | 'type'>,
) => {
  const { foregroundStore: stores, navigationStore } = app;
  const params = { ...order, price: null, journey: undefined };
  const isPlaced = observable.box(false);
  stores.appNavigationStore.navigateToOrderEntryScreen(params);
  const screen = navigation.getKey();
  const ticket = new OrderEntryScreenViewModel(stores, {
    ...params,
    onSuccessOrderPlacement: () => runInAction(() => isPlaced.set(true)),
  });
  const disposers = [
    autorun(() => [readTicket(ticket), ticket.riskRewardRatio, ticket.orderDetails.marginValue]),
    reaction(
      () => isPlaced.get() && navigationStore.currentVisit?.key === screen,
      (isDone) => isDone && stores.appNavigationStore.navigateBack(),
    ),
    ticket.initializer.clear,
  ];
  ticket.initializer.start();
  const release = () => {
    for (const dispose of disposers.splice(0)) dispose();
  };
  return { ticket, screen, release };
};

/** The market has reached the price of a limit order, or passed it. */
const isOvertaken = ({ isBuySide, marketPrice = 0, priceInput }: OrderEntryScreenViewModel): boolean => {
  const price = priceInput?.value;
  return price !== undefined && (isBuySide ? price >= marketPrice : price <= marketPrice);
};

/** Whether the price under a distance or an amount is the one that it means, reckoned from the texts alone. */
const findWrongProtection = (
  { language }: FaultRun,
  ticket: OrderEntryScreenViewModel,
  kind: 'stopLoss' | 'takeProfit',
  typed: TypedTexts,
): string[] => {
  const { isBuySide, symbol } = ticket;
  const protection = ticket[kind];
  const { amountViewModel, isInputFocused, pipsViewModel, selectedTab } = protection;
  const shown = readTicket(ticket);
  const text = (selectedTab === 'Pips' ? pipsViewModel : amountViewModel).input?.displayValue ?? '';
  if (shown[kind] === undefined || selectedTab === 'Price' || symbol?.quoteCurrency !== 'USD') return [];
  // Under the finger of somebody who may be about to type, a text stays as it was.
  if (isInputFocused && text !== typed.get(protection)) return [];
  const read = (figure: string) => readNumber(figure, language);
  const entry = read(shown.price ?? (isBuySide ? ticket.askPrice : ticket.bidPrice));
  const gain = isBuySide ? 1 : -1;
  const units = read(shown.lots) * symbol.lotSize;
  const isPips = selectedTab === 'Pips';
  const distance = isPips
    ? read(text) * symbol.pipSize * (kind === 'stopLoss' ? -gain : gain)
    : (read(text) / units) * gain;
  // An amount is shown in cents, and a price lies on the grid. A stop loss takes the price there that loses no more.
  const step = isPips ? 0 : symbol.priceIncrement;
  const [least, most] = kind === 'stopLoss' ? [0, step] : [-step / 2, step / 2];
  const slack = isPips ? 0 : 0.005 / units;
  const gainOverText = (read(shown[kind]) - entry - distance) * gain;
  return gainOverText >= least - slack - 1e-7 && gainOverText <= most + slack + 1e-7
    ? []
    : [`${text} ${selectedTab} from ${entry} is not what ${JSON.stringify(shown)} says`];
};

/** Fills in a ticket and places its order, or tries to. */
export const tradeWithTicket = async (run: FaultRun): Promise<void> => {
  const { app, faults, listSymbols, navigation, pick } = run;
  const { release, screen, ticket } = openTicket(run, {
    symbol: pick(listSymbols()),
    side: pick([TRADE_SIDE_BUY, TRADE_SIDE_SELL]),
    type: pick([null, ORDER_TYPE_MARKET, ORDER_TYPE_LIMIT, ORDER_TYPE_STOP]),
  });
  await when(() => !!ticket.lotsInput && !!ticket.marketPrice, { timeout: 1500 }).catch(() => {});
  const typed = fillInTicket(run, ticket);

  // From here on only the market can change what the button means.
  let title = ticket.orderButtonText;
  let changedAt = Number.NEGATIVE_INFINITY;
  const stopWatching = reaction(
    () => ticket.orderButtonText,
    (text) => {
      title = text;
      changedAt = performance.now();
    },
  );
  await pressAtRandom(run, {
    symbol: ticket.symbolName,
    price: ticket.priceInput?.value,
    isOpen: () => navigation.isInFront(screen),
    read: () => {
      if (!navigation.isInFront(screen) || ticket.placeOrderButtonDisabled) return undefined;
      // The first press for an order at the offered price only shows that the market has reached or passed it.
      if (!ticket.isPriceChosen && isOvertaken(ticket)) return undefined;
      const isPriceChosen = ticket.priceInput !== null && typed.has(ticket.priceInput);
      if (isPriceChosen && performance.now() - changedAt < REACTION_MS)
        faults.push(`Pressed for what has just become: ${title}`);
      for (const kind of ['stopLoss', 'takeProfit'] as const)
        faults.push(...findWrongProtection(run, ticket, kind, typed));
      return readTicket(ticket);
    },
    press: ticket.onPlaceOrder,
    leave: () => {
      if (navigation.isInFront(screen)) app.foregroundStore.appNavigationStore.navigateBack();
      release();
    },
  });
  stopWatching();
  run.leaveField();
  release();
  navigation.returnToPortfolio();
};
