/*
 * Runs settleLostReply against a scripted series of look-ups on a fake clock, and checks whether
 * its caller ends up with what was read back or with the very error that `send` threw.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { ProtoOrvoErrorCodes } from '#/protocol/generated/envelope';
import { settleLostReply } from './settleLostReply';
import { TradingSDKError } from './TradingSDKError';

const fail = (httpStatus?: number) =>
  new TradingSDKError({
    errorCode: ProtoOrvoErrorCodes.ERROR_CODES_BAD_REQUEST,
    description: 'No',
    address: '',
    httpStatus,
  });
const [refusal, loss, offline] = [fail(200), fail(), new Error('offline')];

it.each<[string, Error, (Error | string | undefined)[], Error | string]>([
  ['it was refused', refusal, ['one like it'], refusal],
  ['it is there', loss, ['made'], 'made'],
  ['it is not there', loss, [undefined, 'one like it'], loss],
  ['it is there once the connection is back', loss, [offline, offline, 'made'], 'made'],
  ['nobody could look for long', loss, [offline, offline, offline, 'made'], loss],
])('tells what became of a change: %s', async (_, failure, looks, expected) => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const answers = looks.values();
  const readBack = async () => {
    const { value } = answers.next();
    if (value instanceof Error) throw value;
    return value;
  };
  // Caught before the clock moves, so a rejection never goes unhandled and becomes a value that
  // `toBe` can compare.
  const outcome = settleLostReply(() => Promise.reject(failure), readBack).catch((error) => error);
  // Three looks have two pauses of 1000 ms between them, so the last row never reaches its fourth
  // entry, 'made'.
  await vi.advanceTimersByTimeAsync(10_000);
  expect(await outcome).toBe(expected);
});
