import { observer } from 'mobx-react-lite';
import { useStores } from '#/root/useStores';
import { NotEnoughMarginErrorView } from '#/ui-kit/components/banners/NotEnoughMarginErrorView';
import type { AccountSummaryViewModel } from '../view-models/AccountSummaryViewModel';
import { equityCardTestIds } from './equityCardTestIds';

type AccountSummaryNotificationComponentProps = {
  accountSummaryViewModel: Pick<AccountSummaryViewModel, 'marginLevelStatus'>;
  onAddFundsPress: () => void;
};

/** The banner of a margin call or a near stop-out. Its owner asks `shouldHideNotificationBanner`. */
export const AccountSummaryNotificationComponent = observer(
  ({ accountSummaryViewModel, onAddFundsPress }: AccountSummaryNotificationComponentProps) => {
    const { riskAlert } = useStores().localeStore.strings.portfolioScreen.marginLevelView;
    const { title, description } = accountSummaryViewModel.marginLevelStatus;
    return (
      <NotEnoughMarginErrorView
        label={title}
        description={description}
        addFundsLabel={riskAlert.addFunds}
        onAddFundsPress={onAddFundsPress}
        testID={equityCardTestIds.riskAlertView}
        actionButtonTestID={equityCardTestIds.marginLevelModal.addFundButton}
      />
    );
  },
);
