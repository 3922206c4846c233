import { actionBound, makeObservable, observable } from 'mobx';
import { isSignedOut } from '#/features/accounts/logic/isSignedOut';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import type { NavigationStore } from '#/navigation/NavigationStore';
import {
  type AddToWatchlistDependencies,
  type AddToWatchlistParameters,
  AddToWatchlistViewModel,
} from './AddToWatchlistViewModel';

type Dependencies = AddToWatchlistDependencies &
  Parameters<typeof isSignedOut>[0] & {
    readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToCreateWatchlist' | 'navigateToLogin'>;
    readonly navigationStore: Pick<NavigationStore, 'closeRoute'>;
  };

type ScreenParameters = AddToWatchlistParameters & { routeKey: string };

/** The sheet around the lists. While a new one is being named, that sheet stands in its place. */
export class AddToWatchlistScreenViewModel {
  readonly vm: AddToWatchlistViewModel;

  isVisible = true;
  /** Since then it stands where the sheet for a new list was, and need not slide in. */
  hasTradedPlaces = false;

  private readonly stores: Dependencies;
  private readonly parameters: ScreenParameters;

  constructor(stores: Dependencies, parameters: ScreenParameters) {
    this.stores = stores;
    this.parameters = parameters;
    this.vm = new AddToWatchlistViewModel(stores, parameters);
    makeObservable(this, {
      isVisible: observable,
      hasTradedPlaces: observable,
      onClose: actionBound,
      onCreateNewWatchlistPress: actionBound,
    });
  }

  onClose(): void {
    this.isVisible = false;
  }

  /** The sheet has gone. It also does when it makes room for another one. */
  readonly onDismiss = (): void => {
    if (!this.isVisible) this.stores.navigationStore.closeRoute(this.parameters.routeKey);
  };

  onCreateNewWatchlistPress(): void {
    const { analyticsStore, appNavigationStore, localeStore } = this.stores;
    analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: 'Create a new watchlist',
      location: 'Add To Watchlist',
    });
    if (isSignedOut(this.stores)) {
      appNavigationStore.navigateToLogin({ title: localeStore.strings.loginModal.title.createWatchlist });
      return;
    }
    this.hasTradedPlaces = true;
    appNavigationStore.navigateToCreateWatchlist({
      symbols: [this.parameters.symbol],
      isAddToWatchlistFlow: true,
    });
  }
}
