import { observer } from 'mobx-react-lite';
import type { PropsWithChildren, ReactNode } from 'react';
import type { MarketStatus } from '#/features/instruments/stores/MarketDataStore';
import { type RowSpacing, TradeRowFrameView } from './TradeRowFrameView';

export type WidgetRowProps = RowSpacing & {
  symbol: string;
  getMarketStatus: (symbol: string) => MarketStatus;
  /** Without it the row cannot be pressed. */
  onPress?: () => void;
};

type WidgetRowViewProps = PropsWithChildren<
  WidgetRowProps & {
    description: string;
    chipElement?: ReactNode;
    testIds: Record<'container' | 'symbol' | 'count', string>;
  }
>;

/** What the newer rows of one symbol's positions and of its orders have in common. */
export const WidgetRowView = observer(({ symbol, getMarketStatus, testIds, ...row }: WidgetRowViewProps) => (
  <TradeRowFrameView
    {...row}
    name={symbol}
    marketStatus={getMarketStatus(symbol)}
    testID={`${testIds.container}.${symbol}`}
    nameTestID={`${testIds.symbol}.${symbol}`}
    descriptionTestID={`${testIds.count}.${symbol}`}
  />
));
