/*
 * Leaves records in the store that all users once shared, then changes the user and looks at both
 * places. Whatever becomes of a record, the shared copy must be gone afterwards.
 */
import { expect, it } from 'vitest';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { changeUser, userStore } from './userStore';

const shared = openKeyValueStore('trading-settings-store');
const KEY = 'trading-settings';
const read = () => JSON.parse(userStore.get(KEY) ?? 'null');

/** As an earlier version left it in the browser, where it may be anybody's. */
const leave = (record: object) => shared.set(KEY, JSON.stringify(record));

it('whoever is signed in during an update keeps their settings, but not the consent to one-tap trading', () => {
  leave({ version: 5, quickTradeEnabled: false, oneClickTrading: { demo: true, live: true } });
  changeUser('ann');
  const kept = { version: 5, quickTradeEnabled: false, oneClickTrading: { demo: false, live: false } };
  expect([read(), shared.get(KEY)]).toEqual([kept, undefined]);

  // A tab that still runs the earlier version writes it anew.
  leave({ version: 5, quickTradeEnabled: true });
  // Ann already has a record, so the new shared one is deleted without being taken over, and her
  // `false` stays.
  changeUser('ann');
  expect([read(), shared.get(KEY)]).toEqual([kept, undefined]);
});

it.each([
  ['that was left by somebody who has logged out', () => changeUser(null), '{"quickTradeEnabled":true}'],
  ['that cannot be read', () => {}, '{"quickTradeEnabled":'],
])('nobody gets a record %s', (_, prepare, text) => {
  shared.set(KEY, text);
  // In the first row this switch to nobody already deletes the text, before Bert arrives.
  prepare();
  changeUser('bert');
  expect([read(), shared.get(KEY)]).toEqual([null, undefined]);
});
