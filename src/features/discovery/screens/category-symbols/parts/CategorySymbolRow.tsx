/*
 * Draws one instrument of a category list, with a small mark over its edge when its market is
 * closed. The row needs only a name and a screen id; the mark asks the stores for itself, so a
 * change in what it reads there redraws the mark and not the row around it.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { MarketClosedIcon } from '#/features/instruments/components/MarketClosedIcon';
import { NamedSymbolRow } from '#/features/instruments/components/NamedSymbolRow';
import { useStores } from '#/root/useStores';
import { spacing } from '#/ui-kit/tokens/layout';
import { categorySymbolsTestIds } from '../categorySymbolsTestIds';

const testID = categorySymbolsTestIds.symbolRow;

/** In the margin, where it takes no room from the name. */
const MarketClosedMark = observer(({ name }: { name: string }) => {
  const { localeStore, symbolListStore } = useStores();
  // An open market gets no mark, and the row keeps its layout either way.
  if (!symbolListStore.isMarketClosed(name)) return null;
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={localeStore.strings.marketsScreen.marketClosed}
      style={styles.mark}
    >
      <MarketClosedIcon size={12} />
    </View>
  );
});

/** An instrument with its live prices, or the last ones of a market that is closed. */
export const CategorySymbolRow = ({ name, screenId }: { name: string; screenId: string }) => (
  <View>
    <NamedSymbolRow
      name={name}
      location="Discover"
      screenId={screenId}
      entryType="discover"
      testID={testID}
      placeholderTestID={`${testID}.placeholder`}
    />
    <MarketClosedMark name={name} />
  </View>
);

/**
 * `pointerEvents: 'none'` lets a press on the mark reach the row beneath, and `start` follows the
 * reading direction.
 */
const styles = StyleSheet.create({
  mark: { position: 'absolute', top: spacing[4], start: 2, pointerEvents: 'none' },
});
