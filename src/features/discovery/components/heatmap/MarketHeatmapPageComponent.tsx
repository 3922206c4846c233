/*
 * Places the tiles of one market in a box of the given height and tells them when live prices can
 * be expected. One timer serves the whole page: it starts when the page comes in sight, and once
 * it has run out, tiles with a stale price drop their change.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useInSight } from '#/platform/scrolling/inSight';
import type { HeatmapTile } from '../../logic/heatmap/heatmapLayout';
import { MarketHeatmapTileComponent } from './MarketHeatmapTileComponent';

/** An instrument that sends no price for so long is quiet. */
const FIRST_PRICES_MS = 3000;

const useArePricesDue = (): boolean => {
  const isInSight = useInSight();
  const [areDue, setAreDue] = useState(false);
  useEffect(() => {
    if (!isInSight) return;
    const timer = setTimeout(() => setAreDue(true), FIRST_PRICES_MS);
    // Going out of sight also takes the answer back, so that the next visit starts with the last
    // known changes and a new wait.
    return () => {
      clearTimeout(timer);
      setAreDue(false);
    };
  }, [isInSight]);
  return areDue;
};

type MarketHeatmapPageComponentProps = {
  tiles: readonly HeatmapTile[];
  height: number;
  onTilePress: (symbol: string) => void;
};

/** The treemap of one market. */
export const MarketHeatmapPageComponent = ({
  tiles,
  height,
  onTilePress,
}: MarketHeatmapPageComponentProps) => {
  const arePricesDue = useArePricesDue();
  return (
    <View style={[styles.page, { height }]}>
      {tiles.map((tile) => (
        <MarketHeatmapTileComponent
          key={tile.symbol}
          tile={tile}
          arePricesDue={arePricesDue}
          onPress={onTilePress}
        />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({ page: { marginHorizontal: 16 } });
