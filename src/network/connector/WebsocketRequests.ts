/*
 * Encodes the app's requests and hands them to sendMessage, which the subclass with the socket
 * provides. There are two ways to speak: sendRequest waits for the envelope that carries its
 * message id, while the subscribe and unsubscribe functions only report whether the message was
 * sent. The set of followed accounts is shared with the subclass, which reads it to attribute
 * metrics and clears it when a connection opens.
 */
import { randomUuid } from '#/platform/security/randomUuid';
import {
  ProtoOrvoAccountEventsSubscribeReq,
  ProtoOrvoAccountEventsUnsubscribeReq,
  ProtoOrvoAccountMetricsSubscribeReq,
  ProtoOrvoAccountMetricsUnsubscribeReq,
  ProtoOrvoOrderEventsSubscribeReq,
  ProtoOrvoOrderEventsUnsubscribeReq,
  ProtoOrvoPortfolioChangeSubscribeReq,
  ProtoOrvoPortfolioChangeUnsubscribeReq,
} from '#/protocol/generated/account-events';
import { type ProtoOrvoMessage, ProtoOrvoPayloadType } from '#/protocol/generated/envelope';
import {
  type MessageFns,
  ProtoOrvoMarketDataSubscribeReq,
  ProtoOrvoMarketDataUnsubscribeReq,
} from '#/protocol/generated/market-data';
import { WebsocketObservers } from './WebsocketObservers';

const DEFAULT_SEND_REQUEST_TIMEOUT = 10_000;

const NO_PAYLOAD = new Uint8Array(0);

/** What the app says on the connector's WebSocket. */
export abstract class WebsocketRequests extends WebsocketObservers {
  /** Whose figures were asked for on the present line. */
  protected readonly followedAccounts = new Set<string>();

  /** False, and nothing is queued, when the socket is not open. */
  abstract sendMessage(payloadType: ProtoOrvoPayloadType, payload: Uint8Array, clientMsgId?: string): boolean;

  /** Resolves with the envelope that answers; rejects with it when it is an error. */
  sendRequest(
    payloadType: ProtoOrvoPayloadType,
    payload: Uint8Array,
    timeout?: number,
  ): Promise<ProtoOrvoMessage> {
    return new Promise((resolve, reject) => {
      const clientMsgId = randomUuid();
      if (!this.sendMessage(payloadType, payload, clientMsgId)) {
        reject(new Error('could not send request because there is no connection'));
        return;
      }
      // Sees every envelope that is emitted as a message, so those with another id are passed over
      // and several requests can wait side by side.
      const onReply = (message: ProtoOrvoMessage) => {
        if (message.clientMsgId !== clientMsgId) return;
        clearTimeout(timer);
        this.offMessage(onReply);
        // The rejection value is the envelope itself, not an Error; its payload is still encoded.
        if (message.payloadType === ProtoOrvoPayloadType.PAYLOAD_TYPE_ERROR_RES) reject(message);
        else resolve(message);
      };
      // Nothing here listens for a disconnect, so a request whose socket closes ends by this
      // timer. A timeout of 0 counts as none given and becomes 10,000 ms.
      const timer = setTimeout(() => {
        this.offMessage(onReply);
        reject(new Error('timeout'));
      }, timeout || DEFAULT_SEND_REQUEST_TIMEOUT);
      // Attaching after the send loses no reply, because a socket delivers messages in a later
      // task.
      this.onMessage(onReply);
    });
  }

  subscribeMarketData = this.stream(
    'PAYLOAD_TYPE_MARKET_DATA_SUBSCRIBE_REQ',
    () => ProtoOrvoMarketDataSubscribeReq,
  );
  unsubscribeMarketData = this.stream(
    'PAYLOAD_TYPE_MARKET_DATA_UNSUBSCRIBE_REQ',
    () => ProtoOrvoMarketDataUnsubscribeReq,
  );
  subscribePortfolioChange = this.stream(
    'PAYLOAD_TYPE_PORTFOLIO_EVENTS_SUBSCRIBE_REQ',
    () => ProtoOrvoPortfolioChangeSubscribeReq,
  );
  unsubscribePortfolioChange = this.stream(
    'PAYLOAD_TYPE_PORTFOLIO_EVENTS_UNSUBSCRIBE_REQ',
    () => ProtoOrvoPortfolioChangeUnsubscribeReq,
  );
  subscribeAccountMetrics = (request: ProtoOrvoAccountMetricsSubscribeReq): boolean => {
    // Noted before sending, so the account is known by the time its first figures arrive. With one
    // account in the set, the client fills in a missing account id; with A and B both in it,
    // metrics without an id make it close the line.
    this.followedAccounts.add(request.accountId);
    const payload = ProtoOrvoAccountMetricsSubscribeReq.encode(request).finish();
    return this.sendMessage(ProtoOrvoPayloadType.PAYLOAD_TYPE_ACCOUNT_METRICS_SUBSCRIBE_REQ, payload);
  };
  /**
   * Leaves the account in the set: following A, dropping it and then following B counts as two
   * accounts until the next connection.
   */
  unsubscribeAccountMetrics = this.stream(
    'PAYLOAD_TYPE_ACCOUNT_METRICS_UNSUBSCRIBE_REQ',
    () => ProtoOrvoAccountMetricsUnsubscribeReq,
  );
  subscribeAccountEvents = this.stream(
    'PAYLOAD_TYPE_ACCOUNT_EVENTS_SUBSCRIBE_REQ',
    () => ProtoOrvoAccountEventsSubscribeReq,
  );
  unsubscribeAccountEvents = this.stream(
    'PAYLOAD_TYPE_ACCOUNT_EVENTS_UNSUBSCRIBE_REQ',
    () => ProtoOrvoAccountEventsUnsubscribeReq,
  );
  subscribeOrderEvents = this.stream(
    'PAYLOAD_TYPE_ACCOUNT_ORDER_EVENTS_SUBSCRIBE_REQ',
    () => ProtoOrvoOrderEventsSubscribeReq,
  );
  unsubscribeOrderEvents = this.stream(
    'PAYLOAD_TYPE_ACCOUNT_ORDER_EVENTS_UNSUBSCRIBE_REQ',
    () => ProtoOrvoOrderEventsUnsubscribeReq,
  );
  unsubscribeAllMarketData = () =>
    this.sendMessage(ProtoOrvoPayloadType.PAYLOAD_TYPE_MARKET_DATA_UNSUBSCRIBE_ALL_REQ, NO_PAYLOAD);
  /**
   * Returns false on a closed socket like the others. The client's line watch also uses it as its
   * question to the connector.
   */
  updateToken = () => this.sendMessage(ProtoOrvoPayloadType.PAYLOAD_TYPE_TOKEN_UPDATE_REQ, NO_PAYLOAD);

  /** A message that expects no reply. */
  private stream<Request>(
    payloadType: keyof typeof ProtoOrvoPayloadType,
    getMessage: () => MessageFns<Request>,
  ) {
    // The enum value and the codec are looked up at each call, not when the field is created. No
    // message id is passed, so sendMessage chooses one.
    return (request: Request): boolean =>
      this.sendMessage(ProtoOrvoPayloadType[payloadType], getMessage().encode(request).finish());
  }
}
