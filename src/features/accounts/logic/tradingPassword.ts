import type { TradingAccount } from './TradingAccount';

type Account = Pick<TradingAccount, 'isDemo' | 'platformLabel'>;

/** Through the client area. */
export const canResetTradingPassword = ({ isDemo, platformLabel }: Account): boolean =>
  !isDemo && (platformLabel === 'MT4' || platformLabel === 'MT5');

/** On the platform's own page. */
export const canResetTradingPasswordCTrader = ({ platformLabel }: Account): boolean =>
  platformLabel === 'cTrader';
