import { connectorNow } from '#/network/connector/connectorTime';

/** Whether it still lies ahead by the connector's clock. */
export const isGtdExpiryDateValid = (expiry: Date): boolean => expiry.getTime() > connectorNow();
