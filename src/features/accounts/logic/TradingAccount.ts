import type { ClientAreaAccount } from '#/network/client-area/clientAreaReplies';

/** The trading platform of an account. */
export enum PlatformTypes {
  MT4 = 0,
  MT5 = 1,
  cTrader = 2,
  TradingView = 3,
  Zelvarin = 4,
}

export const AccountStatus = {
  FULL_TRADING: 'FULL_TRADING',
  CLOSE_ONLY: 'CLOSE_ONLY',
  READ_ONLY: 'READ_ONLY',
  TERMINATED: 'TERMINATED',
  EXPIRED: 'EXPIRED',
} as const;

export type TradingAccount = Omit<ClientAreaAccount, 'platformType'> & {
  /** The connector's name for it. */
  accountId: string;
  platformType: PlatformTypes;
  isDemo: boolean;
  /** Added when the account is read, never stored. */
  wsConnectorUrl?: string;
};

/** The accounts by `accountId`, in the order in which they are shown. */
export type TradingAccountsRegistry = Readonly<Record<string, TradingAccount>>;

export const toTradingAccountId = (login: string): string => `default:${login}`;

/** The number by which users know the account. */
export const toLogin = (accountId: string): string => accountId.split(':')[1] ?? '';

const PLATFORM = 'Zelvarin';

export const isTradingViewPlatform = (platformLabel: string | undefined): boolean =>
  platformLabel === 'TradingView';

/** Whether this app can trade the account. */
export const isTradableAccount = ({
  platformLabel,
  serverName,
}: Pick<TradingAccount, 'platformLabel' | 'serverName'>): boolean =>
  platformLabel === PLATFORM || (isTradingViewPlatform(platformLabel) && !!serverName?.includes(PLATFORM));

/** Exactly one live account, and that one temporary. Demo accounts may stand beside it. */
export const hasOnlyTemporaryLiveAccount = (accounts: readonly TradingAccount[]): boolean => {
  const live = accounts.filter(({ isDemo }) => !isDemo);
  return live.length === 1 && live[0]!.isTemporary;
};
