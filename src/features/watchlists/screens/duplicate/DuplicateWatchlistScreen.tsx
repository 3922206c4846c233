/*
 * Connects the route for a copy of a list to the same name sheet that creating uses, with its own
 * texts and test ids. The id of the list to copy comes from the route, and the view model supplies
 * the rest.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useStrings } from '#/localisation/useStrings';
import type { RouteParams } from '#/navigation/routeParams';
import { useViewModel } from '#/state/useViewModel';
import { useOwnStores } from '../../components/naming/useOwnStores';
import { WatchlistNameSheet } from '../../components/naming/WatchlistNameSheet';
import { watchlistNameTestIds } from '../../components/naming/watchlistNameTestIds';
import { DuplicateWatchlistScreenViewModel } from '../../view-models/naming/DuplicateWatchlistScreenViewModel';

/** A route that is only a sheet. */
export const DuplicateWatchlistScreen = () => {
  const { key, params } = useRoute<RouteProp<RouteParams, 'DuplicateWatchlist'>>();
  const stores = useOwnStores(key);
  const { watchlistId } = params;
  // Depends on the id rather than on `params`, so a new params object with the same id doesn't
  // call for a new view model. `onDuplicateWatchlistPress` is passed on by itself and has to work
  // without its object.
  const { vm, sheet, onDuplicateWatchlistPress } = useViewModel(
    () => new DuplicateWatchlistScreenViewModel(stores, { watchlistId, routeKey: key }),
    [stores, watchlistId, key],
  );
  const { editWatchlistScreen, manageWatchlist } = useStrings().watchlistsScreen;
  return (
    <WatchlistNameSheet
      testIds={watchlistNameTestIds.duplicate}
      model={vm}
      sheet={sheet}
      title={editWatchlistScreen.duplicate.title}
      placeholder={manageWatchlist.hint}
      buttonText={editWatchlistScreen.duplicate.button}
      onSubmit={onDuplicateWatchlistPress}
    />
  );
};
