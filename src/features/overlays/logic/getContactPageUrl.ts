import { configActions } from '#/network/regions/configActions';

/** The broker's public page for help, on the domain that is open to the user. */
export const getContactPageUrl = (): string => `https://${configActions.getDomainInUse()}/global/contact-us/`;
