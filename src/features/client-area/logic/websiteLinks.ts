/*
 * Builds the addresses of the public website's legal, pricing and platform terms pages on a given
 * domain. The first two are chosen by licence, the last by language tag, and each choice has a
 * fallback, so an unknown value still gives a link.
 */
import { DEFAULT_LICENCE, type RegulatoryLicence } from './regulatoryLicence';

/** Where the website of each entity has its pages. */
type Pages = { legal: string; pricing: string };

const createPages = (
  language: string,
  {
    legal = 'legal-documents/',
    pricing = 'ways-to-trade/pricing/',
  }: { legal?: string; pricing?: string } = {},
): Pages => ({
  legal: `/${language}/${legal}`,
  pricing: `/${language}/${pricing}`,
});

/**
 * For cma the defaults give /en-af/legal-documents/ and /en-af/ways-to-trade/pricing/.
 */
const PAGES: Readonly<Record<RegulatoryLicence, Pages>> = {
  dfsa: createPages('en-ae', { legal: 'legal-documentation/' }),
  scb: createPages('en'),
  cma: createPages('en-af'),
  cysec: createPages('en-eu'),
  fca: createPages('en-gb'),
  bafin: createPages('de-de', { legal: 'rechtsdokumentation/', pricing: 'trading-ansaetze/' }),
  asic: createPages('en-au', { legal: 'about-us/policies/legal' }),
};

/**
 * Object.hasOwn keeps inherited names out: 'constructor' would otherwise find a function of
 * Object.prototype instead of pages.
 */
const pagesOf = (licence: string | undefined): Pages =>
  PAGES[licence && Object.hasOwn(PAGES, licence) ? (licence as RegulatoryLicence) : DEFAULT_LICENCE];

export const getLegalDocumentsLink = (licence: string | undefined, domain: string): string =>
  `https://${domain}${pagesOf(licence).legal}`;

export const getCommissionLink = (licence: string | undefined, domain: string): string =>
  `https://${domain}${pagesOf(licence).pricing}`;

const TERMS = 'zelvarin-platform-terms-demo-terms';

const PLATFORM_TERMS: Readonly<Record<string, string>> = {
  en: `en/legal-documents/${TERMS}`,
  ar: `ara/legal-documents/${TERMS}`,
  zh: `zh/legal-documentation/${TERMS}/`,
  'zh-TW': `zht/legal-documentation/${TERMS}/`,
  'pt-BR': `pt/legal-documents/${TERMS}/`,
  vi: `vi-vn/legal-documentation/${TERMS}/`,
  mn: `mn-mn/legal-documents/${TERMS}/`,
  th: `th-th/legal-documentation/${TERMS}/`,
  es: `es-la/documentacion-legal/${TERMS}/`,
};

/**
 * The tag has to match a key exactly. 'pt-BR' finds its own page, while plain 'pt' gets the
 * English one.
 */
export const getPlatformTermsOfUseLink = (domain: string, languageTag: string): string =>
  `https://${domain}/${PLATFORM_TERMS[languageTag] ?? PLATFORM_TERMS.en}`;
