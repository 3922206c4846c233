/*
 * Calls completeSocialRegistration for as long as a registration is pending: once when the pending
 * state begins, then again when the app becomes active or the network returns. An outer reaction
 * follows the sign-in and the pending state and replaces the inner watch on a change, while
 * stopWatching holds the teardown of the current watch.
 */
import { compareShallow, reaction } from 'mobx';
import { appState } from '#/platform/lifecycle/appState';
import { type Disposer, InitializerStore } from '#/state/InitializerStore';

type Dependencies = {
  readonly registrationStatusStore: { readonly isPending: boolean };
  readonly mobileAuthStore: {
    readonly isAuthorized: boolean;
    completeSocialRegistration: () => Promise<void>;
  };
  readonly networkInfoStore: { readonly isNetworkReachable: boolean | undefined };
};

/** While a registration is pending, looks whether it has been completed elsewhere, such as on the web. */
export class SocialRegistrationCompletionProcess {
  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
  }

  readonly initializer = new InitializerStore(
    () => {
      const { mobileAuthStore, registrationStatusStore } = this.dependencies;
      let stopWatching: Disposer = () => {};
      // The effect ignores isAuthorized, but tracking it makes a change of session alone start a
      // new watch, which looks again at once.
      const stopFollowing = reaction(
        () => [mobileAuthStore.isAuthorized, registrationStatusStore.isPending] as const,
        ([, isPending]) => {
          // The old watch has to end first, or its subscriptions would stay alive beside the new
          // ones.
          stopWatching();
          stopWatching = isPending ? this.watch() : () => {};
        },
        {
          name: '[SocialRegistrationCompletionProcess] pending registration',
          equals: compareShallow,
          fireImmediately: true,
        },
      );
      // The arrow reads stopWatching only on disposal, so it ends the latest watch and not the
      // first.
      return [stopFollowing, () => stopWatching()];
    },
    { name: 'SocialRegistrationCompletionProcess' },
  );

  private watch(): Disposer {
    const { mobileAuthStore, networkInfoStore } = this.dependencies;
    mobileAuthStore.completeSocialRegistration();
    const stopFollowingApp = appState.subscribe((status) => {
      if (status === 'active') mobileAuthStore.completeSocialRegistration();
    });
    const stopFollowingNetwork = reaction(
      () => networkInfoStore.isNetworkReachable,
      (isReachable, wasReachable) => {
        // A change from undefined to true is no reconnect, and the call at the start of the watch
        // has covered it.
        if (isReachable && wasReachable === false) mobileAuthStore.completeSocialRegistration();
      },
      { name: '[SocialRegistrationCompletionProcess] reconnect' },
    );
    return () => {
      stopFollowingApp();
      stopFollowingNetwork();
    };
  }
}
