import { compareShallow, computed } from 'mobx';
import { useMemo } from 'react';
import { useReadInSight } from '#/features/instruments/hooks/useReadInSight';
import { useStores } from '#/root/useStores';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { getHeatmapTileColor } from './getHeatmapTileColor';

/**
 * What a tile shows of its instrument; for an observer. It is another one only when the colour or the text changes,
 * which few prices do. Out of sight, the last one stays and nothing is subscribed.
 */
export const useHeatmapTileLook = (symbol: string, arePricesDue: boolean) => {
  const theme = useUIKitTheme();
  const { marketDataStore } = useStores();
  const look = useMemo(
    () =>
      computed(
        () => {
          const { delayedDailyChange } = marketDataStore.get(symbol);
          const status = marketDataStore.getMarketStatus(symbol);
          const isMarketClosed = status === 'market-closed';
          const change = status === 'market-stale' && arePricesDue ? null : delayedDailyChange;
          return {
            change: change?.percent ?? '--%',
            color: getHeatmapTileColor(theme, change?.rawPercent, isMarketClosed),
            isMarketClosed,
          };
        },
        { equals: compareShallow },
      ),
    [arePricesDue, marketDataStore, symbol, theme],
  );
  return useReadInSight()(() => look.get());
};
