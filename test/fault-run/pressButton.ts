import { expect } from 'vitest';
import type { LedgerEntry } from '../../sandbox/connector/TradingCalls';
import { type ShownOrder, toRequest } from './readShownOrder';
import type { FaultRun } from './startFaultRun';
import type { Told } from './watchToasts';

/** A button that sends an order, and what the screen around it says. */
export type OrderButton = {
  /** Undefined while the button is disabled or gone. */
  read: () => ShownOrder | undefined;
  press: () => Promise<unknown>;
};

type Press = { shown: ShownOrder; told?: Told[] };

type Outcome = 'accepted' | 'failed' | 'unknown';

const getOutcome = ({ loss, outcome }: LedgerEntry): Outcome => {
  if (loss) return 'unknown';
  return outcome === 'refused' ? 'failed' : 'accepted';
};

/** What the desk may hold against an order that the app has let out. */
const EXCUSES = [
  // The run has asked for it.
  'The sandbox was asked to fail this call',
  'Too many requests',
  'Error code: 104',
];

/**
 * Presses the button whenever it is told to, and in the end holds the desk's ledger against what stood on the
 * screen at each press. `isOneOrder` says that the button has done its work once an order was accepted.
 */
export const startPressing = (run: FaultRun, button: OrderButton, { isOneOrder = true } = {}) => {
  const presses: Press[] = [];
  const ends: Promise<unknown>[] = [];
  let isWaiting = false;
  let isDone = false;

  /** Never rejects, and counts for one order at most. */
  const press = (): Promise<void> => {
    const shown = isWaiting || isDone ? undefined : button.read();
    const ending = button.press();
    run.totals.presses += 1;
    if (!shown) {
      ends.push(ending);
      return ending.then(() => {});
    }
    const record: Press = { shown };
    presses.push(record);
    isWaiting = true;
    const end = ending.then(() => {
      record.told = run.toasts.takeTold();
      isWaiting = false;
      isDone = isOneOrder && !record.told.some((told) => told !== 'oneTapOff');
    });
    ends.push(end);
    return end;
  };

  /** What became of each press that found the button ready, in their order. */
  const compare = async (): Promise<{ outcome: Outcome; told: Told[] }[]> => {
    await Promise.all(ends);
    const calls = await run.takeNewCalls();
    const story = `${JSON.stringify(presses)} gave ${JSON.stringify(calls)}`;
    const outcomes = presses.map(({ shown, told = [] }) => {
      const outcome = told.find((each) => each !== 'oneTapOff') ?? 'accepted';
      const call = calls[0] && getOutcome(calls[0]) === outcome ? calls.shift() : undefined;
      // A call that a fault refuses at the door is in no ledger.
      if (!call) expect(outcome, story).toBe('failed');
      else {
        expect(call, story).toMatchObject({ call: 'placeOrder' });
        expect(call.fields, story).toEqual(toRequest(run.app, shown, run.language));
        if (call.reason && !EXCUSES.includes(call.reason)) run.faults.push(`${call.reason}: ${story}`);
        run.totals.orders += 1;
      }
      run.totals[outcome] += 1;
      return { outcome, told };
    });
    expect(calls, `sent without a press: ${story}`).toEqual([]);
    return outcomes;
  };

  return { press, compare };
};
