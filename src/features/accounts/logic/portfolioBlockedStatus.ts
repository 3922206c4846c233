export const ACCOUNT_STATUS_TYPE = {
  UNAUTHORIZED: 'unauthorized',
  NO_TRADING_ACCOUNT: 'noTradingAccount',
  PENDING_APPLICATION: 'pendingApplication',
  PENDING_APPROVAL: 'pendingApproval',
} as const;

export type ACCOUNT_STATUS_TYPE = (typeof ACCOUNT_STATUS_TYPE)[keyof typeof ACCOUNT_STATUS_TYPE];

export const GateErrorType = {
  /** The accounts could not be loaded. */
  UNABLE_TO_LOAD: 'unable-to-load',
  /** The active account has expired or is gone. */
  UNABLE_TO_FIND_ACTIVE_ACCOUNT: 'unable-to-find-active-account',
} as const;

export type GateErrorType = (typeof GateErrorType)[keyof typeof GateErrorType];

/** Why an account cannot be used. */
export type PortfolioBlockedStatus = GateErrorType | ACCOUNT_STATUS_TYPE;

const PORTFOLIO_BLOCKED_STATUSES: readonly PortfolioBlockedStatus[] = [
  'unable-to-load',
  'unable-to-find-active-account',
  'pendingApplication',
  'noTradingAccount',
  'pendingApproval',
  'unauthorized',
];

const statuses = new Set<unknown>(PORTFOLIO_BLOCKED_STATUSES);

export const isPortfolioBlockedStatus = (value: unknown): value is PortfolioBlockedStatus =>
  statuses.has(value);
