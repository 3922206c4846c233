/*
 * Decodes what arrives on the connector's socket and passes it to observers by type of event. A
 * frame goes through receive, which opens the envelope, and dispatch, which decodes the payload
 * and emits the typed event; envelopes other than market data are then emitted once more as they
 * came. Connection events and outgoing messages share the same emitter, but are emitted by the
 * subclass that owns the socket. Callers get only the attach and detach functions, as the emitter
 * itself is protected.
 */
import { logger } from '#/logging/logger';
import {
  ProtoOrvoAccountMetricsEvent,
  ProtoOrvoMarginCallEvent,
  ProtoOrvoOrderEvent,
  ProtoOrvoPortfolioChangeEvent,
  ProtoOrvoStopOutEvent,
} from '#/protocol/generated/account-events';
import {
  ProtoOrvoErrorRes,
  type ProtoOrvoMessage,
  ProtoOrvoPayloadType,
} from '#/protocol/generated/envelope';
import { ProtoOrvoMarketDataEvents } from '#/protocol/generated/market-data';
import { Emitter } from '#/state/Emitter';
import { decodeEnvelope } from './decodeEnvelope';

export type ConnectEvent = { address: string };
/**
 * The code and reason are optional, so a listener must cope without them.
 */
export type DisconnectEvent = { address: string; code?: number; reason?: string };

/**
 * Ties each event name to the value its observers receive. Note the two kinds of failure:
 * websocketError is the platform's event about the socket, while error is a decoded reply from the
 * connector.
 */
type WebsocketEvents = {
  connect: ConnectEvent;
  disconnect: DisconnectEvent;
  websocketError: Event;
  portfolioChange: ProtoOrvoPortfolioChangeEvent;
  accountMetrics: ProtoOrvoAccountMetricsEvent;
  marginCallEvent: ProtoOrvoMarginCallEvent;
  stopOutEvent: ProtoOrvoStopOutEvent;
  orderEvent: ProtoOrvoOrderEvent;
  marketData: ProtoOrvoMarketDataEvents;
  error: ProtoOrvoErrorRes;
  message: ProtoOrvoMessage;
  beforeMessageSent: ProtoOrvoMessage;
};

/** Who listens to the connector's WebSocket, and the way of a frame to them. */
export class WebsocketObservers {
  /**
   * Has to be declared before the functions below, which are made from it while the instance is
   * being initialised.
   */
  protected readonly events = new Emitter<WebsocketEvents>();

  onConnect = this.events.attacher('connect');
  offConnect = this.events.detacher('connect');
  onDisconnect = this.events.attacher('disconnect');
  offDisconnect = this.events.detacher('disconnect');
  onConnError = this.events.attacher('websocketError');
  offConnError = this.events.detacher('websocketError');
  onMarketData = this.events.attacher('marketData');
  offMarketData = this.events.detacher('marketData');
  onPortfolioChange = this.events.attacher('portfolioChange');
  offPortfolioChange = this.events.detacher('portfolioChange');
  onAccountMetrics = this.events.attacher('accountMetrics');
  offAccountMetrics = this.events.detacher('accountMetrics');
  onMargincall = this.events.attacher('marginCallEvent');
  offMarginCall = this.events.detacher('marginCallEvent');
  onStopOut = this.events.attacher('stopOutEvent');
  offStopOut = this.events.detacher('stopOutEvent');
  onOrderEvent = this.events.attacher('orderEvent');
  offOrderEvent = this.events.detacher('orderEvent');
  onError = this.events.attacher('error');
  offError = this.events.detacher('error');
  /** Every envelope but market data, its payload still encoded. */
  onMessage = this.events.attacher('message');
  offMessage = this.events.detacher('message');
  onBeforeMessageSent = this.events.attacher('beforeMessageSent');
  offBeforeMessageSent = this.events.detacher('beforeMessageSent');

  /** Reads one frame. One that cannot be read reaches nobody and stops nothing. */
  protected receive(data: ArrayBuffer | string): void {
    try {
      // Taken for bytes, a text is an empty envelope, which means an error of the connector.
      if (typeof data === 'string') throw new Error('Not a binary frame');
      const message = decodeEnvelope(new Uint8Array(data));
      // Typed observers are served before those of the whole envelope. If the payload cannot be
      // decoded, this throws and the message event is skipped too, so a request waiting for that
      // envelope gets no answer from it.
      this.dispatch(message);
      // Market data stops at its typed event, so code that matches replies by id, such as
      // sendRequest, is not run for every price frame.
      if (message.payloadType !== ProtoOrvoPayloadType.PAYLOAD_TYPE_MARKET_DATA) {
        this.events.emit('message', message);
      }
    } catch (error) {
      logger.warn('[WebsocketClient] unreadable frame', error);
    }
  }

  /**
   * A type without a case emits nothing here and is no error: the reply to a request, for
   * instance, reaches its sender through the message event alone.
   */
  private dispatch({ payloadType, payload }: ProtoOrvoMessage): void {
    switch (payloadType) {
      case ProtoOrvoPayloadType.PAYLOAD_TYPE_MARKET_DATA:
        this.events.emit('marketData', ProtoOrvoMarketDataEvents.decode(payload));
        break;
      case ProtoOrvoPayloadType.PAYLOAD_TYPE_PORTFOLIO_EVENT:
        this.events.emit('portfolioChange', ProtoOrvoPortfolioChangeEvent.decode(payload));
        break;
      case ProtoOrvoPayloadType.PAYLOAD_TYPE_ACCOUNT_METRICS_EVENT:
        this.events.emit('accountMetrics', ProtoOrvoAccountMetricsEvent.decode(payload));
        break;
      case ProtoOrvoPayloadType.PAYLOAD_TYPE_MARGIN_CALL:
        this.events.emit('marginCallEvent', ProtoOrvoMarginCallEvent.decode(payload));
        break;
      case ProtoOrvoPayloadType.PAYLOAD_TYPE_STOP_OUT:
        this.events.emit('stopOutEvent', ProtoOrvoStopOutEvent.decode(payload));
        break;
      case ProtoOrvoPayloadType.PAYLOAD_TYPE_ORDER_EVENT:
        this.events.emit('orderEvent', ProtoOrvoOrderEvent.decode(payload));
        break;
      case ProtoOrvoPayloadType.PAYLOAD_TYPE_ERROR_RES:
        // An error goes out twice, here decoded for general observers and then as a message, by
        // which sendRequest rejects the request with the same id.
        this.events.emit('error', ProtoOrvoErrorRes.decode(payload));
        break;
    }
  }
}
