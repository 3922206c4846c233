import { connectorNow } from '#/network/connector/connectorTime';

const WEEKDAYS = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];

/** As the connector names days: in English, and in UTC like the date that its rates are asked for. */
export const getTodayName = (): string | undefined => WEEKDAYS[new Date(connectorNow()).getUTCDay()];
