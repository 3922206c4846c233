/*
 * Draws bars in the places of the column titles, using the shared `priceColumnStyles` so that they
 * line up with the real header and nothing jumps sideways when it comes. The bars for name and
 * change fill the width they are given, while those for bid and ask have a fixed one.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { priceColumnStyles as columns } from '#/ui-kit/components/symbol-rows/priceColumnStyles';
import { radius } from '#/ui-kit/tokens/layout';

type MarketSymbolsHeaderSkeletonViewProps = { style?: StyleProp<ViewStyle>; testID?: string };

/**
 * One height for all the bars, so they form an even line.
 */
const HEIGHT = 18;

export const MarketSymbolsHeaderSkeletonView = ({ style, testID }: MarketSymbolsHeaderSkeletonViewProps) => (
  <View testID={testID} style={[columns.row, style]}>
    <View style={[columns.main, columns.line]}>
      <View style={columns.name}>
        <SkeletonView width="100%" height={HEIGHT} style={styles.bar} />
      </View>
      <View style={columns.prices}>
        <View style={[columns.price, styles.centred]}>
          <SkeletonView width={51} height={HEIGHT} style={styles.bar} />
        </View>
        <View style={[columns.price, styles.centred]}>
          <SkeletonView width={51} height={HEIGHT} style={styles.bar} />
        </View>
      </View>
    </View>
    <View style={columns.change}>
      <SkeletonView width="100%" height={HEIGHT} style={styles.bar} />
    </View>
  </View>
);

/**
 * `centred` is for the two price columns: a bar of fixed width would otherwise sit at the starting
 * edge of its column.
 */
const styles = StyleSheet.create({ bar: { borderRadius: radius.xs }, centred: { alignItems: 'center' } });
