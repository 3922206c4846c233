/*
 * Builds the routers that turn connector events into toasts. The handler classes are created in
 * the order of their list, with the same stores and one shared navigation, and the first that
 * takes an event ends its way. For an account that was left, the same router runs over stores of
 * which two are replaced.
 */
import { nameAccount } from '#/features/trading/logic/nameAccount';
import type { ToastOptions } from '#/toasts/logic/toastOptions';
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

/** For news of an account that was left. Each toast names it, and none leads to the lists of the one in use. */
export const createLeftAccountRouter = (
  stores: OrderEventRouterStores,
): Pick<ConnectorToastEventRouter, 'dispatch'> => ({
  // The router is built anew for each event, so its handlers keep nothing from one event to the
  // next.
  dispatch: (event) => {
    const { localeStore, toastStore, tradingAccountsStore } = stores;
    const login = tradingAccountsStore.tradingAccounts.find(
      ({ accountId }) => accountId === event.account,
    )?.login;
    // The button is taken out here, whatever the handler asked for. `autoHide` comes last, so it
    // overrides the handler's own choice.
    const show = ({ title = '', buttonText, onPress, ...options }: ToastOptions) =>
      toastStore.show({ ...options, title: nameAccount(localeStore.strings, login, title), autoHide: false });
    // The given stores become the prototype, so everything not replaced is still read from them at
    // the time of use. With the portfolio undefined, an event cannot match a position of the
    // account in use.
    const ofAccount: OrderEventRouterStores = Object.create(stores, {
      toastStore: { value: { show, hide: toastStore.hide, clearAll: toastStore.clearAll } },
      portfolioStore: { value: { portfolioData: undefined } },
    });
    createOrderEventRouter(ofAccount).dispatch(event);
  },
});
