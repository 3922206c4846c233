import { expect, it, vi } from 'vitest';
import { monitoring } from '#/platform/services/monitoring';
import { BUY, GTC, MARKET } from '../../sandbox/desk/trades';
import { setFaults, signIn, startStores, withSandbox } from '../../test/startStores';

withSandbox();

const ORDER = { accountId: 'default:5001', symbol: 'EURUSD', side: BUY, type: MARKET, tif: GTC, volume: 0.3 };

it('monitoring hears once how long each order took and how it ended, and nothing of what was traded', async () => {
  const app = await startStores();
  await signIn(app);
  const { connectorHttpClient } = app.networkStore;
  const addAction = vi.spyOn(monitoring, 'addAction');
  const addError = vi.spyOn(monitoring, 'addError');
  const place = async (faults: object) => {
    await setFaults(faults);
    await connectorHttpClient.placeOrder(ORDER).catch(() => {});
  };
  await place({});
  await place({ nextCallError: 6 });
  await place({ loseNextReply: '502' });
  // Shortens the minute that a call may take.
  connectorHttpClient.onBeforeRequestCreated(({ xhr }) =>
    Object.defineProperty(xhr, 'timeout', { get: () => 200, set: () => {} }),
  );
  const startedAt = performance.now();
  await place({ loseNextReply: 'hang' });
  const longest = Math.ceil(performance.now() - startedAt);

  const orders = addAction.mock.calls.filter(([, details]) => details?.method === 'placeOrder');
  expect(orders).toEqual(
    ['answered', 'refused', 'lost', 'unanswered'].map((outcome) => [
      'connector_call',
      { method: 'placeOrder', outcome, durationMs: expect.any(Number) },
    ]),
  );
  const failures = addError.mock.calls.filter(([{ attributes }]) => attributes?.method === 'placeOrder');
  expect(failures).toHaveLength(3);
  const lastMs = orders.at(-1)?.[1]?.durationMs;
  expect(lastMs).toBeGreaterThanOrEqual(190);
  expect(lastMs).toBeLessThanOrEqual(longest);
});
