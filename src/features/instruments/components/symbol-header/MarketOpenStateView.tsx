import { MarketStatusDotView } from '#/ui-kit/components/symbol-rows/MarketStatusDotView';
import type { MarketStatus } from '../../stores/MarketDataStore';

/** The marker of the rows, before an instrument's name elsewhere. */
export const MarketOpenStateView = ({ marketStatus }: { marketStatus: MarketStatus }) => (
  <MarketStatusDotView status={marketStatus} />
);
