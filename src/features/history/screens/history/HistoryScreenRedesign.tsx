/*
 * Puts the app bar, the tab bar and the list of the chosen tab on one screen. A parent model holds
 * the selected tab and the back and search handlers, and both tab models are built on it. The
 * selected tab decides which model feeds the filter button and the list, so the bar acts on the
 * records in view.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { View } from 'react-native';
import type { RouteParams } from '#/navigation/routeParams';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { TabsView } from '#/ui-kit/components/tabs/TabsView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { historyTestIds } from '../../components/historyTestIds';
import { AppTradeHistoryViewModel } from '../../view-models/AppTradeHistoryViewModel';
import { OrdersTabViewModel } from '../../view-models/OrdersTabViewModel';
import { PositionsTabViewModel } from '../../view-models/PositionsTabViewModel';
import { HistoryAppBarView } from './HistoryAppBarView';
import { HistoryTabComponent } from './HistoryTabComponent';

/** What the account has traded: its positions, and its orders. */
export const HistoryScreenRedesign = observer(() => {
  const styles = useStyles();
  const stores = useStores();
  const { params } = useRoute<RouteProp<RouteParams, 'HistoryScreenRedesign'>>();
  const model = useViewModel(() => new AppTradeHistoryViewModel(stores), [stores]);
  // Both tab models exist whichever tab is shown, and each lists the parent model among its
  // dependencies because it is constructed with it.
  const positions = useViewModel(() => new PositionsTabViewModel(stores, model), [stores, model]);
  const orders = useViewModel(() => new OrdersTabViewModel(stores, model), [stores, model]);
  // Whoever opens the screen once more may want the same tab again.
  useEffect(() => {
    // Runs after the first draw and again for each new params object, even one naming the same
    // tab. Without params the model's own choice stands.
    if (params) model.onTabValueChange(params.initialTab);
  }, [params, model]);

  const { selectedTab } = model;
  // The filter and its state are read from the tab in view, so the one button in the bar opens the
  // orders filter on orders and the positions filter otherwise.
  const { filter, filterEnabled } = selectedTab === 'orders' ? orders : positions;
  // The tab value doubles as a key of historyTestIds, so a new tab needs an entry there too. The
  // two list branches below carry different keys, which makes React mount a fresh component on a
  // switch and run the cleanup of the old one.
  const { filterBadge, filterButton } = historyTestIds[selectedTab];
  return (
    <View style={styles.screen}>
      <HistoryAppBarView
        onBackPress={model.onBackPress}
        onSearchPress={model.onSearchPress}
        onFilterPress={filter.onOpen}
        filterEnabled={filterEnabled}
        filterTestID={filterButton}
        filterBadgeTestID={filterBadge}
      />
      <TabsView
        testID={historyTestIds.tabBar}
        options={model.tabOptions}
        value={selectedTab}
        onValueChange={model.onTabValueChange}
        variant="underline"
        size="Medium"
        withAnimation
        style={styles.tabs}
      />
      <View style={styles.content}>
        {selectedTab === 'orders' ? (
          <HistoryTabComponent key="orders" model={orders} />
        ) : (
          <HistoryTabComponent key="positions" model={positions} />
        )}
      </View>
    </View>
  );
});

/**
 * The top inset is added here as padding, since the screen is a plain View.
 */
const useStyles = makeStyles(({ theme: { colors, spacing }, safePaddings }) => ({
  screen: { flex: 1, paddingTop: safePaddings.paddingTop, backgroundColor: colors.surface.primary },
  // Its labels stand where the cards below them begin.
  tabs: { marginTop: spacing[16], marginHorizontal: spacing[8] },
  content: { flex: 1, marginTop: spacing[24], marginHorizontal: spacing[16] },
}));
