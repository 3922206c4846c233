// Longer than most files for its one list of calls.

import { randomUuid } from '#/platform/security/randomUuid';
import {
  ProtoOrvoAccountFullReq,
  ProtoOrvoAccountFullRes,
  ProtoOrvoAccountReq,
  ProtoOrvoAccountRes,
  ProtoOrvoUpdateUserOneClickTradingSettingsReq,
  ProtoOrvoUpdateUserOneClickTradingSettingsRes,
  ProtoOrvoUserRes,
} from '#/protocol/generated/accounts';
import {
  ProtoOrvoCancelAlertReq,
  ProtoOrvoCancelAlertRes,
  ProtoOrvoCreateAlertReq,
  ProtoOrvoCreateAlertRes,
  ProtoOrvoDeleteAlertReq,
  ProtoOrvoDeleteAlertRes,
  ProtoOrvoGetAlertHistoryReq,
  ProtoOrvoGetAlertHistoryRes,
  ProtoOrvoGetAlertsReq,
  ProtoOrvoGetAlertsRes,
  ProtoOrvoUpdateAlertReq,
  ProtoOrvoUpdateAlertRes,
} from '#/protocol/generated/alerts';
import { ProtoOrvoErrorCodes, ProtoOrvoPayloadType } from '#/protocol/generated/envelope';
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
  ProtoOrvoHealthCheckReq,
  ProtoOrvoHealthCheckRes,
  ProtoOrvoServerTimeReq,
  ProtoOrvoServerTimeRes,
} from '#/protocol/generated/session';
import {
  type MessageFns,
  ProtoOrvoDeleteWatchlistReq,
  ProtoOrvoDeleteWatchlistRes,
  ProtoOrvoModifyWatchlistReq,
  ProtoOrvoModifyWatchlistRes,
  ProtoOrvoNewWatchlistReq,
  ProtoOrvoNewWatchlistRes,
  ProtoOrvoWatchlistReq,
  ProtoOrvoWatchlistRes,
} from '#/protocol/generated/watchlists';
import { networkActions } from '../status/networkState';
import { ConnectorHttpTransport } from './ConnectorHttpTransport';
import type { TradeCall, TradeDetails, TradeFollower, TradeMethod, TradeRequests } from './TradeCall';
import { NothingSentError, requestMessages, TradingSDKError } from './TradingSDKError';
import { wsState } from './wsState';

/** `address` is that of another account's connector. */
type CallDetails = { address?: string; clientMsgId?: string };

/** On the wire a missing size closes all of a position, so here closing all has a name of its own. */
type ClosePositionRequest = Omit<ProtoOrvoClosePositionReq, 'volume'> & { volume: number | 'whole' };

/**
 * A missing size falls back to 0 and fails, as do NaN, Infinity and negative numbers. So
 * isSize(0.01) holds, while isSize(undefined) and isSize(0) do not.
 */
const isSize = (volume = 0): boolean => Number.isFinite(volume) && volume > 0;

/** The calls of the trading connector. Each is one request and one reply; none is ever repeated by itself. */
class HttpAPIClient extends ConnectorHttpTransport {
  /**
   * The initializers below can use call and trade because both are methods of the prototype, there
   * before any field is set. Nothing is encoded or sent while the client is built: each field
   * holds a function, and its pair of messages is asked for when that function runs.
   */
  getSymbolsList = this.call('getSymbolsList', 'PAYLOAD_TYPE_SYMBOL_LIST_REQ', () => [
    ProtoOrvoSymbolListReq,
    ProtoOrvoSymbolListRes,
  ]);
  getSymbolsTree = this.call('getSymbolsTree', 'PAYLOAD_TYPE_SYMBOL_TREE_REQ', () => [
    ProtoOrvoSymbolTreeReq,
    ProtoOrvoSymbolTreeRes,
  ]);
  getSymbolTypes = this.call('getSymbolTypes', 'PAYLOAD_TYPE_SYMBOL_TYPES_REQ', () => [
    ProtoOrvoSymbolTypesReq,
    ProtoOrvoSymbolTypesRes,
  ]);
  getAccount = this.call('getAccount', 'PAYLOAD_TYPE_ACCOUNT_REQ', () => [
    ProtoOrvoAccountReq,
    ProtoOrvoAccountRes,
  ]);
  getOrderHistory = this.call('getOrderHistory', 'PAYLOAD_TYPE_ORDER_HISTORY_REQ', () => [
    ProtoOrvoOrderHistoryReq,
    ProtoOrvoOrderHistoryRes,
  ]);
  getPositions = this.call('getPositions', 'PAYLOAD_TYPE_POSITION_LIST_REQ', () => [
    ProtoOrvoPositionListReq,
    ProtoOrvoPositionListRes,
  ]);
  getOrders = this.call('getOrders', 'PAYLOAD_TYPE_ORDER_LIST_REQ', () => [
    ProtoOrvoOrderListReq,
    ProtoOrvoOrderListRes,
  ]);
  /**
   * Built with trade and not with call, like the two after it: the trade follower picks its id and
   * decides when it counts as done, and it fails with NothingSentError when there is no sign of a
   * line. Under call it would lose all of that.
   */
  cancelOrder = this.trade('cancelOrder', 'PAYLOAD_TYPE_CANCEL_ORDER_REQ', () => [
    ProtoOrvoCancelOrderReq,
    ProtoOrvoOrderRes,
  ]);
  modifyOrder = this.trade('modifyOrder', 'PAYLOAD_TYPE_MODIFY_ORDER_REQ', () => [
    ProtoOrvoModifyOrderReq,
    ProtoOrvoOrderRes,
  ]);
  protectOrder = this.trade('protectOrder', 'PAYLOAD_TYPE_PROTECT_ORDER_REQ', () => [
    ProtoOrvoProtectOrderReq,
    ProtoOrvoOrderGroupRes,
  ]);
  getWatchlists = this.call('getWatchlists', 'PAYLOAD_TYPE_WATCHLIST_REQ', () => [
    ProtoOrvoWatchlistReq,
    ProtoOrvoWatchlistRes,
  ]);
  addWatchlist = this.call('addWatchlist', 'PAYLOAD_TYPE_NEW_WATCHLIST_REQ', () => [
    ProtoOrvoNewWatchlistReq,
    ProtoOrvoNewWatchlistRes,
  ]);
  updateWatchlist = this.call('updateWatchlist', 'PAYLOAD_TYPE_MODIFY_WATCHLIST_REQ', () => [
    ProtoOrvoModifyWatchlistReq,
    ProtoOrvoModifyWatchlistRes,
  ]);
  deleteWatchlist = this.call('deleteWatchlist', 'PAYLOAD_TYPE_DELETE_WATCHLIST_REQ', () => [
    ProtoOrvoDeleteWatchlistReq,
    ProtoOrvoDeleteWatchlistRes,
  ]);
  getConversionRate = this.call('getConversionRate', 'PAYLOAD_TYPE_CONVERSION_RATE_REQ', () => [
    ProtoOrvoConversionRateReq,
    ProtoOrvoConversionRateRes,
  ]);
  getServerTime = this.call('getServerTime', 'PAYLOAD_TYPE_SERVER_TIME_REQ', () => [
    ProtoOrvoServerTimeReq,
    ProtoOrvoServerTimeRes,
  ]);
  updateUserOneClickTradingSettings = this.call(
    'updateUserOneClickTradingSettings',
    'PAYLOAD_TYPE_UPDATE_USER_ONE_CLICK_TRADING_SETTINGS_REQ',
    () => [ProtoOrvoUpdateUserOneClickTradingSettingsReq, ProtoOrvoUpdateUserOneClickTradingSettingsRes],
  );
  getSwapRates = this.call('getSwapRates', 'PAYLOAD_TYPE_SWAP_RATES_REQ', () => [
    ProtoOrvoSwapRatesReq,
    ProtoOrvoSwapRatesRes,
  ]);
  getPriceAlerts = this.call('getPriceAlerts', 'PAYLOAD_TYPE_GET_ALERTS_REQ', () => [
    ProtoOrvoGetAlertsReq,
    ProtoOrvoGetAlertsRes,
  ]);
  getPriceAlertsHistory = this.call('getPriceAlertsHistory', 'PAYLOAD_TYPE_GET_ALERT_HISTORY_REQ', () => [
    ProtoOrvoGetAlertHistoryReq,
    ProtoOrvoGetAlertHistoryRes,
  ]);
  deletePriceAlertHistory = this.call(
    'deletePriceAlertHistory',
    'PAYLOAD_TYPE_DELETE_ALERT_HISTORY_REQ',
    () => [ProtoOrvoDeleteAlertReq, ProtoOrvoDeleteAlertRes],
  );
  createPriceAlert = this.call('createPriceAlert', 'PAYLOAD_TYPE_CREATE_ALERT_REQ', () => [
    ProtoOrvoCreateAlertReq,
    ProtoOrvoCreateAlertRes,
  ]);
  updatePriceAlert = this.call('updatePriceAlert', 'PAYLOAD_TYPE_UPDATE_ALERT_REQ', () => [
    ProtoOrvoUpdateAlertReq,
    ProtoOrvoUpdateAlertRes,
  ]);
  cancelPriceAlert = this.call('cancelPriceAlert', 'PAYLOAD_TYPE_CANCEL_ALERT_REQ', () => [
    ProtoOrvoCancelAlertReq,
    ProtoOrvoCancelAlertRes,
  ]);
  healthCheck = this.call('healthCheck', 'PAYLOAD_TYPE_HEALTH_CHECK_REQ', () => [
    ProtoOrvoHealthCheckReq,
    ProtoOrvoHealthCheckRes,
  ]);

  /**
   * There is no request to encode, so the payload is zero bytes, which is also how protobuf writes
   * a message with no field set.
   */
  getUserDetails = () =>
    this.request('getUserDetails', 'PAYLOAD_TYPE_USER_REQ', new Uint8Array(0), ProtoOrvoUserRes);

  /**
   * Goes out under the same payload type as getWatchlists, with the public flag fixed to true, so
   * a change to that type or to its messages has to be made in both places.
   */
  getPublicWatchlists = () =>
    this.request(
      'getPublicWatchlists',
      'PAYLOAD_TYPE_WATCHLIST_REQ',
      ProtoOrvoWatchlistReq.encode({ public: true }).finish(),
      ProtoOrvoWatchlistRes,
    );

  /** Asks the connector of another account when its address is given. */
  getAccountPortfolio = (request: ProtoOrvoAccountFullReq, address = this.getAddress()) =>
    this.request(
      'getAccountPortfolio',
      'PAYLOAD_TYPE_ACCOUNT_FULL_REQ',
      ProtoOrvoAccountFullReq.encode(request).finish(),
      ProtoOrvoAccountFullRes,
      request,
      { address },
    );

  /**
   * Sends the times just as they are given. Callers go through getChartBars, which rounds them
   * first.
   */
  private readonly requestChartBars = this.call('getChartBars', 'PAYLOAD_TYPE_CANDLES_REQ', () => [
    ProtoOrvoCandlesReq,
    ProtoOrvoCandlesRes,
  ]);
  /**
   * Both times are cut down to whole numbers before they are encoded, so 1000.7 goes out as 1000.
   * The spread makes a copy, and the caller's object stays as it was.
   */
  getChartBars = (request: ProtoOrvoCandlesReq) =>
    this.requestChartBars({
      ...request,
      fromTime: Math.floor(request.fromTime),
      toTime: Math.floor(request.toTime),
    });

  /**
   * Does not look at the size, so it stays private and placeOrder is the way in.
   */
  private readonly requestNewOrder = this.trade('placeOrder', 'PAYLOAD_TYPE_NEW_ORDER_REQ', () => [
    ProtoOrvoNewOrderReq,
    ProtoOrvoOrderGroupRes,
  ]);
  /** Only the protection of a position has no size of its own. */
  placeOrder = async (request: ProtoOrvoNewOrderReq, details?: TradeDetails) => {
    // An order without a positionId needs a finite size above 0; one with a positionId passes
    // whatever its volume is, even a missing one. The method is async, so the RangeError arrives
    // as a rejected promise, and no follower has heard of the trade by then.
    if (request.positionId === undefined && !isSize(request.volume)) {
      throw new RangeError(`[HttpAPIClient] An order cannot be for ${request.volume} lots`);
    }
    return this.requestNewOrder(request, details);
  };

  /**
   * Takes a volume of 0 without complaint, and that closes the whole position. Only closePosition
   * may call it, after its check.
   */
  private readonly requestClosePosition = this.trade(
    'closePosition',
    'PAYLOAD_TYPE_CLOSE_POSITION_REQ',
    () => [ProtoOrvoClosePositionReq, ProtoOrvoClosePositionRes],
  );
  /**
   * Takes no details, so the follower is told neither what the user entered nor whom to call on a
   * late success.
   */
  closePosition = async ({ volume, ...request }: ClosePositionRequest) => {
    // A size that was computed wrongly must not close everything, so 0, NaN and a missing volume
    // are refused here and a caller has to say 'whole' to mean it.
    if (volume !== 'whole' && !isSize(volume)) {
      throw new RangeError(`[HttpAPIClient] A position cannot be closed by ${volume} lots`);
    }
    // Past the check a number is above 0, so 0 can only come from 'whole': 'whole' is sent as 0,
    // and 0.5 stays 0.5.
    return this.requestClosePosition({ ...request, volume: volume === 'whole' ? 0 : volume });
  };

  /**
   * In force until followTrades is called. It gives each trade a fresh id, sends it once and lets
   * a failed send pass through to the caller. The field is read when a trade is made, so a
   * follower set later also gets the trades of functions built earlier.
   */
  private tradeFollower: TradeFollower = async (_call, send) => void (await send(randomUuid()));
  /** Hands every trade to whoever finds out what becomes of it. */
  followTrades = (follower: TradeFollower): (() => void) => {
    const previous = this.tradeFollower;
    this.tradeFollower = follower;
    // Puts back the follower that was there before this one. Nested followers must be undone in
    // reverse order: after A and then B, undoing A first and B second would leave A in place.
    return () => {
      this.tradeFollower = previous;
    };
  };

  /** A call that moves money. It never waits for a network: the price would be another by then. */
  private trade<Method extends TradeMethod, Response extends object>(
    method: Method,
    payloadType: keyof typeof ProtoOrvoPayloadType,
    getMessages: () => readonly [MessageFns<TradeRequests[Method]>, MessageFns<Response>],
  ) {
    const send = this.call(method, payloadType, getMessages);
    // The check for a line comes before the follower is asked, so a follower is not told of a
    // trade that ended in NothingSentError. Either sign of a line is enough to go on.
    return async (request: TradeRequests[Method], details?: TradeDetails): Promise<Response> => {
      // The status comes from a probe, which may be down or blocked while the connector is there.
      if (!networkActions.getNetworkStatus() && !wsState.hasSpoken) throw new NothingSentError();
      // The follower resolves with nothing, so the reply is carried out of its callback in this
      // variable. It stays undefined when the follower has learned in another way that the trade
      // was carried out, and the caller then gets a message decoded from zero bytes, with no
      // details of the order in it.
      let reply: Response | undefined;
      // Method and request come after the spread, so details cannot replace them. The follower
      // picks the id and must call send itself, or nothing goes out. If it rejects, the caller's
      // promise rejects too.
      await this.tradeFollower({ ...details, method, request } as TradeCall, async (clientMsgId) => {
        reply = await send(request, { clientMsgId });
        return reply;
      });
      // One that was lost says no more than an empty one.
      return reply ?? getMessages()[1].decode(new Uint8Array(0));
    };
  }

  /**
   * Ties a method name, a payload type and a pair of messages into one function. The name travels
   * along to the transport and into the text of errors, while the payload type is what the
   * connector is told.
   */
  private call<Request, Response>(
    method: string,
    payloadType: keyof typeof ProtoOrvoPayloadType,
    /** Named in a function, so that the messages of a call are loaded when it is first made. */
    getMessages: () => readonly [MessageFns<Request>, MessageFns<Response>],
  ) {
    return (request: Request, details?: CallDetails): Promise<Response> => {
      // This runs before there is a promise, so a request that cannot be encoded throws at once
      // from the call. For a trade the same error becomes a rejection, since send runs there
      // inside an async function.
      const [requestMessage, responseMessage] = getMessages();
      return this.request(
        method,
        payloadType,
        requestMessage.encode(request).finish(),
        responseMessage,
        request,
        details,
      );
    };
  }

  /**
   * The one way to the transport for reads and trades alike: it wraps the payload, sends it and
   * decodes the reply. Without details the connector is the client's own.
   */
  private async request<Response>(
    method: string,
    payloadType: keyof typeof ProtoOrvoPayloadType,
    payload: Uint8Array,
    responseMessage: MessageFns<Response>,
    request?: unknown,
    { address, clientMsgId }: CallDetails = {},
  ): Promise<Response> {
    const message = this.parseMessage(ProtoOrvoPayloadType[payloadType], payload, clientMsgId);
    // Stands outside the try, so failures of the transport reach the caller unchanged, and only a
    // reply that cannot be decoded is turned into the error below.
    const reply = await this.sendProtoMessage(method, message, request, address);
    try {
      return responseMessage.decode(reply.payload);
    } catch (error) {
      // The status is 200, yet UNRECOGNIZED is one of the vague codes, so isOutcomeUnknown is true
      // for this error. That matters for a trade: the connector did reply, and the order may well
      // have been carried out.
      throw new TradingSDKError({
        errorCode: ProtoOrvoErrorCodes.UNRECOGNIZED,
        description: requestMessages.unrecognized,
        address: address ?? this.getAddress(),
        httpStatus: 200,
        responseBody: `[HttpAPIClient] Unreadable reply to ${method}: ${error}`,
      });
    }
  }
}

/**
 * Only the type leaves this module, so others can name the client but have to build it with the
 * function below.
 */
export type { HttpAPIClient };

export const createHttpAPIClient = (address: string): HttpAPIClient => new HttpAPIClient(address);
