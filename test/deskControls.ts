import type { CallFaultValues } from '../sandbox/CallFaults.ts';
import type { FinishedPosition, PlannedOrder, PlannedPosition } from '../sandbox/desk/BookPlan.ts';
import type { DeskReport } from '../sandbox/routes/dealing.ts';
import type { ServiceFaultValues } from '../sandbox/ServiceFaults.ts';

/** Each list is records, or how many to invent. */
export type WantedBook = {
  balance?: number;
  positions?: number | readonly PlannedPosition[];
  orders?: number | readonly PlannedOrder[];
  history?: number | readonly FinishedPosition[];
};

const ANNS_MAIN = '5001';

/** A push to everybody, or to the devices of one user: `ann`. */
export type WantedPush = { title: string; body: string; data?: Record<string, string>; user?: string };

/** The hands of a test on the prices and the books of its sandbox, on its pushes, and on single calls. */
export const deskControls = (getAddress: () => string) => {
  const send = async <Answer>(method: string, path: string, body?: object): Promise<Answer> => {
    const reply = await fetch(`${getAddress()}/sandbox/${path}`, {
      method,
      body: body && JSON.stringify(body),
      headers: body && { 'Content-Type': 'application/json' },
    });
    if (!reply.ok) throw new Error(`${method} /sandbox/${path}: ${await reply.text()}`);
    return reply.json();
  };
  return {
    pinPrice: (symbol: string, bid: number, ask?: number) =>
      send<{ bid: number; ask: number }>('POST', 'prices', { symbol, bid, ask }),
    /** Pins all prices as they are. */
    holdPrices: () => send('PUT', 'prices'),
    freePrices: () => send('DELETE', 'prices'),
    setBook: (book: WantedBook, login = ANNS_MAIN) => send<DeskReport>('PUT', `desk/${login}`, book),
    readBook: (login = ANNS_MAIN) => send<DeskReport>('GET', `desk/${login}`),
    passNight: () => send('POST', 'desk/night'),
    /** Tells how many devices were listening. */
    sendPush: (push: WantedPush) => send<{ sent: number }>('POST', 'push', push),
    /** Fails, loses or delays the next calls of these names: `{ CREATE_ALERT: { lostReply: '502' } }`. */
    disturbCalls: (calls: CallFaultValues) => send('POST', 'faults', { calls }),
    /** Fails, cuts or delays services of the BFF, `{ news: { status: 503 } }`, until that is `false` again. */
    disturbServices: (services: ServiceFaultValues | false) => send('POST', 'faults', { services }),
    /** The first article of the news tries to harm its reader. Where it succeeds, the window has `wasAttacked`. */
    showHostileNews: () => send('POST', 'faults', { hostileNews: true }),
  };
};
