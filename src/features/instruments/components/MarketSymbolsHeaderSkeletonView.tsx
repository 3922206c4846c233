import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { radius } from '#/ui-kit/tokens/layout';
import { priceColumnStyles as columns } from './priceColumnStyles';

type MarketSymbolsHeaderSkeletonViewProps = { style?: StyleProp<ViewStyle>; testID?: string };

const HEIGHT = 18;

export const MarketSymbolsHeaderSkeletonView = ({ style, testID }: MarketSymbolsHeaderSkeletonViewProps) => (
  <View testID={testID} style={[columns.row, style]}>
    <SkeletonView height={HEIGHT} style={[styles.bar, styles.label]} />
    <SkeletonView width={51} height={HEIGHT} style={styles.bar} />
    <SkeletonView width={51} height={HEIGHT} style={styles.bar} />
    <SkeletonView width={63} height={HEIGHT} style={styles.bar} />
  </View>
);

const styles = StyleSheet.create({ bar: { borderRadius: radius.xs }, label: { minWidth: 80 } });
