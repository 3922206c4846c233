/*
 * Gives undefined for the identity check, so callers must test for it.
 */
import type { IdentityCheck } from './identityCheck';

export const identityCheck: IdentityCheck | undefined = undefined;
