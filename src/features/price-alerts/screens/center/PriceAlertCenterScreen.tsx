/*
 * Lists the account's alerts as one card per instrument, under a header with a bell and the tabs.
 * A single view model, made here from the stores and the route's tab, feeds the tabs, the cards,
 * the empty state and the removal dialogs, so that they all speak of the same list. The list
 * itself holds just symbols; each card gets its symbol and the model.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { FlashList, type ListRenderItem } from '@shopify/flash-list';
import { observer } from 'mobx-react-lite';
import { useCallback } from 'react';
import { View } from 'react-native';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import { Spinner } from '#/legacy-ui/components/buttons/Spinner';
import { Screen } from '#/legacy-ui/components/screens/Screen';
import { SubHeader } from '#/legacy-ui/components/screens/SubHeader';
import type { RouteParams } from '#/navigation/routeParams';
import { keyboardScrolling } from '#/platform/accessibility/keyboardScrolling';
import { recycledRows } from '#/platform/scrolling/recycledRows';
import { WhileLaidOut } from '#/platform/scrolling/WhileLaidOut';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { RefreshControlView } from '#/ui-kit/components/lists/RefreshControlView';
import { spacing } from '#/ui-kit/tokens/layout';
import { NotificationBarBellView } from '../../components/list/NotificationBarBellView';
import { PriceAlertsStateView } from '../../components/list/PriceAlertsStateView';
import { PriceAlertTabsView } from '../../components/list/PriceAlertTabsView';
import { priceAlertTestIds } from '../../components/list/priceAlertTestIds';
import { RemovePriceAlertsDialogs } from '../../components/list/RemovePriceAlertsDialogs';
import type { PriceAlertTab } from '../../logic/PriceAlertTab';
import { PriceAlertCenterViewModel } from '../../view-models/PriceAlertCenterViewModel';
import { SymbolPriceAlertsCardComponent } from './SymbolPriceAlertsCardComponent';

const testIds = priceAlertTestIds.center;
/**
 * Made once, so that the header gets the same object on each render.
 */
const BACK_ICON = { strokeWidth: 1.5 };

/**
 * The symbol is the key, so it may occur once in `model.symbols`.
 */
const keyExtractor = (symbol: string) => symbol;
const Separator = () => <View style={styles.separator} />;

/** All price alerts of the account. */
export const PriceAlertCenterScreen = observer(() => {
  const { params } = useRoute<RouteProp<RouteParams, 'PriceAlertCenterScreen'>>();
  // The route may come without params. The cast checks nothing at run time, so whoever navigates
  // here must pass a value of `PriceAlertTab`.
  const initialTab = params?.initialTab as PriceAlertTab | undefined;
  const stores = useStores();
  // Both inputs of the factory are dependencies, so opening the screen with another tab isn't
  // answered with the model of the earlier one.
  const model = useViewModel(() => new PriceAlertCenterViewModel(stores, initialTab), [stores, initialTab]);
  useScreenViewTracking({ screenId: 'Price Alert Center' });
  // Stays the same function while the model does, which spares the list needless work. The list
  // reuses its cells for other items; the `key` makes React mount a fresh card for another symbol
  // instead of carrying over the state of the last one.
  const renderItem = useCallback<ListRenderItem<string>>(
    ({ item }) => <SymbolPriceAlertsCardComponent key={item} symbol={item} center={model} />,
    [model],
  );
  // With no symbols the list shows a spinner during the first load, and after that the view that
  // tells an error from an empty list. The bottom padding adds the current height of the account
  // summary bar, so that the last card can be scrolled clear of it. The dialogs stand outside the
  // list, so scrolling or recycling cards doesn't unmount them.
  return (
    <Screen testID={testIds.screen} safeArea="top">
      <SubHeader
        testID={testIds.header}
        title={stores.localeStore.strings.priceAlerts.priceAlertWidget.priceAlerts}
        backButtonIconProps={BACK_ICON}
        onBackButtonPress={stores.navigationStore.goBack}
        rightItem={
          <View style={styles.bell}>
            <NotificationBarBellView onPress={model.navigateToSearchScreen} />
          </View>
        }
      />
      <PriceAlertTabsView model={model} />
      <WhileLaidOut>
        <FlashList
          {...keyboardScrolling}
          {...recycledRows}
          testID={testIds.list}
          data={model.symbols}
          renderItem={renderItem}
          keyExtractor={keyExtractor}
          ItemSeparatorComponent={Separator}
          ListEmptyComponent={
            model.isInitialLoading ? (
              <Spinner containerStyle={styles.spinner} />
            ) : (
              <PriceAlertsStateView model={model} />
            )
          }
          refreshControl={<RefreshControlView refreshing={model.isRefreshing} onRefresh={model.onRefresh} />}
          contentContainerStyle={[
            styles.list,
            { paddingBottom: spacing[16] + stores.accountSummaryBarLayoutViewModel.height },
          ]}
        />
      </WhileLaidOut>
      <RemovePriceAlertsDialogs dialogViewModel={model.dialogViewModel} />
    </Screen>
  );
});

/**
 * `padding` covers all four sides, and the screen then replaces the bottom one with its own
 * `paddingBottom`.
 */
const styles = {
  bell: { marginEnd: spacing[16] },
  separator: { height: spacing[16] },
  spinner: { marginTop: 120 },
  list: { padding: spacing[16] },
};
