import { expect } from 'vitest';
import type { LedgerEntry } from '../../sandbox/connector/TradingCalls';
import { desk, setFaults } from '../startStores';
import { type ShownOrder, toRequest } from './readShownOrder';
import { type FaultRun, PINNED_PRICES, pause } from './startFaultRun';
import type { Told } from './watchToasts';

/** A button that sends an order, and the screen around it. It has done its work once its order was accepted. */
export type OrderButton = {
  symbol: string;
  /** Of a pending order. */
  price?: number;
  /** Of a screen that closes with that, and not before. */
  isOpen?: () => boolean;
  /** What the screen says; nothing while the button cannot be pressed. */
  read: () => ShownOrder | undefined;
  /** Never rejects. */
  press: () => Promise<unknown>;
  /** As the user does, or another account. */
  leave: () => void;
};

type Outcome = 'accepted' | 'failed' | 'unknown';

/** One that found the button ready, and so one that may send an order. */
type Press = { shown: ShownOrder; isCalm: boolean; told?: Told[] };

/** What the run itself has the desk say. */
const ORDERED = ['The sandbox was asked to fail this call', 'Error code: 104'];
/** What nobody could know while the price was moving. */
const OVERTAKEN = /on the wrong side of the price|^No order |^Insufficient margin$/;
/** What nobody could know while the lists were on their way. */
const OUTDATED = /^The position has /;

export const isCalmFor = (run: FaultRun, symbol: string): boolean =>
  symbol in PINNED_PRICES && performance.now() > run.calmAt;

/** Nobody but the run and the market is to blame for the desk's refusal. */
export const isExcused = ({ reason }: LedgerEntry, isCalm: boolean): boolean =>
  !reason || ORDERED.includes(reason) || OUTDATED.test(reason) || (!isCalm && OVERTAKEN.test(reason));

/**
 * The order had gone when the call came to the desk, and the caller was not told so. What became of the order answers
 * the press as well, as when a stop loss was hit that somebody wanted to take away. Without news of it there is a doubt.
 */
export const isOvertaken = (calls: readonly LedgerEntry[]): boolean => {
  const failed = calls.filter(({ loss, outcome }) => !!loss || outcome === 'refused');
  return failed.length > 0 && failed.every(({ loss, reason }) => !!loss && !!reason?.startsWith('No order '));
};

const getOutcome = ({ outcome }: LedgerEntry): Outcome => (outcome === 'refused' ? 'failed' : 'accepted');

const startPressing = (run: FaultRun, button: OrderButton) => {
  const login = run.getLogin();
  const presses: Press[] = [];
  const times: number[] = [];
  const ends: Promise<unknown>[] = [];
  let isWaiting = false;
  let isDone = false;

  const press = (): Promise<unknown> => {
    times.push(Math.round(performance.now()));
    // What stood on the screen was meant for the account that was in use then.
    const isOver = isWaiting || isDone || run.getLogin() !== login;
    const shown = isOver ? undefined : button.read();
    run.totals.presses += 1;
    const ending = button.press();
    ends.push(ending);
    if (!shown) return ending;
    const record: Press = { shown, isCalm: isCalmFor(run, shown.symbol) };
    presses.push(record);
    isWaiting = true;
    const end = ending.then(() => {
      record.told = run.toasts.takeTold();
      isWaiting = false;
      isDone = !record.told.some((told) => told !== 'oneTapOff');
    });
    ends.push(end);
    return end;
  };

  /** Holds the desk's ledger against what stood on the screen at each press, and against what was told of it. */
  const compare = async () => {
    await Promise.all(ends);
    // A late press, as after a switch of the account, may be told as failed too.
    expect(run.toasts.takeTold().filter((told) => told !== 'failed')).toEqual([]);
    const calls = await run.takeNewCalls();
    const sent = calls.length;
    const toasts = run.toasts.listLatest().join(' | ');
    const story = `${JSON.stringify(presses)} gave ${JSON.stringify(calls)} and ${times.join()} ${toasts}`;
    const outcomes = presses.map(({ shown, isCalm, told = [] }) => {
      // An event or the history may tell of an order whose reply was lost, if they are quick.
      const isUnknown = run.isUnknown(calls.slice(0, 1), told);
      const outcome = told.find((each) => each !== 'oneTapOff') ?? 'accepted';
      run.totals[outcome] += 1;
      const isFitting = calls[0] && (isUnknown ? 'unknown' : getOutcome(calls[0])) === outcome;
      const call = isFitting ? calls.shift() : undefined;
      // A call that a fault refuses at the door is in no ledger.
      if (!call) expect(outcome, story).toBe('failed');
      else {
        expect(call.call, story).toBe('placeOrder');
        expect(call.fields, story).toEqual(toRequest(run.app, shown, run.language));
        if (!isExcused(call, isCalm)) run.faults.push(`${call.reason}: ${story}`);
      }
      return { outcome, told };
    });
    run.totals.orders += sent - calls.length;
    expect(calls, `Sent without a press: ${story}`).toEqual([]);
    return outcomes;
  };
  return { press, compare };
};

/** Moves a price a little while somebody makes up their mind, or right across the one of their order. */
const movePrice = async (run: FaultRun, { price, symbol }: OrderButton): Promise<void> => {
  const usual = PINNED_PRICES[symbol];
  if (!usual) return;
  const isCrossing = !!price && run.random() < 0.7;
  const next = isCrossing ? price + (price - usual) / 2 : usual + (run.random() - 0.5) * 0.006;
  run.disturb();
  await desk.pinPrice(symbol, Number(next.toFixed(5)));
  await pause(run.random() * 60);
};

/**
 * Presses the button once or more, with something in between, and gives what became of each press that found it ready.
 * Whoever has left the screen is then in a search, and must stay there.
 */
export const pressAtRandom = async (run: FaultRun, button: OrderButton) => {
  const { app, navigation, pick, random } = run;
  const { press, compare } = startPressing(run, button);
  let hasLeft = false;
  const leave = () => {
    hasLeft = true;
    run.leaveField();
    button.leave();
    navigation.open('Search');
  };
  const events: (() => unknown)[] = [
    () => {},
    press,
    leave,
    () => setFaults({ dropSockets: true }),
    () => run.switchAccount().then(leave),
    // The screen has not been drawn again yet.
    async () => {
      const switching = run.switchAccount();
      press();
      await switching;
      leave();
    },
  ];
  if (random() < (button.price ? 0.6 : 0.3)) await movePrice(run, button);
  if (random() < 0.3) await run.addOrderFault();
  if (random() < 0.1) await pick(events)();
  press();
  if (random() < 0.5) press();
  await pause(random() * 20);
  await pick(events)();
  await press();
  const outcomes = await compare();
  const isAccepted = outcomes.some(({ outcome }) => outcome === 'accepted');
  // An order in doubt may have been heard of by now, and that closes its ticket.
  const isKnown = isAccepted || outcomes.every(({ outcome }) => outcome !== 'unknown');
  if (hasLeft) expect(app.navigationStore.currentScreenName).toBe('Search');
  else if (button.isOpen && isKnown) expect(button.isOpen(), JSON.stringify(outcomes)).toBe(!isAccepted);
  return outcomes;
};
