/** What decides what a user sees first. */
export type MainNavigationState = {
  /** There is a session with the identity provider, though its credentials may wait to be renewed. */
  isAuthorized: boolean;
  isLoggingOut: boolean;
  /** Signed in, but the client area does not know the user yet. */
  isRegistrationPending: boolean;
  /** The user came to register. */
  needsTriage: boolean;
  isSignUpInProgress: boolean;
};

export type MainNavigationStack = 'auth' | 'home' | 'app';

/** During a log-out the app stays, until it starts anew. */
export const resolveMainNavigationStack = ({
  isAuthorized,
  isLoggingOut,
  isRegistrationPending,
  needsTriage,
}: MainNavigationState): MainNavigationStack => {
  if (isLoggingOut) return 'app';
  if (!isAuthorized) return 'auth';
  if (isRegistrationPending) return needsTriage ? 'auth' : 'home';
  return 'app';
};

/** Whether the registration is all there is. During a sign-up it stays where the user has opened it. */
export const isRegisterAuthRoot = (state: MainNavigationState): boolean =>
  resolveMainNavigationStack(state) === 'auth' && state.isRegistrationPending && !state.isSignUpInProgress;

export type OnboardingRouting = 'app' | 'loading' | 'onboarding';

/** What the app shows as a whole, where registration and onboarding are its own. */
export const resolveMainView = (
  state: MainNavigationState,
  routing: OnboardingRouting,
): 'auth' | OnboardingRouting => {
  const stack = resolveMainNavigationStack(state);
  if (stack === 'app') return routing;
  return stack === 'home' ? 'app' : 'auth';
};
