import * as LocalAuthentication from 'expo-local-authentication';

export type BiometricsAnswer =
  | 'recognised'
  | 'refused'
  /** The phone has no fingerprint or face on file, or keeps them from the app. */
  | 'notSetUp';

const NOT_SET_UP: readonly string[] = ['not_enrolled', 'not_available', 'passcode_not_set'];

/** Fingerprint or face, as the phone checks them. */
export const biometrics = {
  /** An iPhone that keeps the owner's face from the app still names it. */
  isSupported: async (): Promise<boolean> =>
    (await LocalAuthentication.hasHardwareAsync()) ||
    (await LocalAuthentication.supportedAuthenticationTypesAsync()).length > 0,
  /** Without it the phone asks for its passcode. */
  isAllowed: (): Promise<boolean> => LocalAuthentication.hasHardwareAsync(),
  ask: async (reason: string): Promise<BiometricsAnswer> => {
    const result = await LocalAuthentication.authenticateAsync({ promptMessage: reason });
    if (result.success) return 'recognised';
    return NOT_SET_UP.includes(result.error) ? 'notSetUp' : 'refused';
  },
};
