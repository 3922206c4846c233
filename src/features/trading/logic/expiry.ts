export const isGtdExpiryDateValid = (expiry: Date, now: Date | number = Date.now()): boolean =>
  expiry.getTime() > Number(now);

/** The expiry is an ISO text or seconds since the epoch. An order without one never expires. */
export const checkExpireDateValidity = (expiry: string | number | undefined): boolean =>
  !expiry || isGtdExpiryDateValid(new Date(typeof expiry === 'number' ? expiry * 1000 : expiry));
