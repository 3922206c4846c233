/*
 * Provides the margin warning with its strings and with an action that starts a deposit suited to
 * the active account.
 */
import { createProfileActions } from '#/features/profile/logic/createProfileActions';
import { useStrings } from '#/localisation/useStrings';
import { useStores } from '#/root/useStores';

export const useMarginLevelWarningCard = () => {
  const stores = useStores();
  const { portfolioScreen, tradingScreen } = useStrings();
  const onAddFunds = async () => {
    // Read at the press, so the account active at that moment counts. A demo account passes its
    // login; otherwise, also without an account, the live deposit is chosen.
    const { activeAccount } = stores.activeTradingAccountStore;
    const { onFundPress } = createProfileActions(stores);
    await (activeAccount?.isDemo
      ? onFundPress('depositDemo', activeAccount.login)
      : onFundPress('depositLive'));
    // Reached only once the deposit call has resolved; a rejection skips the event.
    stores.analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: 'Deposit',
      location: 'Portfolio - Overview',
    });
  };
  return {
    baseCardStrings: tradingScreen.orderEntry.BaseCard,
    strings: portfolioScreen.overview,
    onAddFunds,
  };
};
