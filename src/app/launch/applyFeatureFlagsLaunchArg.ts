import { logger } from '#/logging/logger';
import type { DevMenuFeatureFlagRepository } from '#/network/feature-flags/DevMenuFeatureFlagRepository';
import {
  defaultFeatureFlagValues,
  type FeatureFlagKey,
} from '#/network/feature-flags/defaultFeatureFlagValues';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { type FeatureFlagOverride, parseFeatureFlagsLaunchArg } from './parseFeatureFlagsLaunchArg';

type Targets = {
  featureFlagsStore: Pick<FeatureFlagsStore, 'get' | 'overrideProvider'>;
  overrideRepository: DevMenuFeatureFlagRepository;
};

type KnownOverride = FeatureFlagOverride & { key: FeatureFlagKey };

const isKnownSwitch = (override: FeatureFlagOverride): override is KnownOverride =>
  Object.hasOwn(defaultFeatureFlagValues, override.key) &&
  defaultFeatureFlagValues[override.key]?.type === 'boolean';

/** Switches the flags that an automated run asks for. They then hold against the service and every new user. */
export const applyFeatureFlagsLaunchArg = (
  text: unknown,
  appEnv: string | undefined,
  { featureFlagsStore, overrideRepository }: Targets,
): void => {
  if (appEnv === 'prod' || typeof text !== 'string') return;
  const overrides = parseFeatureFlagsLaunchArg(text).filter(isKnownSwitch);
  if (overrides.length < text.split('\n').filter((line) => line.trim()).length) {
    logger.warn(
      '[AppLaunchStore] some feature flags of the launch arguments are unknown or not readable',
      text,
    );
  }
  if (overrides.length === 0) return;

  // First, since to be subscribed to makes the repository forget what was switched before.
  featureFlagsStore.overrideProvider(overrideRepository);
  for (const { key, enabled } of overrides) {
    const flag = featureFlagsStore.get(key);
    if (flag?.type === 'boolean') overrideRepository.updateFlag(key, { ...flag, payload: enabled, enabled });
  }
  logger.info(
    '[AppLaunchStore] applied feature-flag overrides from launch arguments',
    overrides.map(({ key }) => key),
  );
};
