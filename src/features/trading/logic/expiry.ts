import { connectorNow } from '#/network/connector/connectorTime';

export const isGtdExpiryDateValid = (expiry: Date, now: Date | number = connectorNow()): boolean =>
  expiry.getTime() > Number(now);
