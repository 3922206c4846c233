/*
 * Lays out the watchlist tab: the header on top, and the lists below it behind a gate that can
 * replace them with an error. One view model feeds the header's actions, the gate and the lists.
 * The route may name a watchlist to start with, which an effect passes to the view model after
 * drawing.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { View } from 'react-native';
import { ACCOUNT_SUMMARY_BAR_HEIGHT } from '#/features/account-summary/components/bar/barStyles';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import type { RouteParams } from '#/navigation/routeParams';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { watchlistScreenTestIds } from '../../components/watchlistScreenTestIds';
import { WatchlistErrorGate } from './parts/WatchlistErrorGate';
import { WatchlistHeaderView } from './parts/WatchlistHeaderView';
import { WatchlistListsComponent } from './parts/WatchlistListsComponent';
import { useViewWatchlistViewModel } from './useViewWatchlistViewModel';

/** The first screen of the Watchlist tab. */
export const WatchlistScreen = observer(() => {
  // The parameters are typed as optional, because the tab can also be opened without naming a
  // list.
  const { params } = useRoute<RouteProp<Partial<Pick<RouteParams, 'WatchlistScreen'>>>>();
  const viewModel = useViewWatchlistViewModel();
  const styles = useStyles();
  useScreenViewTracking({
    screenId: 'Watchlist',
    tabName: viewModel.analyticsTabName,
    opts: { triggerFromBackground: true },
  });

  // The parameters are new ones each time, also when they name the same list again.
  useEffect(() => {
    // Without an id the present selection is left alone. An id of 0 would count as none.
    if (params?.selectedWatchlistId) viewModel.preselectCategory(params.selectedWatchlistId);
  }, [params, viewModel]);

  // The header stands outside the gate, so its buttons stay in reach while an error takes the
  // place of the lists.
  return (
    <View testID={watchlistScreenTestIds.root} style={styles.screen}>
      <WatchlistHeaderView
        onPressAdd={viewModel.addWatchlist}
        onPressManage={viewModel.navigateToManageWatchlist}
      />
      <WatchlistErrorGate viewModel={viewModel}>
        <WatchlistListsComponent viewModel={viewModel} />
      </WatchlistErrorGate>
    </View>
  );
});

/**
 * The screen pads the top itself, as it is a plain View and not the shared Screen component.
 */
const useStyles = makeStyles(({ theme: { colors }, safePaddings }) => ({
  screen: {
    flex: 1,
    backgroundColor: colors.surface.primary,
    paddingTop: safePaddings.paddingTop,
    // Kept free from the first drawing on, so nothing moves when the bar comes or goes.
    paddingBottom: ACCOUNT_SUMMARY_BAR_HEIGHT,
  },
}));
