/*
 * Joins the naming of a new list to the sheet in which it happens. A press waits for the create
 * view model and hands the new id to SheetRoute. That slides the sheet out and then calls
 * openWatchlist, or merely closes the route if the user has gone elsewhere.
 */
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import type { NavigationStore } from '#/navigation/NavigationStore';
import type { RouteParams } from '#/navigation/routeParams';
import { type CreateWatchlistDependencies, CreateWatchlistViewModel } from './CreateWatchlistViewModel';
import { SheetRoute } from './SheetRoute';

type Dependencies = CreateWatchlistDependencies & {
  readonly navigationStore: Pick<NavigationStore, 'closeRoute' | 'currentVisit'>;
  readonly appNavigationStore: Pick<AppNavigationStore, 'pushEditWatchlist'>;
};

type Parameters = RouteParams['CreateWatchlist'] & { routeKey: string };

/** The sheet for a new list. It leads on to the list's editor, or back to the sheet that asked for the list. */
export class CreateWatchlistScreenViewModel {
  readonly vm: CreateWatchlistViewModel;
  readonly sheet: SheetRoute;
  readonly isAddToWatchlistFlow: boolean;

  constructor(stores: Dependencies, { symbols, isAddToWatchlistFlow = false, routeKey }: Parameters) {
    this.isAddToWatchlistFlow = isAddToWatchlistFlow;
    this.vm = new CreateWatchlistViewModel(stores, { symbols });
    this.sheet = new SheetRoute(stores, {
      routeKey,
      // The route of this sheet is closed before the editor is pushed, so the sheet is not left
      // beneath it. In the add-to-watchlist flow no editor follows.
      openWatchlist: (watchlistId) => {
        stores.navigationStore.closeRoute(routeKey);
        if (!isAddToWatchlistFlow) stores.appNavigationStore.pushEditWatchlist({ watchlistId });
      },
    });
  }

  readonly onCreatePress = async (): Promise<void> => {
    const created = await this.vm.createWatchlist();
    // Without a created list the sheet stays open.
    if (created) this.sheet.closeFor(created.id);
  };
}
