import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { AccountDetailOverview } from '#/features/accounts/components/AccountDetailOverview';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { useStrings } from '#/localisation/useStrings';
import { wsState } from '#/network/connector/wsState';
import { Pressable } from '#/platform/controls/Pressable';
import { loadLater } from '#/platform/loading/loadLater';
import { useAccountSummaryAuthenticated } from '../../hooks/useAccountSummaryAuthenticated';
import { useReconnect } from '../../hooks/useReconnect';
import { AccountPortfolioOverview } from './AccountPortfolioOverview';
import { AccountSummaryConError } from './AccountSummaryConError';
import { accountSummaryBarTestIds as ids } from './accountSummaryBarTestIds';
import { stylesCreator } from './barStyles';

const AccountSummaryModal = loadLater(
  async () => (await import('../sheet/AccountSummaryModal')).AccountSummaryModal,
);

// The screen's edges and the tabs would cut off one around the row. From a style sheet it would lose to the page's.
const INNER_FOCUS_RING = { outlineOffset: -2 };

/** Room for the badge, a short group and the number. On a narrow screen a long group is cut first, then the figure's label. */
const getLeastWidth = (accountNumber = ''): number => 100 + 8 * accountNumber.length;

export const AccountSummaryAuthenticated = observer(() => {
  const { styles, theme } = useTheme(stylesCreator);
  const { title } = useStrings().tradingScreen.accountSummaryBar.modal;
  const { accountCardData, isShowing, hasBeenOpened, closeModal, onAccountSummaryBarPressed } =
    useAccountSummaryAuthenticated();
  const { handleReconnect } = useReconnect();
  if (wsState.hasConnectionError) return <AccountSummaryConError onRefresh={handleReconnect} />;

  const pressedLook = { backgroundColor: theme.colors.product.surface.tonal.default };
  return (
    <View testID={ids.container} style={styles.row}>
      {/* It lies behind the row and not around it, because the row may hold a button of its own. */}
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={title}
        onPress={onAccountSummaryBarPressed}
        style={({ pressed }) => [StyleSheet.absoluteFill, INNER_FOCUS_RING, pressed && pressedLook]}
      />
      <View style={[layout.details, { minWidth: getLeastWidth(accountCardData?.accountNumber) }]}>
        <AccountDetailOverview
          isActive={false}
          isOneLine
          isDemo={accountCardData?.isDemo}
          accountGroupCode={accountCardData?.groupCode}
          accountNumber={accountCardData?.accountNumber}
          platformLabel={accountCardData?.platformLabel}
          groupTextStyle={styles.subdued}
        />
      </View>
      <AccountPortfolioOverview />
      {hasBeenOpened && (
        <AccountSummaryModal
          isShowing={isShowing}
          closeModal={closeModal}
          accountData={accountCardData}
          testId={ids.modal.container}
        />
      )}
    </View>
  );
});

const layout = StyleSheet.create({
  details: { flex: 1, pointerEvents: 'none' },
});
