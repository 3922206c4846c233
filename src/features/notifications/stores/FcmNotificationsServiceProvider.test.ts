/*
 * Feeds messages and tokens in through `pushes` and checks what the provider passes on. The first
 * test runs once for each kind of message. The second holds back the answers of `getToken`, so
 * that it decides which comes first, an answer or a change of token. The spies are cleared after
 * each test, so the counts start at zero.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { logger } from '#/logging/logger';
import { pushes, pushMessaging } from '#/platform/services/pushMessaging.node';
import { FcmNotificationsServiceProvider } from './FcmNotificationsServiceProvider';

const error = vi.spyOn(logger, 'error');

afterEach(() => vi.clearAllMocks());

it.each([
  ['foreground', 'subscribeForegroundNotifications'],
  ['background', 'subscribeBackgroundNotifications'],
  ['opened', 'subscribeNotificationPressed'],
] as const)('gives each subscriber a record of its own, also after one that fails: %s', (kind, subscribe) => {
  const provider = new FcmNotificationsServiceProvider();
  const [first, second] = [
    vi.fn(() => {
      throw new Error('full');
    }),
    vi.fn(),
  ];
  const stops = [first, second].map((subscriber) => provider[subscribe](subscriber));
  // `body` is null, `aps` an object and `n` a number, so none of them comes through, and `data`
  // shrinks to `alert_id`.
  pushes[kind]({ id: '1', title: 'EURUSD', body: null, data: { alert_id: '7', aps: { sound: 'x' }, n: 5 } });
  expect(second).toHaveBeenCalledExactlyOnceWith({ id: '1', title: 'EURUSD', data: { alert_id: '7' } });
  expect(first.mock.calls).toEqual(second.mock.calls);
  expect(first.mock.lastCall).not.toBe(second.mock.lastCall);
  expect(error).toHaveBeenCalledOnce();
  for (const stop of stops) stop();
  pushes[kind]({});
  expect(second).toHaveBeenCalledOnce();
});

it('tells the token and its changes, but none that is older or comes after the end', async () => {
  const answers: ((token: string) => void)[] = [];
  // Each subscription asks for the token itself, so `answers[0]` to `answers[2]` belong to the
  // three callbacks in their order.
  vi.spyOn(pushMessaging, 'getToken').mockImplementation(
    () => new Promise((resolve) => answers.push(resolve)),
  );
  const provider = new FcmNotificationsServiceProvider();
  const [kept, ended, overtaken] = [vi.fn(), vi.fn(), vi.fn()];
  const stops = [kept, ended, overtaken].map((callback) => provider.subscribeForTokenChanges(callback));
  stops[1]!();
  answers[0]!('one');
  await vi.waitFor(() => expect(kept).toHaveBeenCalledWith('one'));
  pushes.token('two');
  answers[1]!('one');
  answers[2]!('one');
  // A timer fires after the pending promise callbacks, so a late 'one' would have shown by the
  // next line.
  await new Promise((resolve) => setTimeout(resolve));
  expect(kept.mock.calls).toEqual([['one'], ['two']]);
  expect(overtaken.mock.calls).toEqual([['two']]);
  expect(ended).not.toHaveBeenCalled();
  for (const stop of stops) stop();
});
