import { appVersionProvider } from '#/platform/lifecycle/appVersionProvider';
import { env } from '../config/env';
import { buildMobileLaunchDarklyContext } from './buildLaunchDarklyContext';
import { defaultFeatureFlagValues } from './defaultFeatureFlagValues';
import type { FeatureFlagContext, FeatureFlagRepository } from './FeatureFlagRepository';
import { type FeatureFlagMap, type FeatureFlagValue, toFeatureFlagValue } from './FeatureFlagValue';
import { FlagClient } from './FlagClient';

type FlagSource = Pick<FlagClient, 'identify' | 'allFlags' | 'onChange'>;

const createFlagClient = (): FlagSource =>
  new FlagClient({
    address: env.FLAGS_ADDRESS,
    refreshIntervalMs: Number(env.FEATURE_FLAGS_REFRESH_INTERVAL_MS),
  });

/** The flags of the service over those built into the app. What the service leaves out stays as it was. */
export class LaunchDarklyFeatureFlagRepository implements FeatureFlagRepository {
  static readonly shared = new LaunchDarklyFeatureFlagRepository(defaultFeatureFlagValues);

  private readonly client: FlagSource;
  private readonly featureFlags: Record<string, FeatureFlagValue>;
  private callback: ((flags: FeatureFlagMap) => void) | undefined = undefined;
  private stopListening: (() => void) | undefined = undefined;
  private onRemoteLoadedCallback: ((isReady: boolean) => void) | undefined = undefined;

  constructor(initialFlags: FeatureFlagMap, client = createFlagClient()) {
    this.featureFlags = { ...initialFlags };
    this.client = client;
  }

  getFlags(): FeatureFlagMap {
    return this.featureFlags;
  }

  subscribe(callback: (flags: FeatureFlagMap) => void): () => void {
    this.stopListening?.();
    this.callback = callback;
    const stopListening = this.client.onChange(() => this.takeFlags());
    this.stopListening = stopListening;
    this.takeFlags();
    return () => {
      stopListening();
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
    const { nativeVersion, nativeBuildNumber } = appVersionProvider;
    try {
      await this.client.identify(
        buildMobileLaunchDarklyContext(context, { nativeVersion, nativeBuildNumber }),
      );
    } finally {
      this.onRemoteLoadedCallback?.(true);
    }
  }

  private takeFlags(): void {
    for (const [key, value] of Object.entries(this.client.allFlags())) {
      const record = toFeatureFlagValue(value);
      if (record) this.featureFlags[key] = record;
    }
    this.callback?.(this.featureFlags);
  }
}
