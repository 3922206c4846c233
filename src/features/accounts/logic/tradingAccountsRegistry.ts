/*
 * Turns the client area's account lists into one flat, ordered list, and that list into a registry
 * keyed by account id. A wrapper around the storage passes the same registry to and from the disk:
 * what is read is fitted to an example and keyed anew, and the figures are dropped in both
 * directions.
 */
import { logger } from '#/logging/logger';
import type { ClientAreaAccount, ScaAllAccountsResponse } from '#/network/client-area/clientAreaReplies';
import { ACCOUNT } from '#/network/client-area/replyExamples';
import { type Example, fitTo } from '#/state/fitTo';
import type { PersistStorage } from '#/state/MmkvStorage';
import { type TradingAccount, type TradingAccountsRegistry, toTradingAccountId } from './TradingAccount';

/**
 * Gives an array so that `flatMap` can drop a null entry: it is logged, and the other accounts
 * survive.
 */
const normalise = (account: ClientAreaAccount): TradingAccount[] => {
  if (typeof account === 'object' && account !== null) {
    return [
      {
        ...account,
        platformType: Number(account.platformType),
        accountId: toTradingAccountId(account.login),
        isDemo: 'demo_account_metadata' in account,
      },
    ];
  }
  logger.error('[normalizeTradingAccounts] failed to normalize account undefined');
  return [];
};

/** Full live accounts first, then temporary ones, then demo accounts. */
export const normalizeTradingAccounts = (reply: ScaAllAccountsResponse): TradingAccount[] => {
  // A missing list counts as empty. Filtering keeps the reply's order within each group.
  const accounts = reply.accounts ?? [];
  const permanent = accounts.filter((account) => !account?.isTemporary);
  const temporary = accounts.filter((account) => account?.isTemporary);
  return [...permanent, ...temporary, ...(reply.demoAccounts ?? [])].flatMap(normalise);
};

/**
 * If two accounts share an id, the later one wins.
 */
export const toTradingAccountsRegistry = (accounts: readonly TradingAccount[]): TradingAccountsRegistry =>
  Object.fromEntries(accounts.map((account) => [account.accountId, account]));

const withoutFigures = (registry: TradingAccountsRegistry | undefined): TradingAccountsRegistry | undefined =>
  registry &&
  Object.fromEntries(
    Object.entries(registry).map(([id, { balance, freeMargin, ...account }]) => [id, account]),
  );

const STORED: Example<TradingAccount[]> = [
  { ...ACCOUNT, accountId: '', platformType: 0, isDemo: false },
  'accountId',
  'login',
];

/**
 * The stored keys are ignored: each key is taken again from the account's own `accountId`.
 */
const readStored = (registry: TradingAccountsRegistry | undefined): TradingAccountsRegistry | undefined =>
  registry && toTradingAccountsRegistry(fitTo<TradingAccount[]>(STORED, Object.values(registry)) ?? []);

/** Money stays off the disk: an old balance would be wrong, and it is nobody's business. */
export const createTradingAccountsPersistStorage = (
  storage: PersistStorage<TradingAccountsRegistry>,
): PersistStorage<TradingAccountsRegistry> => ({
  tag: storage.tag,
  // Figures are dropped on reading too, so a stored copy that still holds them does not bring them
  // back.
  getSync: () => withoutFigures(readStored(storage.getSync())),
  setSync: (registry) => storage.setSync(withoutFigures(registry)),
});
