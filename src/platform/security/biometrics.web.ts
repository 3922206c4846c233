import type { BiometricsAnswer } from './biometrics';

/** Browsers guard sessions by other means. */
export const biometrics = {
  isSupported: async (): Promise<boolean> => false,
  isAllowed: async (): Promise<boolean> => false,
  ask: async (): Promise<BiometricsAnswer> => 'notSetUp',
};
