type ClientIds = {
  iosClientId: string;
  /** The identity provider's, for which the token is made out. */
  webClientId: string;
};

/** Google's own sign-in on iPhones. */
export const googleSignIn = {
  signIn: async (clientIds: ClientIds) => {
    const { GoogleSignin } = await import('@react-native-google-signin/google-signin');
    GoogleSignin.configure(clientIds);
    return GoogleSignin.signIn();
  },
};
