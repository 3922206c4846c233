/*
 * Draws the controls for native onboarding: a switch that also opens the section, actions to start
 * over or resume, and a form that launches the Sumsub SDK with a pasted token. All state sits in
 * the view model passed in, so the component only reads it and calls its handlers. Start and
 * resume wait for the view model's promise and then close the drawer.
 */
import { observer } from 'mobx-react-lite';
import { TextInputView } from '#/ui-kit/components/inputs/TextInputView';
import { DebugAction } from '../../components/DebugAction';
import { DebugDivider } from '../../components/DebugDivider';
import { DebugLine } from '../../components/DebugLine';
import { DebugOption } from '../../components/DebugOption';
import { DebugSection } from '../../components/DebugSection';
import type { DebugSettingsDrawerViewModel } from '../../view-models/DebugSettingsDrawerViewModel';
import { DrawerSection } from './DrawerSection';
import { useCloseDrawer } from './useDebugDrawer';

/**
 * The panel passes its own view model, so the section shares that instance's token and launch
 * state and does not make another.
 */
type OnboardingSectionProps = { viewModel: DebugSettingsDrawerViewModel };

export const OnboardingSection = observer(({ viewModel }: OnboardingSectionProps) => {
  // Reading these fields during render is what subscribes the observer to them. Moved outside the
  // component, the read would leave the buttons and the message stale.
  const { isLaunchingSumsubSdk, isOnboardingScreenAvailable, sumsubAccessToken, sumsubLaunchMessage } =
    viewModel;
  // Runs only once the start or resume promise is fulfilled; if it is rejected, the drawer stays
  // open.
  const closeDrawer = useCloseDrawer();
  // The launch button is disabled during a launch, which prevents a second one, and while the
  // token is blank: three spaces trim to nothing and count as blank. Trimming is for this check
  // only, and the field keeps the text as typed. The message line takes no room until there is a
  // message.
  return (
    <DrawerSection
      testId="toggle-native-onboarding-accordion"
      title="Native onboarding"
      isOpen={viewModel.isNativeOnboardingEnabled}
      onToggle={viewModel.onPressNativeOnboardingToggle}
    >
      <DebugDivider />
      <DebugAction
        testId="debug-start-over-native-onboarding"
        title="Start over onboarding"
        disabled={!isOnboardingScreenAvailable}
        onPress={() => viewModel.onPressStartOverNativeOnboarding().then(closeDrawer)}
      />
      <DebugAction
        testId="debug-resume-native-onboarding"
        title="Resume onboarding"
        disabled={!isOnboardingScreenAvailable}
        onPress={() => viewModel.onPressResumeNativeOnboarding().then(closeDrawer)}
      />
      <DebugSection title="Sumsub Mobile SDK">
        <DebugOption>
          <TextInputView
            testID="debug-sumsub-access-token"
            label="Access token"
            placeholder="Paste Sumsub access token"
            helperText="Use the access token from web Sumsub."
            autoCapitalize="none"
            autoCorrect={false}
            size="XL"
            value={sumsubAccessToken}
            onChangeText={viewModel.onChangeSumsubAccessToken}
          />
        </DebugOption>
        <DebugAction
          title={isLaunchingSumsubSdk ? 'Launching Sumsub SDK...' : 'Launch Sumsub SDK'}
          disabled={isLaunchingSumsubSdk || sumsubAccessToken.trim() === ''}
          onPress={viewModel.onPressLaunchSumsubSdk}
        />
        {sumsubLaunchMessage !== '' && <DebugLine value={sumsubLaunchMessage} />}
      </DebugSection>
    </DrawerSection>
  );
});
