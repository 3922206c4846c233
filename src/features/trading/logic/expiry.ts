export const isGtdExpiryDateValid = (expiry: Date, now: Date | number = Date.now()): boolean =>
  expiry.getTime() > Number(now);
