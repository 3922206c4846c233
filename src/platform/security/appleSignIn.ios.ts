import * as AppleAuthentication from 'expo-apple-authentication';

/** What Apple discloses. Name and e-mail come with the first sign-in only. */
export const appleSignIn = {
  isAvailable: (): Promise<boolean> => AppleAuthentication.isAvailableAsync(),
  signIn: () =>
    AppleAuthentication.signInAsync({
      requestedScopes: [
        AppleAuthentication.AppleAuthenticationScope.FULL_NAME,
        AppleAuthentication.AppleAuthenticationScope.EMAIL,
      ],
    }),
};
