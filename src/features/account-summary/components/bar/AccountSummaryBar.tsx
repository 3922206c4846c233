/*
 * Picks the row that the bar shows for the present state of sign-in and accounts. Guests get
 * buttons to log in or join, which are tracked before they act. Signed-in users get their
 * account's row, or a prompt to create an account once it is known that they have none.
 * KeepFreeView stands below the row in each case.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { isSignedIn } from '#/features/auth/logic/isSignedIn';
import { createGuestActions } from '#/features/profile/logic/createGuestActions';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { loadLater } from '#/platform/loading/loadLater';
import { useStores } from '#/root/useStores';
import { testIds } from '#/test-ids/testIds';
import { KeepFreeView } from '#/ui-kit/components/layout/KeepFreeView';
import { AccountSummaryGuest } from './AccountSummaryGuest';
import { AccountSummaryNoAccount } from './AccountSummaryNoAccount';
import { stylesCreator } from './barStyles';

// A guest's first page does without it.
const AccountSummaryAuthenticated = loadLater(
  async () => (await import('./AccountSummaryAuthenticated')).AccountSummaryAuthenticated,
);

const GuestRow = () => {
  const stores = useStores();
  // Both buttons send the same event, and only link_text tells them apart.
  const track = (link_text: string) =>
    stores.analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text,
      location: 'Accounts Summary Bar',
    });
  return (
    <AccountSummaryGuest
      onLogin={() => {
        track('Login');
        createGuestActions(stores).handleLogin();
      }}
      onJoin={() => {
        track('Join now');
        createGuestActions(stores).handleSignup('zv-mobile');
      }}
    />
  );
};

/** The account in use with its main figure, or the way to one. */
export const AccountSummaryBar = observer(() => {
  const { accountStatusViewModel, authStore, tradingAccountsStore } = useStores();
  const { styles } = useTheme(stylesCreator);
  // While sign-in is still loading nobody counts as a guest, so the login buttons do not flash up
  // for a returning user.
  const isGuest = !isSignedIn(authStore) && !authStore.isLoading;
  // A guest has no accounts to wait for. Others see no bar at all until the accounts store is
  // initialised.
  if (!isGuest && !tradingAccountsStore.initializer.isInited) return null;

  // Called during the render, so the observer follows what is read here too. It may give false,
  // and then the bar keeps its background and least height without a row.
  const renderRow = () => {
    if (isGuest) return <GuestRow />;
    if (tradingAccountsStore.hasTradingAccounts) return <AccountSummaryAuthenticated />;
    // Accounts that are still on their way, or cannot be had, are not "no account".
    return accountStatusViewModel.hasNoTradingAccount && <AccountSummaryNoAccount />;
  };
  return (
    <View testID={testIds.bottomNavigation.accountSummaryBar} style={styles.bar}>
      {renderRow()}
      <KeepFreeView />
    </View>
  );
});
