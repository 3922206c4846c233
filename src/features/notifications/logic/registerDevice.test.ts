/*
 * Tests the registration of the device against a real HTTP server on this machine, and the expiry
 * of a campaign against a fake clock. The server answers with the shared `status` and notes each
 * request in `received`. A test calls prepare() first, which points `env` at the server and stubs
 * the device token.
 */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, afterEach, beforeAll, expect, it, vi } from 'vitest';
import { trackingActions, trackingState } from '#/features/client-area/stores/trackingState';
import { logger } from '#/logging/logger';
import { env } from '#/network/config/env';
import { pushMessaging } from '#/platform/services/pushMessaging';
import { checkToResetUtms } from './checkToResetUtms';
import { registerDevice, requestNotificationPermission } from './registerDevice';

let status = 202;
/**
 * Emptied after each test through its length, because the server keeps writing to this same array.
 */
const received: { authorization?: string; encoding?: string | string[]; body: unknown }[] = [];
const server = createServer(async (request, response) => {
  const { authorization, 'accept-encoding': encoding } = request.headers;
  // The body arrives in chunks, which are joined before they are parsed.
  const body = JSON.parse(Buffer.concat(await Array.fromAsync(request)).toString());
  received.push({ authorization, encoding, body });
  response.writeHead(status).end();
});

beforeAll(async () => {
  // Port 0 lets the system choose a free one. The promise waits until the server listens, since
  // prepare() reads the chosen port from its address.
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
});
afterAll(() => {
  server.close();
});

const prepare = (settings = {}) => {
  const { port } = server.address() as AddressInfo;
  // `settings` comes last so that a test can override the defaults. restoreAllMocks does not undo
  // this change to `env`, so each test that needs it calls prepare() again.
  Object.assign(env, {
    APP_ENV: 'beta',
    NOTIFICATION_API_ADDRESS: `http://127.0.0.1:${port}/api/v1`,
    ...settings,
  });
  vi.spyOn(pushMessaging, 'getSystemToken').mockResolvedValue('device-1');
  return {
    debug: vi.spyOn(logger, 'debug'),
    warn: vi.spyOn(logger, 'warn'),
    error: vi.spyOn(logger, 'error'),
  };
};

afterEach(() => {
  received.length = 0;
  vi.restoreAllMocks();
});

it.each([
  [202, 'debug', '[registerDevice] Device registered successfully:'],
  [409, 'debug', '[registerDevice] Device already registered:'],
  [500, 'error', '[registerDevice] Error registering device:'],
] as const)('registers the device, and judges a %i', async (answer, level, message) => {
  status = answer;
  const log = prepare();
  await registerDevice();
  expect(received).toEqual([
    {
      authorization: undefined,
      encoding: 'identity',
      body: expect.objectContaining({ device_token: 'device-1', platform: 'node', locale: 'en' }),
    },
  ]);
  expect(log[level]).toHaveBeenCalledExactlyOnceWith(message, answer);
});

it('sends nothing without a token or an address, and does not fail', async () => {
  const { warn } = prepare();
  // The token fails for one call only. The next registerDevice stops at the missing address
  // instead, so both paths end in a warning and neither reaches the server.
  vi.mocked(pushMessaging.getSystemToken).mockRejectedValueOnce(new Error('no service'));
  await registerDevice();
  prepare({ NOTIFICATION_API_ADDRESS: undefined });
  await registerDevice();
  expect(warn).toHaveBeenCalledTimes(2);
  expect(received).toEqual([]);
});

it.each([
  ['granted', 'beta', 1],
  ['limited', 'beta', 1],
  ['granted', 'prod', 0],
  ['blocked', 'beta', 0],
] as const)('asks for notifications: %s in %s', async (permission, APP_ENV, registrations) => {
  // Only the number of requests matters here: 'limited' counts like 'granted', and a grant in
  // 'prod' sends nothing.
  prepare({ APP_ENV });
  vi.spyOn(pushMessaging, 'requestPermission').mockResolvedValue(permission);
  await requestNotificationPermission();
  expect(received).toHaveLength(registrations);
});

it('forgets a campaign once its time is over', () => {
  vi.useFakeTimers({ now: 1000 });
  const reset = vi.spyOn(trackingActions, 'reset');
  // With the clock at 1000, 0 means no expiry, 1000 is not yet past, and 999 is. Each round first
  // checks that the earlier ones reset nothing, and the state after the loop shows that the last
  // one did.
  for (const expiration of [0, 1000, 999]) {
    expect(reset).not.toHaveBeenCalled();
    trackingActions.setExpiration(expiration);
    checkToResetUtms();
  }
  expect(trackingState.expiration).toBe(0);
  vi.useRealTimers();
});
