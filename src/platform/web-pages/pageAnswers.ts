const OWN_SCHEME = /^zelvarin:/i;
const INTO_APP = /^\w+:\/*(Portfolio|Instrument)(?![^/?#])/;

/** The pages in the in-app browser. On an iPhone one may still be closing when the next has opened. */
export const openPages = { count: 0 };

/**
 * Whether an address is the answer of an open page. Nobody knows how the client area calls its answers, so all are
 * that lead to no screen of the app.
 */
export const isPageAnswer = (address: string): boolean =>
  openPages.count > 0 && OWN_SCHEME.test(address) && !INTO_APP.test(address);
