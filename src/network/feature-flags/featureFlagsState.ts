import { observable, observableRef, runInAction } from 'mobx';
import { defaultFeatureFlagValues } from './defaultFeatureFlagValues';
import type { FeatureFlagMap } from './FeatureFlagValue';

type FeatureFlagsState = {
  flags: FeatureFlagMap;
  sourceType: 'local';
  /** Whether the flag store has delivered. */
  isPopulated: boolean;
  isLoading: boolean;
  identityState: 'none';
};

/** The current flags for code that cannot reach the stores. The flag store keeps them up to date. */
export const featureFlagsState = observable<FeatureFlagsState>(
  {
    flags: { ...defaultFeatureFlagValues },
    sourceType: 'local',
    isPopulated: false,
    isLoading: false,
    identityState: 'none',
  },
  { flags: observableRef },
);

export const featureFlagsActions = {
  /** Lays each record over the one before it, so that a field which only the old one had survives. */
  tryUpdateFlags: (flags: FeatureFlagMap): void => {
    const merged = Object.entries(flags).map(([key, flag]) => [
      key,
      { ...featureFlagsState.flags[key], ...flag },
    ]);
    runInAction(() => {
      featureFlagsState.flags = { ...featureFlagsState.flags, ...Object.fromEntries(merged) };
      featureFlagsState.isPopulated = true;
    });
  },

  isEnabled: (key: string): boolean => {
    const flag = featureFlagsState.flags[key];
    return flag?.type === 'boolean' && flag.payload;
  },
};
