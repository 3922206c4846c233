/*
 * Turns a title shown in the app into the address of its page by comparing it with the titles in
 * the given table of texts. Most addresses come from that table too, while the others depend on
 * the licence or the locale, or are packaged with the app.
 */
import type { StringTable } from '#/localisation/logic/messageTypes';
import { licencesPage } from '#/platform/web-pages/licencesPage';
import { getPlatformTermsOfUseLink } from './licence';

type Known = { strings: StringTable; locale: string; legalDocumentsLink: string };

/** The page that belongs to a title of the app. For any other it is the broker's website. */
export const findPageAddress = (
  title: string,
  { strings: { legal, support }, locale, legalDocumentsLink }: Known,
): string => {
  // The title must come from the same language as `strings`, since the comparison is exact. If two
  // titles read the same, the upper case wins.
  switch (title) {
    case support.leaveFeedback.title:
      return support.leaveFeedback.url;
    case legal.helpAndSupport.title:
      return legal.helpAndSupport.url;
    case legal.contactUs.title:
      return legal.contactUs.url;
    case legal.privacyPolicy.title:
      return legal.privacyPolicy.url;
    case legal.legalDocuments.title:
      return legalDocumentsLink;
    case legal.platformTermsOfUse.title:
      return getPlatformTermsOfUseLink(locale);
    case legal.accountClosure.title:
      return legal.accountClosure.url;
    case legal.attributions.title:
      return licencesPage;
    default:
      return legal.zelvarin.url;
  }
};
