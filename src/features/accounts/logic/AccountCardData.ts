import type { TradingAccount } from './TradingAccount';

/** An account as its card shows it. */
export type AccountCardData = Pick<
  TradingAccount,
  'accountId' | 'groupCode' | 'platformLabel' | 'currency' | 'isDemo' | 'isTemporary'
> & {
  accountNumber: string;
  accountName: string;
  /** Absent when nobody has reported one. */
  balance: number | undefined;
};

/** What the connector has reported is newer than what the client area knows, also when it is 0. */
export const toAccountCardData = (account: TradingAccount, reportedBalance?: number): AccountCardData => ({
  accountId: account.accountId,
  groupCode: account.groupCode,
  platformLabel: account.platformLabel,
  currency: account.currency,
  isDemo: account.isDemo,
  isTemporary: account.isTemporary,
  accountNumber: account.login,
  accountName: account.nickname || account.accountName,
  balance: reportedBalance ?? account.balance ?? undefined,
});
