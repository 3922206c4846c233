import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { keyboardScrolling } from '#/platform/accessibility/keyboardScrolling';
import { BannerView } from '#/ui-kit/components/banners/BannerView';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { fitLongWords } from '#/ui-kit/components/text/fitLongWords';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type Action = { label: string; onPress: () => void; testID?: string; loading?: boolean; disabled?: boolean };

type OnboardingSubmitFailedViewProps = {
  content: { headline: string; body: ReactNode };
  /** Stands over the buttons, and scrolls with the rest where there is no room. */
  notice?: string;
  primaryAction: Action;
  secondaryAction?: Action;
  testID?: string;
};

const { OnboardingWarning } = illustrationRegistry;

/** What went wrong, and the ways on. It fills the place of the step. */
export const OnboardingSubmitFailedView = ({
  content: { headline, body },
  notice,
  primaryAction,
  secondaryAction,
  testID,
}: OnboardingSubmitFailedViewProps) => {
  const styles = useStyles();
  return (
    <View testID={testID} style={styles.fill}>
      <ScrollView {...keyboardScrolling} contentContainerStyle={styles.content}>
        <OnboardingWarning />
        <View
          // Screen readers would not find a link within one text.
          accessible={typeof body === 'string'}
          accessibilityRole="alert"
          accessibilityLiveRegion="polite"
          style={styles.texts}
        >
          <TextView preset="Heading/XL" weight="bold" {...fitLongWords(headline)}>
            {headline}
          </TextView>
          <TextView preset="Body/MD" color="secondary">
            {body}
          </TextView>
        </View>
        {notice && (
          <View style={styles.notice}>
            <BannerView type="warning" icon="Information" label={notice} />
          </View>
        )}
      </ScrollView>
      <View style={styles.buttons}>
        <ActionButton {...primaryAction} />
        {secondaryAction && <ActionButton {...secondaryAction} variant="outline" />}
      </View>
    </View>
  );
};

const ActionButton = ({ label, variant, ...action }: Action & { variant?: 'outline' }) => (
  <ButtonView {...action} text={label} variant={variant} size="lg" isFullWidth />
);

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  fill: { flex: 1 },
  content: { flexGrow: 1, gap: spacing[24], paddingHorizontal: spacing[24], paddingTop: spacing[24] },
  texts: { gap: spacing[16] },
  notice: { flexGrow: 1, justifyContent: 'flex-end' },
  buttons: { gap: spacing[12], paddingHorizontal: spacing[24], paddingVertical: spacing[16] },
}));
