import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import type { ProtoOrvoOrder, ProtoOrvoPosition } from '#/protocol/generated/orders';

/** The trades, and by their ids whether each one is drawn. */
type Toggled<Trade> = { data: readonly Trade[]; toggleStates: Record<string, boolean> };

/** What the user holds in the instrument of a chart. */
export type ChartTrades = {
  symbol: ProtoOrvoSymbol;
  accountCurrency: string;
  position: Toggled<ProtoOrvoPosition>;
  order: Toggled<ProtoOrvoOrder>;
};
