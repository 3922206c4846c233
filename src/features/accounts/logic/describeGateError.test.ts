/*
 * Checks the first line of the subtitle for accounts that fail to load. Only `false` blames the
 * connection; an undefined reachability gives the same text as `true`.
 */
import { expect, it } from 'vitest';
import { localeMap } from '#/localisation/localeMap';
import { describeGateError } from './describeGateError';

it.each([
  [undefined, 'Something went wrong on our end. Try again.'],
  [true, 'Something went wrong on our end. Try again.'],
  [false, 'Check your internet connection.'],
])('blames the right one for accounts that cannot be loaded: reachable %s', (isNetworkReachable, cause) => {
  const stores = { localeStore: { strings: localeMap.en }, networkInfoStore: { isNetworkReachable } };
  expect(describeGateError('unable-to-load', stores as never).subtitle?.split('\n')[0]).toBe(cause);
});
