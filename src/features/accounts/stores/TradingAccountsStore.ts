/*
 * Reads the user's trading accounts from the client area and keeps them as a registry that also
 * outlives the run. The lists and lookups come from that persisted registry, while loading, error
 * and "has been told" come from the request, so cached accounts show before any reply. A
 * successful load writes the registry first and then becomes the request's value. Once started,
 * the initializer ties this to the session: it loads for a user, empties both on sign-out or a
 * change of user, and retries failed loads.
 */
import { actionBound, computed, makeObservable, reaction } from 'mobx';
import type { RefreshOptions } from '#/features/auth/logic/AuthService';
import { type LogoutArguments, LogoutReason } from '#/features/auth/logic/LogoutReason';
import { logger } from '#/logging/logger';
import type { ScaHttpClient } from '#/network/client-area/ScaHttpClient';
import { HttpError } from '#/network/http/HttpError';
import { isDefined } from '#/state/equality';
import { InitializerStore } from '#/state/InitializerStore';
import type { PersistStorage } from '#/state/MmkvStorage';
import { PersistStore } from '#/state/PersistStore';
import { RequestCancelledError, RequestStore } from '#/state/RequestStore';
import { retryWhileFailing } from '#/state/retryWhileFailing';
import { isSignedOut } from '../logic/isSignedOut';
import {
  hasOnlyTemporaryLiveAccount,
  isTradableAccount,
  type TradingAccount,
  type TradingAccountsRegistry,
} from '../logic/TradingAccount';
import {
  createTradingAccountsPersistStorage,
  normalizeTradingAccounts,
  toTradingAccountsRegistry,
} from '../logic/tradingAccountsRegistry';

const UNAUTHORIZED = 401;

type Dependencies = {
  readonly authStore: {
    readonly isLoading: boolean;
    readonly hasPendingSessionRecovery: boolean;
    tryToRefreshTokens: (options: RefreshOptions) => Promise<unknown>;
    logout: (args: LogoutArguments) => Promise<void>;
  };
  readonly userProfileStore: {
    readonly hasScaUser: boolean;
    readonly sessionScaUserId: string | undefined;
  };
};

type Parameters = {
  getScaUserClient: () => Pick<ScaHttpClient, 'getAllAccounts'>;
  storage: PersistStorage<TradingAccountsRegistry>;
  /**
   * Applied when the accounts are read and not when they are kept, so the registry holds the
   * addresses as the client area gave them.
   */
  overrideConnectorUrls?: (account: TradingAccount) => TradingAccount;
};

/** The user's trading accounts. Those of the last run are there from the start, without their figures. */
export class TradingAccountsStore {
  private readonly dependencies: Dependencies;
  private readonly parameters: Parameters;
  private readonly request: RequestStore<TradingAccountsRegistry | undefined>;
  private readonly persistStore: PersistStore<TradingAccountsRegistry>;

  constructor(dependencies: Dependencies, parameters: Parameters) {
    this.dependencies = dependencies;
    this.parameters = parameters;
    // The signal tells a load that it has been overtaken. `onError` is a class field, so it is
    // already set when the constructor body runs.
    this.request = new RequestStore((_, { signal }) => this.load(signal), {
      onError: this.onError,
      makeAutoObservable: { value: false },
    });
    const storage = createTradingAccountsPersistStorage(parameters.storage);
    // The stored registry is read synchronously, which is why the lists are filled as soon as the
    // store exists. `keep` replaces the registry as a whole and never edits it, which suits
    // observing the reference.
    this.persistStore = new PersistStore({
      storage,
      initial: this.readStored(storage),
      observability: 'ref',
    });
    makeObservable(this, {
      allTradingAccounts: computed,
      tradingAccounts: computed,
      refresh: actionBound,
      onRefresh: actionBound,
      refreshAfterAccountCreation: actionBound,
    });
  }

  /**
   * Made before the constructor body assigns `dependencies`, so these may only be read inside the
   * callback.
   */
  readonly initializer = new InitializerStore(
    () => {
      const { userProfileStore } = this.dependencies;
      // Covers a user who is there at the start, as the reaction on the user id below does not
      // fire immediately. Not awaited, so starting does not wait for the network.
      if (userProfileStore.hasScaUser) this.reload();
      // Also at a start without a session, for the last one may have ended in the middle of its log-out.
      const stopForgetting = reaction(
        () => isSignedOut(this.dependencies),
        (isGone) => {
          if (isGone) this.clear();
        },
        { name: '[TradingAccountsStore] forget accounts on logout', fireImmediately: true },
      );
      // From undefined to '1' it only loads, and cached accounts stay visible meanwhile; from '1'
      // to '2' it clears and then loads; from '1' to undefined it only clears.
      const stopFollowing = reaction(
        () => userProfileStore.sessionScaUserId,
        (userId, previousUserId) => {
          // Never the accounts of one user under another's name.
          if (previousUserId) this.clear();
          if (userId) this.onRefresh().catch(() => {});
        },
        { name: '[TradingAccountsStore] reload accounts on SCA user change' },
      );
      const stopRetrying = retryWhileFailing(this.request, () => this.reload());
      return [stopForgetting, stopFollowing, stopRetrying, this.request.cancel];
    },
    { name: 'TradingAccountsStore' },
  );

  /**
   * Includes accounts that this app cannot trade; an absent registry gives an empty list.
   */
  get allTradingAccounts(): readonly TradingAccount[] {
    return Object.values(this.persistStore.value ?? {}).map((account) => this.finalizeConnectorUrls(account));
  }

  get tradingAccounts(): readonly TradingAccount[] {
    return this.allTradingAccounts.filter(isTradableAccount);
  }

  /**
   * Not listed in `makeObservable`, yet observers still follow it, because it reads a computed.
   */
  get liveTradingAccounts(): readonly TradingAccount[] {
    return this.tradingAccounts.filter(({ isDemo }) => !isDemo);
  }

  get demoTradingAccounts(): readonly TradingAccount[] {
    return this.tradingAccounts.filter(({ isDemo }) => isDemo);
  }

  get licence(): string | undefined {
    return this.tradingAccounts.find(({ licence }) => isDefined(licence))?.licence ?? undefined;
  }

  /**
   * The length is tested first, so index 0 exists when it is read.
   */
  get hasTempAccountOnly(): boolean {
    return this.tradingAccounts.length === 1 && this.tradingAccounts[0]!.isTemporary;
  }

  get temporaryLiveAccountCount(): number {
    return this.liveTradingAccounts.filter(({ isTemporary }) => isTemporary).length;
  }

  /**
   * A second temporary account spoils this only if it is live. A temporary live and a temporary
   * demo account give true, a temporary live and a full demo account give false.
   */
  get hasSingleTemporaryLiveAccount(): boolean {
    return (
      this.temporaryLiveAccountCount === 1 && this.tradingAccounts.every(({ isTemporary }) => isTemporary)
    );
  }

  get hasOnlyTemporaryLiveAccount(): boolean {
    return hasOnlyTemporaryLiveAccount(this.tradingAccounts);
  }

  get isLoading(): boolean {
    return this.request.isLoading;
  }

  get error(): unknown {
    return this.request.stickyError;
  }

  get hasSuccessfullyLoaded(): boolean {
    return this.request.isSuccess === true;
  }

  get hasInitialized(): boolean {
    return this.initializer.isInited;
  }

  get hasTradingAccounts(): boolean {
    return this.tradingAccounts.length > 0;
  }

  /** The client area has told them since the start, be it that there are none. */
  get hasBeenTold(): boolean {
    // An empty registry counts as an answer; a load that was dropped yields undefined and does
    // not.
    return this.request.value !== undefined;
  }

  /** Known for sure, also while the accounts are read again. */
  get hasNoTradingAccounts(): boolean {
    // With nothing stored, the first load gives false because it is loading and nothing has been
    // told. After an empty reply, a second load gives true.
    return !this.hasTradingAccounts && (!this.isLoading || this.hasBeenTold);
  }

  findTradingAccount(accountId: string): TradingAccount | undefined {
    return this.tradingAccounts.find((account) => account.accountId === accountId);
  }

  /**
   * Runs within the computed list, so a throwing override is caught per account: that one keeps
   * its own addresses and the others are unaffected.
   */
  finalizeConnectorUrls(account: TradingAccount): TradingAccount {
    try {
      return this.parameters.overrideConnectorUrls?.(account) ?? account;
    } catch (error) {
      logger.error(`[TradingAccountsStore] failed to finalize connector URLs for ${account.login}`, error);
      return account;
    }
  }

  /** Settles with the load. Without a user in the client area there is nothing to load. */
  async refresh(): Promise<void> {
    if (this.dependencies.userProfileStore.hasScaUser) await this.request.fetch();
  }

  /**
   * For callers that do not handle a rejection, such as the initializer and the retry; `refresh`
   * itself rejects when the load fails.
   */
  async reload(): Promise<void> {
    await this.refresh().catch(() => {});
  }

  /**
   * Unlike `refresh` it does not ask whether there is a user. It returns the kept list, so a
   * dropped reply leaves the caller with what was there before.
   */
  async onRefresh(): Promise<readonly TradingAccount[]> {
    await this.request.fetch(undefined, { isRefresh: true });
    return this.tradingAccounts;
  }

  /** The present tokens do not know an account that was made after them. */
  async refreshAfterAccountCreation(): Promise<readonly TradingAccount[]> {
    await this.dependencies.authStore.tryToRefreshTokens({ forceRefresh: true });
    return this.onRefresh();
  }

  /**
   * Both must go: the lists are read from the registry, `hasBeenTold` from the request.
   */
  clear(): void {
    this.request.clear();
    this.keep(undefined);
  }

  private async load(signal: AbortSignal): Promise<TradingAccountsRegistry | undefined> {
    const { userProfileStore } = this.dependencies;
    // Taken before the request and compared after it. If the session moves from '1' to '2' in
    // between, the reply is dropped and nothing is kept.
    const userId = userProfileStore.sessionScaUserId;
    const reply = await this.parameters.getScaUserClient().getAllAccounts();
    // A later load may have ended first, and knows better.
    if (signal.aborted || !userId || userId !== userProfileStore.sessionScaUserId) return undefined;
    const registry = toTradingAccountsRegistry(normalizeTradingAccounts(reply));
    // Kept before returning, so whoever awaits the request finds the lists already filled.
    this.keep(registry);
    return registry;
  }

  /**
   * Undefined empties the registry. The write is not awaited, and a failing one is logged without
   * failing the load.
   */
  private keep(registry: TradingAccountsRegistry | undefined): void {
    this.persistStore
      .set(registry)
      .catch((error) => logger.error('[TradingAccountsStore] failed to store trading accounts', error));
  }

  /**
   * An arrow function, since it is handed over without its object. Cancelled loads pass silently,
   * other errors are logged, and a 401 also logs the user out.
   */
  private readonly onError = (error: unknown): void => {
    if (error instanceof RequestCancelledError) return;
    logger.error('[TradingAccountsStore] failed to load accounts', error);
    if (!(error instanceof HttpError) || error.status !== UNAUTHORIZED) return;
    logger.info('[TradingAccountsStore] unauthorized (401) — logging out user');
    this.dependencies.authStore
      .logout({ reason: LogoutReason.UNAUTHORIZED_ACCESS_TO_ACCOUNT_DATA })
      .catch(() => {});
  };

  /**
   * Called from the constructor, where an exception would prevent the store from being made;
   * unreadable storage therefore counts as empty.
   */
  private readStored(storage: PersistStorage<TradingAccountsRegistry>): TradingAccountsRegistry | undefined {
    try {
      return storage.getSync();
    } catch (error) {
      logger.error('[TradingAccountsStore] failed to read cached trading accounts', error);
      return undefined;
    }
  }
}
