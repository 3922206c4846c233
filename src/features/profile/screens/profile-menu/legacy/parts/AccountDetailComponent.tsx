/*
 * Reads the active trading account from the store and turns it into plain strings for
 * AccountDetailView, which touches no store itself.
 */
import { observer } from 'mobx-react-lite';
import { getAccountGroupLabel, getAccountTypeLabel } from '#/features/accounts/logic/accountLabels';
import { useStores } from '#/root/useStores';
import { profileDrawerMenuTestIds } from '../profileDrawerMenuTestIds';
import { AccountDetailView } from './AccountDetailView';

export const AccountDetailComponent = observer(() => {
  const { activeTradingAccountStore, localeStore } = useStores();
  // Without an active account the empty object leaves each field undefined. Name, number and
  // currency then become empty strings, and the card is still drawn.
  const { currency, groupCode, isDemo, login, nickname, platformLabel } =
    activeTradingAccountStore.activeAccount ?? {};
  const labels = localeStore.strings.portfolioScreen.overview.account.types;
  return (
    <AccountDetailView
      accountName={nickname ?? ''}
      accountNumber={login ?? ''}
      accountType={getAccountTypeLabel({ isDemo, labels })}
      currency={currency ?? ''}
      accountGroup={getAccountGroupLabel({ groupCode, platformLabel, labels })}
      testIds={profileDrawerMenuTestIds.accountDetailView}
    />
  );
});
