/*
 * Checks that the whole domain must match a configured one, ignoring case and outer spaces, and
 * that missing or malformed addresses give false.
 */
import { expect, it, vi } from 'vitest';
import { isZelvarinStaffEmail } from './isZelvarinStaffEmail';

// The space after the comma checks that the list is split on both.
vi.mock('../config/env', () => ({ env: { STAFF_EMAIL_DOMAINS: 'zelvarin.test, zelvarin-group.test' } }));

it.each([
  ['ann@zelvarin.test', true],
  ['  ANN@ZELVARIN-GROUP.TEST ', true],
  ['ann@mail.zelvarin.test', false],
  ['ann@zelvarinxtest', false],
  ['ann@other.test@zelvarin.test', false],
  ['@zelvarin.test', false],
  ['', false],
  [undefined, false],
])('%s', (email, expected) => {
  expect(isZelvarinStaffEmail(email)).toBe(expected);
});
