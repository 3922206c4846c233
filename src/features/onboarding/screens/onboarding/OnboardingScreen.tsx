/*
 * Shows the run that the manager store holds, and nothing as long as there is none.
 */
import { observer } from 'mobx-react-lite';
import { useStores } from '#/root/useStores';
import { OnboardingRouterComponent } from './OnboardingRouterComponent';

export const OnboardingScreen = observer(function OnboardingScreen() {
  const { onboardingStore } = useStores().onboardingManagerStore;
  return onboardingStore ? <OnboardingRouterComponent run={onboardingStore} /> : null;
});
