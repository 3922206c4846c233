/*
 * Checks how the regulated entity is chosen, from accounts first and from the time zone otherwise,
 * and which website pages follow from it.
 */
import { expect, it, vi } from 'vitest';
import { getLicence } from './licence';
import { getLegalDocumentsLink, getPlatformTermsOfUseLink } from './websiteLinks';

/**
 * Hoisted together with the mock, whose function reads the name at each call, so every case can
 * set its own zone.
 */
const timeZone = vi.hoisted(() => ({ name: '' }));
vi.mock('#/platform/language/timeZone', () => ({ getTimeZone: () => timeZone.name }));

// In the last row null still counts as an answer: the search stops at the first account, never
// reaches fca, and Berlin gives bafin.
it.each([
  ['the account that names one first', [{ licence: 'fca' }, { licence: 'asic' }], 'fca'],
  ['the time zone without accounts', [], 'bafin'],
  ['the time zone when the first account names none', [{ licence: null }, { licence: 'fca' }], 'bafin'],
])('%s decides the entity', (_, accounts, licence) => {
  timeZone.name = 'Europe/Berlin';
  expect(getLicence(accounts)).toBe(licence);
});

// Sydney is in no table and gets the default.
it.each([
  ['Australia/Sydney', 'asic'],
  ['Asia/Kolkata', 'scb'],
  ['Asia/Calcutta', 'scb'],
  ['Asia/Saigon', 'scb'],
])('somebody without accounts in %s belongs to %s', (zone, licence) => {
  timeZone.name = zone;
  expect(getLicence([])).toBe(licence);
});

it('leads to the pages of the entity and of the language', () => {
  expect([
    getLegalDocumentsLink('bafin', 'a.test'),
    getLegalDocumentsLink('unknown', 'a.test'),
    getPlatformTermsOfUseLink('a.test', 'zh-TW'),
    getPlatformTermsOfUseLink('a.test', 'es-ES'),
  ]).toEqual([
    'https://a.test/de-de/rechtsdokumentation/',
    'https://a.test/en-au/about-us/policies/legal',
    'https://a.test/zht/legal-documentation/zelvarin-platform-terms-demo-terms/',
    'https://a.test/en/legal-documents/zelvarin-platform-terms-demo-terms',
  ]);
});
