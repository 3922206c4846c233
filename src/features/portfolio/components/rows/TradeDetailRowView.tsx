/*
 * Lays out a trade on two lines, with side, symbol and type above and size, price and tags below.
 * A single helper draws both figures, so that size and price are masked in the same way, and the
 * display type sets the text size of both lines. The market state is asked for while the component
 * renders as an observer, so the mark for a closed market can follow observable state behind that
 * function.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { DotsHidePriceView } from '#/features/accounts/components/DotsHidePriceView';
import { MarketClosedIcon } from '#/features/instruments/components/MarketClosedIcon';
import type { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { useStores } from '#/root/useStores';
import { TextView } from '#/ui-kit/components/text/TextView';
import { spacing } from '#/ui-kit/tokens/layout';
import type { DisplayType } from './ProfitLossChipComponent';
import { TagChipView } from './TagChipView';
import { TrendIconView } from './TrendIconView';

export type TradeDetails = {
  /**
   * Ends the test id of the row's parts, so it has to differ between the trades of a list: id 7
   * gives `symbol.7` and `price.7`.
   */
  id: string;
  /**
   * A side that is neither buy nor sell leaves the symbol without an icon.
   */
  side: ProtoOrvoTradeSide;
  symbol: string;
  /** The type of an order, in words. */
  type?: string;
  volume: string;
  price: string;
  /**
   * The texts serve as React keys too, so the same tag must not occur twice in one trade.
   */
  tags: readonly string[];
  isMarketClosed: (symbol: string) => boolean;
  displayType?: DisplayType;
  isMasked?: boolean;
};

/**
 * The view is one accessible image with a label, so a screen reader has words for what is
 * otherwise just an icon.
 */
const MarketClosedMark = observer(() => (
  <View
    accessible
    accessibilityRole="image"
    accessibilityLabel={useStores().localeStore.strings.tradingScreen.marketOpenCountdown.title}
    style={styles.closedMark}
  >
    <MarketClosedIcon size={12} />
  </View>
));

/** What a position or an order is: side and symbol, and below them size, price and tags. */
export const TradeDetailRowView = observer(
  ({ id, side, symbol, type, volume, price, tags, isMarketClosed, displayType, isMasked }: TradeDetails) => {
    // `compact` steps the texts down one size, the symbol to `Label/XS` and the rest to
    // `Body/XXS`. Any other display type, or none, gets the larger presets.
    const isSmall = displayType === 'compact';
    const detail = { preset: isSmall ? 'Body/XXS' : 'Body/XS', color: 'secondary' } as const;
    // While masked, the dots take the place of the text and the figure is not rendered at all. The
    // test id and the style stay on the wrapper, so the price keeps its margin before the tags.
    const drawFigure = (figure: string, testID: string, style?: typeof styles.price) =>
      isMasked ? (
        <View testID={testID} style={style}>
          <DotsHidePriceView size={4} />
        </View>
      ) : (
        <TextView {...detail} testID={testID} style={[styles.figure, style]}>
          {figure}
        </TextView>
      );
    return (
      <View testID={`detail.${id}`} style={styles.details}>
        <View style={styles.firstLine}>
          <TrendIconView side={side} />
          <TextView
            preset={isSmall ? 'Label/XS' : 'Label/SM'}
            numberOfLines={1}
            testID={`symbol.${id}`}
            style={styles.symbol}
          >
            {symbol}
          </TextView>
          {!!type && (
            <TextView {...detail} testID={`type.${id}`}>
              {type}
            </TextView>
          )}
        </View>
        <View style={styles.secondLine}>
          {isMarketClosed(symbol) && <MarketClosedMark />}
          {drawFigure(volume, `volume.${id}`)}
          <TextView {...detail}>{' @ '}</TextView>
          {drawFigure(price, `price.${id}`, styles.price)}
          {tags.length > 0 && (
            <View testID={`tags.${id}`} style={styles.tags}>
              {tags.map((tag) => (
                <TagChipView key={tag} tag={tag} />
              ))}
            </View>
          )}
        </View>
      </View>
    );
  },
);

/**
 * `details` takes the width left over in the row. On the first line the symbol is the part that
 * shrinks, so a long one gives way to the type of the order.
 */
const styles = StyleSheet.create({
  details: { flex: 1, gap: spacing[2] },
  firstLine: { flexDirection: 'row', alignItems: 'center', gap: spacing[4] },
  symbol: { flexShrink: 1 },
  secondLine: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', rowGap: spacing[2] },
  // Centred under the side's icon, so that the size begins under the symbol.
  closedMark: { marginStart: spacing[2], marginEnd: -spacing[2] },
  figure: { fontVariant: ['tabular-nums'] },
  // The room before the tags is the price's, so that tags on a line of their own begin at its start.
  price: { marginEnd: spacing[8] },
  tags: { flexDirection: 'row', flexWrap: 'wrap', flexShrink: 1, columnGap: spacing[4], rowGap: spacing[2] },
});
