/*
 * Joins the copying of a list to the sheet in which the copy is named. A press waits for the copy
 * and gives its id to SheetRoute, which calls openWatchlist once the sheet has slid out and its
 * route is still in front.
 */
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import type { NavigationStore } from '#/navigation/NavigationStore';
import type { RouteParams } from '#/navigation/routeParams';
import {
  type DuplicateWatchlistDependencies,
  DuplicateWatchlistViewModel,
} from './DuplicateWatchlistViewModel';
import { SheetRoute } from './SheetRoute';

type Dependencies = DuplicateWatchlistDependencies & {
  readonly navigationStore: Pick<NavigationStore, 'closeRoute' | 'currentVisit'>;
  readonly appNavigationStore: Pick<AppNavigationStore, 'replaceWithEditWatchlist'>;
};

type Parameters = RouteParams['DuplicateWatchlist'] & { routeKey: string };

/** The sheet for a copy. The editor below it then shows the copy, or opens for it. */
export class DuplicateWatchlistScreenViewModel {
  readonly vm: DuplicateWatchlistViewModel;
  readonly sheet: SheetRoute;

  constructor(stores: Dependencies, { watchlistId, routeKey }: Parameters) {
    this.vm = new DuplicateWatchlistViewModel(stores, { watchlistId });
    this.sheet = new SheetRoute(stores, {
      routeKey,
      // No closeRoute is needed on this path, as the navigation call replaces instead of pushing.
      openWatchlist: (id) => stores.appNavigationStore.replaceWithEditWatchlist({ watchlistId: id }),
    });
  }

  readonly onDuplicateWatchlistPress = async (): Promise<void> => {
    const copy = await this.vm.duplicateWatchlist();
    // A null result, as for a ranked list whose symbols have not come yet, leaves the sheet open.
    if (copy) this.sheet.closeFor(copy.id);
  };
}
