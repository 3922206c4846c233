import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';

export type HomeFlag = Extract<Parameters<FeatureFlagsStore['get']>[0], `HOME_${string}`>;
