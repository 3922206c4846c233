type Options = { getAccessToken: () => string };

/** Gives the identity provider's screens a token that a developer has copied from elsewhere. */
export const createLocalVerifyIdentityBackendClient = ({ getAccessToken }: Options) => ({
  getSumsubToken: async () => ({ accessToken: getAccessToken().trim() }),
});
