import type { ProtoOrvoTradeSide } from '#/protocol/generated/enums';

type TradeItem = {
  readonly side: ProtoOrvoTradeSide;
  readonly symbol: string;
  readonly price: string;
  readonly volume: string;
  readonly tags: readonly string[];
};

export type PositionItem = TradeItem & {
  readonly positionId: string;
  /** Never masked. */
  readonly rawVolume: string;
  readonly onRowPress: (positionId: string) => void;
};

export type OrderItem = TradeItem & {
  readonly orderId: number;
  /** The label of a limit or a stop order. */
  readonly type: string | undefined;
  /** Whoever calls it follows the live price. */
  readonly getSymbolMarketPrice: () => string;
  readonly marketPriceType: string;
  readonly onRowPress: (orderId: number) => void;
};

export type TradeType = 'Position' | 'Order';

/** All positions, or all orders, of one instrument. */
export type ConsolidatedItem = { readonly count: number; readonly symbol: string; readonly type: TradeType };

export type PortfolioItem = PositionItem | OrderItem | ConsolidatedItem;

export type TradeListParams = {
  readonly filterSymbol?: string;
  /** Where the list is shown, as analytics name it. */
  readonly location: string;
  /** Wins over the user's setting. */
  readonly isMasking?: boolean;
};

export const isPositionItem = (item: PortfolioItem): item is PositionItem => 'positionId' in item;

export const getPortfolioItemId = (item: PortfolioItem): string => {
  if ('count' in item) return item.symbol;
  return isPositionItem(item) ? item.positionId : String(item.orderId);
};
