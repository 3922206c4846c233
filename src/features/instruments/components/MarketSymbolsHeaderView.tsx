/*
 * Draws the titles over a price list or, while loading, hands over to a skeleton. Both take their
 * widths from `priceColumnStyles`, so a change to those columns reaches the titles and the bars
 * together.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { priceColumnStyles as columns } from '#/ui-kit/components/symbol-rows/priceColumnStyles';
import { TextView } from '#/ui-kit/components/text/TextView';
import { MarketSymbolsHeaderSkeletonView } from './MarketSymbolsHeaderSkeletonView';

type MarketSymbolsHeaderViewProps = {
  /**
   * Left out, it counts as `ready`, so the titles show at once.
   */
  state?: 'loading' | 'ready';
  style?: StyleProp<ViewStyle>;
  /**
   * Reaches the skeleton only; the titles carry no test id.
   */
  skeletonTestID?: string;
};

/**
 * The columns do not widen for a long translation, so a title shrinks to stay on its one line.
 */
const TITLE = {
  preset: 'Body/XS',
  color: 'secondary',
  numberOfLines: 1,
  adjustsFontSizeToFit: true,
} as const;

// Titles of different lengths shrink differently.
const LEVEL = { alignItems: 'center' } as const;

/** The titles of the columns above rows with bid, ask and change. */
export const MarketSymbolsHeaderView = ({
  state = 'ready',
  style,
  skeletonTestID,
}: MarketSymbolsHeaderViewProps) => {
  // Read before the early return, because a hook has to run on every drawing, whatever the state.
  const { symbolList } = useStrings();
  if (state === 'loading') return <MarketSymbolsHeaderSkeletonView style={style} testID={skeletonTestID} />;
  return (
    <View style={[columns.row, LEVEL, style]}>
      <View style={[columns.main, columns.line]}>
        <TextView {...TITLE} style={columns.name}>
          {symbolList.symbol}
        </TextView>
        <View style={columns.prices}>
          <TextView {...TITLE} align="center" style={columns.price}>
            {symbolList.bid}
          </TextView>
          <TextView {...TITLE} align="center" style={columns.price}>
            {symbolList.ask}
          </TextView>
        </View>
      </View>
      <View style={columns.change}>
        <TextView {...TITLE} align="right">
          {symbolList.change}
        </TextView>
      </View>
    </View>
  );
};
