/*
 * Draws what scrolls above the listed accounts: the card of the active account under its title,
 * then the tabs. Without an active account the first block is left out and the tabs remain. It is
 * an observer, so it follows the view model without a redraw of the whole screen.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { TextView } from '#/ui-kit/components/text/TextView';
import { AccountCard } from '../../../components/AccountCard';
import { accountCardTestIds } from '../../../components/accountCardTestIds';
import { TabList } from '../../../components/TabList';
import type { TradingAccountsViewModel } from '../../../view-models/TradingAccountsViewModel';

const ids = accountCardTestIds.switchAccounts;

/** The active account, and the choice of the kind that is listed below it. */
export const TradingAccountListHeaderComponent = observer(
  ({ viewModel }: { viewModel: TradingAccountsViewModel }) => {
    const { activeAccount } = viewModel;
    // Passed as a function, so the balance is read where the card calls it. An unknown balance
    // becomes null, while a balance of 0 stays 0.
    const getBalance = () => viewModel.activeAccountBalance ?? null;
    return (
      <View style={styles.header}>
        {activeAccount && (
          <View style={styles.active}>
            <TextView testID={ids.activeTitle} preset="Subheading/XL" accessibilityRole="header">
              {viewModel.strings.tradingAccounts.activeTitle}
            </TextView>
            <AccountCard
              isActive
              accountData={activeAccount}
              testId={activeAccount.accountId}
              balance={getBalance}
            />
          </View>
        )}
        <TabList testID={ids.tabs} tabs={viewModel.tabs} style={styles.tabs} tabStyle={styles.tab} />
      </View>
    );
  },
);

const styles = {
  header: { gap: 24, paddingBottom: 4 },
  active: { gap: 12 },
  tabs: { minHeight: 40 },
  tab: { flex: 1 },
} as const;
