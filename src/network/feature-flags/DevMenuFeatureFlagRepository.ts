import type { FeatureFlagRepository } from './FeatureFlagRepository';
import type { FeatureFlagMap, FeatureFlagValue } from './FeatureFlagValue';
import { LaunchDarklyFeatureFlagRepository } from './LaunchDarklyFeatureFlagRepository';

/**
 * Flags switched by hand, over those that another repository held at the time. While it is in place the flags
 * stand still: neither the service nor a new user changes them.
 */
export class DevMenuFeatureFlagRepository implements FeatureFlagRepository {
  static readonly shared = new DevMenuFeatureFlagRepository(LaunchDarklyFeatureFlagRepository.shared);

  readonly isSwitchedByHand = true;

  private readonly initialFeatureFlagRepository: FeatureFlagRepository;
  private featureFlags: FeatureFlagMap;
  private callback: ((flags: FeatureFlagMap) => void) | undefined = undefined;

  constructor(initialFeatureFlagRepository: FeatureFlagRepository) {
    this.initialFeatureFlagRepository = initialFeatureFlagRepository;
    this.featureFlags = { ...initialFeatureFlagRepository.getFlags() };
  }

  getFlags(): FeatureFlagMap {
    return this.featureFlags;
  }

  onFlagsChanges(flags: FeatureFlagMap): void {
    this.featureFlags = flags;
    this.callback?.(flags);
  }

  updateFlag(key: string, flag: FeatureFlagValue): void {
    this.onFlagsChanges({ ...this.featureFlags, [key]: flag });
  }

  /** Begins anew from the flags underneath: what was switched before is forgotten. */
  subscribe(callback: (flags: FeatureFlagMap) => void): () => void {
    this.callback = callback;
    this.onFlagsChanges({ ...this.initialFeatureFlagRepository.getFlags() });
    return () => {
      if (this.callback === callback) this.callback = undefined;
    };
  }

  subscribeOnReadyChanges(callback: (isReady: boolean) => void): () => void {
    return this.initialFeatureFlagRepository.subscribeOnReadyChanges(callback);
  }

  async onContextUpdates(): Promise<void> {}
}
