type Session = { readonly isAuthorized: boolean; readonly hasPendingSessionRecovery: boolean };

/** Whoever waits for the network to renew the session is no guest. */
export const isSignedIn = ({ hasPendingSessionRecovery, isAuthorized }: Session): boolean =>
  isAuthorized || hasPendingSessionRecovery;
