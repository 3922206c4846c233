/*
 * Shows one list of instruments, chosen by the `source` in the route's params. The outer screen
 * checks the params first: if they name an unknown category it draws nothing and closes its own
 * route, otherwise the inner component makes one view model and shares it with the header and the
 * list. The loading, error and empty states take the place of the list alone, so the header stays
 * where it is.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { View } from 'react-native';
import { ACCOUNT_SUMMARY_BAR_HEIGHT } from '#/features/account-summary/components/bar/barStyles';
import { useIsInTabWithSummaryBar } from '#/features/account-summary/hooks/useIsInTabWithSummaryBar';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import { MarketSymbolsHeaderView } from '#/features/instruments/components/MarketSymbolsHeaderView';
import { useOnView } from '#/features/instruments/hooks/useOnView';
import { MobileSymbolCategory } from '#/features/instruments/logic/MobileSymbolCategory';
import type { RouteParams } from '#/navigation/routeParams';
import { useStores } from '#/root/useStores';
import { ScrollableChipsView } from '#/ui-kit/components/chips/ScrollableChipsView';
import { ContentStateView } from '#/ui-kit/components/layout/ContentStateView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { CategorySymbolsListParams } from '../../logic/CategorySymbolsSource';
import { categorySymbolsTestIds as testIds } from './categorySymbolsTestIds';
import { CategorySymbolsHeaderView } from './parts/CategorySymbolsHeaderView';
import { CategorySymbolsListEmptyView } from './parts/CategorySymbolsListEmptyView';
import { CategorySymbolsListErrorView } from './parts/CategorySymbolsListErrorView';
import { CategorySymbolsListSkeletonView } from './parts/CategorySymbolsListSkeletonView';
import { VirtualizedMarketDataListComponent } from './parts/VirtualizedMarketDataListComponent';
import { useCategorySymbolsListViewModel } from './useCategorySymbolsListViewModel';

/**
 * `All` and `Watchlist` are taken out, so a `browseAll` source that names one of them is turned
 * away like an unknown category.
 */
const { All, Watchlist, ...MARKETS } = MobileSymbolCategory;
const CATEGORIES: readonly string[] = Object.values(MARKETS);

/** An address may name anything. */
const canShow = ({ source }: CategorySymbolsListParams): boolean =>
  source.kind !== 'browseAll' || CATEGORIES.includes(source.categoryType);

/**
 * A component of its own, so the hook of the view model never runs with params that `canShow` has
 * refused. As an observer it is drawn again when observable values it has read change.
 */
const CategorySymbolsList = observer(({ params }: { params: CategorySymbolsListParams }) => {
  const vm = useCategorySymbolsListViewModel(params);
  const styles = useStyles();
  const { contentState, list } = vm;
  useScreenViewTracking({ screenId: vm.screenLocation, opts: { triggerFromBackground: true } });
  useOnView(list.onView);
  // A list may come without filters. The empty default and the check for `onSelectFilter` then
  // leave out the whole row, with its padding.
  const { filterItems = [], selectedFilter, onSelectFilter } = list;

  // The hook among the styles has to stand before `&&`. Behind a condition it would run in some
  // drawings and not in others, which breaks React's order of hooks.
  return (
    <View style={[styles.screen, useIsInTabWithSummaryBar() && styles.aboveBar]}>
      <CategorySymbolsHeaderView vm={vm} kind={params.source.kind} />
      {onSelectFilter && filterItems.length > 0 && (
        <View style={styles.chips}>
          <ScrollableChipsView
            testID={testIds.filters[params.source.kind === 'browseAll' ? 'browseAll' : 'whatsMoving']}
            data={filterItems}
            selectedItem={selectedFilter}
            onPress={onSelectFilter}
            gradientColor={styles.surface}
          />
        </View>
      )}
      <MarketSymbolsHeaderView
        state={contentState === 'loading' ? 'loading' : 'ready'}
        skeletonTestID={testIds.skeletonHeader}
        style={styles.columns}
      />
      <ContentStateView
        state={contentState}
        loadingContent={<CategorySymbolsListSkeletonView rowCount={11} testID={testIds.skeleton} />}
        errorContent={<CategorySymbolsListErrorView onRetry={list.onRetry} />}
        emptyContent={<CategorySymbolsListEmptyView />}
      >
        <VirtualizedMarketDataListComponent vm={vm} />
      </ContentStateView>
    </View>
  );
});

/** All instruments of a market, of a section of Discover or of one of the broker's lists. */
export const CategorySymbolsListScreen = () => {
  const { key, params } = useRoute<RouteProp<RouteParams, 'CategorySymbolsListScreen'>>();
  const { navigationStore } = useStores();
  // Only `browseAll` sources can be refused. The other kinds pass without a look at their
  // contents.
  const isShown = canShow(params);
  // Closing waits for an effect, because drawing must not change the navigation. The key names
  // this very route, whichever screen is in front by then.
  useEffect(() => {
    if (!isShown) navigationStore.closeRoute(key);
  }, [isShown, navigationStore, key]);
  // A refused source gives `false`, which React draws as nothing until the route is gone.
  return isShown && <CategorySymbolsList params={params} />;
};

/**
 * `surface` is a bare colour among the styles, because the gradient of the chips takes a colour
 * and not a style. It has to match the background of `screen`, or the chips would fade into a
 * different colour.
 */
const useStyles = makeStyles(({ theme: { colors, spacing }, safePaddings }) => ({
  surface: colors.surface.primary,
  screen: {
    flex: 1,
    backgroundColor: colors.surface.primary,
    paddingTop: safePaddings.paddingTop,
  },
  // Kept free from the first drawing on, so nothing moves when the bar comes or goes.
  aboveBar: { paddingBottom: ACCOUNT_SUMMARY_BAR_HEIGHT },
  chips: { paddingTop: spacing[8], paddingBottom: spacing[8] },
  columns: { paddingTop: spacing[8], paddingBottom: spacing[16] },
}));
