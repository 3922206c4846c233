/*
 * Wraps a connector event and takes it for a margin call when either risk level is non-zero.
 */
import type { ConnectorEvent } from './OrderEvent';

export class MarginCallEvent {
  readonly event: ConnectorEvent;

  constructor(event: ConnectorEvent) {
    this.event = event;
  }

  /** An order event carries neither level. */
  get isMarginCall(): boolean {
    return Boolean(this.event.actualRiskLevel || this.event.riskLevelThreshold);
  }
}
