/*
 * Looks up the store of an instrument by name and passes it to `SymbolRowComponent`, along with a
 * skeleton that already carries the name and description for the time before the first price.
 */
import { observer } from 'mobx-react-lite';
import type { ComponentProps } from 'react';
import { useStores } from '#/root/useStores';
import { SymbolRowComponent } from './SymbolRowComponent';
import { SymbolRowSkeletonView } from './SymbolRowSkeletonView';

/**
 * The two props filled in below are left out, so that a caller cannot pass them.
 */
type NamedSymbolRowProps = Omit<
  ComponentProps<typeof SymbolRowComponent>,
  'store' | 'PricesPlaceholderComponent'
> & {
  name: string;
  placeholderTestID: string;
};

/** An instrument with its live prices. Until they are there, it shows what the instrument is. */
export const NamedSymbolRow = observer(({ name, placeholderTestID, ...row }: NamedSymbolRowProps) => {
  const store = useStores().marketDataStore.get(name);
  return (
    <SymbolRowComponent
      {...row}
      store={store}
      PricesPlaceholderComponent={
        <SymbolRowSkeletonView
          name={name}
          description={store.description}
          isCompact={row.isCompact}
          testID={placeholderTestID}
        />
      }
    />
  );
});
