import { actionBound, compareShallow, makeObservable, observableRef, reaction, runInAction } from 'mobx';
import { logger } from '#/logging/logger';
import { type Example, fitTo } from '#/state/fitTo';
import { InitializerStore } from '#/state/InitializerStore';
import type { FeatureFlagKey, FeatureFlags } from './defaultFeatureFlagValues';
import type {
  FeatureFlagAccount,
  FeatureFlagContext,
  FeatureFlagRepository,
  FeatureFlagUser,
} from './FeatureFlagRepository';
import type { FeatureFlagMap } from './FeatureFlagValue';

type Dependencies = {
  userProvider: { readonly userProfile?: FeatureFlagUser | null };
  activeAccountProvider: { readonly activeAccount?: FeatureFlagAccount | null };
  /** Whether somebody may be signed in whose profile is yet to come. */
  isSessionLoading?: () => boolean;
};

type Options = {
  provider: FeatureFlagRepository;
  wellKnownFeatureFlags: FeatureFlagMap;
  onFlagsChanged?: (flags: FeatureFlagMap) => void;
};

/** The feature flags as the app reads them. */
export class FeatureFlagsStore {
  /** Whether the flags of the service are in, be it from the last start, or are not going to come. */
  ready = false;

  private provider: FeatureFlagRepository;
  private flags: FeatureFlagMap;
  private stableFlags: FeatureFlagMap;
  /** Whose flags are asked for, and whether the stable ones are fixed for them. */
  private visitor: { identity: unknown[]; isSettled: boolean } | undefined = undefined;
  private unsubscribe = () => {};
  private readonly dependencies: Dependencies;
  private readonly options: Options;

  constructor(dependencies: Dependencies, options: Options) {
    this.dependencies = dependencies;
    this.options = options;
    this.provider = options.provider;
    this.flags = options.wellKnownFeatureFlags;
    this.stableFlags = this.flags;
    makeObservable<this, 'provider' | 'flags' | 'stableFlags' | 'onLoaded'>(this, {
      ready: observableRef,
      provider: observableRef,
      flags: observableRef,
      stableFlags: observableRef,
      overrideProvider: actionBound,
      onLoaded: actionBound,
    });
    // Not left to the initializer: launch arguments replace the provider before that starts.
    this.overrideProvider(options.provider);
  }

  /** Tells the provider who the user is, and each new provider again. */
  readonly initializer = new InitializerStore(
    () =>
      reaction(
        () =>
          [
            this.provider,
            this.dependencies.userProvider.userProfile,
            this.dependencies.activeAccountProvider.activeAccount,
            this.dependencies.isSessionLoading?.(),
          ] as const,
        ([provider, user, activeAccount, isIncomplete]) =>
          this.identify(provider, { user, activeAccount, isIncomplete }),
        { equals: compareShallow, fireImmediately: true },
      ),
    { name: 'FeatureFlagsStore' },
  );

  get isSwitchedByHand(): boolean {
    return this.provider.isSwitchedByHand === true;
  }

  get<Key extends FeatureFlagKey>(key: Key): FeatureFlags[Key] {
    return this.read(this.flags, key);
  }

  /**
   * The flag as it was when the present user or account came in. For what decides how the screens hang
   * together, which must not change under the user's hands. Flags that are switched by hand count at once.
   */
  getStable<Key extends FeatureFlagKey>(key: Key): FeatureFlags[Key] {
    return this.read(this.stableFlags, key);
  }

  overrideProvider(provider: FeatureFlagRepository): void {
    this.unsubscribe();
    const wasSwitchedByHand = this.isSwitchedByHand;
    this.provider = provider;
    const stops = [
      provider.subscribe((flags) => this.onFlags(flags)),
      provider.subscribeOnReadyChanges(this.onLoaded),
    ];
    this.unsubscribe = () => {
      for (const stop of stops) stop();
    };
    if (wasSwitchedByHand) this.stableFlags = this.flags;
  }

  /** A flag that arrives with another type than the built-in one is a slip at the service; no reader expects it. */
  private read<Key extends FeatureFlagKey>(flags: FeatureFlagMap, key: Key): FeatureFlags[Key] {
    const builtIn = this.options.wellKnownFeatureFlags[key];
    const flag = flags[key];
    return (builtIn && flag?.type !== builtIn.type ? builtIn : flag) as FeatureFlags[Key];
  }

  private onFlags(flags: FeatureFlagMap): void {
    // Also because the provider may go on changing its own map.
    const copy = this.leaveOutSlips(flags);
    runInAction(() => {
      this.flags = copy;
      if (this.isSwitchedByHand) this.stableFlags = copy;
    });
    this.options.onFlagsChanged?.(copy);
  }

  /** What of a structure does not look like the built-in one counts as absent, and the built-in one holds for no structure. */
  private leaveOutSlips(flags: FeatureFlagMap): FeatureFlagMap {
    const { wellKnownFeatureFlags } = this.options;
    const entries = Object.entries(flags).map(([key, flag]) => {
      if (flag.type !== 'json') return [key, flag];
      const builtIn = wellKnownFeatureFlags[key];
      const payload = fitTo<object>(builtIn?.payload as Example<object>, flag.payload);
      return [key, payload ? { ...flag, payload } : (builtIn ?? flag)];
    });
    return Object.fromEntries(entries);
  }

  private onLoaded(): void {
    this.ready = true;
    if (!this.visitor?.isSettled) this.stableFlags = this.flags;
  }

  private async identify(provider: FeatureFlagRepository, context: FeatureFlagContext): Promise<void> {
    // A profile or an account that was only loaded anew is the same one.
    const identity = [provider, context.user?.id, context.activeAccount?.id, context.isIncomplete];
    if (!this.visitor || !compareShallow(identity, this.visitor.identity)) {
      this.visitor = { identity, isSettled: false };
    }
    const { visitor } = this;
    try {
      await provider.onContextUpdates(context);
    } catch (error) {
      logger.warn('[FeatureFlagsStore] The flag service could not be asked', error);
    }
    // Flags switched by hand are there without a service, which then gives no signal.
    this.onLoaded();
    visitor.isSettled = true;
  }
}
