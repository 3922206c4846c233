/*
 * Loads the signed-in user's record and derives the account's state from it. The user id in the
 * access token drives everything: when it changes, the old reply is dropped and load asks for the
 * new one through the request store. The getters read that one reply and hold no copies, so they
 * all turn undefined, empty or false together when it is cleared. The initializer must be running
 * for the record to follow the session; refresh can also be called by hand.
 */
import { actionBound, computed, makeObservable, observableRef, reaction } from 'mobx';
import { logger } from '#/logging/logger';
import {
  AccountStatusSCA,
  type ScaCurrentUser,
  type ScaProApplication,
  type ScaUser,
  type ScaVerification,
} from '#/network/client-area/clientAreaReplies';
import type { ScaHttpClient } from '#/network/client-area/ScaHttpClient';
import { getAge } from '#/state/getAge';
import { InitializerStore } from '#/state/InitializerStore';
import { type FetchOptions, RequestCancelledError, RequestStore } from '#/state/RequestStore';
import { retryWhileFailing } from '#/state/retryWhileFailing';
import type { AuthCredentials } from '../logic/AuthService';
import { getScaUserIdClaim } from '../logic/getScaUserIdClaim';

/**
 * LEAD5 is not among them: isPendingApprovalStatus tests for it.
 */
const PENDING_APPLICATION: readonly string[] = [
  AccountStatusSCA.DEMO,
  AccountStatusSCA.LEAD1,
  AccountStatusSCA.LEAD2,
  AccountStatusSCA.LEAD4,
];

type Dependencies = {
  readonly authStore: { readonly credentials: AuthCredentials | undefined };
  readonly networkStore: { readonly scaHttpClient: Pick<ScaHttpClient, 'getCurrentUser'> };
};

const normalise = (reply: ScaCurrentUser): ScaCurrentUser => {
  const { user } = reply;
  return user.email ? { ...reply, user: { ...user, email: user.email.trim().toLowerCase() } } : reply;
};

const FRESH_MS = 2000;

/** The client area's record of who is signed in. It comes and goes with the user that the access token names. */
export class UserProfileStore {
  private readonly dependencies: Dependencies;
  private readonly request: RequestStore<ScaCurrentUser | undefined>;
  private readAt = 0;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
    // A cancelled request is no failure and stays out of the log. The reply is observed by
    // reference, so it must be replaced as a whole: a change inside it would go unnoticed.
    this.request = new RequestStore(() => this.load(), {
      onError: (error) => {
        if (error instanceof RequestCancelledError) return;
        logger.warn('[UserProfileStore] error on request', error);
      },
      makeAutoObservable: { value: observableRef },
    });
    makeObservable(this, {
      sessionScaUserId: computed,
      hasScaUser: computed,
      userProfile: computed,
      verification: computed,
      proApplications: computed,
      isLoading: computed,
      refresh: actionBound,
    });
  }

  /**
   * Field initialisers run before the constructor's body, when request does not exist yet. The
   * function puts off reading it.
   */
  readonly initializer = new InitializerStore(
    () => [
      reaction(
        () => this.sessionScaUserId,
        (id) => {
          // What is known of another user must not stay while the new one loads.
          this.request.clear();
          // Nobody waits for this promise, so its rejection must be caught here.
          if (id) this.refresh().catch(() => {});
        },
        {
          name: '[UserProfileStore] update user profile when the SCA user changes',
          fireImmediately: true,
        },
      ),
      retryWhileFailing(this.request, () => this.request.fetch()),
    ],
    { name: 'UserProfileStore' },
  );

  /**
   * The reaction compares the id and not the token, so renewed tokens of the same user neither
   * clear nor reload the record.
   */
  get sessionScaUserId(): string | undefined {
    return getScaUserIdClaim(this.dependencies.authStore.credentials?.accessToken);
  }

  /** A session without one belongs to a person who has not finished registering. */
  get hasScaUser(): boolean {
    return this.sessionScaUserId !== undefined;
  }

  get userProfile(): ScaUser | undefined {
    return this.request.value?.user;
  }

  get verification(): ScaVerification | undefined {
    return this.request.value?.verification;
  }

  get proApplications(): readonly ScaProApplication[] {
    return this.request.value?.pro_applications ?? [];
  }

  get isLoading(): boolean {
    return this.request.isLoading;
  }

  /** Stays true while the load is tried again. */
  get hasFailed(): boolean {
    return this.request.stickyError !== undefined;
  }

  get isPendingApplicationStatus(): boolean {
    return PENDING_APPLICATION.includes(this.userProfile?.status ?? '');
  }

  get isPendingApprovalStatus(): boolean {
    return this.userProfile?.status === AccountStatusSCA.LEAD5;
  }

  get canCreateLiveAccount(): boolean {
    return this.userProfile?.status === AccountStatusSCA.CLIENT;
  }

  /** So that a screen that opens with the app does not ask for it again. */
  get isFresh(): boolean {
    return getAge(this.readAt) < FRESH_MS;
  }

  /**
   * Without a user id this resolves and asks for nothing.
   */
  async refresh(options?: FetchOptions): Promise<void> {
    if (this.hasScaUser) await this.request.fetch(undefined, options);
  }

  /**
   * The user may change during the wait. If A's reply arrives once B is signed in, the ids differ:
   * the reply is dropped and readAt keeps its old time.
   */
  private async load(): Promise<ScaCurrentUser | undefined> {
    const id = this.sessionScaUserId;
    if (!id) return undefined;
    const reply = await this.dependencies.networkStore.scaHttpClient.getCurrentUser();
    if (id !== this.sessionScaUserId) return undefined;
    this.readAt = Date.now();
    return normalise(reply);
  }
}
