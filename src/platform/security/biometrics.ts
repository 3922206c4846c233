import * as LocalAuthentication from 'expo-local-authentication';

export type BiometricsAnswer =
  | 'recognised'
  | 'refused'
  /** The phone has no fingerprint or face on file, or keeps them from the app. */
  | 'notSetUp';

const NOT_SET_UP: readonly string[] = ['not_enrolled', 'not_available', 'passcode_not_set'];

/** Fingerprint or face, as the phone checks them. */
export const biometrics = {
  isSupported: (): Promise<boolean> => LocalAuthentication.hasHardwareAsync(),
  ask: async (reason: string): Promise<BiometricsAnswer> => {
    const result = await LocalAuthentication.authenticateAsync({ promptMessage: reason });
    if (result.success) return 'recognised';
    return NOT_SET_UP.includes(result.error) ? 'notSetUp' : 'refused';
  },
};
