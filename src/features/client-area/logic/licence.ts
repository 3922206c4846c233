import type { TradingAccount } from '#/features/accounts/logic/TradingAccount';
import { configActions } from '#/network/regions/configActions';
import { getTimeZone } from '#/platform/language/timeZone';
import {
  DEFAULT_LICENCE,
  locationLicence,
  type RegulatoryLicence,
  timezoneLocation,
} from './regulatoryLicence';
import * as websiteLinks from './websiteLinks';

/** The entity that holds the user's accounts. The first account that names one decides, even if it names none. */
const getAuthenticatedUserLicence = (
  accounts: readonly Pick<TradingAccount, 'licence'>[] | undefined,
): RegulatoryLicence | undefined =>
  (accounts?.find(({ licence }) => licence !== undefined)?.licence || undefined) as
    | RegulatoryLicence
    | undefined;

/** The entity that would serve somebody who lives where the phone's clock says. */
const getUnauthenticatedUserLicence = (): RegulatoryLicence =>
  locationLicence[timezoneLocation[getTimeZone()] ?? ''] ?? DEFAULT_LICENCE;

export const getLicence = (accounts: readonly Pick<TradingAccount, 'licence'>[]): RegulatoryLicence =>
  getAuthenticatedUserLicence(accounts) ?? getUnauthenticatedUserLicence();

// The website's pages on the domain in use

export const getLegalDocumentsLink = (licence?: string): string =>
  websiteLinks.getLegalDocumentsLink(licence, configActions.getDomainInUse());

export const getCommissionLink = (licence?: string): string =>
  websiteLinks.getCommissionLink(licence, configActions.getDomainInUse());

export const getPlatformTermsOfUseLink = (languageTag: string): string =>
  websiteLinks.getPlatformTermsOfUseLink(configActions.getDomainInUse(), languageTag);
