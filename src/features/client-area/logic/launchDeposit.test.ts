/*
 * Checks which account, if any, the message after a deposit names. The launch is mocked to end at
 * once, and a fake root store collects the titles of the messages shown.
 */
import { expect, it, vi } from 'vitest';
import { setRootStore } from '#/root/getRootStore';
import { createFakeTradingAccount } from '../../../../test/doubles/createFakeTradingAccount';
import { launchDeposit } from './launchDeposit';
import { launchSca } from './launchSca';

vi.mock('./launchSca', () => ({ launchSca: vi.fn() }));

const demo = createFakeTradingAccount({ id: 5001, isDemo: true });
const first = createFakeTradingAccount({ id: 5002 });
const second = createFakeTradingAccount({ id: 5003 });
const temporary = createFakeTradingAccount({ id: 5004, isTemporary: true });

it.each([
  ['the account that the money is for', { account: second }, [first, second], ['5003']],
  ['the only live one', {}, [demo, first], ['5002']],
  ['none where the page asks for one of several', {}, [first, second, demo], []],
  ['none that gets another login', {}, [temporary], []],
])('the word after a deposit names %s', async (_, options, allTradingAccounts, named) => {
  // The fake text returns the login alone, so each collected word is the login of the account that
  // was named.
  const store = {
    tradingAccountsStore: { allTradingAccounts },
    localeStore: { strings: { quickDeposit: { depositArrival: (login: string) => login } } },
    toastStore: { hide: () => {}, show: ({ title }: { title: string }) => words.push(title) },
  };
  const words: string[] = [];
  setRootStore(store as never);
  // There is no `screenEnd` or `hasFailed` in this result, so the code goes straight on to the
  // message as after an ordinary close.
  vi.mocked(launchSca).mockResolvedValue({ type: 'dismiss' });
  await launchDeposit(options);
  expect(words).toEqual(named);
});
