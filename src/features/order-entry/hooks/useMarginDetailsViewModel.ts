import { MarginDetailsViewModel } from '#/features/trading/view-models/MarginDetailsViewModel';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';

/** The margin that new orders in an instrument would take. Another account begins afresh. */
export const useMarginDetailsViewModel = ({ symbolName }: { symbolName: string }): MarginDetailsViewModel => {
  const stores = useStores();
  return useViewModel(
    () => new MarginDetailsViewModel(stores, { symbolName, isMasking: false }),
    [stores, symbolName],
  );
};
