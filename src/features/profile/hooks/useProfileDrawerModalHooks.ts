/*
 * Joins the profile actions and values read from the stores into one flat object for the older
 * profile menu. The actions are made through the view model hook and depend only on the stores,
 * while the account, loading and flag values are read during each render.
 */
import { useLicense } from '#/features/client-area/hooks/useLicense';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { createProfileActions } from '../logic/createProfileActions';

/** What the older profile menu shows and does. For observing components. */
export const useProfileDrawerModalHooks = () => {
  const stores = useStores();
  const { authStore, featureFlagsStore, referFriendStore, tradingAccountsStore } = stores;
  const { activeAccount } = stores.activeTradingAccountStore;
  const { legalDocumentsLink } = useLicense();
  const actions = useViewModel(() => createProfileActions(stores), [stores]);
  // Without an active account, both `activeAccountId` and `isActiveAccountDemo` are undefined, so
  // a falsy demo flag alone does not prove that a live account is in use.
  return {
    ...actions,
    hasLiveAccounts: tradingAccountsStore.liveTradingAccounts.length > 0,
    hasTradingAccounts: tradingAccountsStore.hasTradingAccounts,
    loading: authStore.isLoading,
    legalDocumentsLink,
    activeAccountId: activeAccount?.accountId,
    isActiveAccountDemo: activeAccount?.isDemo,
    showReferFriendLink:
      featureFlagsStore.get('REFER_A_FRIEND_2026_04').payload &&
      referFriendStore.referFriendAvailability &&
      !referFriendStore.isLoading,
  };
};
