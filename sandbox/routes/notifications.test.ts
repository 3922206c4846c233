/*
 * Offers three kinds of token to the guest subscription and checks the status of the reply, so
 * that the pattern for tokens is tried with both good and bad input.
 */
import { expect, test } from 'vitest';
import { startTrader } from '../../test/startTrader.ts';

test.each([
  ['an Android phone or an iPhone', `${'c'.repeat(22)}:APA91b${'x-_9'.repeat(33)}`, 200],
  ['a browser', 'b4e1c2d0-8a57-4c1e-9f3b-2d6a7e5c4b19', 200],
  ["Apple's own token", 'a1'.repeat(32), 400],
] as const)('only what a push can be addressed to is registered: %s', async (_, push_token, status) => {
  const { request } = await startTrader();
  const reply = await request('POST', '/bff/v1/notifications/guest/subscribe', { push_token, locale: 'en' });
  expect(reply.status).toBe(status);
});
