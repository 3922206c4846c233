/*
 * Runs the limiter on a fake clock that starts at zero, with a stubbed health check and a flag
 * that can change, and reads its behaviour from the times at which the checks come. A refusal
 * starts the lock, and advancing the clock then plays the chain of checks, where a bad or failing
 * one locks again. No request is sent: `onRequest` and `onError` are called by hand.
 */
import { observable, runInAction } from 'mobx';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { ProtoOrvoErrorCodes, ProtoOrvoPayloadType } from '#/protocol/generated/envelope';
import { RateLimitInterceptor } from './RateLimitInterceptor';

const refused = { errorCode: ProtoOrvoErrorCodes.ERROR_CODES_TOO_MANY_REQUESTS };
const order = { payloadType: ProtoOrvoPayloadType.PAYLOAD_TYPE_NEW_ORDER_REQ };
const healthCheckRequest = { payloadType: ProtoOrvoPayloadType.PAYLOAD_TYPE_HEALTH_CHECK_REQ };

beforeEach(() => {
  vi.useFakeTimers({ now: 0 });
});
afterEach(() => {
  vi.useRealTimers();
});

const create = (payload: unknown = { enabled: true }) => {
  const flag = observable.box(payload);
  const healthCheck = vi.fn(async () => ({ isInCooldown: true }));
  const limiter = new RateLimitInterceptor({
    featureFlagsStore: { get: () => ({ payload: flag.get() }) },
    getConnectorHttpClient: () => ({ healthCheck }),
  });
  return { limiter, healthCheck, setFlag: (next: unknown) => runInAction(() => flag.set(next)) };
};

describe('the lock', () => {
  it('holds back every call but the health checks, which come less and less often until one is good', async () => {
    const { limiter, healthCheck } = create();
    const checks: number[] = [];
    healthCheck.mockImplementation(async () => {
      checks.push(Date.now());
      // A check that fails counts as one that finds the cool-down still on.
      if (checks.length === 2) throw new Error('offline');
      // The checks at 1000, 4000 and 9000 keep the lock, by a cool-down, an error and a cool-down
      // again; the fourth opens it. The waits are 1000, 3000, 5000 and, as the list ends there,
      // 5000 once more.
      return { isInCooldown: checks.length < 4 };
    });

    limiter.onRequest(order);
    limiter.onError(refused);
    // From a call that was under way already.
    limiter.onError(refused);
    expect(() => limiter.onRequest(order)).toThrow('Rate limit exceeded: Client-side lock active');
    expect(() => limiter.onRequest(healthCheckRequest)).not.toThrow();
    expect(limiter.lockExpiresAt).toBe(1000);

    await vi.advanceTimersByTimeAsync(1000);
    expect(limiter.lockExpiresAt).toBe(4000);
    // Stops at 13,999, one millisecond before the check that opens the lock.
    await vi.advanceTimersByTimeAsync(12_999);
    expect(limiter.isRateLimited).toBe(true);
    await vi.advanceTimersByTimeAsync(60_000);
    expect(checks).toEqual([1000, 4000, 9000, 14_000]);
    expect(limiter).toMatchObject({ isRateLimited: false, lockExpiresAt: undefined });
    limiter.onRequest(order);
  });

  // A list with no number in it gives way to the default waits, and a payload without `enabled:
  // true` brings no lock, whatever its waits.
  it.each([
    [{ enabled: true, backoffDurationsMs: [2000] }, [2000, 4000, 6000, 8000]],
    [{ enabled: true, backoffDurationsMs: [null] }, [1000, 4000, 9000]],
    [{ backoffDurationsMs: [2000] }, []],
    [null, []],
  ])('follows the flag %j', async (payload, expected) => {
    const { limiter, healthCheck } = create(payload);
    const checks: number[] = [];
    healthCheck.mockImplementation(async () => {
      checks.push(Date.now());
      return { isInCooldown: true };
    });
    limiter.onError(refused);
    await vi.advanceTimersByTimeAsync(9000);
    expect(checks).toEqual(expected);
  });

  it.each([
    ['before a check', 500],
    ['during a check that fails', 1500],
  ])('does not outlive a flag that goes off %s', async (_, offAt) => {
    const { limiter, healthCheck, setFlag } = create();
    healthCheck.mockImplementation(async () => {
      await new Promise((resolve) => setTimeout(resolve, 1000));
      throw new Error('offline');
    });
    limiter.onError(refused);
    // The check begins at 1000 and fails at 2000, so 500 falls before it and 1500 in the middle.
    await vi.advanceTimersByTimeAsync(offAt);
    setFlag({ enabled: false });
    expect(() => limiter.onRequest(order)).not.toThrow();
    // Lets the timer or the failing check finish with the flag off, which resets the count; a
    // count left over would lock again as soon as the flag returns.
    await vi.advanceTimersByTimeAsync(10_000);
    setFlag({ enabled: true });
    expect(() => limiter.onRequest(order)).not.toThrow();
  });
});
