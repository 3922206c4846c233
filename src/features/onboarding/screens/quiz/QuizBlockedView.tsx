/*
 * Builds the content and the buttons of the blocked quiz from the step's state. The step decides
 * whether a retry is possible, and that settles which button comes first.
 */
import { observer } from 'mobx-react-lite';
import { InlineLinkView } from '#/features/registration/components/InlineLinkView';
import { logger } from '#/logging/logger';
import { openLink } from '#/platform/web-pages/openLink';
import { useStores } from '#/root/useStores';
import { OnboardingSubmitFailedView } from '../../components/OnboardingSubmitFailedView';
import type { InternalQuizStepStore } from '../../view-models/InternalQuizStepStore';
import { quizBlockedTestIds } from './quizBlockedTestIds';

const LINK = '{educationalResourcesLink}';

/** After a failed attempt: another one, now or when its time has come, something to learn, or a demo account. */
export const QuizBlockedView = observer(function QuizBlockedView({
  input,
}: {
  input: InternalQuizStepStore;
}) {
  const texts = useStores().localeStore.strings.sca.onboarding.quizBlocked;
  const { canRetry, continueWithDemoRequest, educationUrl, quizBlocked, retryQuiz, waitNotice } = input;
  // "See {educationalResourcesLink} first." gives "See " and " first.", with the link between
  // them. If a translation lacks the placeholder, `after` is undefined and the link text follows
  // the body.
  const [before, after] = texts.body.split(LINK);
  const openEducation = () => {
    // A link that fails to open is only logged, and the user stays on this screen.
    openLink(educationUrl).catch((error) =>
      logger.warn('[QuizBlockedView] A link could not be opened', error),
    );
  };
  // Disabled while the demo request runs, so that the two ways on do not overlap.
  const retry = {
    label: texts.retryLabel,
    testID: quizBlockedTestIds.retry,
    disabled: continueWithDemoRequest.isLoading,
    onPress: retryQuiz,
  };
  const continueWithDemo = {
    label: texts.continueWithDemo,
    testID: quizBlockedTestIds.continueWithDemo,
    loading: continueWithDemoRequest.isLoading,
    onPress: continueWithDemoRequest.fetch,
  };
  // With a retry possible, it comes first and the demo account second. Otherwise the demo account
  // is the only button, and the screen is final unless `blockedUntil` names an end to the wait.
  return (
    <OnboardingSubmitFailedView
      testID={quizBlockedTestIds.screen}
      content={{
        headline: texts.headline,
        body: (
          <>
            {before}
            {educationUrl ? (
              <InlineLinkView preset="Body/MD" onPress={openEducation}>
                {texts.educationalResourcesLinkText}
              </InlineLinkView>
            ) : (
              texts.educationalResourcesLinkText
            )}
            {after}
          </>
        ),
      }}
      isFinal={!canRetry && !quizBlocked?.blockedUntil}
      notice={waitNotice}
      primaryAction={canRetry ? retry : continueWithDemo}
      secondaryAction={canRetry ? continueWithDemo : undefined}
    />
  );
});
