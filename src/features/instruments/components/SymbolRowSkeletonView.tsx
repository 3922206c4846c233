/*
 * Draws a row in the columns of a priced instrument row, with bars in place of the figures. The
 * name decides how much is real: with one, the name and description are drawn as text and bars
 * stand for the two prices and the change; without one, every text is a bar. The column widths
 * come from shared styles, so this code sets just the size of the bars and the gaps between them.
 */
import { StyleSheet, View } from 'react-native';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import {
  InstrumentDescriptionView,
  InstrumentNameView,
} from '#/ui-kit/components/symbol-rows/InstrumentTexts';
import { priceColumnStyles as columns } from '#/ui-kit/components/symbol-rows/priceColumnStyles';
import { RowBoxView } from '#/ui-kit/components/symbol-rows/RowBoxView';
import { radius, spacing } from '#/ui-kit/tokens/layout';

type SymbolRowSkeletonViewProps = {
  /**
   * Tested for being truthy, so an empty string draws bars just as a missing name does.
   */
  name?: string;
  /**
   * Drawn only together with a name; without one it is ignored and a bar takes its place.
   */
  description?: string;
  isCompact?: boolean;
  testID?: string;
};

/** A row whose prices are still to come. */
export const SymbolRowSkeletonView = ({
  name,
  description,
  isCompact,
  testID,
}: SymbolRowSkeletonViewProps) => (
  <RowBoxView testID={testID} style={[columns.row, isCompact && styles.compact]}>
    <View style={[columns.main, !name && styles.bars]}>
      <View style={columns.line}>
        <View style={columns.name}>
          {name ? (
            <InstrumentNameView testID={testID}>{name}</InstrumentNameView>
          ) : (
            <SkeletonView width={38} height={16} style={styles.bar} />
          )}
        </View>
        <View style={columns.prices}>
          <View style={[columns.price, styles.price]}>
            <SkeletonView width={40} height={18} style={styles.bar} />
          </View>
          <View style={[columns.price, styles.price]}>
            <SkeletonView width={40} height={18} style={styles.bar} />
          </View>
        </View>
      </View>
      {name ? (
        <InstrumentDescriptionView testID={testID}>{description}</InstrumentDescriptionView>
      ) : (
        <SkeletonView width={80} height={16} style={styles.bar} />
      )}
    </View>
    <View style={[columns.change, styles.bars]}>
      <SkeletonView width={50} height={16} style={styles.bar} />
      <SkeletonView width={40} height={16} style={styles.bar} />
    </View>
  </RowBoxView>
);

/**
 * `compact` stands after `columns.row` in the row's style array, so its horizontal padding wins
 * over the one from the columns.
 */
const styles = StyleSheet.create({
  compact: { paddingHorizontal: spacing[0], marginBottom: spacing[12] },
  bars: { gap: spacing[4] },
  bar: { borderRadius: radius.xs },
  price: { alignItems: 'center' },
});
