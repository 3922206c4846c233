/*
 * Builds the test ids of the about page under one prefix, with inner keys that match the row names
 * in the view.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const aboutUsScreenTestIds = buildTestIds('profileMenuScreen.aboutUsScreen', {
  screen: true,
  legal: { privacyPolicy: true, legalDocuments: true, platformTermsOfUse: true, openSourceLicenses: true },
  followUs: { youtube: true, twitter: true, facebook: true, linkedin: true },
});
