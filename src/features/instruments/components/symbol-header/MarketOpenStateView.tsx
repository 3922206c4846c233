import { MarketStatusView } from '#/ui-kit/components/symbol-rows/MarketStatusView';
import type { MarketStatus } from '../../stores/MarketDataStore';

/** The marker of the rows, before an instrument's name elsewhere. */
export const MarketOpenStateView = ({ marketStatus }: { marketStatus: MarketStatus }) => (
  <MarketStatusView status={marketStatus} />
);
