/*
 * Draws an onboarding run: the shared header, the current step or a loader in its place, and over
 * them the scrim, the loading cover and the pause modal. The router says which step is current and
 * which requests are under way, and from that this code works out what is locked, covered or
 * closable. The header buttons and the hardware back button lead to the same router calls.
 */
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { OnboardingHeaderView } from '#/features/auth/components/OnboardingHeaderView';
import { Fading } from '#/platform/animation/Fading';
import { takeBrowserBack } from '#/platform/modals/hardwareBack';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { ArrowIcon } from '#/ui-kit/components/icons/IconView';
import { GradientOverlayView } from '#/ui-kit/components/layout/GradientOverlayView';
import { TouchShieldView } from '#/ui-kit/components/sheets/TouchShieldView';
import { useHardwareBackHandler } from '#/ui-kit/components/sheets/useHardwareBackHandler';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { OnboardingInteractionLock } from '../../components/interaction-lock/OnboardingInteractionLock';
import { onboardingTestIds as ids } from '../../onboardingTestIds';
import type { OnboardingStore } from '../../stores/OnboardingStore';
import { OnboardingProgressBarViewModel } from '../../view-models/OnboardingProgressBarViewModel';
import { CloseOnboardingModal } from './CloseOnboardingModal';
import { OnboardingLoaderGate } from './OnboardingLoaderGate';
import { OnboardingLoadingView } from './OnboardingLoadingView';

/** The current step under the header that all steps share. */
export const OnboardingRouterComponent = observer(function OnboardingRouterComponent({
  run,
}: {
  run: OnboardingStore;
}) {
  const styles = useStyles();
  const progressBar = useViewModel(() => new OnboardingProgressBarViewModel(run), [run]);
  const { tradingAccountsStore } = useStores();
  const { router } = run;
  const { canGoBack, currentStep, isTransitioning } = router;
  const isGoingBack = router.goBackRequest.isLoading;
  // Without a current step nothing counts as locked.
  const isLocked = currentStep?.isInteractionLocked ?? false;
  // Disables the header and is also part of the touch shield's key, so a change such as "false 0"
  // to "true 0" mounts a new shield.
  const isBusy = isTransitioning || isLocked;

  const close = useCallback(async () => {
    // The router gets the first say. The pause modal opens when `close` does not resolve to a
    // truthy value.
    if (!(await run.router.close())) run.showCloseOnboardingModal();
  }, [run]);
  // The order matters: a busy step swallows the press, an open modal closes before any step
  // changes, and closing the run comes last. State is read from `run` at the time of the press,
  // not from the last render.
  const onHardwareBack = useCallback(() => {
    if (run.router.isTransitioning || run.router.currentStep?.isInteractionLocked) return true;
    if (run.closeOnboardingModalVisible) run.hideCloseOnboardingModal();
    else if (run.router.canGoBack) run.router.goBack();
    else close();
    // Marks the press as handled in every case, so that the default back action does not run as
    // well.
    return true;
  }, [run, close]);
  useHardwareBackHandler(onHardwareBack);
  useEffect(takeBrowserBack, []);

  const input = currentStep?.input ?? null;
  // With no step yet, the close button defaults to hidden and the header to shown. A step that
  // leaves both out gets both.
  const {
    showCloseButtonInHeader = currentStep !== undefined,
    showHeader = true,
    stepWithLoading,
  } = currentStep ?? {};
  // A run resumed from outside the flow can be closed even before a step is there, or when the
  // step hides the button.
  const canClose = showCloseButtonInHeader || run.isResumedFromOutsideFlow;
  // Going back has its own scrim, so the cover stays away then and the two do not dim the screen
  // twice.
  const isCovered = Boolean(stepWithLoading) && router.stepCompleteRequest.isLoading && !isGoingBack;
  const { currentSegment, currentSegmentProgress } = progressBar.state;
  return (
    <View style={styles.fill}>
      <OnboardingInteractionLock isLocked={isLocked && !isGoingBack}>
        <GradientOverlayView>
          {showHeader && (
            <View style={styles.header}>
              <OnboardingHeaderView
                testID={ids.header}
                countOfSteps={progressBar.countOfSteps}
                currentStep={currentSegment}
                currentStepProgress={currentSegmentProgress}
                showProgressBar
                showLanguageButton
                leftIcon={canGoBack ? ArrowIcon : undefined}
                leftIconPress={router.goBack}
                leftIconLoading={isGoingBack}
                rightIcon={canClose ? 'Close' : undefined}
                rightIconPress={close}
                disabled={isBusy}
              />
            </View>
          )}
          {currentStep && input !== null ? (
            <Fading name={router.currentStepId!}>
              <currentStep.Component input={input} />
              {/* A tap that was meant for what stood here before must neither answer nor agree to anything. */}
              <TouchShieldView key={`${isBusy} ${currentStep.progressBarPagerState?.currentPage}`} />
            </Fading>
          ) : (
            <OnboardingLoaderGate run={run} />
          )}
        </GradientOverlayView>
      </OnboardingInteractionLock>
      {isGoingBack && <View testID={ids.backNavigationScrim} style={styles.scrim} />}
      {isCovered && input !== null && <OnboardingLoadingView isCover />}
      <CloseOnboardingModal
        run={run}
        hasDemoAccount={tradingAccountsStore.tradingAccounts.some(({ isDemo }) => isDemo)}
      />
    </View>
  );
});

const useStyles = makeStyles(({ theme: { opacity, spacing } }) => ({
  fill: { flex: 1 },
  header: { paddingHorizontal: spacing[24], marginBottom: spacing[24] },
  scrim: { ...StyleSheet.absoluteFill, backgroundColor: opacity.overlay.subtle },
}));
