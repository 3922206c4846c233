import {
  ProtoOrvoAccountEventsSubscribeReq,
  ProtoOrvoAccountEventsUnsubscribeReq,
  ProtoOrvoAccountMetricsEvent,
  ProtoOrvoAccountMetricsSubscribeReq,
  ProtoOrvoAccountMetricsUnsubscribeReq,
  ProtoOrvoMarginCallEvent,
  ProtoOrvoOrderEvent,
  ProtoOrvoOrderEventsSubscribeReq,
  ProtoOrvoOrderEventsUnsubscribeReq,
  ProtoOrvoPortfolioChangeEvent,
  ProtoOrvoPortfolioChangeSubscribeReq,
  ProtoOrvoPortfolioChangeUnsubscribeReq,
  ProtoOrvoStopOutEvent,
} from '#/protocol/generated/account-events';
import {
  ProtoOrvoAccountFullReq,
  ProtoOrvoAccountFullRes,
  ProtoOrvoAccountReq,
  ProtoOrvoAccountRes,
  ProtoOrvoUpdateUserOneClickTradingSettingsReq,
  ProtoOrvoUpdateUserOneClickTradingSettingsRes,
  ProtoOrvoUserReq,
  ProtoOrvoUserRes,
} from '#/protocol/generated/accounts';
import {
  ProtoOrvoCancelAlertReq,
  ProtoOrvoCancelAlertRes,
  ProtoOrvoCreateAlertReq,
  ProtoOrvoCreateAlertRes,
  ProtoOrvoGetAlertsReq,
  ProtoOrvoGetAlertsRes,
  ProtoOrvoUpdateAlertReq,
  ProtoOrvoUpdateAlertRes,
} from '#/protocol/generated/alerts';
import {
  type MessageFns,
  ProtoOrvoErrorRes,
  type ProtoOrvoMessage,
  ProtoOrvoPayloadType,
} from '#/protocol/generated/envelope';
import { ProtoOrvoOrderHistoryReq, ProtoOrvoOrderHistoryRes } from '#/protocol/generated/history';
import {
  ProtoOrvoSymbolListReq,
  ProtoOrvoSymbolListRes,
  ProtoOrvoSymbolTreeReq,
  ProtoOrvoSymbolTreeRes,
  ProtoOrvoSymbolTypesReq,
  ProtoOrvoSymbolTypesRes,
} from '#/protocol/generated/instruments';
import {
  ProtoOrvoCandlesReq,
  ProtoOrvoCandlesRes,
  ProtoOrvoConversionRateReq,
  ProtoOrvoConversionRateRes,
  ProtoOrvoMarketDataEvents,
  ProtoOrvoMarketDataSubscribeReq,
  ProtoOrvoMarketDataUnsubscribeAllReq,
  ProtoOrvoMarketDataUnsubscribeReq,
  ProtoOrvoSwapRatesReq,
  ProtoOrvoSwapRatesRes,
} from '#/protocol/generated/market-data';
import {
  ProtoOrvoCancelOrderReq,
  ProtoOrvoClosePositionReq,
  ProtoOrvoClosePositionRes,
  ProtoOrvoModifyOrderReq,
  ProtoOrvoNewOrderReq,
  ProtoOrvoOrderGroupRes,
  ProtoOrvoOrderListReq,
  ProtoOrvoOrderListRes,
  ProtoOrvoOrderRes,
  ProtoOrvoPositionListReq,
  ProtoOrvoPositionListRes,
  ProtoOrvoProtectOrderReq,
} from '#/protocol/generated/orders';
import {
  ProtoOrvoServerTimeReq,
  ProtoOrvoServerTimeRes,
  ProtoOrvoTokenReq,
  ProtoOrvoTokenRes,
  ProtoOrvoTokenUpdateReq,
  ProtoOrvoTokenUpdateRes,
} from '#/protocol/generated/session';
import {
  ProtoOrvoDeleteWatchlistReq,
  ProtoOrvoDeleteWatchlistRes,
  ProtoOrvoModifyWatchlistReq,
  ProtoOrvoModifyWatchlistRes,
  ProtoOrvoNewWatchlistReq,
  ProtoOrvoNewWatchlistRes,
  ProtoOrvoWatchlistReq,
  ProtoOrvoWatchlistRes,
} from '#/protocol/generated/watchlists';

export type PayloadTypeName = keyof typeof ProtoOrvoPayloadType;

type Decoder = Pick<MessageFns<object>, 'decode'>;

const decoders: Partial<Record<PayloadTypeName, Decoder>> = {
  PAYLOAD_TYPE_ERROR_RES: ProtoOrvoErrorRes,
  PAYLOAD_TYPE_SYMBOL_LIST_REQ: ProtoOrvoSymbolListReq,
  PAYLOAD_TYPE_SYMBOL_LIST_RES: ProtoOrvoSymbolListRes,
  PAYLOAD_TYPE_ACCOUNT_REQ: ProtoOrvoAccountReq,
  PAYLOAD_TYPE_ACCOUNT_RES: ProtoOrvoAccountRes,
  PAYLOAD_TYPE_ACCOUNT_FULL_REQ: ProtoOrvoAccountFullReq,
  PAYLOAD_TYPE_ACCOUNT_FULL_RES: ProtoOrvoAccountFullRes,
  PAYLOAD_TYPE_ORDER_LIST_REQ: ProtoOrvoOrderListReq,
  PAYLOAD_TYPE_ORDER_LIST_RES: ProtoOrvoOrderListRes,
  PAYLOAD_TYPE_ORDER_HISTORY_REQ: ProtoOrvoOrderHistoryReq,
  PAYLOAD_TYPE_ORDER_HISTORY_RES: ProtoOrvoOrderHistoryRes,
  PAYLOAD_TYPE_POSITION_LIST_REQ: ProtoOrvoPositionListReq,
  PAYLOAD_TYPE_POSITION_LIST_RES: ProtoOrvoPositionListRes,
  PAYLOAD_TYPE_NEW_ORDER_REQ: ProtoOrvoNewOrderReq,
  PAYLOAD_TYPE_CANCEL_ORDER_REQ: ProtoOrvoCancelOrderReq,
  PAYLOAD_TYPE_MODIFY_ORDER_REQ: ProtoOrvoModifyOrderReq,
  PAYLOAD_TYPE_PROTECT_ORDER_REQ: ProtoOrvoProtectOrderReq,
  PAYLOAD_TYPE_ORDER_RES: ProtoOrvoOrderRes,
  PAYLOAD_TYPE_ORDER_GROUP_RES: ProtoOrvoOrderGroupRes,
  PAYLOAD_TYPE_CLOSE_POSITION_REQ: ProtoOrvoClosePositionReq,
  PAYLOAD_TYPE_CLOSE_POSITION_RES: ProtoOrvoClosePositionRes,
  PAYLOAD_TYPE_WATCHLIST_REQ: ProtoOrvoWatchlistReq,
  PAYLOAD_TYPE_WATCHLIST_RES: ProtoOrvoWatchlistRes,
  PAYLOAD_TYPE_NEW_WATCHLIST_REQ: ProtoOrvoNewWatchlistReq,
  PAYLOAD_TYPE_NEW_WATCHLIST_RES: ProtoOrvoNewWatchlistRes,
  PAYLOAD_TYPE_MODIFY_WATCHLIST_REQ: ProtoOrvoModifyWatchlistReq,
  PAYLOAD_TYPE_MODIFY_WATCHLIST_RES: ProtoOrvoModifyWatchlistRes,
  PAYLOAD_TYPE_DELETE_WATCHLIST_REQ: ProtoOrvoDeleteWatchlistReq,
  PAYLOAD_TYPE_DELETE_WATCHLIST_RES: ProtoOrvoDeleteWatchlistRes,
  PAYLOAD_TYPE_CANDLES_REQ: ProtoOrvoCandlesReq,
  PAYLOAD_TYPE_CANDLES_RES: ProtoOrvoCandlesRes,
  PAYLOAD_TYPE_CONVERSION_RATE_REQ: ProtoOrvoConversionRateReq,
  PAYLOAD_TYPE_CONVERSION_RATE_RES: ProtoOrvoConversionRateRes,
  PAYLOAD_TYPE_MARKET_DATA: ProtoOrvoMarketDataEvents,
  PAYLOAD_TYPE_MARKET_DATA_SUBSCRIBE_REQ: ProtoOrvoMarketDataSubscribeReq,
  PAYLOAD_TYPE_MARKET_DATA_UNSUBSCRIBE_REQ: ProtoOrvoMarketDataUnsubscribeReq,
  PAYLOAD_TYPE_MARKET_DATA_UNSUBSCRIBE_ALL_REQ: ProtoOrvoMarketDataUnsubscribeAllReq,
  PAYLOAD_TYPE_PORTFOLIO_EVENT: ProtoOrvoPortfolioChangeEvent,
  PAYLOAD_TYPE_PORTFOLIO_EVENTS_SUBSCRIBE_REQ: ProtoOrvoPortfolioChangeSubscribeReq,
  PAYLOAD_TYPE_PORTFOLIO_EVENTS_UNSUBSCRIBE_REQ: ProtoOrvoPortfolioChangeUnsubscribeReq,
  PAYLOAD_TYPE_MARGIN_CALL: ProtoOrvoMarginCallEvent,
  PAYLOAD_TYPE_STOP_OUT: ProtoOrvoStopOutEvent,
  PAYLOAD_TYPE_ACCOUNT_EVENTS_SUBSCRIBE_REQ: ProtoOrvoAccountEventsSubscribeReq,
  PAYLOAD_TYPE_ACCOUNT_EVENTS_UNSUBSCRIBE_REQ: ProtoOrvoAccountEventsUnsubscribeReq,
  PAYLOAD_TYPE_USER_REQ: ProtoOrvoUserReq,
  PAYLOAD_TYPE_USER_RES: ProtoOrvoUserRes,
  PAYLOAD_TYPE_TOKEN_REQ: ProtoOrvoTokenReq,
  PAYLOAD_TYPE_TOKEN_RES: ProtoOrvoTokenRes,
  PAYLOAD_TYPE_SYMBOL_TREE_REQ: ProtoOrvoSymbolTreeReq,
  PAYLOAD_TYPE_SYMBOL_TREE_RES: ProtoOrvoSymbolTreeRes,
  PAYLOAD_TYPE_ORDER_EVENT: ProtoOrvoOrderEvent,
  PAYLOAD_TYPE_ACCOUNT_ORDER_EVENTS_SUBSCRIBE_REQ: ProtoOrvoOrderEventsSubscribeReq,
  PAYLOAD_TYPE_ACCOUNT_ORDER_EVENTS_UNSUBSCRIBE_REQ: ProtoOrvoOrderEventsUnsubscribeReq,
  PAYLOAD_TYPE_SYMBOL_TYPES_REQ: ProtoOrvoSymbolTypesReq,
  PAYLOAD_TYPE_SYMBOL_TYPES_RES: ProtoOrvoSymbolTypesRes,
  PAYLOAD_TYPE_ACCOUNT_METRICS_EVENT: ProtoOrvoAccountMetricsEvent,
  PAYLOAD_TYPE_ACCOUNT_METRICS_SUBSCRIBE_REQ: ProtoOrvoAccountMetricsSubscribeReq,
  PAYLOAD_TYPE_ACCOUNT_METRICS_UNSUBSCRIBE_REQ: ProtoOrvoAccountMetricsUnsubscribeReq,
  PAYLOAD_TYPE_TOKEN_UPDATE_REQ: ProtoOrvoTokenUpdateReq,
  PAYLOAD_TYPE_TOKEN_UPDATE_RES: ProtoOrvoTokenUpdateRes,
  PAYLOAD_TYPE_SERVER_TIME_REQ: ProtoOrvoServerTimeReq,
  PAYLOAD_TYPE_SERVER_TIME_RES: ProtoOrvoServerTimeRes,
  PAYLOAD_TYPE_UPDATE_USER_ONE_CLICK_TRADING_SETTINGS_REQ: ProtoOrvoUpdateUserOneClickTradingSettingsReq,
  PAYLOAD_TYPE_UPDATE_USER_ONE_CLICK_TRADING_SETTINGS_RES: ProtoOrvoUpdateUserOneClickTradingSettingsRes,
  PAYLOAD_TYPE_SWAP_RATES_REQ: ProtoOrvoSwapRatesReq,
  PAYLOAD_TYPE_SWAP_RATES_RES: ProtoOrvoSwapRatesRes,
  PAYLOAD_TYPE_GET_ALERTS_REQ: ProtoOrvoGetAlertsReq,
  PAYLOAD_TYPE_GET_ALERTS_RES: ProtoOrvoGetAlertsRes,
  PAYLOAD_TYPE_UPDATE_ALERT_REQ: ProtoOrvoUpdateAlertReq,
  PAYLOAD_TYPE_UPDATE_ALERT_RES: ProtoOrvoUpdateAlertRes,
  PAYLOAD_TYPE_CANCEL_ALERT_REQ: ProtoOrvoCancelAlertReq,
  PAYLOAD_TYPE_CANCEL_ALERT_RES: ProtoOrvoCancelAlertRes,
  PAYLOAD_TYPE_CREATE_ALERT_REQ: ProtoOrvoCreateAlertReq,
  PAYLOAD_TYPE_CREATE_ALERT_RES: ProtoOrvoCreateAlertRes,
};

const names = new Map<number, PayloadTypeName>(
  Object.entries(ProtoOrvoPayloadType).map(([name, number]) => [number, name as PayloadTypeName]),
);

/** Nothing for a number that this version of the protocol does not know. */
export const getPayloadTypeName = (payloadType: number): PayloadTypeName | undefined =>
  names.get(payloadType);

/** The message in an envelope. Fails when its bytes cannot be read. */
export const decodeMessagePayload = ({
  payloadType,
  payload,
}: Pick<ProtoOrvoMessage, 'payloadType' | 'payload'>): object => {
  const name = getPayloadTypeName(payloadType);
  const decoder = name && decoders[name];
  return decoder?.decode(payload) ?? { error: 'invalid payload type, could not decode payload' };
};
