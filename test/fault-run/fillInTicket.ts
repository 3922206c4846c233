/*
 * Drives the view models of an order ticket with random input, good and bad. fillInTicket draws
 * acts from a list, with repeats, and these call the handlers that the screen would call. The
 * texts left in the price and protection fields are gathered in one map for the caller. Choices
 * come from the run's own random and pick, not from Math.random.
 */
import type { OrderEntryScreenViewModel } from '#/features/order-entry/view-models/OrderEntryScreenViewModel';
import type { NumericStepperViewModel } from '#/features/trading/view-models/NumericStepperViewModel';
import type { OrderLifetimeViewModel } from '#/features/trading/view-models/OrderLifetimeViewModel';
import type { SLTPViewModel } from '#/features/trading/view-models/protection/SLTPViewModel';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { chooseLots, typeNumber } from './enterNumber';
import { readNumber } from './readShownOrder';
import type { FaultRun } from './startFaultRun';

type PricedOrder = {
  priceInput: NumericStepperViewModel | null | undefined;
  marketPrice: number | undefined;
};

const SIDES = [ProtoOrvoTradeSide.TRADE_SIDE_BUY, ProtoOrvoTradeSide.TRADE_SIDE_SELL];
const DAY_MS = 86_400_000;

/** What was typed last for each protection, and into the field for the price. */
export type TypedTexts = Map<SLTPViewModel | NumericStepperViewModel, string>;

/**
 * A second call for the same protection turns it off again and returns early. Its old text then
 * stays in the map, so whoever reads that must look at enabled too.
 */
export const protect = (
  run: FaultRun,
  protection: SLTPViewModel,
  { digits, pipSize, priceIncrement }: ProtoOrvoSymbol,
  typed: TypedTexts,
): void => {
  const { pick, random } = run;
  protection.onToggle();
  if (!protection.enabled) return;
  const unit = pick(protection.tabs);
  protection.onSelectTab(unit);
  const { amountViewModel, isStopLoss, pipsViewModel, priceViewModel } = protection;
  const { displayPrice, input } = { Price: priceViewModel, Pips: pipsViewModel, Amount: amountViewModel }[
    unit
  ];
  if (!input) return;
  // The handlers are called without their object, so they have to be bound to it.
  const steps = [input.onPressIncrement, input.onPressDecrement];
  // A draw of 2.5 gives two presses, at 2.5 and 1.5; a draw of 1 or less gives none.
  for (let count = random() * 3; count > 1; count -= 1) pick(steps)();
  // What the steps have set is left as it is, and the map gets no text for it.
  if (random() < 0.4) return;
  // The decimals a number of pips may have: 0.0001 / 0.00001 is 10, which gives one. Rounding
  // removes the error of the division.
  const pipDigits = Math.round(Math.log10(pipSize / priceIncrement));
  // Functions, so that only the chosen unit draws a random number and reads the price.
  const text = {
    // Half a per cent to either side, and so on the wrong one as well.
    Price: () => (readNumber(displayPrice, run.language) * (0.995 + random() / 100)).toFixed(digits),
    Pips: () => (2 + random() * 90).toFixed(pipDigits),
    Amount: () => (1 + random() * 300).toFixed(2),
  }[unit]();
  typeNumber(run, input, text);
  // The keyboard has no minus.
  if (unit === 'Amount' && isStopLoss) protection.onPositiveNegativeSignPress();
  // Takes what the field shows after the change of sign, not the text that was typed.
  typed.set(protection, input.displayValue);
};

export const choosePrice = (
  run: FaultRun,
  ticket: PricedOrder,
  symbol: ProtoOrvoSymbol,
  typed: TypedTexts,
): void => {
  const { pick, random } = run;
  const { marketPrice, priceInput } = ticket;
  if (!priceInput || !marketPrice) return;
  // Up to 400 price steps above or below the market: with a draw of 0.5 and a step of 0.00001 it
  // is 0.002.
  const distance = Math.ceil(random() * 400) * symbol.priceIncrement * pick([1, -1]);
  const bad = ['', '0', String(marketPrice)];
  typeNumber(run, priceInput, random() < 0.9 ? (marketPrice + distance).toFixed(symbol.digits) : pick(bad));
  typed.set(priceInput, priceInput.displayValue);
};

export const chooseExpiry = ({ pick, random }: FaultRun, lifetime: OrderLifetimeViewModel): void => {
  const { calendarModalViewModel, onDeleteExpiryDatePress, onExpiryDatePress } = lifetime;
  onExpiryDatePress();
  // The 40 days always lead into another month.
  const day = new Date(Date.now() + pick([0, 1, 2, 40]) * DAY_MS);
  // Months count from 0 in a Date and from 1 here.
  calendarModalViewModel.onDayPress({
    year: day.getFullYear(),
    month: day.getMonth() + 1,
    day: day.getDate(),
  });
  // A copy, because setHours changes its date in place.
  const time = new Date(calendarModalViewModel.dateFromSelection);
  time.setHours(Math.floor(random() * 24), Math.floor(random() * 60));
  if (random() < 0.5) calendarModalViewModel.onTimeChange(time);
  // It may have passed.
  if (!calendarModalViewModel.onCalendarConfirm()) calendarModalViewModel.onCalendarClose();
  if (random() < 0.2) onDeleteExpiryDatePress();
};

/** Sets some of the ticket's fields in any order, not always well. */
export const fillInTicket = (run: FaultRun, ticket: OrderEntryScreenViewModel): TypedTexts => {
  const { pick, random } = run;
  const { lotsInput, stopLoss, symbol, takeProfit } = ticket;
  const typed: TypedTexts = new Map();
  if (!symbol || !lotsInput) return typed;
  // The price is listed twice, and so is drawn twice as often as any other act. Without a price
  // field or a market price it does nothing.
  const acts = [
    () => chooseLots(run, symbol, lotsInput),
    () => ticket.onSliderChange(Number((symbol.minOrderSize * Math.ceil(random() * 40)).toFixed(2))),
    () => ticket.onOrderTypeTabValueChange(pick(['market', 'limitStop'])),
    () => choosePrice(run, ticket, symbol, typed),
    () => choosePrice(run, ticket, symbol, typed),
    () => chooseExpiry(run, ticket.orderLifetimeViewModel),
    () => protect(run, stopLoss, symbol, typed),
    () => protect(run, takeProfit, symbol, typed),
    () => ticket.onChangeSide(pick(SIDES)),
  ];
  // A draw of 2.4 gives three acts, at 2.4, 1.4 and 0.4, so there are nine at most.
  for (let count = random() * 9; count > 0; count -= 1) pick(acts)();
  return typed;
};
