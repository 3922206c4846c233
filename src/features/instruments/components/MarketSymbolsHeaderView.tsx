import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { TextView } from '#/ui-kit/components/text/TextView';
import { MarketSymbolsHeaderSkeletonView } from './MarketSymbolsHeaderSkeletonView';
import { priceColumnStyles as columns } from './priceColumnStyles';

type MarketSymbolsHeaderViewProps = {
  state?: 'loading' | 'ready';
  style?: StyleProp<ViewStyle>;
  skeletonTestID?: string;
};

const TITLE = { preset: 'Body/XS', color: 'secondary', numberOfLines: 1, ellipsizeMode: 'tail' } as const;

/** The titles of the columns above rows with bid, ask and change. */
export const MarketSymbolsHeaderView = ({
  state = 'ready',
  style,
  skeletonTestID,
}: MarketSymbolsHeaderViewProps) => {
  const { symbolList } = useStrings();
  if (state === 'loading') return <MarketSymbolsHeaderSkeletonView style={style} testID={skeletonTestID} />;
  return (
    <View style={[columns.row, style]}>
      <TextView {...TITLE} style={columns.label}>
        {symbolList.symbol}
      </TextView>
      <TextView {...TITLE} align="center" style={columns.price}>
        {symbolList.bid}
      </TextView>
      <TextView {...TITLE} align="center" style={columns.price}>
        {symbolList.ask}
      </TextView>
      <TextView {...TITLE} align="right" style={columns.change}>
        {symbolList.change}
      </TextView>
    </View>
  );
};
