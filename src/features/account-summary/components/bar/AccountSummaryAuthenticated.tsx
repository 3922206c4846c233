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
        style={({ pressed }) => [StyleSheet.absoluteFill, pressed && pressedLook]}
      />
      <View style={layout.details}>
        <AccountDetailOverview
          isActive={false}
          isOneLine
          isDemo={accountCardData?.isDemo}
          accountType={accountCardData?.accountType}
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

const layout = StyleSheet.create({ details: { flexShrink: 1, pointerEvents: 'none' } });
