/*
 * Draws one tile: a pressable box at the place the layout gave it, with the symbol and its change
 * on a colour that fades to each new one. The look comes first, because the text sizes depend on
 * the change it holds. The dark ground belongs to the pressable box and the shade lies over it
 * half transparent, so the colour seen is a mix of the two.
 */
import { observer } from 'mobx-react-lite';
import { Transitioning } from '#/platform/animation/Transitioning';
import { Pressable } from '#/platform/controls/Pressable';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { NumberView } from '#/ui-kit/components/text/NumberView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { useKit } from '#/ui-kit/KitProvider';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { HeatmapTile } from '../../logic/heatmap/heatmapLayout';
import { fitTileText } from './fitTileText';
import { heatmapTestIds as testIds } from './heatmapTestIds';
import { useHeatmapTileLook } from './useHeatmapTileLook';

const FADE_MS = 120;

type MarketHeatmapTileComponentProps = {
  tile: HeatmapTile;
  /** The instrument has been in sight for long enough to have a live price. Until then its last one stays. */
  arePricesDue: boolean;
  onPress: (symbol: string) => void;
};

/** An instrument and its change since the last close, which also gives the tile its colour. */
export const MarketHeatmapTileComponent = observer(
  ({ tile, arePricesDue, onPress }: MarketHeatmapTileComponentProps) => {
    const styles = useStyles();
    const { marketClosed } = useKit().texts;
    // What is left besides the symbol is the frame, which goes into the style as well as the text
    // sizes. A field added to HeatmapTile would end up in both.
    const { symbol, ...frame } = tile;
    const { change, color, isMarketClosed } = useHeatmapTileLook(symbol, arePricesDue);
    // The font scale is counted in here, which is why both texts have their own scaling turned
    // off; otherwise it would count twice. For GOLD at +2.00% in a tile of 100 by 64 and a scale
    // of 1, the wanted size is 80 / 7, raised to the smallest, 12. Width and height would allow
    // more, so the name gets 12 and the change 10.2.
    const sizes = fitTileText({ name: symbol, change, fontScale: styles.fontScale, ...frame });
    return (
      <Pressable
        testID={`${testIds.tile}.${symbol}`}
        accessibilityRole="link"
        onPress={() => onPress(symbol)}
        style={({ pressed }) => [styles.tile, frame, pressed && styles.pressed]}
      >
        <Transitioning
          property="backgroundColor"
          durationMs={FADE_MS}
          style={[styles.shade, { backgroundColor: color }]}
        >
          {isMarketClosed && (
            <IconView
              icon="MarketClosed"
              accessibilityLabel={marketClosed}
              size={10}
              tint={styles.text.color}
              style={styles.closed}
            />
          )}
          <TextView
            preset="Label/XS"
            weight="bold"
            align="center"
            numberOfLines={1}
            allowFontScaling={false}
            style={[styles.text, sizes.name]}
          >
            {symbol}
          </TextView>
          <NumberView
            value={change}
            numberOfLines={1}
            allowFontScaling={false}
            style={[styles.text, styles.change, sizes.change]}
          />
        </Transitioning>
      </Pressable>
    );
  },
);

/**
 * The hidden overflow cuts the shade to the tile's round corners, as the shade has none itself.
 */
const useStyles = makeStyles(({ theme: { colors, radius, typeface }, fontScale }) => ({
  fontScale,
  tile: {
    position: 'absolute',
    borderRadius: radius.sm,
    backgroundColor: colors.midnight[800],
    overflow: 'hidden',
  },
  pressed: { opacity: 0.7 },
  shade: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  closed: { position: 'absolute', top: 6, end: 6 },
  text: { color: colors.text.fixed.inverse.primary },
  change: { fontFamily: typeface.label.xs.fontFamily, textAlign: 'center' },
}));
