/*
 * Connects the route for a new list to the shared name sheet. The view model supplies the model,
 * the state of the sheet and the action on submit; the screen adds texts and test ids.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useStrings } from '#/localisation/useStrings';
import type { RouteParams } from '#/navigation/routeParams';
import { useViewModel } from '#/state/useViewModel';
import { useOwnStores } from '../../components/naming/useOwnStores';
import { WatchlistNameSheet } from '../../components/naming/WatchlistNameSheet';
import { watchlistNameTestIds } from '../../components/naming/watchlistNameTestIds';
import { CreateWatchlistScreenViewModel } from '../../view-models/naming/CreateWatchlistScreenViewModel';

/** A route that is only a sheet. */
export const CreateWatchlistScreen = () => {
  const { key, params } = useRoute<RouteProp<RouteParams, 'CreateWatchlist'>>();
  const stores = useOwnStores(key);
  // `onCreatePress` is called without its view model, so it has to stay bound there. This
  // component is no observer and reads these values only when it renders. In the add-to flow the
  // sheet is instant, because it takes the place of another one.
  const { vm, sheet, isAddToWatchlistFlow, onCreatePress } = useViewModel(
    () => new CreateWatchlistScreenViewModel(stores, { ...params, routeKey: key }),
    [stores, key, params],
  );
  const texts = useStrings().watchlistsScreen.createWatchlistScreen;
  return (
    <WatchlistNameSheet
      testIds={watchlistNameTestIds.create}
      model={vm}
      sheet={sheet}
      isInstant={isAddToWatchlistFlow}
      title={texts.title}
      placeholder={texts.placeholder}
      buttonText={texts.button}
      onSubmit={onCreatePress}
    />
  );
};
