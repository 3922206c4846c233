/*
 * Finds the caller's account by its id. A missing caller, an unknown id and another person's
 * account all get the same refusal.
 */
import { toAccountId } from '../people/accounts.ts';
import type { Person, SandboxAccount } from '../people/Person.ts';
import { ConnectorError } from './envelope.ts';

/**
 * Returns `never`, so `?? refuse()` leaves the type of the value before it without `undefined`.
 */
export const refuse = (): never => {
  throw new ConnectorError('ERROR_CODES_UNAUTHORIZED', 'Log in to an account first');
};

export const findOwnAccount = (caller: Person | undefined, accountId: string): SandboxAccount =>
  caller?.accounts.find((account) => toAccountId(account) === accountId) ?? refuse();
