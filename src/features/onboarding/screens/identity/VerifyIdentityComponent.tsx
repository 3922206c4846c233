/*
 * Shows one of three screens according to the mode of the step: a spinner while processing, a
 * failure with support and retry, or an introduction whose button calls onContinue. The component
 * holds no state, so a change of mode on the observed step is what moves the user from one screen
 * to the next.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useStores } from '#/root/useStores';
import { SpinnerView } from '#/ui-kit/components/buttons/SpinnerView';
import { FormLayoutView } from '#/ui-kit/components/layout/FormLayoutView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { OnboardingSubmitFailedView } from '../../components/OnboardingSubmitFailedView';
import type { InternalVerifyIdentityStep } from '../../view-models/InternalVerifyIdentityStep';
import { verifyIdentityTestIds as testIds } from './verifyIdentityTestIds';

export const VerifyIdentityComponent = observer(function VerifyIdentityComponent({
  input,
}: {
  input: InternalVerifyIdentityStep;
}) {
  // The theme travels with the styles, because the spinner takes its size and colour as props.
  const { theme, ...styles } = useStyles();
  const { strings, t } = useStores().localeStore;
  const { launchErrorMessage, mode } = input;
  if (mode === 'processing') {
    // Nothing here can be pressed, so the screen stays until the step changes the mode. The polite
    // live region lets a screen reader announce the message without cutting off what it is saying.
    return (
      <View testID={testIds.processingScreen} accessibilityLiveRegion="polite" style={styles.processing}>
        <SpinnerView size={theme.spacing[64]} color={theme.colors.icon.accent.blue.default} />
        <TextView preset="Body/MD" color="secondary">
          {t('sca.onboarding.verifyIdentity.processing.message')}
        </TextView>
      </View>
    );
  }
  if (mode === 'error') {
    return (
      <OnboardingSubmitFailedView
        testID={testIds.errorScreen}
        content={{
          headline: t('sca.onboarding.verifyIdentity.verificationFailed.headline'),
          body: t('sca.onboarding.verifyIdentity.verificationFailed.body'),
        }}
        primaryAction={{
          label: t('sca.onboarding.verifyIdentity.verificationFailed.contactSupport'),
          testID: testIds.errorContactSupportButton,
          onPress: input.onContactSupportPress,
        }}
        secondaryAction={{
          label: strings.sca.onboarding.loaderError.tryAgainButton,
          onPress: input.onTryAgainPress,
        }}
      />
    );
  }
  // Reached by every mode other than processing and error, so a new mode would show the
  // introduction unless it gets a branch above. launchErrorMessage appears here under the form and
  // is separate from the error mode, which replaces the whole screen.
  return (
    <FormLayoutView
      testID={testIds.screen}
      title={t('sca.onboarding.verifyIdentity.intro.title')}
      subtitle={t('sca.onboarding.verifyIdentity.intro.description')}
      buttonText={strings.common.buttons.continue}
      buttonTestID={testIds.continueButton}
      isLoading={input.isLaunching}
      errorText={launchErrorMessage}
      onSubmit={input.onContinue}
    >
      <View style={styles.section}>
        <TextView preset="Label/MD" accessibilityRole="header">
          {t('sca.onboarding.verifyIdentity.intro.whyNeeded.heading')}
        </TextView>
        <TextView preset="Label/SM" color="secondary">
          {t('sca.onboarding.verifyIdentity.intro.whyNeeded.paragraph')}
        </TextView>
      </View>
    </FormLayoutView>
  );
});

const useStyles = makeStyles(({ theme }) => ({
  theme,
  processing: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: theme.spacing[24] },
  section: { gap: theme.spacing[8] },
}));
