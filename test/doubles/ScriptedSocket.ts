import { WebsocketRequests } from '#/network/connector/WebsocketRequests';
import {
  ProtoOrvoAccountMetricsEvent,
  ProtoOrvoPortfolioChangeEvent,
  ProtoOrvoPortfolioChangeSubscribeReq,
} from '#/protocol/generated/account-events';
import { ProtoOrvoPayloadType } from '#/protocol/generated/envelope';

/** The connector's socket, with a test at its other end. For the subscriptions of an account. */
export class ScriptedSocket extends WebsocketRequests {
  state: 'connected' | 'disconnected' = 'disconnected';
  /** As in "+A" for a subscription of the account A, and "-A" for its end. */
  private readonly sent: string[] = [];

  sendMessage(payloadType: ProtoOrvoPayloadType, payload: Uint8Array): boolean {
    if (this.state !== 'connected') return false;
    // All these requests have the same one field.
    const { accountId } = ProtoOrvoPortfolioChangeSubscribeReq.decode(payload);
    const [name = ''] = Object.entries(ProtoOrvoPayloadType).find(([, type]) => type === payloadType) ?? [];
    this.sent.push(`${name.includes('UNSUBSCRIBE') ? '-' : '+'}${accountId}`);
    return true;
  }

  takeSent(): string[] {
    return this.sent.splice(0);
  }

  open(): void {
    this.state = 'connected';
    this.events.emit('connect', { address: '' });
  }

  drop({ withError = false } = {}): void {
    this.state = 'disconnected';
    if (withError) this.events.emit('websocketError', new Event('error'));
    this.events.emit('disconnect', { address: '' });
  }

  pushPortfolio(event: Parameters<typeof ProtoOrvoPortfolioChangeEvent.fromPartial>[0]): void {
    this.events.emit('portfolioChange', ProtoOrvoPortfolioChangeEvent.fromPartial(event));
  }

  pushMetrics(event: Parameters<typeof ProtoOrvoAccountMetricsEvent.fromPartial>[0]): void {
    this.events.emit('accountMetrics', ProtoOrvoAccountMetricsEvent.fromPartial(event));
  }
}
