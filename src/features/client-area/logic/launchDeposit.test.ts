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
  ['the live account in use', second, [first, second], ['5003']],
  ['the only live one beside a demo account in use', demo, [first], ['5002']],
  ['none where the page asks for one of several', demo, [first, second], []],
  ['none that gets another login', temporary, [temporary], []],
])('the word after a deposit names %s', async (_, activeAccount, liveTradingAccounts, named) => {
  const store = {
    activeAccount,
    tradingAccountsStore: { liveTradingAccounts },
    localeStore: { strings: { quickDeposit: { depositArrival: (login: string) => login } } },
    toastStore: { hide: () => {}, show: ({ title }: { title: string }) => words.push(title) },
  };
  const words: string[] = [];
  setRootStore(store as never);
  vi.mocked(launchSca).mockImplementation(async () => {
    store.activeAccount = first;
    return { type: 'dismiss' };
  });
  await launchDeposit();
  expect(words).toEqual(named);
});
