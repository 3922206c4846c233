/*
 * Reduces the client area's signs of an identity check to one state, the first that fits.
 */
import { AccountStatusSCA, type ScaVerification } from '#/network/client-area/clientAreaReplies';

export type IdentityState = 'approved' | 'pending-review' | 'required' | 'not-required';

/** How far the check of a person's identity is. */
export const deriveIdentityState = (
  verification: Pick<
    ScaVerification,
    'electronicallyVerified' | 'id' | 'idvRedirectUrl' | 'requireDocument' | 'webIdUrl'
  >,
  status: string | undefined,
): IdentityState => {
  const { electronicallyVerified, id, idvRedirectUrl, requireDocument, webIdUrl } = verification;
  // Comes before the status, so a verified person in LEAD5 is approved and not pending.
  if (id === 'verified' || electronicallyVerified) return 'approved';
  if (status === AccountStatusSCA.LEAD5) return 'pending-review';
  // An address outweighs 'skipped', which counts only on the next line, where a document alone is
  // asked for.
  if (idvRedirectUrl || webIdUrl) return 'required';
  return requireDocument && id !== 'skipped' ? 'required' : 'not-required';
};
