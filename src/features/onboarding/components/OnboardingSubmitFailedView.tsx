/*
 * Draws a failure as a picture, a headline and a body that scroll, with one to three buttons fixed
 * below them. The window's height, weighed against the font scale, chooses between two
 * arrangements: a low screen gets a small picture and the notice right under the headline, a
 * higher one the notice at the bottom of the scrolling part. The view holds no state, and what the
 * buttons do is up to the caller.
 */
import type { ReactNode } from 'react';
import { ScrollView, useWindowDimensions, View } from 'react-native';
import { WarningIllustration } from '#/legacy-ui/illustrations/WarningIllustration';
import { keyboardScrolling } from '#/platform/accessibility/keyboardScrolling';
import { getFontScale } from '#/platform/text/fontScale';
import { BannerView } from '#/ui-kit/components/banners/BannerView';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { fitLongWords } from '#/ui-kit/components/text/fitLongWords';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

export type SubmitFailedAction = {
  label: string;
  onPress: () => void;
  testID?: string;
  loading?: boolean;
  disabled?: boolean;
};

type OnboardingSubmitFailedViewProps = {
  /**
   * A body that is not a plain string, such as one with a link, keeps the texts from being grouped
   * into one element for screen readers.
   */
  content: { headline: string; body: ReactNode };
  /** As things stand, the application goes no further. */
  isFinal?: boolean;
  /** Stands over the buttons, and on a low screen under the headline, where it is seen without scrolling. */
  notice?: string;
  primaryAction: SubmitFailedAction;
  secondaryAction?: SubmitFailedAction;
  tertiaryAction?: SubmitFailedAction;
  testID?: string;
};

/** On a lower screen the texts need the picture's room. */
const MIN_HEIGHT = 640;
/**
 * Applied only on a low screen. Otherwise the picture gets no width from here and keeps its
 * default.
 */
const SMALL = { width: 64 };

/** What went wrong, and the ways on. It fills the place of the step. */
export const OnboardingSubmitFailedView = ({
  content: { headline, body },
  isFinal,
  notice,
  primaryAction,
  secondaryAction,
  tertiaryAction,
  testID,
}: OnboardingSubmitFailedViewProps) => {
  const styles = useStyles();
  // Large text makes a screen count as lower. A height of 800 stays 800 at a font scale of 1, but
  // counts as about 615 at 1.3, which is under 640.
  const isLow = useWindowDimensions().height / getFontScale() < MIN_HEIGHT;
  // Built once and put in one of two places below, whose conditions on `isLow` exclude each other.
  const banner = notice && <BannerView type="warning" icon="Information" label={notice} />;
  return (
    <View testID={testID} style={styles.fill}>
      <ScrollView {...keyboardScrolling} contentContainerStyle={styles.content}>
        <WarningIllustration isFinal={isFinal} {...(isLow && SMALL)} />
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
          {isLow && banner}
          <TextView preset="Body/MD" color="secondary">
            {body}
          </TextView>
        </View>
        {!isLow && banner && <View style={styles.notice}>{banner}</View>}
      </ScrollView>
      <View style={styles.buttons}>
        <ActionButton {...primaryAction} />
        {secondaryAction && <ActionButton {...secondaryAction} variant="outline" />}
        {tertiaryAction && <ActionButton {...tertiaryAction} variant="outline" />}
      </View>
    </View>
  );
};

/**
 * `label` is taken out because the button calls it `text`. The other fields of the action pass
 * through, and the size and width come after them, so they are the same for every action.
 */
const ActionButton = ({ label, variant, ...action }: SubmitFailedAction & { variant?: 'outline' }) => (
  <ButtonView {...action} text={label} variant={variant} size="lg" isFullWidth />
);

/**
 * `flexGrow` on both the content and the notice pushes the banner down to the buttons when the
 * texts are short. When they are long, the content grows past the screen and scrolls instead.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  fill: { flex: 1 },
  content: { flexGrow: 1, gap: spacing[24], paddingHorizontal: spacing[24], paddingTop: spacing[24] },
  texts: { gap: spacing[16] },
  notice: { flexGrow: 1, justifyContent: 'flex-end' },
  buttons: { gap: spacing[12], paddingHorizontal: spacing[24], paddingVertical: spacing[16] },
}));
