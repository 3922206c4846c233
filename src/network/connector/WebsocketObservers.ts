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
import { decodeEnvelope } from './decodeEnvelope';
import { attach, detach, notify, type Observer, type ObserverList } from './observers';

export type ConnectEvent = { address: string };
export type DisconnectEvent = { address: string; code?: number; reason?: string };

/** Who listens to the connector's WebSocket, and the way of a frame to them. */
export class WebsocketObservers {
  protected readonly onConnectObservers: ObserverList<ConnectEvent> = [];
  protected readonly onDisconnectObservers: ObserverList<DisconnectEvent> = [];
  protected readonly onWebsocketErrorObservers: ObserverList<Event> = [];
  protected readonly onPortfolioChangeObservers: ObserverList<ProtoOrvoPortfolioChangeEvent> = [];
  protected readonly onAccountMetricsObservers: ObserverList<ProtoOrvoAccountMetricsEvent> = [];
  protected readonly onMarginCallEventObservers: ObserverList<ProtoOrvoMarginCallEvent> = [];
  protected readonly onStopOutEventObservers: ObserverList<ProtoOrvoStopOutEvent> = [];
  protected readonly onOrderEventObservers: ObserverList<ProtoOrvoOrderEvent> = [];
  protected readonly onMarketDataObservers: ObserverList<ProtoOrvoMarketDataEvents> = [];
  protected readonly onErrorObservers: ObserverList<ProtoOrvoErrorRes> = [];
  protected readonly onMessageObservers: ObserverList<ProtoOrvoMessage> = [];
  protected readonly onBeforeMessageSentObservers: ObserverList<ProtoOrvoMessage> = [];

  onConnect = (observer: Observer<ConnectEvent>) => attach(this.onConnectObservers, observer);
  offConnect = (observer: Observer<ConnectEvent>) => detach(this.onConnectObservers, observer);
  onDisconnect = (observer: Observer<DisconnectEvent>) => attach(this.onDisconnectObservers, observer);
  offDisconnect = (observer: Observer<DisconnectEvent>) => detach(this.onDisconnectObservers, observer);
  onConnError = (observer: Observer<Event>) => attach(this.onWebsocketErrorObservers, observer);
  offConnError = (observer: Observer<Event>) => detach(this.onWebsocketErrorObservers, observer);
  onMarketData = (observer: Observer<ProtoOrvoMarketDataEvents>) =>
    attach(this.onMarketDataObservers, observer);
  offMarketData = (observer: Observer<ProtoOrvoMarketDataEvents>) =>
    detach(this.onMarketDataObservers, observer);
  onPortfolioChange = (observer: Observer<ProtoOrvoPortfolioChangeEvent>) =>
    attach(this.onPortfolioChangeObservers, observer);
  offPortfolioChange = (observer: Observer<ProtoOrvoPortfolioChangeEvent>) =>
    detach(this.onPortfolioChangeObservers, observer);
  onAccountMetrics = (observer: Observer<ProtoOrvoAccountMetricsEvent>) =>
    attach(this.onAccountMetricsObservers, observer);
  offAccountMetrics = (observer: Observer<ProtoOrvoAccountMetricsEvent>) =>
    detach(this.onAccountMetricsObservers, observer);
  onMargincall = (observer: Observer<ProtoOrvoMarginCallEvent>) =>
    attach(this.onMarginCallEventObservers, observer);
  offMarginCall = (observer: Observer<ProtoOrvoMarginCallEvent>) =>
    detach(this.onMarginCallEventObservers, observer);
  onStopOut = (observer: Observer<ProtoOrvoStopOutEvent>) => attach(this.onStopOutEventObservers, observer);
  offStopOut = (observer: Observer<ProtoOrvoStopOutEvent>) => detach(this.onStopOutEventObservers, observer);
  onOrderEvent = (observer: Observer<ProtoOrvoOrderEvent>) => attach(this.onOrderEventObservers, observer);
  offOrderEvent = (observer: Observer<ProtoOrvoOrderEvent>) => detach(this.onOrderEventObservers, observer);
  onError = (observer: Observer<ProtoOrvoErrorRes>) => attach(this.onErrorObservers, observer);
  offError = (observer: Observer<ProtoOrvoErrorRes>) => detach(this.onErrorObservers, observer);
  /** Every envelope but market data, its payload still encoded. */
  onMessage = (observer: Observer<ProtoOrvoMessage>) => attach(this.onMessageObservers, observer);
  offMessage = (observer: Observer<ProtoOrvoMessage>) => detach(this.onMessageObservers, observer);
  onBeforeMessageSent = (observer: Observer<ProtoOrvoMessage>) =>
    attach(this.onBeforeMessageSentObservers, observer);
  offBeforeMessageSent = (observer: Observer<ProtoOrvoMessage>) =>
    detach(this.onBeforeMessageSentObservers, observer);

  /** Reads one frame. One that cannot be read reaches nobody and stops nothing. */
  protected receive(data: ArrayBuffer | string): void {
    try {
      // Taken for bytes, a text is an empty envelope, which means an error of the connector.
      if (typeof data === 'string') throw new Error('Not a binary frame');
      const message = decodeEnvelope(new Uint8Array(data));
      this.dispatch(message);
      if (message.payloadType !== ProtoOrvoPayloadType.PAYLOAD_TYPE_MARKET_DATA) {
        notify(this.onMessageObservers, message);
      }
    } catch (error) {
      logger.warn('[WebsocketClient] unreadable frame', error);
    }
  }

  private dispatch({ payloadType, payload }: ProtoOrvoMessage): void {
    switch (payloadType) {
      case ProtoOrvoPayloadType.PAYLOAD_TYPE_MARKET_DATA:
        notify(this.onMarketDataObservers, ProtoOrvoMarketDataEvents.decode(payload));
        break;
      case ProtoOrvoPayloadType.PAYLOAD_TYPE_PORTFOLIO_EVENT:
        notify(this.onPortfolioChangeObservers, ProtoOrvoPortfolioChangeEvent.decode(payload));
        break;
      case ProtoOrvoPayloadType.PAYLOAD_TYPE_ACCOUNT_METRICS_EVENT:
        notify(this.onAccountMetricsObservers, ProtoOrvoAccountMetricsEvent.decode(payload));
        break;
      case ProtoOrvoPayloadType.PAYLOAD_TYPE_MARGIN_CALL:
        notify(this.onMarginCallEventObservers, ProtoOrvoMarginCallEvent.decode(payload));
        break;
      case ProtoOrvoPayloadType.PAYLOAD_TYPE_STOP_OUT:
        notify(this.onStopOutEventObservers, ProtoOrvoStopOutEvent.decode(payload));
        break;
      case ProtoOrvoPayloadType.PAYLOAD_TYPE_ORDER_EVENT:
        notify(this.onOrderEventObservers, ProtoOrvoOrderEvent.decode(payload));
        break;
      case ProtoOrvoPayloadType.PAYLOAD_TYPE_ERROR_RES:
        notify(this.onErrorObservers, ProtoOrvoErrorRes.decode(payload));
        break;
    }
  }
}
