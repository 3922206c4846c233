import type { BiometricsAnswer } from './biometrics';

/** A phone whose owner answers as a test wants. */
export const biometrics = {
  isSupported: async (): Promise<boolean> => true,
  isAllowed: async (): Promise<boolean> => true,
  ask: async (_reason: string): Promise<BiometricsAnswer> => 'recognised',
};
