import { action, makeObservable, observable, observableRef } from 'mobx';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';

/** The little that all charts share. What a chart shows, and from when it lacks candles, is its own matter. */
export class ChartSessionStore {
  /** The instrument of the chart that was shown last. Only analytics name it. */
  currentSymbol: ProtoOrvoSymbol | undefined = undefined;
  /** The next chart to regain the focus loads its candles again. */
  needsRepaintOnReturn = false;

  constructor() {
    makeObservable(this, {
      currentSymbol: observableRef,
      needsRepaintOnReturn: observable,
      setCurrentSymbol: action,
      markNeedsRepaintOnReturn: action,
      consumeNeedsRepaintOnReturn: action,
    });
  }

  setCurrentSymbol(symbol: ProtoOrvoSymbol | undefined): void {
    if (symbol) this.currentSymbol = symbol;
  }

  markNeedsRepaintOnReturn(): void {
    this.needsRepaintOnReturn = true;
  }

  consumeNeedsRepaintOnReturn(): boolean {
    const wasMarked = this.needsRepaintOnReturn;
    this.needsRepaintOnReturn = false;
    return wasMarked;
  }
}
