import type { ConnectorEvent } from '#/features/order-events/logic/OrderEvent';

/** In seconds, and 0 when the event does not tell it. */
export const getEventTime = ({ timestamp = '' }: ConnectorEvent): number =>
  Math.floor(Date.parse(timestamp) / 1000) || 0;
