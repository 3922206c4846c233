import { observable, runInAction, when } from 'mobx';
import type { DebugMenuStore } from '#/features/diagnostics/stores/DebugMenuStore';
import { DevMenuFeatureFlagRepository } from '#/network/feature-flags/DevMenuFeatureFlagRepository';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { LaunchDarklyFeatureFlagRepository } from '#/network/feature-flags/LaunchDarklyFeatureFlagRepository';

type Stores = {
  readonly debugMenuStore: Pick<DebugMenuStore, 'isEnabled'>;
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'overrideProvider'>;
};

const state = observable({ areInForce: false });

/** The flags that a developer has switched. They outlast the drawer, which some of them build anew. */
export const flagOverrides = {
  get areInForce(): boolean {
    return state.areInForce;
  },

  /** They end with the menu at the latest: without it nobody could switch them back. */
  setInForce: (areInForce: boolean, { debugMenuStore, featureFlagsStore }: Stores): void => {
    if (areInForce === state.areInForce) return;
    runInAction(() => {
      state.areInForce = areInForce;
      featureFlagsStore.overrideProvider(
        areInForce ? DevMenuFeatureFlagRepository.shared : LaunchDarklyFeatureFlagRepository.shared,
      );
    });
    if (!areInForce) return;
    when(
      () => !state.areInForce || !debugMenuStore.isEnabled,
      () => flagOverrides.setInForce(false, { debugMenuStore, featureFlagsStore }),
    );
  },
};
