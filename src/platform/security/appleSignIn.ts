type AppleIdentity = {
  authorizationCode: string | null;
  identityToken: string | null;
  email: string | null;
  fullName: { givenName: string | null; familyName: string | null } | null;
};

/** Only iPhones have it. */
export const appleSignIn = {
  isAvailable: async (): Promise<boolean> => false,
  signIn: async (): Promise<AppleIdentity> => {
    throw new Error('There is no sign-in with Apple on this device');
  },
};
