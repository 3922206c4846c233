/*
 * Tests how FlagClient moves from the flags that the page fetched early to a connection of its
 * own. `open` plays the page's answer through a mock and the service through `connect`, whose
 * listener the tests call by hand, while fake timers pass the waits in between.
 */
import { afterEach, beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { takeEarlyAnswer } from '#/platform/connection/takeEarlyAnswer';
import { FlagClient } from './FlagClient';
import type { ConnectToFlagService } from './FlagConnection';

vi.mock('#/platform/connection/takeEarlyAnswer');

/** `body` is what the page was given when it asked. */
const open = (body?: string) => {
  const answer = body === undefined ? undefined : Promise.resolve(new Response(body));
  vi.mocked(takeEarlyAnswer).mockReturnValueOnce(answer);
  const connect = vi.fn<ConnectToFlagService>(() => ({ close: () => {} }));
  const client = new FlagClient(connect);
  onTestFinished(() => client.close());
  const heard: unknown[] = [];
  client.onChange(() => heard.push(client.allFlags()));
  const outcome = client.identify({ kind: 'guest', key: 'guest' }).then(
    () => 'ready',
    () => 'failed',
  );
  return { client, connect, heard, outcome };
};

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

it('begins with the flags that the page has asked for, and then hears of changes alone', async () => {
  const { connect, heard, outcome } = open('{ "A": { "value": true, "version": 7 }, "B": null }');
  expect(await outcome).toBe('ready');
  expect([heard, connect.mock.calls.length]).toEqual([[{ A: true }], 0]);

  await vi.advanceTimersByTimeAsync(4000);
  // The first of the three equals what the page gave, so it is no news and goes unheard.
  for (const A of [true, false, true]) connect.mock.lastCall![1].onFlags({ A });
  expect(heard).toEqual([{ A: true }, { A: false }, { A: true }]);
});

it('connects anew when the service is silent after the flags of the page', async () => {
  const { connect } = open('{ "A": { "value": true } }');
  // The first connection opens at 3000 ms and has 5000 ms to answer, so the second comes at 8000
  // ms.
  await vi.advanceTimersByTimeAsync(9000);
  expect(connect).toHaveBeenCalledTimes(2);
});

it.each([undefined, '', 'null', '<html>'])('asks the service at once when the page has %j', async (body) => {
  const { connect, heard, outcome } = open(body);
  await vi.advanceTimersByTimeAsync(10);
  // No flags at all still differ from no answer, so even this empty set is reported.
  connect.mock.lastCall![1].onFlags({});
  expect([await outcome, heard]).toEqual(['ready', [{}]]);
});

it('asks for nobody who has gone meanwhile', async () => {
  const { client, connect, heard } = open('{ "A": { "value": true } }');
  // The early answer is still pending here, so it is dropped when it arrives and no timer is set.
  // The promise of `identify` stays open, which is why `outcome` is not awaited.
  client.close();
  await vi.advanceTimersByTimeAsync(9000);
  expect([heard, connect.mock.calls]).toEqual([[], []]);
});
