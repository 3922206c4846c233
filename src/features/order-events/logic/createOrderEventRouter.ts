import { ConnectorToastEventRouter } from './ConnectorToastEventRouter';
import type { OrderEventHandlerDeps } from './OrderEventHandler';
import { OrderEventNavigation, type OrderEventNavigationStores } from './OrderEventNavigation';
import {
  ExpiredOrderHandler,
  MarketOrderAcceptedHandler,
  MarketOrderFilledHandler,
  PendingOrderCanceledHandler,
  PendingOrderCreatedHandler,
  PendingOrderFilledHandler,
  PendingOrderModifiedHandler,
  RejectedOrderHandler,
} from './orderHandlers';
import {
  MarginCallHandler,
  PositionClosedHandler,
  PositionCloseFailedHandler,
  StopOutCompletedHandler,
  StopOutRejectedHandler,
} from './positionHandlers';
import {
  ProtectionCanceledHandler,
  ProtectionCreatedHandler,
  ProtectionFilledHandler,
  ProtectionModifiedHandler,
  ProtectionRejectedHandler,
} from './protectionHandlers';

export type OrderEventRouterStores = OrderEventHandlerDeps & OrderEventNavigationStores;

/** Who names a cause, such as a stop out, stands before who would take the same event as a plain fill or failure. */
const HANDLERS = [
  ExpiredOrderHandler,
  MarketOrderAcceptedHandler,
  StopOutCompletedHandler,
  ProtectionFilledHandler,
  MarketOrderFilledHandler,
  PendingOrderCreatedHandler,
  PendingOrderModifiedHandler,
  PendingOrderFilledHandler,
  MarginCallHandler,
  StopOutRejectedHandler,
  ProtectionCreatedHandler,
  ProtectionModifiedHandler,
  ProtectionRejectedHandler,
  ProtectionCanceledHandler,
  PositionClosedHandler,
  PositionCloseFailedHandler,
  PendingOrderCanceledHandler,
  RejectedOrderHandler,
];

export const createOrderEventRouter = (stores: OrderEventRouterStores): ConnectorToastEventRouter => {
  const navigation = new OrderEventNavigation(stores);
  return new ConnectorToastEventRouter({
    handlers: HANDLERS.map((Handler) => new Handler(stores, navigation)),
  });
};
