import type { IdentityCheck } from './identityCheck';

/** A test may put other functions here. */
export const identityCheck: IdentityCheck | undefined = {
  launch: async () => ({ success: false, status: 'Initial' }),
  dismiss: () => {},
};
