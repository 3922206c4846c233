/*
 * Fills the place of a step with a spinner until the router reports a load error, then with an
 * error view. Trying again resets the router, while contacting support goes through the run.
 */
import { observer } from 'mobx-react-lite';
import { OnboardingLoadingErrorView } from '../../components/OnboardingLoadingErrorView';
import type { OnboardingStore } from '../../stores/OnboardingStore';
import { OnboardingLoadingView } from './OnboardingLoadingView';

/** While there is no step to show. */
export const OnboardingLoaderGate = observer(function OnboardingLoaderGate({
  run,
}: {
  run: OnboardingStore;
}) {
  const { router } = run;
  if (!router.loadError) return <OnboardingLoadingView />;
  return (
    <OnboardingLoadingErrorView
      onTryAgainPress={router.reset}
      onContactSupportPress={run.onContactSupportPress}
    />
  );
});
