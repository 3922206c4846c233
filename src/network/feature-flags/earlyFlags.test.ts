/*
 * Checks in fake time how the web connection should divide the work between an answer the page
 * asked for early and the SDK. Both are mocked, so a case sets the early body, lets time pass and
 * compares what reached `onFlags` with how often the SDK was connected.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { takeEarlyAnswer } from '#/platform/connection/takeEarlyAnswer';
import { env } from '../config/env';
import { connectToFlagSdk } from './connectToFlagSdk';
import { connectToFlagService } from './connectToFlagService.web';

vi.mock('#/platform/connection/takeEarlyAnswer');
vi.mock('./connectToFlagSdk');

const context = { kind: 'guest', key: 'guest' };
const sdk = vi.mocked(connectToFlagSdk);
const onFlags = vi.fn();

/** `body` is what the page was given when it asked. */
const connect = (body?: string) => {
  vi.mocked(takeEarlyAnswer).mockReturnValue(
    body === undefined ? undefined : Promise.resolve(new Response(body)),
  );
  return connectToFlagService(context, { onFlags, onFailure: () => {} })!;
};

beforeEach(() => {
  vi.useFakeTimers();
  env.FLAGS_ADDRESS = 'https://flags.test';
  env.LAUNCH_DARKLY_CLIENT_SIDE_ID = 'id';
  sdk.mockReturnValue({ close: () => {} });
});

afterEach(() => {
  vi.useRealTimers();
  // Also forgets the recorded calls, so that each case counts from zero.
  vi.resetAllMocks();
});

it('begins with the flags that the page has asked for, and then hears of every change alone', async () => {
  connect('{ "A": { "value": true, "version": 7 } }');
  await vi.advanceTimersByTimeAsync(100);
  expect([onFlags.mock.calls, sdk.mock.calls]).toEqual([[[{ A: true }]], []]);

  await vi.advanceTimersByTimeAsync(5000);
  const [, listener] = sdk.mock.calls[0]!;
  for (const A of [true, false, true]) listener.onFlags({ A });
  // Expects three calls, not four: the SDK's first true repeats the early one and is no change.
  expect(onFlags.mock.calls).toEqual([[{ A: true }], [{ A: false }], [{ A: true }]]);
});

// None of these holds a usable flag: no answer, an empty one, JSON null, markup, and a key without
// a record.
it.each([undefined, '', 'null', '<html>', '{ "A": null }'])(
  'asks at once when the page has %j',
  async (body) => {
    connect(body);
    await vi.advanceTimersByTimeAsync(100);
    expect([onFlags.mock.calls.length, sdk.mock.calls.length]).toEqual([0, 1]);
  },
);

it('asks for nobody who has gone meanwhile', async () => {
  // Both close before a promise can settle, one with an early answer and one without.
  connect('{ "A": { "value": true } }').close();
  connect().close();
  await vi.advanceTimersByTimeAsync(5000);
  expect([onFlags.mock.calls, sdk.mock.calls]).toEqual([[], []]);
});
