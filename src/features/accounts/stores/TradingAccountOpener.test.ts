/*
 * Plays a client area that can open an account and still lose the reply, and checks that the
 * opener does not ask twice for the same one. Each case compares the login it gets with the number
 * of requests sent: a login without a further request means that the account was found in the
 * list. Doubt about a request is kept per accounts store, so openers made by one `create` share
 * it, while tests do not.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { ScaActionError } from '#/network/client-area/ScaActionError';
import { HttpError } from '#/network/http/HttpError';
import { UnknownOutcomeError } from '../logic/describeOpeningError';
import { TradingAccountOpener } from './TradingAccountOpener';

/**
 * Has no `status`, so the opener takes it that the request may still be worked on.
 */
const OFFLINE = new TypeError('Failed to fetch');
const refuse = (status: number) =>
  new ScaActionError([{ title: 'No' }], new HttpError('No', { status, endpoint: '' }));

const create = ({ needsToken = false } = {}) => {
  // Logins follow the length of the list: with '1' there, the next account is '2'.
  const demoAccounts = [{ login: '1' }];
  const openAccount = () => {
    const account = { login: String(demoAccounts.length + 1) };
    demoAccounts.push(account);
    return { account };
  };
  const send = vi.fn(async (_request: object) => openAccount());
  // The live account '100' is there to show that kinds are kept apart; it must not be taken for a
  // new demo account.
  const getAllAccounts = vi.fn(async () => ({ accounts: [{ login: '100' }], demoAccounts }) as never);
  const tradingAccountsStore = {
    onRefresh: vi.fn(async () => []),
    refreshAfterAccountCreation: vi.fn(async () => []),
  };
  // One object for all openers of a test. Its `tradingAccountsStore` is the key under which doubts
  // are kept, so a new opener knows of the request an earlier one has sent.
  const dependencies: ConstructorParameters<typeof TradingAccountOpener>[0] = {
    featureFlagsStore: { get: () => ({ payload: needsToken }) as never },
    networkStore: {
      scaHttpClient: { createDemoTradingAccount: send, createLiveTradingAccount: vi.fn(), getAllAccounts },
    },
    tradingAccountsStore,
  };
  /** As each opening of the form has one. */
  const createOpener = () => new TradingAccountOpener(dependencies);
  /** The next account is opened, or not, and in place of the reply there is an error. */
  const fail = (error: Error, isOpened: boolean) =>
    send.mockImplementationOnce(async () => {
      // The account then exists although the caller sees only the error, as when a reply is lost
      // on the way.
      if (isOpened) openAccount();
      throw error;
    });
  return {
    opener: createOpener(),
    createOpener,
    openAccount,
    send,
    getAllAccounts,
    tradingAccountsStore,
    fail,
  };
};

it('an account without a reply is looked for, and asked for again only if it is not there', async () => {
  const { opener, send, getAllAccounts, fail } = create();
  const open = () => opener.open('demo', { nickname: ' Ann ', other: 'x' });
  const unavailable = new HttpError('Unavailable', { status: 503, endpoint: '' });
  // '1' was known before the request, so '2' in the list must be the one asked for, and it is
  // given without a second request.
  fail(OFFLINE, true);
  expect([await open(), send.mock.calls.length]).toEqual(['2', 1]);

  fail(OFFLINE, true);
  // The first reading, before the request, works as usual; the second, which looks for the account
  // after the error, fails. So nobody knows what became of '3' until the next press finds it.
  getAllAccounts.mockImplementationOnce(getAllAccounts.getMockImplementation()!);
  getAllAccounts.mockRejectedValueOnce(new Error('still offline'));
  await expect(open()).rejects.toBeInstanceOf(UnknownOutcomeError);
  expect([await open(), send.mock.calls.length]).toEqual(['3', 2]);

  // 503 is not among the gateway statuses, so once the list shows nothing new the error itself is
  // passed on, and the next press may send at once.
  fail(unavailable, false);
  await expect(open()).rejects.toBe(unavailable);
  expect([await open(), send.mock.calls.length]).toEqual(['4', 4]);
  // Somebody who has one more opened means another one.
  expect([await open(), send.mock.calls.length]).toEqual(['5', 5]);
  // Fields without a value go out as empty strings, 'other' is left out, and the nickname loses
  // its spaces.
  const request = { accountType: '', amount: '', currency: '', leverage: '', platformType: '' };
  expect(send).toHaveBeenLastCalledWith({ ...request, nickname: 'Ann' });
});

it.each([
  ['was given up', new DOMException('', 'AbortError')],
  ['a gateway did not wait for', new HttpError('', { status: 504, endpoint: '' })],
  ['the line was cut', OFFLINE],
])('a request that %s may still be worked on, and no other one is sent meanwhile', async (_, error) => {
  // The opener measures its patience with the clock, which the test moves on by itself.
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const { createOpener, openAccount, send, fail } = create();
  // A new opener for each press, as when the form is closed and opened again. Any failure other
  // than an unknown outcome gives `false`.
  const press = () =>
    createOpener()
      .open('demo', {})
      .catch((failure) => failure instanceof UnknownOutcomeError && 'unknown');
  fail(error, false);
  // The second press finds no new account and is still within the 120 seconds, so it sends
  // nothing.
  expect([await press(), await press(), send.mock.calls.length]).toEqual(['unknown', 'unknown', 1]);
  // The account turns up late, and the next press gives its login without another request.
  openAccount();
  expect([await press(), send.mock.calls.length]).toEqual(['2', 1]);

  fail(error, false);
  expect(await press()).toBe('unknown');
  // Exactly at the limit the age is no longer below it, so the press sends again: the third
  // request, after the first and the one that failed just now.
  vi.advanceTimersByTime(120_000);
  expect([await press(), send.mock.calls.length]).toEqual(['3', 3]);
});

it('opens the first account of its kind', async () => {
  const { opener, getAllAccounts } = create();
  // Only the reading before the request sees `null`, which counts as an empty list. The login is
  // '2' because the pretended client area still holds '1'.
  getAllAccounts.mockResolvedValueOnce({ accounts: [], demoAccounts: null } as never);
  expect(await opener.open('demo', {})).toBe('2');
});

it('after a refusal an account from elsewhere is not taken for the one that was asked for', async () => {
  const { opener, openAccount, send, getAllAccounts, fail } = create();
  // A status below 500 settles the matter, so no doubt remains.
  fail(refuse(422), false);
  await expect(opener.open('demo', {})).rejects.toBeInstanceOf(ScaActionError);
  // Were the refused request still in doubt, this '2' would be taken for its result. Instead it
  // counts as known, and a second request opens '3'.
  openAccount();
  expect([await opener.open('demo', {}), send.mock.calls.length]).toEqual(['3', 2]);
  // An error of the client area itself is no refusal, be it that it gives reasons.
  fail(refuse(500), true);
  expect([await opener.open('demo', {}), send.mock.calls.length]).toEqual(['4', 3]);
  // Where the accounts cannot be read after it, the next press looks for them first.
  fail(refuse(500), true);
  // Again the reading before the request works and the one after it fails. The error is passed on,
  // but the doubt stays, so the next press finds '5' and the count remains at 4.
  getAllAccounts.mockImplementationOnce(getAllAccounts.getMockImplementation()!);
  getAllAccounts.mockRejectedValueOnce(OFFLINE);
  await expect(opener.open('demo', {})).rejects.toBeInstanceOf(ScaActionError);
  expect([await opener.open('demo', {}), send.mock.calls.length]).toEqual(['5', 4]);
});

it.each([
  [false, 'onRefresh', 'refreshAfterAccountCreation'],
  [true, 'refreshAfterAccountCreation', 'onRefresh'],
] as const)('where new accounts need a new token (%j), it comes first', async (needsToken, used, unused) => {
  const { opener, tradingAccountsStore } = create({ needsToken });
  // The failure must neither reach the caller nor lead to the other way of reloading.
  tradingAccountsStore[used].mockRejectedValueOnce(OFFLINE);
  await opener.reloadAccounts();
  expect(tradingAccountsStore[used]).toHaveBeenCalledOnce();
  expect(tradingAccountsStore[unused]).not.toHaveBeenCalled();
});
