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
  const { theme, ...styles } = useStyles();
  const { common, sca } = useStores().localeStore.strings;
  const { loaderError, verifyIdentity } = sca.onboarding;
  const { intro, processing, verificationFailed } = verifyIdentity;
  const { launchErrorMessage, mode } = input;
  if (mode === 'processing') {
    return (
      <View testID={testIds.processingScreen} accessibilityLiveRegion="polite" style={styles.processing}>
        <SpinnerView size={theme.spacing[64]} color={theme.colors.icon.accent.blue.default} />
        <TextView preset="Body/MD" color="secondary">
          {processing.message}
        </TextView>
      </View>
    );
  }
  if (mode === 'error') {
    return (
      <OnboardingSubmitFailedView
        testID={testIds.errorScreen}
        content={verificationFailed}
        primaryAction={{
          label: verificationFailed.contactSupport,
          testID: testIds.errorContactSupportButton,
          onPress: input.onContactSupportPress,
        }}
        secondaryAction={{ label: loaderError.tryAgainButton, onPress: input.onTryAgainPress }}
      />
    );
  }
  return (
    <FormLayoutView
      testID={testIds.screen}
      title={intro.title}
      subtitle={intro.description}
      buttonText={common.buttons.continue}
      buttonTestID={testIds.continueButton}
      isLoading={input.isLaunching}
      errorText={launchErrorMessage}
      onSubmit={input.onContinue}
    >
      <View style={styles.section}>
        <TextView preset="Label/MD" accessibilityRole="header">
          {intro.whyNeeded.heading}
        </TextView>
        <TextView preset="Label/SM" color="secondary">
          {intro.whyNeeded.paragraph}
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
