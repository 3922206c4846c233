import { logger } from '#/logging/logger';
import type { ProtoOrvoMarginCallEvent, ProtoOrvoOrderEvent } from '#/protocol/generated/account-events';
import { MarginCallEvent } from './MarginCallEvent';
import { type ConnectorEvent, OrderEvent } from './OrderEvent';

/** One event, read both ways. A handler asks the views before it reads a field. */
export type ConnectorToastEventContext = {
  orderEvent: ProtoOrvoOrderEvent;
  marginCallEvent: ProtoOrvoMarginCallEvent;
  order: OrderEvent;
  marginCall: MarginCallEvent;
};

export type ConnectorToastEventHandler = {
  /** True when the event is dealt with, with a toast or without. False leaves it to the next handler. */
  onEvent: (context: ConnectorToastEventContext) => boolean;
};

type RouterParams = { handlers: readonly ConnectorToastEventHandler[] };

/** Offers an event to one handler after the other, until one takes it. */
export class ConnectorToastEventRouter {
  private readonly routerParams: RouterParams;

  constructor(routerParams: RouterParams) {
    this.routerParams = routerParams;
  }

  dispatch(event: ConnectorEvent): void {
    const context = {
      orderEvent: event as ProtoOrvoOrderEvent,
      marginCallEvent: event as ProtoOrvoMarginCallEvent,
      order: new OrderEvent(event),
      marginCall: new MarginCallEvent(event),
    };
    for (const handler of this.routerParams.handlers) {
      try {
        if (!handler.onEvent(context)) continue;
        logger.debug(`[ConnectorToastEventRouter] Event handled by ${handler.constructor.name}`, context);
        return;
      } catch (error) {
        logger.error('[ConnectorToastEventRouter] Error in handler', error);
      }
    }
  }
}
