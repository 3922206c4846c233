import { observer } from 'mobx-react-lite';
import type { StyleProp, ViewStyle } from 'react-native';
import { SymbolRowComponent } from '#/features/instruments/components/SymbolRowComponent';
import { SymbolRowSkeletonView } from '#/features/instruments/components/SymbolRowSkeletonView';
import { useStores } from '#/root/useStores';

export type WatchlistSymbolRowProps = {
  location: string;
  isAiPowered: boolean;
  isCompact?: boolean;
  itemStyle?: StyleProp<ViewStyle>;
  testID: string;
};

/** An instrument of a watchlist with its live prices. */
export const WatchlistSymbolRow = observer(
  ({ name, itemStyle, isCompact, testID, ...context }: WatchlistSymbolRowProps & { name: string }) => {
    const store = useStores().marketDataStore.get(name);
    return (
      <SymbolRowComponent
        {...context}
        store={store}
        screenId="Watchlist"
        entryType="home"
        isCompact={isCompact}
        style={itemStyle}
        testID={`${testID}.symbolRow`}
        PricesPlaceholderComponent={
          <SymbolRowSkeletonView
            name={name}
            description={store.description}
            isCompact={isCompact}
            testID={`${testID}.symbolRow.placeholder`}
          />
        }
      />
    );
  },
);
