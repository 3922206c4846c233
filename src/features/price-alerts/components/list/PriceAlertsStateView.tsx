import { observer } from 'mobx-react-lite';
import { BaseActionIconView } from '#/legacy-ui/components/screens/BaseActionIconView';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { useStrings } from '#/localisation/useStrings';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { PriceAlertTab } from '../../logic/PriceAlertTab';
import type { PriceAlertTabsViewModel } from '../../view-models/PriceAlertTabsViewModel';

type PriceAlertsStateViewProps = {
  model: PriceAlertTabsViewModel;
  /** Offered when there are no alerts. */
  onCreatePriceAlertPress?: () => void;
};

const { EmptyTradeErrorDark, EmptyTradeErrorLight, ListRetrievingErrorsDark, ListRetrievingErrorsLight } =
  illustrationRegistry;
const PICTURE = { width: 80, height: 80 };

/** What a screen says in place of a list that is empty or has never come. */
export const PriceAlertsStateView = observer(
  ({ model, onCreatePriceAlertPress }: PriceAlertsStateViewProps) => {
    const styles = useStyles();
    const { emptyState, failedToLoad } = useStrings().priceAlerts;
    if (model.hasError) {
      const Picture = styles.isDark ? ListRetrievingErrorsDark : ListRetrievingErrorsLight;
      return (
        <BaseActionIconView
          style={styles.block}
          iconStyle={PICTURE}
          Icon={<Picture {...PICTURE} />}
          subtitle={failedToLoad.title}
          buttonTitle={failedToLoad.button}
          onPress={model.onRetry}
        />
      );
    }
    const Picture = styles.isDark ? EmptyTradeErrorDark : EmptyTradeErrorLight;
    const isPending = model.selectedTab === PriceAlertTab.Pending;
    return (
      <BaseActionIconView
        style={styles.block}
        iconStyle={PICTURE}
        Icon={<Picture {...PICTURE} />}
        subtitle={isPending ? emptyState.noPendingAlertsTitle : emptyState.noActiveAlertsTitle}
        buttonTitle={emptyState.createPriceAlert}
        onPress={onCreatePriceAlertPress}
      />
    );
  },
);

const useStyles = makeStyles(({ theme: { dark, spacing } }) => ({
  isDark: dark,
  block: { paddingTop: spacing[48], paddingHorizontal: spacing[16] },
}));
