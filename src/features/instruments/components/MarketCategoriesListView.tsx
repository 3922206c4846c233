/*
 * Draws a sideways strip of chips from the categories of the view model. A tap hands the `type` of
 * its category back to the view model, and the chip whose `type` equals that of
 * `selectedCategoryItem` is the selected one; with no item selected, none is. Each chip gets this
 * test as a function.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { DiscoverFilterChipView } from '#/legacy-ui/components/buttons/DiscoverFilterChipView';
import { tabKeys } from '#/platform/accessibility/tabKeys';
import { sidewaysRow } from '#/platform/scrolling/sidewaysRow';
import type { MarketDataViewModel } from '../view-models/MarketDataViewModel';
import { instrumentTestIds } from './instrumentTestIds';

type MarketCategoriesListViewProps = {
  vm: MarketDataViewModel;
  /**
   * Comes after the strip's own style, so it wins where both set the same property.
   */
  style?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
};

/** One chip a category, of which one is selected. */
export const MarketCategoriesListView = observer(
  ({ vm, style, contentContainerStyle }: MarketCategoriesListViewProps) => (
    <ScrollView
      {...sidewaysRow}
      {...tabKeys}
      keyboardShouldPersistTaps="handled"
      accessibilityRole="tablist"
      style={[styles.strip, style]}
      contentContainerStyle={contentContainerStyle}
    >
      {vm.categories.map(({ type, name }) => (
        <DiscoverFilterChipView
          key={type}
          text={name}
          selected={() => vm.selectedCategoryItem?.type === type}
          onPress={() => vm.onPressCategory(type)}
          testID={`${instrumentTestIds.marketButton}.${name}`}
        />
      ))}
    </ScrollView>
  ),
);

/**
 * A `ScrollView` grows and shrinks by default; with both at 0 the strip keeps the height of its
 * chips inside a column.
 */
const styles = StyleSheet.create({ strip: { flexGrow: 0, flexShrink: 0 } });
