/*
 * Shows the tab bar of a pending order with the chosen tab below it, or a loading view until the
 * model is ready. The tab type comes from the tab bar's view model, and a press goes back to it,
 * so this component holds no choice itself. The scroll area is passed to the tab bar and the order
 * form, but not to the info tab. The margin modal sits beside the tabs, so it stays mounted
 * whichever of them is open.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { MarginRequiredModal } from '#/features/order-entry/components/margin-required/MarginRequiredModal';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { TabArea } from '../../../components/layout/ManageTradeLayout';
import { ManageTradeLoadingView } from '../../../components/layout/ManageTradeLoadingView';
import { ManageTradeTabsView } from '../../../components/layout/ManageTradeTabsView';
import type { AppManagePendingOrderViewModel } from '../../../view-models/order/AppManagePendingOrderViewModel';
import { pendingOrderTestIds } from '../pendingOrderTestIds';
import { PendingOrderInfoTabComponent } from './info/PendingOrderInfoTabComponent';
import { ManageOrderTabComponent } from './ManageOrderTabComponent';

type Props = { model: AppManagePendingOrderViewModel };

/** Draws again with every key in the fields for size and price, and no tab with it. */
const MarginExplanation = observer(({ model }: Props) => (
  <MarginRequiredModal
    marginDetailsViewModel={model.marginDetails}
    tradeSide={model.side}
    lots={model.lotsValue}
    price={model.entryPrice}
  />
));

/** Both tabs of the order. */
export const ManagePendingOrderTabBarView = observer(({ model, ...area }: Props & TabArea) => {
  const styles = useStyles();
  // onPressTab is handed on without its owner, so it must not depend on being called as a method.
  const { onPressTab, tabs, tabType } = model.managePendingOrderTabBarViewModel;
  // This return has to stay below useStyles, as hooks must run in the same order on every draw.
  // While loading, the margin modal is not mounted either.
  if (model.isLoading) return <ManageTradeLoadingView />;
  return (
    <View style={styles.section}>
      <ManageTradeTabsView
        testID={pendingOrderTestIds.tabs}
        options={tabs}
        value={tabType}
        onValueChange={onPressTab}
        scrollRef={area.scrollRef}
        style={styles.tabs}
      />
      {tabType === 'Info' ? (
        <PendingOrderInfoTabComponent model={model} />
      ) : (
        <ManageOrderTabComponent model={model} {...area} />
      )}
      <MarginExplanation model={model} />
    </View>
  );
});

/**
 * The negative margin takes back part of the section's side padding, so the two belong together
 * when either is changed.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  section: { gap: spacing[16], paddingHorizontal: spacing[16] },
  // Its labels stand where the texts below them begin.
  tabs: { marginHorizontal: -spacing[8] },
}));
