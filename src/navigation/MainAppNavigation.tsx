/*
 * Chooses which of four views the user sees and draws just that one. `resolveMainView` derives its
 * name from the navigation state and the onboarding's routing, and as an observer the component
 * follows changes in both.
 */
import { observer } from 'mobx-react-lite';
import { useStores } from '#/root/useStores';
import { AuthStackNavigator } from './AuthStackNavigator';
import { MainAppStackNavigator } from './MainAppStackNavigator';
import { MainNavigationLoadingView } from './MainNavigationLoadingView';
import { resolveMainView } from './mainNavigationState';
import { OnboardingStackNavigator } from './OnboardingStackNavigator';
import { useMainNavigationState } from './useMainNavigationState';
import { useUnsupportedBrowserModal } from './useUnsupportedBrowserModal';

/**
 * Needs an entry for each name that `resolveMainView` can return. Moving to another entry changes
 * the component's type, so React unmounts the former stack.
 */
const VIEWS = {
  auth: AuthStackNavigator,
  loading: MainNavigationLoadingView,
  onboarding: OnboardingStackNavigator,
  app: MainAppStackNavigator,
};

/** The newer generation: signing in, the onboarding and the app are three stacks, and the user is in one. */
export const MainAppNavigation = observer(() => {
  const { onboardingManagerStore } = useStores();
  useUnsupportedBrowserModal();
  const View = VIEWS[resolveMainView(useMainNavigationState(), onboardingManagerStore.routing)];
  return <View />;
});
