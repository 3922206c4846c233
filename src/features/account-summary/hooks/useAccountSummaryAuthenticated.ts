import { useState } from 'react';
import { toAccountCardData } from '#/features/accounts/logic/AccountCardData';
import { useModal } from '#/legacy-ui/components/modals/useModal';
import { useStores } from '#/root/useStores';

/** The account that the bar shows, and its sheet. For observing components. */
export const useAccountSummaryAuthenticated = () => {
  const { activeAccount } = useStores().activeTradingAccountStore;
  const { isShowing, openModal, closeModal } = useModal();
  const [hasBeenOpened, setHasBeenOpened] = useState(false);
  return {
    accountCardData: activeAccount && toAccountCardData(activeAccount),
    isShowing,
    /** Until then the sheet's code is not fetched. */
    hasBeenOpened,
    closeModal,
    onAccountSummaryBarPressed: () => {
      setHasBeenOpened(true);
      openModal();
    },
  };
};
