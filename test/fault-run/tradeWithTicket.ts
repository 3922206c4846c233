import { autorun, observable, reaction, runInAction, when } from 'mobx';
import { expect } from 'vitest';
import { OrderEntryScreenViewModel } from '#/features/order-entry/view-models/OrderEntryScreenViewModel';
import type { NumericStepperViewModel } from '#/features/trading/view-models/NumericStepperViewModel';
import type { SLTPViewModel } from '#/features/trading/view-models/protection/SLTPViewModel';
import { ProtoOrvoOrderType, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { setFaults } from '../startStores';
import { chooseLots, movePrice, typeNumber } from './enterOrder';
import { startPressing } from './pressButton';
import { readNumber, type ShownOrder } from './readShownOrder';
import { type FaultRun, pause } from './startFaultRun';

const { ORDER_TYPE_LIMIT, ORDER_TYPE_MARKET, ORDER_TYPE_STOP } = ProtoOrvoOrderType;
const { TRADE_SIDE_BUY, TRADE_SIDE_SELL } = ProtoOrvoTradeSide;

/** As the screen holds it: drawn all the time, and closed once its order is placed while it is in front. */
const openTicket = (run: FaultRun) => {
  const { app, navigation, pick } = run;
  const { foregroundStore: stores } = app;
  const params = {
    symbol: pick(run.listSymbols()),
    side: pick([TRADE_SIDE_BUY, TRADE_SIDE_SELL]),
    type: pick([null, ORDER_TYPE_MARKET, ORDER_TYPE_LIMIT, ORDER_TYPE_STOP]),
    price: null,
    journey: undefined,
  };
  const placed = observable.box(false);
  stores.appNavigationStore.navigateToOrderEntryScreen(params);
  const screen = navigation.getKey();
  const ticket = new OrderEntryScreenViewModel(stores, {
    ...params,
    onSuccessOrderPlacement: () => runInAction(() => placed.set(true)),
  });
  const disposers = [
    autorun(() => [readTicket(ticket), ticket.riskRewardRatio, ticket.orderDetails.marginValue]),
    reaction(
      () => placed.get() && app.navigationStore.currentVisit?.key === screen,
      (isDone) => isDone && stores.appNavigationStore.navigateBack(),
    ),
    ticket.initializer.clear,
  ];
  ticket.initializer.start();
  const release = () => {
    for (const dispose of disposers.splice(0)) dispose();
  };
  return { ticket, screen, placed, release };
};

const readProtection = (protection: SLTPViewModel): string | undefined => {
  const { amountViewModel, enabled, pipsViewModel, priceViewModel, selectedTab } = protection;
  if (!enabled) return undefined;
  if (selectedTab === 'Price') return priceViewModel.input?.displayValue ?? '';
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

/** Whether the price beside a distance or an amount is the one that those mean, reckoned from the texts alone. */
const checkProtection = (run: FaultRun, ticket: OrderEntryScreenViewModel, kind: 'stopLoss' | 'takeProfit') => {
  const { amountViewModel, pipsViewModel, selectedTab } = ticket[kind];
  const { symbol } = ticket;
  const shown = readTicket(ticket);
  if (shown[kind] === undefined || selectedTab === 'Price' || !symbol) return;
  const field = selectedTab === 'Pips' ? pipsViewModel.input : amountViewModel.input;
  const read = (text = '') => readNumber(text, run.language);
  const entry = read(shown.price ?? (ticket.isBuySide ? ticket.askPrice : ticket.bidPrice));
  const gain = ticket.isBuySide ? 1 : -1;
  const units = read(shown.lots) * symbol.lotSize;
  const value = read(field?.displayValue);
  const distance =
    selectedTab === 'Pips'
      ? value * symbol.pipSize * (kind === 'stopLoss' ? -gain : gain)
      : (value / units) * gain;
  // An amount is shown in cents, and a price lies on the grid.
  const slack = selectedTab === 'Pips' ? 0 : symbol.priceIncrement / 2 + 0.005 / units;
  const isRight = Math.abs(entry + distance - read(shown[kind])) <= slack + 1e-7;
  if (!isRight && symbol.quoteCurrency === 'USD')
    run.faults.push(`${selectedTab} ${field?.displayValue} of ${JSON.stringify(shown)} at ${entry}`);
};

const protect = (run: FaultRun, protection: SLTPViewModel): void => {
  const { pick, random } = run;
  protection.onToggle();
  if (!protection.enabled || random() < 0.2) return;
  const unit = pick(protection.tabs);
  protection.onSelectTab(unit);
  const { amountViewModel, isStopLoss, pipsViewModel, priceViewModel } = protection;
  const field = { Price: priceViewModel, Pips: pipsViewModel, Amount: amountViewModel }[unit];
  const { input } = field;
  if (!input || random() < 0.2) return;
  for (let count = random() * 4; count > 1; count -= 1) pick([input.onPressIncrement, input.onPressDecrement])();
  if (random() < 0.5) return;
  const typed = {
    Price: () => readNumber(field.displayPrice, run.language) * (1 + (random() - 0.5) / 200),
    Pips: () => 2 + random() * 90,
    Amount: () => 1 + random() * 300,
  }[unit]();
  typeNumber(run, input, typed.toFixed(unit === 'Price' ? 3 : unit === 'Pips' ? 1 : 2));
  // The keyboard has no minus.
  if (unit === 'Amount' && isStopLoss) protection.onPositiveNegativeSignPress();
};

const choosePrice = (run: FaultRun, ticket: OrderEntryScreenViewModel): void => {
  const { pick, random } = run;
  const { marketPrice, priceInput, symbol } = ticket;
  if (!priceInput || !marketPrice || !symbol) return;
  const steps = Math.ceil(random() * 400) * pick([1, -1]);
  const price = (marketPrice + steps * symbol.priceIncrement).toFixed(symbol.digits);
  typeNumber(run, priceInput, random() < 0.9 ? price : pick(['', '0', String(marketPrice)]));
};

const chooseExpiry = ({ pick, random }: FaultRun, ticket: OrderEntryScreenViewModel): void => {
  const { calendarModalViewModel: calendar, ...lifetime } = ticket.orderLifetimeViewModel;
  ticket.orderLifetimeViewModel.onExpiryDatePress();
  const day = new Date(Date.now() + pick([0, 1, 2, 40]) * 86_400_000);
  calendar.onDayPress({ year: day.getFullYear(), month: day.getMonth() + 1, day: day.getDate() });
  if (random() < 0.5) {
    const time = new Date(calendar.dateFromSelection);
    time.setHours(Math.floor(random() * 24), Math.floor(random() * 60));
    calendar.onTimeChange(time);
  }
  if (!calendar.onCalendarConfirm()) calendar.onCalendarClose();
  if (random() < 0.2) ticket.orderLifetimeViewModel.onDeleteExpiryDatePress();
  void lifetime;
};

const fillIn = (run: FaultRun, ticket: OrderEntryScreenViewModel): void => {
  const { pick, random } = run;
  const lots = ticket.lotsInput as NumericStepperViewModel;
  const acts = [
    () => chooseLots(run, ticket.symbol!, lots),
    () => ticket.onSliderChange(ticket.symbol!.minOrderSize * Math.ceil(random() * 40)),
    () => ticket.onOrderTypeTabValueChange(pick(['market', 'limitStop'])),
    () => choosePrice(run, ticket),
    () => choosePrice(run, ticket),
    () => chooseExpiry(run, ticket),
    () => protect(run, ticket.stopLoss),
    () => protect(run, ticket.takeProfit),
    () => ticket.onChangeSide(pick([TRADE_SIDE_BUY, TRADE_SIDE_SELL])),
  ];
  for (let count = random() * 9; count > 0; count -= 1) pick(acts)();
};

/** Fills in a ticket and places its order, or tries to. */
export const tradeWithTicket = async (run: FaultRun): Promise<void> => {
  const { app, navigation, pick, random } = run;
  const { placed, release, screen, ticket } = openTicket(run);
  await when(() => !!ticket.lotsInput && !!ticket.marketPrice, { timeout: 1500 }).catch(() => {});
  if (ticket.lotsInput) fillIn(run, ticket);

  const look = readTicket(ticket);
  if (random() < 0.3) await movePrice(run, ticket.symbolName);
  const { press, compare } = startPressing(run, {
    read: () => {
      if (!navigation.isInFront(screen) || ticket.placeOrderButtonDisabled) return undefined;
      const shown = readTicket(ticket);
      if (shown.title !== look.title) run.faults.push(`${look.title} has become ${shown.title} at the press`);
      for (const kind of ['stopLoss', 'takeProfit'] as const) checkProtection(run, ticket, kind);
      return shown;
    },
    press: ticket.onPlaceOrder,
  });
  let hasLeft = false;
  const leave = () => {
    hasLeft = true;
    if (navigation.isInFront(screen)) app.foregroundStore.appNavigationStore.navigateBack();
    release();
    navigation.open('Search');
  };
  press();
  if (random() < 0.5) press();
  await pause(random() * 20);
  await pick<() => unknown>([
    () => {},
    press,
    leave,
    () => setFaults({ dropSockets: true }),
    () => run.switchAccount().then(leave),
  ])();
  await press();
  const outcomes = await compare();
  const isAccepted = outcomes.some(({ outcome }) => outcome === 'accepted');
  const story = JSON.stringify({ look, outcomes, hasLeft });
  if (!hasLeft) expect([placed.get(), !navigation.isInFront(screen)], story).toEqual([isAccepted, isAccepted]);
  else expect(app.navigationStore.currentScreenName, story).toBe('Search');
  release();
  navigation.returnToPortfolio();
};
