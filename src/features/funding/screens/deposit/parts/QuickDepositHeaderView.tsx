/*
 * Draws the top of the deposit screen: a close button that goes back, the title, and the available
 * balance under it. The balance is a separate observer, so a new figure renders that line without
 * the whole bar. Both parts take their data straight from the stores and need no props.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useStores } from '#/root/useStores';
import { IconButtonView } from '#/ui-kit/components/inputs/IconButtonView';
import { AppBarView } from '#/ui-kit/components/layout/AppBarView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { useKit } from '#/ui-kit/KitProvider';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { quickDepositScreenTestIds as testIds } from '../quickDepositScreenTestIds';

const AvailableBalance = observer(() => {
  const styles = useStyles();
  const stores = useStores();
  const { activeAccount } = stores.activeTradingAccountStore;
  // The live metric comes first and the account's own balance fills in when it is null or
  // undefined. A metric of 0 is kept, as ?? does not pass over it.
  const balance = stores.accountMetricsStore.activeBalance ?? activeAccount?.balance;
  // The formatter gets text: a balance of 2000 goes in as "2000", and an unknown one as two
  // dashes.
  const amount = stores.numericFormatterStore.formatCurrency({
    value: balance === undefined ? '--' : String(balance),
    currencyCode: activeAccount?.currency,
  });
  return (
    <TextView
      testID={testIds.availableBalance}
      preset="Label/XS"
      color="secondary"
      align="center"
      style={styles.figures}
    >
      {stores.localeStore.strings.quickDeposit.availableBalance(amount)}
    </TextView>
  );
});

/** What the screen is for, and what the account holds. */
export const QuickDepositHeaderView = observer(() => {
  const styles = useStyles();
  const { texts } = useKit();
  const { localeStore, navigationStore } = useStores();
  return (
    <View style={styles.header}>
      <AppBarView
        leftComponent={
          <IconButtonView
            testID={testIds.closeButton}
            accessibilityLabel={texts.close}
            icon="Close"
            strokeWidth={1.5}
            hitSlop={12}
            onPress={navigationStore.goBack}
          />
        }
        centralComponent={
          <>
            <TextView preset="Heading/MD" accessibilityRole="header" align="center" numberOfLines={1}>
              {localeStore.strings.quickDeposit.title}
            </TextView>
            <AvailableBalance />
          </>
        }
      />
    </View>
  );
});

/**
 * Figures of equal width keep the centred line from shifting as digits change. The top padding
 * clears the safe area and adds a little more.
 */
const useStyles = makeStyles(({ theme: { spacing }, safePaddings }) => ({
  header: { paddingTop: safePaddings.paddingTop + spacing[4], paddingBottom: spacing[8] },
  figures: { fontVariant: ['tabular-nums'] },
}));
