/*
 * Ties the route to its view model and its sheet. The view model works on the stores of the
 * account for which the route was opened and also gets the route's key. The shade is a sibling of
 * the sheet, so it can stay while the sheet goes.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import type { RouteParams } from '#/navigation/routeParams';
import { useViewModel } from '#/state/useViewModel';
import { useOwnStores } from '../../components/naming/useOwnStores';
import { AddToWatchlistScreenViewModel } from '../../view-models/add-to/AddToWatchlistScreenViewModel';
import { AddToWatchlistModal } from './AddToWatchlistModal';
import { TradingPlacesShade } from './TradingPlacesShade';

/** A route that is only a sheet. */
export const AddToWatchlistScreen = observer(() => {
  const { key, params } = useRoute<RouteProp<RouteParams, 'AddToWatchlist'>>();
  const stores = useOwnStores(key);
  const viewModel = useViewModel(
    () => new AddToWatchlistScreenViewModel(stores, { ...params, routeKey: key }),
    [stores, params, key],
  );
  // The sheet for a new list has to take this one's place at once.
  useEffect(() => {
    // Only warms up the module. A failure is dropped, as nothing here waits for the result.
    import('../create/CreateWatchlistScreen').catch(() => {});
  }, []);
  return (
    <>
      <TradingPlacesShade isNeeded={viewModel.hasTradedPlaces} />
      <AddToWatchlistModal viewModel={viewModel} />
    </>
  );
});
