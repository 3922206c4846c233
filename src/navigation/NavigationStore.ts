import type { NavigationContainerRef, ParamListBase } from '@react-navigation/native';
import { actionBound, makeObservable, observable, runInAction } from 'mobx';
import { trackView } from '#/features/diagnostics/logic/trackView';

type NavigationHandle = NavigationContainerRef<ParamListBase>;

/** The handle on the navigation container, and what it shows. */
export class NavigationStore {
  isInitialized = false;
  /** The name of the focused, deepest route. */
  currentScreenName: string | undefined = undefined;

  private navigation: NavigationHandle | null = null;
  private stopFollowing: (() => void) | undefined = undefined;

  constructor() {
    makeObservable(this, { isInitialized: observable, currentScreenName: observable, onReady: actionBound });
  }

  readonly setRef = (navigation: NavigationHandle | null): void => {
    this.stopFollowing?.();
    this.navigation = navigation;
    this.stopFollowing = navigation?.addListener('state', () => this.followRoute());
  };

  /** Leads back to the screen before, if there is one. */
  readonly goBack = (): void => {
    if (this.navigation?.canGoBack()) this.navigation.goBack();
  };

  onReady(): void {
    this.isInitialized = true;
    this.followRoute();
  }

  private followRoute(): void {
    const route = this.navigation?.getCurrentRoute();
    runInAction(() => {
      this.currentScreenName = route?.name;
    });
    trackView(route);
  }
}
