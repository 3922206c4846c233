import { readPrice } from '../controls/prices';
import type { ChartOrderLine, ChartPositionLine, ChartTradeLines } from '../messages/tradeLines';

export type TradeLine = {
  kind: 'position' | 'order' | 'stopLoss' | 'takeProfit';
  price: number;
  /** The position or order that the line is, or that it protects. */
  trade: ChartPositionLine | ChartOrderLine;
  money?: string;
};

/** The lines of the trades that are switched on, from the highest price down. */
export function listTradeLines({ position, order }: ChartTradeLines): TradeLine[] {
  const lines: TradeLine[] = [];
  for (const [kind, trades] of [
    ['position', position],
    ['order', order],
  ] as const) {
    for (const [id, trade] of Object.entries<TradeLine['trade']>(trades.data)) {
      if (trades.toggleStates[id] !== true) continue;
      const add = (lineKind: TradeLine['kind'], sentPrice: unknown, money: string | undefined) => {
        const price = readPrice(sentPrice);
        if (price) lines.push({ kind: lineKind, price, trade, money });
      };
      add(kind, trade.price, 'pl' in trade ? trade.pl : undefined);
      add('stopLoss', trade.stopLoss?.price, trade.stopLoss?.loss);
      add('takeProfit', trade.takeProfit?.price, trade.takeProfit?.profit);
    }
  }
  return lines.sort((a, b) => b.price - a.price);
}
