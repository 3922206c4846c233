/*
 * A log-in step is laid out as a gradient ground with a header, which offers a way back and the
 * choice of language, above a form that receives the remaining props unchanged.
 */
import { View } from 'react-native';
import { ArrowIcon } from '#/ui-kit/components/icons/IconView';
import { FormLayoutView, type FormLayoutViewProps } from '#/ui-kit/components/layout/FormLayoutView';
import { GradientOverlayView } from '#/ui-kit/components/layout/GradientOverlayView';
import { spacing } from '#/ui-kit/tokens/layout';
import { OnboardingHeaderView } from './OnboardingHeaderView';

/**
 * buttonTestID is taken out because it is filled from testIds.continueButton.
 */
type SignInFormViewProps = Omit<FormLayoutViewProps, 'buttonTestID'> & {
  testIds: { header: string; continueButton: string };
  onBack: () => void;
};

/** One step of a log-in. */
export const SignInFormView = ({ testIds, onBack, ...form }: SignInFormViewProps) => (
  <GradientOverlayView>
    <View style={HEADER}>
      <OnboardingHeaderView
        testID={testIds.header}
        leftIcon={ArrowIcon}
        leftIconPress={onBack}
        showLanguageButton
      />
    </View>
    <FormLayoutView {...form} buttonTestID={testIds.continueButton} />
  </GradientOverlayView>
);

/**
 * Declared below the component that uses it, which works because it is read at render time, after
 * the module has loaded.
 */
const HEADER = { paddingHorizontal: spacing[24] };
