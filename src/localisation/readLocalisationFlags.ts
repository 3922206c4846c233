import { featureFlagsState } from '#/network/feature-flags/featureFlagsState';

const isOn = (key: string): boolean => {
  const flag = featureFlagsState.flags[key];
  return flag?.type === 'boolean' && flag.enabled;
};

/** The flags of the languages, in the order in which `getPreferredLocale` takes them. */
export const readLocalisationFlags = () =>
  [isOn('LOCALISATION_2024_04'), isOn('NEW_TRANSLATION_2024_04'), isOn('APP_LOCALISATION_2025_02')] as const;
