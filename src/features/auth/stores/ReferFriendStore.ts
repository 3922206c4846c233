/*
 * Loads the refer-a-friend reply whenever the SCA user of the session changes and turns it into a
 * yes or no. The reaction in `initializer` starts the requests and the getters only read
 * `request`, so nothing is loaded before the initializer has started.
 */
import { computed, makeObservable, reaction } from 'mobx';
import { logger } from '#/logging/logger';
import type { ReferFriendReply } from '#/network/client-area/clientAreaReplies';
import type { ScaHttpClient } from '#/network/client-area/ScaHttpClient';
import { InitializerStore } from '#/state/InitializerStore';
import { RequestCancelledError, RequestStore } from '#/state/RequestStore';

type Dependencies = {
  readonly userProfileStore: { readonly sessionScaUserId: string | undefined };
  readonly networkStore: { readonly scaHttpClient: Pick<ScaHttpClient, 'getReferFriendData'> };
};

/** Whether the user may recommend the broker to friends. */
export class ReferFriendStore {
  private readonly dependencies: Dependencies;
  private readonly request: RequestStore<ReferFriendReply>;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
    this.request = new RequestStore(() => dependencies.networkStore.scaHttpClient.getReferFriendData(), {
      onError: (error) => {
        // A cancelled request is no failure worth a warning.
        if (error instanceof RequestCancelledError) return;
        logger.warn('[ReferFriendStore] error on request', error);
      },
    });
    makeObservable(this, { referFriendAvailability: computed, isLoading: computed });
  }

  readonly initializer = new InitializerStore(
    () =>
      reaction(
        () => this.dependencies.userProfileStore.sessionScaUserId,
        (id) => {
          // Comes first, so that one user's answer is not shown to the next, or to a guest, for
          // whom nothing is fetched.
          this.request.clear();
          // `onError` has the reporting; this only keeps the rejection from going unhandled.
          if (id) this.request.fetch().catch(() => {});
        },
        {
          name: '[ReferFriendStore] fetch refer-a-friend when the SCA user changes',
          fireImmediately: true,
        },
      ),
    { name: 'ReferFriendStore' },
  );

  get referFriendAvailability(): boolean {
    // No reply yet counts as no.
    return this.request.value?.enabled === true;
  }

  get isLoading(): boolean {
    return this.request.isLoading;
  }
}
