export const ACCOUNT_STATUS_TYPE = {
  UNAUTHORIZED: 'unauthorized',
  NO_TRADING_ACCOUNT: 'noTradingAccount',
  PENDING_APPLICATION: 'pendingApplication',
  PENDING_APPROVAL: 'pendingApproval',
} as const;

export type ACCOUNT_STATUS_TYPE = (typeof ACCOUNT_STATUS_TYPE)[keyof typeof ACCOUNT_STATUS_TYPE];

export const GateErrorType = {
  /** Somebody is signed in, but their session cannot be renewed for now. */
  RESTORING_SESSION: 'restoring-session',
  /** The accounts could not be loaded. */
  UNABLE_TO_LOAD: 'unable-to-load',
  /** The active account has expired or is gone. */
  UNABLE_TO_FIND_ACTIVE_ACCOUNT: 'unable-to-find-active-account',
} as const;

export type GateErrorType = (typeof GateErrorType)[keyof typeof GateErrorType];

/** Why an account cannot be used. */
export type PortfolioBlockedStatus = GateErrorType | ACCOUNT_STATUS_TYPE;

const statuses = new Set<unknown>([...Object.values(GateErrorType), ...Object.values(ACCOUNT_STATUS_TYPE)]);

export const isPortfolioBlockedStatus = (value: unknown): value is PortfolioBlockedStatus =>
  statuses.has(value);
