type Session = {
  readonly authStore: { readonly isLoading: boolean; readonly hasPendingSessionRecovery: boolean };
  readonly userProfileStore: { readonly hasScaUser: boolean };
};

/** Whether nobody is there whose accounts these could be. Whoever waits for the network is still there. */
export const isSignedOut = ({ authStore, userProfileStore }: Session): boolean =>
  !authStore.isLoading && !userProfileStore.hasScaUser && !authStore.hasPendingSessionRecovery;
