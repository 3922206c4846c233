/*
 * Shows the chips for choosing a watchlist, the filters when the trending list is selected, and
 * the list itself or a view that explains why it has no rows. The view model sums up its state in
 * one value, content, and this picks the view. Changes between explanatory views and filters are
 * animated, whereas going from one filled list to the next keeps the same list mounted.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { MarketSymbolsHeaderView } from '#/features/instruments/components/MarketSymbolsHeaderView';
import { useStrings } from '#/localisation/useStrings';
import { Gliding } from '#/platform/animation/Gliding';
import { SettledFromStart, Settling } from '#/platform/animation/Settling';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { TrendingMaintenanceView } from '../../../components/TrendingMaintenanceView';
import { WatchlistCategoriesListView } from '../../../components/WatchlistCategoriesListView';
import { WatchlistEmptyView } from '../../../components/WatchlistEmptyView';
import { WatchlistMarketDataComponent } from '../../../components/WatchlistMarketDataComponent';
import { watchlistScreenTestIds as testIds } from '../../../components/watchlistScreenTestIds';
import type { ViewWatchlistViewModel } from '../../../view-models/ViewWatchlistViewModel';
import { PublicAIWatchlistsEmptyView } from './PublicAIWatchlistsEmptyView';
import { WatchlistAiFiltersView } from './WatchlistAiFiltersView';
import { WatchlistTabsSkeletonView } from './WatchlistTabsSkeletonView';

/**
 * Shared by the filters and the body, so that they move at the same pace when the trending list is
 * entered or left.
 */
const TRANSITION_MS = 200;

type WatchlistListsComponentProps = { viewModel: ViewWatchlistViewModel };

/** The selected list, or why it has no instruments. */
const SelectedList = observer(({ viewModel }: WatchlistListsComponentProps) => {
  const { watchlistScreenRedesign, watchlistsScreen } = useStrings();
  const styles = useStyles();
  // Errors have no case of their own, since the gate around this component replaces it when the
  // content is an error.
  switch (viewModel.content) {
    // The chips stay above this skeleton, so it is drawn without tabs of its own.
    case 'loading':
      return <WatchlistTabsSkeletonView />;
    case 'noWatchlists':
      return (
        <WatchlistEmptyView
          title={watchlistsScreen.emptyWatchlistsState.title}
          buttonText={watchlistsScreen.emptyWatchlistsState.button}
          onPress={viewModel.navigateToManageWatchlist}
        />
      );
    // A list of the user's own can be filled, so the button leads to adding instruments. For a
    // list filled by others, further down, it loads again.
    case 'emptyOwn':
      return (
        <WatchlistEmptyView
          title={watchlistScreenRedesign.emptyState.title}
          buttonText={watchlistsScreen.newEmptyWatchlist.button}
          onPress={viewModel.onPressAddSymbols}
        />
      );
    case 'maintenance':
      return <TrendingMaintenanceView testIds={testIds.maintenanceView} />;
    case 'emptyOther':
      return <PublicAIWatchlistsEmptyView onPress={viewModel.refreshEmptyPublicAIWatchlist} />;
    // Takes the symbols state, and would take a new state too until that is given a case above.
    default:
      // The rows and the refreshing flag are passed as functions, so they are read where those are
      // called and not while this component draws. The half transparent style marks the rows as
      // outdated while the trending filters are changing. It depends on isTrending as well, so
      // other lists are not dimmed.
      return (
        <>
          <MarketSymbolsHeaderView style={styles.columns} />
          <WatchlistMarketDataComponent
            selectedCategory={() => viewModel.symbolsBySelectedCategory}
            testID={testIds.marketData}
            isRefreshing={() => viewModel.isRefreshing}
            onRefresh={viewModel.onRefresh}
            location={viewModel.selectedWatchlistLocation}
            isAiPowered={viewModel.isAIWatchlist}
            containerStyle={styles.rows}
            style={viewModel.isTrending && viewModel.trendingFilters.isChanging && styles.outdated}
          />
        </>
      );
  }
});

/** The chips, and the list that is selected among them. */
export const WatchlistListsComponent = observer(({ viewModel }: WatchlistListsComponentProps) => {
  const styles = useStyles();
  // Without a selected category there are no chips to show yet, so the skeleton stands in for them
  // too. Once a category is selected, loading replaces just the body and the chips stay in place.
  if (!viewModel.selectedCategory && viewModel.content === 'loading')
    return <WatchlistTabsSkeletonView showWatchlistTabs />;
  // A list keeps its rows for the next one, and so stays.
  const hasList = viewModel.content === 'symbols' || viewModel.content === 'loading';
  // Becomes the key of the body. An empty own list with id 7 gives "emptyOwn 7", and going on to
  // one with id 8 changes the key, so React mounts the body anew and it can settle in again. For
  // symbols and loading the key is undefined both times, so the body remains the same one. Without
  // a category the text ends in "undefined", which still serves as a key.
  const message = hasList ? undefined : `${viewModel.content} ${viewModel.selectedCategory?.id}`;
  // Gliding stays mounted and just its content comes and goes with the trending list. Were the
  // condition placed around it, it would vanish together with the filters.
  return (
    <View style={styles.fill}>
      <View style={styles.chips}>
        <WatchlistCategoriesListView vm={viewModel} gradientColor={styles.surface} />
      </View>
      <SettledFromStart>
        <Gliding duration={TRANSITION_MS}>
          {viewModel.isTrending && (
            <Settling duration={TRANSITION_MS}>
              <WatchlistAiFiltersView viewModel={viewModel.trendingFilters} />
            </Settling>
          )}
        </Gliding>
        <Settling key={message} duration={TRANSITION_MS} style={styles.fill}>
          <SelectedList viewModel={viewModel} />
        </Settling>
      </SettledFromStart>
    </View>
  );
});

/**
 * surface is a colour and not a style. It is handed to the chips as their gradient colour, so it
 * should stay the same as the background of the screen.
 */
const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  surface: colors.surface.primary,
  fill: { flex: 1 },
  chips: { paddingTop: spacing[8], paddingBottom: spacing[16] },
  columns: { paddingBottom: spacing[16] },
  rows: { paddingBottom: spacing[40] },
  outdated: { opacity: 0.5 },
}));
