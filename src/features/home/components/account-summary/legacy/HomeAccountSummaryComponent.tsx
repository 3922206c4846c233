import { observer } from 'mobx-react-lite';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { HomeAccountSummary } from '#/features/account-summary/components/home-summary/HomeAccountSummary';
import { useStores } from '#/root/useStores';

/** Four figures of the account in use. Nobody without an account sees them. */
export const HomeAccountSummaryComponent = observer(({ style }: { style?: StyleProp<ViewStyle> }) => {
  const { accountSummaryViewModel } = useStores();
  if (accountSummaryViewModel.shouldHideAccountSummary) return null;
  return (
    <View style={style}>
      <HomeAccountSummary isMasking={accountSummaryViewModel.isPortfolioMasking} />
    </View>
  );
});
