/*
 * Checks the order in which the signs of an identity check are weighed, from verified down to
 * nothing asked for.
 */
import { expect, it } from 'vitest';
import { deriveIdentityState } from './deriveIdentityState';

it.each([
  [{ id: 'verified', webIdUrl: '/identity' }, 'lead_5', 'approved'],
  [{ electronicallyVerified: true, requireDocument: true }, 'lead_4', 'approved'],
  [{ webIdUrl: '/identity' }, 'lead_5', 'pending-review'],
  [{ webIdUrl: '/identity' }, 'lead_4', 'required'],
  [{ idvRedirectUrl: 'https://check.test', id: 'skipped' }, undefined, 'required'],
  [{ requireDocument: true }, 'lead_4', 'required'],
  [{ requireDocument: true, id: 'skipped' }, 'lead_4', 'not-required'],
  [{ idvRedirectUrl: '', webIdUrl: '' }, 'lead_4', 'not-required'],
])('with %j and the status %j the identity is %s', (verification, status, state) => {
  // Each row is laid over an unfinished check, so it names only what matters to it. The same
  // webIdUrl is under review with 'lead_5' and required with 'lead_4'.
  expect(deriveIdentityState({ id: 'pending', electronicallyVerified: false, ...verification }, status)).toBe(
    state,
  );
});
