import type { FeatureFlagKey, FeatureFlags } from '#/network/feature-flags/defaultFeatureFlagValues';

/** Stands in for the flag store with the flags that the test names, and with no others. */
export class FakeFeatureFlagProvider {
  readonly overrides: Partial<FeatureFlags>;

  constructor(overrides: Partial<FeatureFlags> = {}) {
    this.overrides = overrides;
  }

  readonly get = <Key extends FeatureFlagKey>(key: Key): FeatureFlags[Key] => {
    const flag = this.overrides[key];
    if (!flag) throw new Error(`[FakeFeatureFlagProvider] Feature flag ${key} is not set`);
    return flag as FeatureFlags[Key];
  };
}
