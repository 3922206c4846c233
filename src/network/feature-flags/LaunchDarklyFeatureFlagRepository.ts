import { appVersionProvider } from '#/platform/lifecycle/appVersionProvider';
import { buildMobileLaunchDarklyContext } from './buildLaunchDarklyContext';
import { defaultFeatureFlagValues } from './defaultFeatureFlagValues';
import type { FeatureFlagContext, FeatureFlagRepository } from './FeatureFlagRepository';
import { type FeatureFlagMap, type FeatureFlagValue, toFeatureFlagValue } from './FeatureFlagValue';
import { FlagClient } from './FlagClient';
import type { FlagValues } from './FlagConnection';
import { type FlagOwner, lastFlags } from './lastFlags';

type FlagSource = Pick<FlagClient, 'identify' | 'allFlags' | 'onChange'>;

/**
 * The flags of the service over those built into the app. Each answer replaces the one before, which may have
 * been for somebody else. A start begins with the flags that the last one ended with.
 */
export class LaunchDarklyFeatureFlagRepository implements FeatureFlagRepository {
  static readonly shared = new LaunchDarklyFeatureFlagRepository(defaultFeatureFlagValues);

  private readonly client: FlagSource;
  private readonly initialFlags: FeatureFlagMap;
  private featureFlags: FeatureFlagMap;
  private callback: ((flags: FeatureFlagMap) => void) | undefined = undefined;
  private owner: FlagOwner = 'guest';
  /** Whose last flags are in force, until the service is asked. */
  private restoredFor: FlagOwner | undefined = undefined;
  private onRemoteLoadedCallback: ((isReady: boolean) => void) | undefined = undefined;

  constructor(initialFlags: FeatureFlagMap, client: FlagSource = new FlagClient()) {
    this.initialFlags = initialFlags;
    this.featureFlags = initialFlags;
    this.client = client;
    if (!this.restore('user')) this.restore('guest');
    client.onChange(() => {
      const values = client.allFlags();
      this.takeFlags(values);
      lastFlags.write(this.owner, values);
    });
  }

  getFlags(): FeatureFlagMap {
    return this.featureFlags;
  }

  subscribe(callback: (flags: FeatureFlagMap) => void): () => void {
    this.callback = callback;
    callback(this.featureFlags);
    return () => {
      if (this.callback === callback) this.callback = undefined;
    };
  }

  subscribeOnReadyChanges(callback: (isReady: boolean) => void): () => void {
    this.onRemoteLoadedCallback = callback;
    return () => {
      if (this.onRemoteLoadedCallback === callback) this.onRemoteLoadedCallback = undefined;
    };
  }

  /** A service that cannot be reached is as ready as it gets: nobody is to wait for it any longer. */
  async onContextUpdates(context: FeatureFlagContext): Promise<void> {
    // Until the profile is in, the service would answer for a guest, and the screens would change for a while.
    if (this.restoredFor === 'user' && context.isIncomplete) return this.onRemoteLoadedCallback?.(true);
    const owner = context.user ? 'user' : 'guest';
    const hasUserLeft = owner === 'guest' && this.owner === 'user';
    if (hasUserLeft) {
      lastFlags.forget('user');
      this.takeFlags(lastFlags.read('guest') ?? {});
    }
    this.owner = owner;
    if (hasUserLeft || this.restoredFor) this.onRemoteLoadedCallback?.(true);
    this.restoredFor = undefined;

    const { nativeVersion, nativeBuildNumber } = appVersionProvider;
    try {
      await this.client.identify(
        buildMobileLaunchDarklyContext(context, { nativeVersion, nativeBuildNumber }),
      );
    } finally {
      this.onRemoteLoadedCallback?.(true);
    }
  }

  private restore(owner: FlagOwner): boolean {
    const values = lastFlags.read(owner);
    if (!values) return false;
    this.owner = owner;
    this.restoredFor = owner;
    this.takeFlags(values);
    return true;
  }

  private takeFlags(values: FlagValues): void {
    const flags: Record<string, FeatureFlagValue> = { ...this.initialFlags };
    for (const [key, value] of Object.entries(values)) {
      const record = toFeatureFlagValue(value);
      if (record) flags[key] = record;
    }
    this.featureFlags = flags;
    this.callback?.(flags);
  }
}
