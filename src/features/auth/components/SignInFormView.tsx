import type { PropsWithChildren, ReactNode, Ref } from 'react';
import { ScrollView, type ScrollViewInstance, type ScrollViewProps, View } from 'react-native';
import { Form } from '#/platform/controls/Form';
import { KeyboardAvoider } from '#/platform/keyboard/KeyboardAvoider';
import { BannerView } from '#/ui-kit/components/banners/BannerView';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { ArrowIcon } from '#/ui-kit/components/icons/IconView';
import { GradientOverlayView } from '#/ui-kit/components/layout/GradientOverlayView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { OnboardingHeaderView } from './OnboardingHeaderView';

type SignInFormViewProps = PropsWithChildren<{
  testIds: { header: string; continueButton: string };
  title: string;
  subtitle?: string;
  /** Why the last attempt failed. */
  error: string | undefined;
  buttonText: string;
  isLoading: boolean;
  /** Stands under the button. */
  footer?: ReactNode;
  scrollRef?: Ref<ScrollViewInstance>;
  /** The fields have got more or less room, as when the keyboard comes. */
  onFieldsLayout?: ScrollViewProps['onLayout'];
  onBack: () => void;
  onSubmit: () => void;
}>;

/** One step of a log-in. Its fields scroll, and its button stays above the keyboard. */
export const SignInFormView = ({
  testIds,
  title,
  subtitle,
  error,
  buttonText,
  isLoading,
  footer,
  scrollRef,
  onFieldsLayout,
  onBack,
  onSubmit,
  children,
}: SignInFormViewProps) => {
  const styles = useStyles();
  return (
    <GradientOverlayView>
      <KeyboardAvoider>
        <View style={styles.top}>
          <OnboardingHeaderView
            testID={testIds.header}
            leftIcon={ArrowIcon}
            leftIconPress={onBack}
            showLanguageButton
          />
        </View>
        <Form onSubmit={onSubmit}>
          <ScrollView
            ref={scrollRef}
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={styles.fields}
            onLayout={onFieldsLayout}
          >
            {/* It scrolls too: with a keyboard and an error, a small phone has room for one field only. */}
            <View style={styles.heading}>
              <TextView preset="Heading/XL" accessibilityRole="header">
                {title}
              </TextView>
              {subtitle && <TextView color="secondary">{subtitle}</TextView>}
            </View>
            {children}
          </ScrollView>
          <View style={styles.bottom}>
            {error && (
              <View accessible accessibilityRole="alert" accessibilityLiveRegion="assertive">
                <BannerView type="error" icon="AlertTriangle" label={error} />
              </View>
            )}
            <ButtonView
              testID={testIds.continueButton}
              text={buttonText}
              size="lg"
              isFullWidth
              loading={isLoading}
              onPress={onSubmit}
            />
            {footer}
          </View>
        </Form>
      </KeyboardAvoider>
    </GradientOverlayView>
  );
};

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  top: { paddingHorizontal: spacing[16] },
  heading: { gap: spacing[8], marginVertical: spacing[8] },
  fields: {
    gap: spacing[16],
    paddingHorizontal: spacing[16],
    paddingBottom: spacing[8],
  },
  bottom: { gap: spacing[12], paddingHorizontal: spacing[16], paddingVertical: spacing[8] },
}));
