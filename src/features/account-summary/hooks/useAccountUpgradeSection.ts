/*
 * Tells whether the user lacks a live account and starts the upgrade, with a launch of the client
 * area as the callback.
 */
import { useOpenUpgradeToLive } from '#/features/client-area/hooks/useOpenUpgradeToLive';
import { menuURLTypes } from '#/features/client-area/logic/clientAreaPaths';
import { launchSca } from '#/features/client-area/logic/launchSca';
import { useStores } from '#/root/useStores';

/** For observing components. */
export const useAccountUpgradeSection = (closeModal: () => void) => {
  const { tradingAccountsStore } = useStores();
  const openUpgradeToLive = useOpenUpgradeToLive();
  return {
    hasNoLiveAccount: tradingAccountsStore.liveTradingAccounts.length === 0,
    // `finally` closes the sheet whether the attempt succeeds or fails.
    onUpgradePressed: () =>
      openUpgradeToLive(() => launchSca({ pathname: menuURLTypes.upgradeToLive })).finally(closeModal),
  };
};
