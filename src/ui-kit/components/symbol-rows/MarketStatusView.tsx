/*
 * Wraps the status dot in a single accessible image, labelled with the kit's text for that status.
 */
import { View } from 'react-native';
import type { MarketStatus } from '#/features/instruments/stores/MarketDataStore';
import { useKit } from '#/ui-kit/KitProvider';
import { MarketStatusDotView } from './MarketStatusDotView';

/**
 * Keys into the kit's texts. The lookup has no fallback, so a new status needs an entry here.
 */
const TEXTS = {
  'market-fresh': 'marketOpen',
  'market-stale': 'marketStale',
  'market-closed': 'marketClosed',
} as const;

/** The dot of a market, which screen readers hear too. */
export const MarketStatusView = ({ status }: { status: MarketStatus }) => (
  <View accessible accessibilityRole="image" accessibilityLabel={useKit().texts[TEXTS[status]]}>
    <MarketStatusDotView status={status} />
  </View>
);
