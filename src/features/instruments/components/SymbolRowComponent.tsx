import { observer } from 'mobx-react-lite';
import { type ReactNode, useCallback } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { useStores } from '#/root/useStores';
import { type Derived, resolveDerived } from '#/state/Derived';
import { SymbolRowView } from '#/ui-kit/components/symbol-rows/SymbolRowView';
import type { SymbolStore } from '../stores/SymbolStore';
import type { InstrumentRowContext } from '../view-models/InstrumentRowViewModel';
import { InstrumentRowGate } from './InstrumentRowGate';
import { useRowPrices } from './useRowPrices';

type Look = {
  /** Stands for the whole row until its first price is there. */
  PricesPlaceholderComponent: ReactNode;
  isCompact?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

type SymbolRowComponentProps = InstrumentRowContext &
  Look & {
    store: Derived<SymbolStore>;
    /** While it is true the row takes no taps. */
    isLoading?: Derived<boolean>;
  };

/** All that draws again with a new price. */
const LiveRow = observer(
  ({ store, PricesPlaceholderComponent, testID, ...look }: Look & { store: SymbolStore }) => {
    const { bid, ask, change, isLoading } = useRowPrices(store);
    return (
      <SymbolRowView
        {...look}
        variant="three-data"
        name={store.name}
        description={store.description}
        bid={bid}
        ask={ask}
        pnlPercent={change?.percent}
        pnlAbsolute={change?.value}
        // The price's change has more decimals than the percentage, which may read 0.00% beside it.
        pnlStatus={change?.value.includes('-') ? 'negative' : change?.status}
        isLoading={isLoading}
        LoadingPlaceholder={PricesPlaceholderComponent}
        testID={testID && `${testID}.rowView`}
      />
    );
  },
);

/** An instrument in a list with its bid, ask and daily change. A tap opens it. */
export const SymbolRowComponent = observer(
  ({ store, location, screenId, entryType, isAiPowered, isLoading, ...look }: SymbolRowComponentProps) => {
    const { symbolListStore } = useStores();
    const symbol = resolveDerived(store);
    const getSymbol = useCallback(() => symbolListStore.get(symbol.name), [symbolListStore, symbol]);
    return (
      <InstrumentRowGate {...{ location, screenId, entryType, isAiPowered, getSymbol, isLoading }}>
        <LiveRow {...look} store={symbol} />
      </InstrumentRowGate>
    );
  },
);
