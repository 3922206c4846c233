import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { closeSymbolTestIds } from '#/features/portfolio/components/close-sheet/closeSymbolTestIds';
import { loadLater } from '#/platform/loading/loadLater';
import type { PortfolioWidgetViewModel } from '../../view-models/PortfolioWidgetViewModel';

const CloseSymbolModal = loadLater(
  async () => (await import('#/features/portfolio/components/close-sheet/CloseSymbolModal')).CloseSymbolModal,
);

/** Late enough not to hold up the first figures. */
const PRELOAD_AFTER_MS = 2000;

/** Asks before the trades of an instrument end. It alone follows the ticking figure, and only while it is open. */
export const PortfolioWidgetSheetComponent = observer(({ vm }: { vm: PortfolioWidgetViewModel }) => {
  const { activeModalProps } = vm;
  // It stays when the question is over, to slide out.
  const [isNeeded, setIsNeeded] = useState(false);
  if (!isNeeded && activeModalProps) setIsNeeded(true);
  useEffect(() => {
    const timer = setTimeout(CloseSymbolModal.preload, PRELOAD_AFTER_MS);
    return () => clearTimeout(timer);
  }, []);
  return (
    isNeeded && (
      <CloseSymbolModal
        testIds={closeSymbolTestIds}
        {...(activeModalProps && {
          ...activeModalProps,
          isShowing: true,
          symbol: vm.selectedSymbol,
          isStale: vm.portfolio.isStale,
        })}
      />
    )
  );
});
