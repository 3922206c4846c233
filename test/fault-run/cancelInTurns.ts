import { desk, setFaults } from '../startStores';
import { poll } from './poll';
import { CANCELLED, type FaultRun, pause } from './startFaultRun';

/** The first call reaches the desk by then, and its event the user. */
const LATE_MS = 2500;
/** So long the others wait. */
const TURN_MS = 4000;

/**
 * Cancels several orders in a browser that lets only some calls out at once. The news of the first, which a gateway has
 * handed on late, is there before the last has gone out, so nothing is left to doubt.
 */
export const cancelInTurns = async (run: FaultRun): Promise<void> => {
  const { app, faults, getLogin, list, random, takeNewCalls, toasts } = run;
  const [order] = app.portfolioStore.orders.filter(({ symbol }) => symbol === CANCELLED.symbol);
  if (!order || random() < 0.7) return;
  const client = app.networkStore.connectorHttpClient;
  const send = client.cancelOrder;
  let sent = 0;
  client.cancelOrder = async (...request) => {
    sent += 1;
    if (sent > 1) await pause(TURN_MS);
    return send(...request);
  };
  await setFaults({ deliverNextAfterMs: LATE_MS });
  list.onTabPress('Orders');
  list.onCancelGroupOrderPress(order);
  await list.closeSymbolModalProps.onPrimaryButtonClick?.();
  client.cancelOrder = send;
  // The batch may still say it at its end, and take it back at once.
  await pause(LATE_MS);
  const { orders } = await desk.readBook(getLogin());
  const isDone = !orders.some(({ symbol }) => symbol === CANCELLED.symbol);
  if (isDone && !(await poll(async () => !toasts.getDoubt(), LATE_MS)))
    faults.push(`A doubt outlives its news: ${sent} orders cancelled in turns`);
  await takeNewCalls();
  toasts.takeTold();
};
