import { IdentityProviderUnreachableError } from './IdentityProviderError';

/** Whether no answer came at all. One that was of no use, such as a 502, has no cause and is not the user's to mend. */
export const isConnectionFailure = (error: unknown): boolean =>
  error instanceof IdentityProviderUnreachableError && error.cause !== undefined;
