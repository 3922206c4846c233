/** Why a session ended, as logs and monitoring name it. */
export const LogoutReason = {
  USER_INITIATED: 'user initiated',
  UNAUTHORIZED_ACCESS_TO_USER_PROFILE: 'unauthorized access to user profile',
  UNAUTHORIZED_ACCESS_TO_ACCOUNT_DATA: 'unauthorized access to account data',
  NO_CREDENTIALS_FOUND_FOR_LOGGED_IN_USER: 'no credentials found for logged in user',
  USER_INITIATED_WHEN_ENCOUNTERING_TEMPORARY_ACCOUNT_ERROR:
    'User initiated logout when encountering temporary account error',
} as const;

/** Whether the user wanted it. Everybody else is told that their session has ended. */
export const isWanted = (reason: LogoutArguments['reason']): boolean =>
  reason === LogoutReason.USER_INITIATED ||
  reason === LogoutReason.USER_INITIATED_WHEN_ENCOUNTERING_TEMPORARY_ACCOUNT_ERROR;

export type LogoutArguments = { reason: (typeof LogoutReason)[keyof typeof LogoutReason] };
