import { extractAuth0ErrorCode } from '#/features/registration/logic/extractAuth0ErrorCode';

/** The refusals that the login has words for, each with its key under `loginScreen.errors.server`. */
export const serverErrorKeyByAuth0Code = {
  invalid_grant: 'loginFailed',
  invalid_user_password: 'loginFailed',
  too_many_attempts: 'temporarilyLocked',
  unauthorized: 'accountDisabled',
  access_denied: 'accountDisabled',
} as const;

type LoginAuth0ErrorCode = keyof typeof serverErrorKeyByAuth0Code;

export const getLoginAuth0ErrorCode = (error: unknown): LoginAuth0ErrorCode | undefined => {
  const code = extractAuth0ErrorCode(error);
  return code && Object.hasOwn(serverErrorKeyByAuth0Code, code) ? (code as LoginAuth0ErrorCode) : undefined;
};
