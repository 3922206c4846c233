/*
 * Draws the active account as a card with its details, name and balance in a column, and the flag
 * of its currency beside them. Two sources meet here: the descriptive fields come from the
 * `accountData` prop, while the balance is read from `accountMetricsStore`, so a change of the
 * balance redraws the card without new props. The account may still be undefined, and then each
 * field is passed on as undefined and the flag is left out.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { AccountBalance } from '#/features/accounts/components/AccountBalance';
import { AccountDetailOverview } from '#/features/accounts/components/AccountDetailOverview';
import { CurrencyFlagView } from '#/features/accounts/components/CurrencyFlagView';
import type { AccountCardData } from '#/features/accounts/logic/AccountCardData';
import { useStores } from '#/root/useStores';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { accountSummaryBarTestIds } from '../bar/accountSummaryBarTestIds';

const ids = accountSummaryBarTestIds.modal.accountCard;

/** The active account and its balance, at the top of the sheet. */
export const AccountSummaryCard = observer(
  ({ accountData }: { accountData: AccountCardData | undefined }) => {
    // Both are read within the observer, which is what makes the card follow them. Without a
    // balance, `isLoading` decides what `AccountBalance` gets: undefined while loading, null
    // afterwards. A balance of 0 is kept, since `??` replaces just null and undefined.
    const { activeBalance, isLoading } = useStores().accountMetricsStore;
    const styles = useStyles();
    // Used for the balance and the flag; an undefined or empty code draws no flag.
    const currency = accountData?.currency;
    return (
      <View testID={ids.container} style={styles.card}>
        <View style={styles.column}>
          <AccountDetailOverview
            isActive
            isDemo={accountData?.isDemo}
            accountGroupCode={accountData?.groupCode}
            accountNumber={accountData?.accountNumber}
            platformLabel={accountData?.platformLabel}
          />
          <TextView testID={ids.accountName} preset="Body/SM" style={styles.name}>
            {accountData?.accountName}
          </TextView>
          <View testID={ids.balanceContainer}>
            <AccountBalance
              isActive
              balance={activeBalance ?? (isLoading ? undefined : null)}
              currency={currency}
              showCurrencyFlag={false}
              showDefaultBalance={accountData?.isTemporary}
            />
          </View>
        </View>
        {!!currency && <CurrencyFlagView testID={ids.currencyFlag} currency={currency} size={32} />}
      </View>
    );
  },
);

const useStyles = makeStyles(({ theme: { colors, dark, radius, spacing } }) => ({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[16],
    padding: spacing[16],
    borderRadius: radius.md,
    backgroundColor: dark ? colors.surface.secondary : colors.surface.inverse.primary,
  },
  column: { flex: 1, gap: spacing[16] },
  name: { color: colors.text.fixed.inverse.primary },
}));
