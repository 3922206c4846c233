/*
 * Joins the texts of the margin status with the translated label of the button and hands them to
 * the shared banner. The press goes straight to the owner's callback.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { useStores } from '#/root/useStores';
import { NotEnoughMarginErrorView } from '#/ui-kit/components/banners/NotEnoughMarginErrorView';
import { radius } from '#/ui-kit/tokens/layout';
import type { AccountSummaryViewModel } from '../view-models/AccountSummaryViewModel';
import { equityCardTestIds } from './equityCardTestIds';

type AccountSummaryNotificationComponentProps = {
  /**
   * One field is enough, so a caller can pass a plain object instead of the whole view model.
   */
  accountSummaryViewModel: Pick<AccountSummaryViewModel, 'rawMarginLevelStatus'>;
  onAddFundsPress: () => void;
};

/** The banner of a margin call or a near stop-out. Its owner asks `shouldHideNotificationBanner`. */
export const AccountSummaryNotificationComponent = observer(
  ({ accountSummaryViewModel, onAddFundsPress }: AccountSummaryNotificationComponentProps) => {
    const { riskAlert } = useStores().localeStore.strings.portfolioScreen.marginLevelView;
    // Read during render, inside the observer, so that MobX can track it. No status is ruled out
    // here: once mounted, the banner is drawn.
    const { title, description } = accountSummaryViewModel.rawMarginLevelStatus;
    // The wrapper is there for the shadow, and its radius rounds the shadow's corners too.
    return (
      <View style={styles.shadow}>
        <NotEnoughMarginErrorView
          label={title}
          description={description}
          addFundsLabel={riskAlert.addFunds}
          onAddFundsPress={onAddFundsPress}
          testID={equityCardTestIds.riskAlertView}
          actionButtonTestID={equityCardTestIds.marginLevelModal.addFundButton}
        />
      </View>
    );
  },
);

// In the light theme the banner is as white as the screen.
const styles = StyleSheet.create({ shadow: { borderRadius: radius.md, boxShadow: '0 2px 10px #00000024' } });
