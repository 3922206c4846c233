/*
 * Fills the layout of a failed submission with the texts for questions that did not load. Trying
 * again is the primary action and contacting support the secondary one. It keeps no state and
 * loads nothing itself: the caller starts the new attempt in `onTryAgainPress` and reports its
 * progress through `isTryAgainLoading`.
 */
import { observer } from 'mobx-react-lite';
import { useStores } from '#/root/useStores';
import { onboardingTestIds } from '../onboardingTestIds';
import { OnboardingSubmitFailedView } from './OnboardingSubmitFailedView';

type OnboardingLoadingErrorViewProps = {
  /**
   * Reaches only the button for trying again, so the one for support does not show the wait.
   */
  isTryAgainLoading?: boolean;
  onTryAgainPress: () => void;
  onContactSupportPress: () => void;
};

/** In place of a step whose questions could not be loaded. */
export const OnboardingLoadingErrorView = observer(function OnboardingLoadingErrorView({
  isTryAgainLoading,
  onTryAgainPress,
  onContactSupportPress,
}: OnboardingLoadingErrorViewProps) {
  const { title, description, tryAgainButton, contactSupportButton } =
    useStores().localeStore.strings.sca.onboarding.loaderError;
  const ids = onboardingTestIds.loaderError;
  return (
    <OnboardingSubmitFailedView
      testID={ids.container}
      content={{ headline: title, body: description }}
      primaryAction={{
        label: tryAgainButton,
        testID: ids.tryAgainButton,
        loading: isTryAgainLoading,
        onPress: onTryAgainPress,
      }}
      secondaryAction={{
        label: contactSupportButton,
        testID: ids.contactSupportButton,
        onPress: onContactSupportPress,
      }}
    />
  );
});
