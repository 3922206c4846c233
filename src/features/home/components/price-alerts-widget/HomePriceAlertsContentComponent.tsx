/*
 * Draws the body of the price alerts card. One guarded read collects what the view model knows,
 * and from the result it shows a skeleton, a view for no alerts at all, or a resizing column with
 * tabs and the content of the selected one. That content is a list, an error with a retry button,
 * or a message for an empty tab. The children get plain values and send presses back to the view
 * model.
 */
import { observer } from 'mobx-react-lite';
import { useReadInSight } from '#/features/instruments/hooks/useReadInSight';
import { PriceAlertTab } from '#/features/price-alerts/logic/PriceAlertTab';
import { useStrings } from '#/localisation/useStrings';
import { Fading } from '#/platform/animation/Fading';
import { ResizingView } from '#/platform/animation/ResizingView';
import { LAYOUT_TRANSITION_DURATION_MS } from '#/ui-kit/components/banners/layoutTransitions';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { spacing } from '#/ui-kit/tokens/layout';
import type { HomePriceAlertsViewModel } from '../../view-models/HomePriceAlertsViewModel';
import { WidgetErrorView, WidgetMessageView } from '../widget/WidgetMessageView';
import { HomePriceAlertsFullyEmptyView } from './HomePriceAlertsFullyEmptyView';
import { HomePriceAlertsListView } from './HomePriceAlertsListView';
import { HomePriceAlertsSkeletonView } from './HomePriceAlertsSkeletonView';
import { HomePriceAlertsTabsView } from './HomePriceAlertsTabsView';
import { priceAlertsWidgetTestIds as testIds } from './priceAlertsWidgetTestIds';

/**
 * The instruments of a tab, or why there are none. The store reads the lists again and again for whoever observes
 * them, so everything is read here, and nothing is observed out of sight.
 */
export const HomePriceAlertsContentComponent = observer(({ vm }: { vm: HomePriceAlertsViewModel }) => {
  const texts = useStrings().priceAlerts.priceAlertWidget;
  // Rows are copied into plain objects, so the counts are read inside this one call and not later
  // by the list. getCount is handed to map without its object, so it has to work without vm as its
  // receiver; the counts keep the order of vm.tabs.
  const { content, counts, hasMoreItems, isRetrying, rows } = useReadInSight()(() => ({
    content: vm.content,
    counts: vm.tabs.map(vm.getCount),
    hasMoreItems: vm.hasMoreItems,
    isRetrying: vm.isRetrying,
    rows: vm.activeSymbols.map((symbol) => ({ symbol, count: vm.getSymbolCount(symbol) })),
  }));
  const { selectedTab } = vm;

  // Runs only after the two early returns below, so 'loading' and 'noAlerts' do not reach the
  // switch.
  const renderTab = () => {
    switch (content) {
      case 'error':
        return (
          <WidgetErrorView
            testID={testIds.error}
            message={texts.error}
            button={{ text: texts.retry, loading: isRetrying, onPress: vm.onRetry }}
          />
        );
      case 'symbols':
        return <HomePriceAlertsListView rows={rows} hasMoreItems={hasMoreItems} vm={vm} />;
      // A tab without instruments. The text depends on the tab, while the button is the same for
      // both.
      default:
        return (
          <WidgetMessageView
            testID={testIds.empty}
            picture={<IconView icon="EmptyAlertsBell" size={64} />}
            message={selectedTab === PriceAlertTab.Pending ? texts.noPendingAlerts : texts.noTriggeredAlerts}
            button={{ text: texts.addAlert, onPress: vm.onAddAlertPress }}
          />
        );
    }
  };

  // These returns come after the hooks, which have to run on every render. They also skip
  // ResizingView, so it is mounted only once there is a tab to show.
  if (content === 'loading') return <HomePriceAlertsSkeletonView />;
  if (content === 'noAlerts') return <HomePriceAlertsFullyEmptyView onAddAlertPress={vm.onAddAlertPress} />;
  // The tabs appear only with showTriggeredAlerts; without them the selected tab still fills the
  // column.
  return (
    <ResizingView duration={LAYOUT_TRANSITION_DURATION_MS} style={styles.column}>
      {vm.showTriggeredAlerts && (
        <HomePriceAlertsTabsView counts={counts} selectedTab={selectedTab} onTabChange={vm.onTabChange} />
      )}
      <Fading name={selectedTab} duration={LAYOUT_TRANSITION_DURATION_MS} style={styles.tab}>
        {renderTab()}
      </Fading>
    </ResizingView>
  );
});

const styles = { column: { gap: spacing[12] }, tab: { flexGrow: 0 } };
