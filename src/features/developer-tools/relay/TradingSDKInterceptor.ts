import { untracked } from 'mobx';
import { redactUrlSearchParams } from '#/features/client-area/logic/scaUrl';
import { localisationState } from '#/localisation/localisationState';
import { logger } from '#/logging/logger';
import type { ConnectEvent, DisconnectEvent } from '#/network/connector/WebsocketObservers';
import { randomUuid } from '#/platform/security/randomUuid';
import type { ProtoOrvoMessage } from '#/protocol/generated/envelope';
import { getRootStore } from '#/root/getRootStore';
import { decodeMessagePayload, getPayloadTypeName, type PayloadTypeName } from './decodeMessagePayload';

const TRADING_SDK_HANDLER_PORT = 3000;
const TRADING_SDK_HANDLER_URL = `http://localhost:${TRADING_SDK_HANDLER_PORT}`;

const HIDDEN = '***';
/** The members of the protocol's messages that sign somebody in. */
const CREDENTIALS = ['idToken', 'token'];

const BADGE = 'color: #FFFFFF; font-size: 14px; border-radius: 4px;';

/** What the handler on the developer's machine is told of one message or of one change of the connection. */
export type TradingSDKInterceptorEvent = {
  /** Milliseconds. */
  time: number;
  id: string;
  type: 'http' | 'websocket';
  eventType: 'request' | 'response' | 'connect' | 'connect_error' | 'disconnect';
  /** Messages only, and only those whose type the protocol knows. */
  payloadType?: PayloadTypeName;
  payload: unknown;
  /** Messages only. */
  clientMsgId?: string;
  url?: string;
};

const generateRandomID = (prefix: string): string => `${prefix}${randomUuid()}`;

const describeMessage = (
  type: TradingSDKInterceptorEvent['type'],
  eventType: TradingSDKInterceptorEvent['eventType'],
  idPrefix: string,
  { payloadType, payload, clientMsgId }: ProtoOrvoMessage,
): TradingSDKInterceptorEvent => ({
  time: Date.now(),
  id: generateRandomID(clientMsgId || idPrefix),
  type,
  eventType,
  payloadType: getPayloadTypeName(payloadType),
  payload,
  clientMsgId,
});

const maskCredentials = (message: object): object =>
  Object.fromEntries(
    Object.entries(message).map(([name, value]) => [name, CREDENTIALS.includes(name) ? HIDDEN : value]),
  );

const readPayload = (envelope: ProtoOrvoMessage): object => {
  try {
    return maskCredentials(decodeMessagePayload(envelope));
  } catch (error) {
    logger.error('[TradingSDKInterceptor] Unexpected error:', error);
    return { error: String(error) };
  }
};

/** Shows a developer all that the app and the trading connector say to each other, but for the prices. */
export class TradingSDKInterceptor {
  isConnected = false;
  private readonly handlerUrl: string;

  constructor({ handlerUrl = TRADING_SDK_HANDLER_URL } = {}) {
    this.handlerUrl = handlerUrl;
  }

  get connectorHttpClient() {
    return getRootStore().networkStore.connectorHttpClient;
  }

  get websocketClient() {
    return getRootStore().networkStore.connectorWebSocketClient;
  }

  /** Follows the clients that the app has now, for as long as it runs. */
  init(): void {
    if (this.isConnected) return;
    logger.info('[TradingSDKInterceptor] Initializing TradingSDKInterceptor...');
    this.onInterceptorConnect();
    this.connectorHttpClient.onBeforeRequest(this.onHttpRequest);
    this.connectorHttpClient.onResponse(this.onHttpResponse);
    this.websocketClient.onMessage(this.onWebsocketMessage);
    this.websocketClient.onBeforeMessageSent(this.beforeWebsocketMessageSent);
    this.websocketClient.onConnect(this.onWebsocketConnect);
    this.websocketClient.onConnError(this.onWebsocketConnectError);
    this.websocketClient.onDisconnect(this.onWebsocketDisconnect);
  }

  onInterceptorConnect(): void {
    this.isConnected = true;
  }

  readonly onHttpRequest = (message: ProtoOrvoMessage): void => {
    const url = redactUrlSearchParams(this.connectorHttpClient.getAddress());
    this.send({ ...describeMessage('http', 'request', 'http_request_', message), url }, message);
  };

  readonly onHttpResponse = (message: ProtoOrvoMessage): void =>
    this.send(describeMessage('http', 'response', 'http_response_', message), message);

  readonly beforeWebsocketMessageSent = (message: ProtoOrvoMessage): void =>
    this.send(describeMessage('websocket', 'request', 'ws_sent_', message), message);

  readonly onWebsocketMessage = (message: ProtoOrvoMessage): void =>
    this.send(describeMessage('websocket', 'response', 'ws_received_', message), message);

  readonly onWebsocketConnect = (event: ConnectEvent): void =>
    this.send({
      time: Date.now(),
      id: generateRandomID('ws_connect_'),
      type: 'websocket',
      payload: { ...event, address: redactUrlSearchParams(event.address) },
      eventType: 'connect',
      url: redactUrlSearchParams(this.websocketClient.getAddress()),
    });

  readonly onWebsocketConnectError = (event: Event): void =>
    this.send({
      time: Date.now(),
      id: generateRandomID('ws_connect_err_'),
      type: 'websocket',
      // The event leads to its socket, and that to the user's token. Only phones say what was wrong.
      payload: { type: event.type, message: 'message' in event ? event.message : undefined },
      eventType: 'connect_error',
    });

  readonly onWebsocketDisconnect = (event: DisconnectEvent): void =>
    this.send({
      time: Date.now(),
      id: generateRandomID('ws_disconnect_'),
      type: 'websocket',
      payload: { ...event, address: redactUrlSearchParams(event.address) },
      eventType: 'disconnect',
    });

  send(record: TradingSDKInterceptorEvent, envelope?: ProtoOrvoMessage): void {
    if (!this.isConnected) return;
    const shown = envelope && record.payloadType ? { ...record, payload: readPayload(envelope) } : record;
    this.logHandler(shown);
    this.relayToTradingSDKHandler(shown);
  }

  getLabels({ type, eventType, payloadType, clientMsgId }: TradingSDKInterceptorEvent) {
    const typeLabel = type === 'http' ? 'HTTP' : 'WS';
    const hasError = payloadType === 'PAYLOAD_TYPE_ERROR_RES';
    const unnamed = clientMsgId === undefined ? 'CONNECTION' : 'UNKNOWN';
    const payloadLabel = payloadType?.replace(/^PAYLOAD_TYPE_/, hasError ? 'ERROR: ' : '') ?? unnamed;
    const urlPath = `${typeLabel.toLowerCase()}_conn/${eventType}/${payloadLabel.toLowerCase()}`;
    return { typeLabel, hasError, payloadLabel, urlPath };
  }

  logHandler(record: TradingSDKInterceptorEvent): void {
    const { typeLabel, hasError, payloadLabel } = this.getLabels(record);
    const isGood = record.eventType === 'response' || record.eventType === 'connect';
    // A message may be sent inside a reaction, which must not begin to follow the language.
    const language = untracked(() => localisationState.selectedLang?.languageTag);
    logger.info(
      `[TradingSDKInterceptor] %c[${typeLabel}]%c[${record.eventType}]%c[${payloadLabel}]`,
      `background: ${record.type === 'http' ? 'blue' : 'orange'}; ${BADGE}`,
      `background: ${isGood ? 'green' : 'red'}; ${BADGE}`,
      `${BADGE} ${hasError ? 'background: #e65e6c;' : 'background: #FFFFFF; color: #000000;'}`,
      new Date(record.time).toLocaleString(language),
      record,
    );
  }

  async relayToTradingSDKHandler(record: TradingSDKInterceptorEvent, method = 'POST'): Promise<void> {
    try {
      await fetch(`${this.handlerUrl}/${this.getLabels(record).urlPath}`, {
        method,
        // A browser then asks the handler for no permission, and nobody reads the reply.
        mode: 'no-cors',
        body: JSON.stringify(record),
      });
    } catch (error) {
      logger.info(
        '[TradingSDKInterceptor] TradingSDKInterceptor: Check if TradingSDK Handler is running! ⚠️:',
        error,
      );
    }
  }
}

export const tradingSDKInterceptor = new TradingSDKInterceptor();
