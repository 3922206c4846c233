/*
 * Draws one instrument in the list of all markets and fixes the height that the list reckons with.
 * The row finds its own store by name, so the list passes only a string and each row observes its
 * own data.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { getFontScale } from '#/platform/text/fontScale';
import { useStores } from '#/root/useStores';
import { SYMBOL_ROW_DEFAULT_GAP, SYMBOL_ROW_HEIGHT } from '#/ui-kit/components/symbol-rows/symbolRowStyles';
import { SymbolRowComponent } from './SymbolRowComponent';
import { SymbolRowSkeletonView } from './SymbolRowSkeletonView';

/**
 * Large fonts stretch the row, but a scale below 1 does not shrink it. The list computes its
 * offsets from this same function, so a height set elsewhere would put rows in the wrong place.
 */
export const getAllMarketsRowHeight = (): number =>
  Math.ceil(SYMBOL_ROW_HEIGHT * Math.max(1, getFontScale())) + SYMBOL_ROW_DEFAULT_GAP;

/** One instrument among all markets. One that is closed says so in place of its description. */
export const AllMarketsRow = observer(({ name }: { name: string }) => {
  const { localeStore, marketDataStore, symbolListStore } = useStores();
  const store = marketDataStore.get(name);
  // Asked while rendering, so the row can switch texts without the list being built again.
  const description = symbolListStore.isMarketClosed(name)
    ? localeStore.strings.marketsScreen.marketClosed
    : store.description;
  return (
    <View testID={`price-row.${name}`} style={{ height: getAllMarketsRowHeight() }}>
      <SymbolRowComponent
        store={store}
        description={description}
        location="Discover"
        screenId="Discover"
        entryType="discover"
        PricesPlaceholderComponent={<SymbolRowSkeletonView name={name} description={description} />}
      />
    </View>
  );
});
