import { DEFAULT_LICENCE, type RegulatoryLicence } from './regulatoryLicence';

/** Where the website of each entity has its pages. */
type Pages = { legal: string; pricing: string; help: string; spreads: string };

const createPages = (
  language: string,
  {
    legal = 'legal-documents/',
    pricing = 'ways-to-trade/pricing/',
  }: { legal?: string; pricing?: string } = {},
): Pages => ({
  legal: `/${language}/${legal}`,
  pricing: `/${language}/${pricing}`,
  help: `/${language}/help-and-support/`,
  spreads: `/${language}/trading/spreads-swaps-commissions`,
});

const PAGES: Readonly<Record<RegulatoryLicence, Pages>> = {
  dfsa: createPages('en-ae', { legal: 'legal-documentation/' }),
  scb: createPages('en'),
  cma: createPages('en-af'),
  cysec: createPages('en-eu'),
  fca: createPages('en-gb'),
  bafin: createPages('de-de', { legal: 'rechtsdokumentation/', pricing: 'trading-ansaetze/' }),
  asic: createPages('en-au', { legal: 'about-us/policies/legal' }),
};

const findPages = (licence: string | undefined): Pages | undefined =>
  licence && Object.hasOwn(PAGES, licence) ? PAGES[licence as RegulatoryLicence] : undefined;

const pagesOf = (licence: string | undefined): Pages => findPages(licence) ?? PAGES[DEFAULT_LICENCE];

export const getLegalDocumentsLink = (licence: string | undefined, domain: string): string =>
  `https://${domain}${pagesOf(licence).legal}`;

export const getCommissionLink = (licence: string | undefined, domain: string): string =>
  `https://${domain}${pagesOf(licence).pricing}`;

export const getSpreadsSwapsCommissionsUrl = (licence: string | undefined, domain: string): string =>
  `https://${domain}${pagesOf(licence).spreads}`;

export const getHelpCenterFallbackUrl = (domain: string): string => `https://${domain}/en/help-and-support/`;

/** Unlike the other pages, help for an unknown entity is the one for everybody. */
export const getHelpCenterUrl = (licence: string | undefined, domain: string): string => {
  const pages = findPages(licence);
  return pages ? `https://${domain}${pages.help}` : getHelpCenterFallbackUrl(domain);
};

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

export const getPlatformTermsOfUseLink = (domain: string, languageTag: string): string =>
  `https://${domain}/${PLATFORM_TERMS[languageTag] ?? PLATFORM_TERMS.en}`;
