/*
 * Checks that titles lead to their pages, with English as the table of texts.
 */
import { expect, it } from 'vitest';
import { localeMap } from '#/localisation/localeMap';
import { findPageAddress } from './findPageAddress';

const { de, en } = localeMap;
const known = {
  strings: en,
  locale: 'es',
  legalDocumentsLink: 'https://zelvarin.com/en-gb/legal-documents/',
};

it.each([
  [en.legal.helpAndSupport.title, en.legal.helpAndSupport.url],
  [en.legal.legalDocuments.title, known.legalDocumentsLink],
  [en.legal.platformTermsOfUse.title, expect.stringContaining('/es-la/documentacion-legal/')],
  [en.legal.attributions.title, 'file:///android_asset/WebChart.bundle/licenses.html'],
  [de!.legal.privacyPolicy.title, en.legal.zelvarin.url],
])('“%s” is the title of %s', (title, address) => {
  // The German title is not in the English table, so it falls through to the broker's website.
  // toEqual is needed for the case that matches only part of an address.
  expect(findPageAddress(title, known)).toEqual(address);
});
