/*
 * Shows the strip of market categories and below it the symbols of the chosen one, all inside one
 * error gate. The view model from the home store holds the choice: the strip is given the model,
 * and the list asks it for the category.
 */
import { observer } from 'mobx-react-lite';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { MarketCategoriesListView } from '#/features/instruments/components/MarketCategoriesListView';
import { MarketCategoriesSkeletonView } from '#/features/instruments/components/MarketCategoriesSkeletonView';
import { MarketSymbolsHeaderView } from '#/features/instruments/components/MarketSymbolsHeaderView';
import { useStores } from '#/root/useStores';
import { spacing } from '#/ui-kit/tokens/layout';
import { homeScreenTestIds } from '../homeScreenTestIds';
import { MarketDataComponent } from './MarketDataComponent';
import { MarketDataErrorGate } from './MarketDataErrorGate';

/** The markets by category, with live prices. */
export const HomeMarketDataComponent = observer(({ style }: { style?: StyleProp<ViewStyle> }) => {
  const { appNavigationStore, homeStore } = useStores();
  const vm = homeStore.homeMarketDataViewModel;
  // While categories load, just the strip is replaced; header and list are there already. The
  // category goes down as a function, so it is read where it is called, and a new choice does not
  // by itself redraw this component.
  return (
    <View testID={homeScreenTestIds.marketData} style={style}>
      <MarketDataErrorGate>
        {vm.isLoadingCategories ? (
          <MarketCategoriesSkeletonView />
        ) : (
          <MarketCategoriesListView vm={vm} style={styles.strip} contentContainerStyle={styles.chips} />
        )}
        <MarketSymbolsHeaderView style={styles.header} />
        <MarketDataComponent
          selectedCategory={() => vm.selectedCategory}
          screen="Home"
          testID={homeScreenTestIds.marketData}
          onPressShowMore={({ type }) =>
            appNavigationStore.navigateToCategorySymbolsListScreen(
              { source: { kind: 'browseAll', categoryType: type } },
              'Home',
            )
          }
        />
      </MarketDataErrorGate>
    </View>
  );
});

/**
 * The strip's negative margin undoes a screen padding of the same size, and the chips' padding
 * puts it back inside: -16 + 16 = 0, so the first chip lines up with the header.
 */
const styles = StyleSheet.create({
  // The chips run on to the edges of the screen.
  strip: { marginHorizontal: -spacing[16] },
  chips: { gap: spacing[8], paddingHorizontal: spacing[16] },
  header: { paddingHorizontal: spacing[0], marginTop: spacing[16], marginBottom: spacing[8] },
});
