/*
 * Fills the place of a list with either a failure and a way to retry, or an empty list and a way
 * to create an alert. It reads the error and the chosen tab from the model, while the caller
 * decides when there is nothing else to show.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { IllustratedMessageView } from '#/legacy-ui/components/screens/IllustratedMessageView';
import { useStrings } from '#/localisation/useStrings';
import { spacing } from '#/ui-kit/tokens/layout';
import { PriceAlertTab } from '../../logic/PriceAlertTab';
import type { PriceAlertTabsViewModel } from '../../view-models/PriceAlertTabsViewModel';

type PriceAlertsStateViewProps = {
  /**
   * Its `onRetry` is handed over detached from the model, so it has to work without a receiver.
   */
  model: PriceAlertTabsViewModel;
  /** Offered when there are no alerts. */
  onCreatePriceAlertPress?: () => void;
};

/** What a screen says in place of a list that is empty or has never come. */
export const PriceAlertsStateView = observer(
  ({ model, onCreatePriceAlertPress }: PriceAlertsStateViewProps) => {
    const { emptyState, failedToLoad } = useStrings().priceAlerts;
    // Comes first, so that a failed load isn't passed off as an empty list.
    if (model.hasError) {
      return (
        <IllustratedMessageView
          illustration="ListRetrievingErrors"
          style={styles.block}
          subtitle={failedToLoad.title}
          buttonTitle={failedToLoad.button}
          onPress={model.onRetry}
        />
      );
    }
    // Changes the subtitle alone; picture, button and handler are the same for both tabs.
    const isPending = model.selectedTab === PriceAlertTab.Pending;
    return (
      <IllustratedMessageView
        illustration="EmptyTradeError"
        style={styles.block}
        subtitle={isPending ? emptyState.noPendingAlertsTitle : emptyState.noActiveAlertsTitle}
        buttonTitle={emptyState.createPriceAlert}
        onPress={onCreatePriceAlertPress}
      />
    );
  },
);

const styles = StyleSheet.create({
  block: { paddingTop: spacing[48], paddingHorizontal: spacing[16] },
});
