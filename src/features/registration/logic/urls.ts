import { configActions } from '#/network/regions/configActions';

const onWebsite = (path: string): string => `https://${configActions.getDomainInUse()}${path}`;

/** Pages of the broker's website. Read one when it is needed: in a blocked region the domain changes at start-up. */
export const urls = {
  get feesUrl(): string {
    return onWebsite('/en-eu/ways-to-trade/pricing/');
  },
  get bafinFeesUrl(): string {
    return onWebsite('/de-de/trading-ansaetze/kosten/');
  },
  get taxUrl(): string {
    return onWebsite('/de-de/hilfe-und-support/kontoeroeffnung/zieht-zelvarin-steuern-ein/');
  },
  get tempAccountErrorUrl(): string {
    return onWebsite('/global/contact-us/');
  },
};
