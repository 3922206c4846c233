/*
 * Shows the legal terms, the documents and the consents of one onboarding step, or an error view
 * with a retry when loading them has failed. Both views work on the same step object, which holds
 * the data and does the sending, while the observer wrappers redraw whatever reads a changed
 * value. After a submission the form passes the step's first missing id to the hook that also
 * supplies the scroll ref and the refs of the consent boxes.
 */
import { observer } from 'mobx-react-lite';
import type { PropsWithChildren } from 'react';
import { View } from 'react-native';
import { InlineLinkView } from '#/features/registration/components/InlineLinkView';
import { useStores } from '#/root/useStores';
import { FormLayoutView } from '#/ui-kit/components/layout/FormLayoutView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { OnboardingLoadingErrorView } from '../../components/OnboardingLoadingErrorView';
import { useWayToField } from '../../hooks/useWayToField';
import type { InternalKycTermsAndConditionsStep } from '../../view-models/InternalKycTermsAndConditionsStep';
import { ConsentView } from './ConsentView';
import { LegalTextView } from './LegalTextView';
import { termsAndConditionsTestIds as testIds } from './termsAndConditionsTestIds';

type Step = InternalKycTermsAndConditionsStep;

/**
 * The gap separates the children, which matters for the last card, where a heading stands above
 * the list of documents.
 */
const Card = ({ children }: PropsWithChildren) => <View style={useStyles().card}>{children}</View>;

/**
 * The rows come back as an array without a wrapper, so the gap of the surrounding card also falls
 * between them.
 */
const Documents = observer(function Documents({ step }: { step: Step }) {
  const styles = useStyles();
  // The text serves as the key, so it has to differ from document to document.
  return step.documents.map((document) => (
    <View key={document.text} style={styles.document}>
      <View style={styles.bullet} />
      <LegalTextView value={document} preset="Label/XS" style={styles.fill} onLinkPress={step.onLinkPress} />
    </View>
  ));
});

const TermsForm = observer(function TermsForm({ step }: { step: Step }) {
  const styles = useStyles();
  const texts = useStores().localeStore.strings.sca.onboarding.kyc.termsAndConditions;
  const { goTo, refTo, scrollRef } = useWayToField();
  // The default applies only while refusalReason is undefined. If both are set, the refusal reason
  // is the one shown.
  const { errorMessage, refusalReason = errorMessage } = step;

  const submit = async () => {
    // Taken before the await, so that goTo gets the id as it stood at the press, whatever the
    // sending changes in the step.
    const { firstMissingId } = step;
    // If this rejects, goTo is not reached.
    await step.onSubmitPress();
    goTo(firstMissingId);
  };

  return (
    <FormLayoutView
      testID={testIds.screen}
      scrollRef={scrollRef}
      showsScrollIndicator
      title={texts.headline}
      subtitle={texts.body}
      buttonText={texts.button.continue}
      buttonTestID={testIds.button.continue}
      isLoading={step.isSubmitting}
      errorText={refusalReason}
      onSubmit={submit}
    >
      <View style={styles.cards}>
        {step.statements.map((statement) => (
          <Card key={statement.text}>
            <LegalTextView value={statement} preset="Label/XS" onLinkPress={step.onLinkPress} />
          </Card>
        ))}
        <Card>
          <TextView preset="Label/XS">{texts.documentHeader}</TextView>
          <Documents step={step} />
        </Card>
      </View>
      <TextView preset="Label/SM" color="secondary">
        {texts.contactSupportBody.content}
        <InlineLinkView
          testID={testIds.contactSupportEmail}
          preset="Label/SM"
          onPress={step.onContactSupportPress}
        >
          {texts.contactSupportBody.contactSupport}
        </InlineLinkView>
      </TextView>
      <View style={styles.cards}>
        {step.consents.map((consent) => (
          <ConsentView key={consent.id} step={step} consent={consent} boxRef={refTo(consent.id)} />
        ))}
      </View>
    </FormLayoutView>
  );
});

export const KycTermsAndConditionsComponent = observer(function KycTermsAndConditionsComponent({
  input,
}: {
  input: Step;
}) {
  // The form keeps its hooks in a component of its own, so this early return does not upset their
  // order. It also shows while loading is still under way.
  if (!input.hasLoadFailed) return <TermsForm step={input} />;
  return (
    <OnboardingLoadingErrorView
      isTryAgainLoading={input.isLoading}
      onTryAgainPress={input.onTryAgainPress}
      onContactSupportPress={input.onContactSupportPress}
    />
  );
});

/**
 * May stand below its users, because they call it only when they render. The flex of fill keeps a
 * long text within the width beside its bullet.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  fill: { flex: 1 },
  cards: { gap: spacing[12] },
  card: {
    gap: spacing[12],
    padding: spacing[16],
    borderRadius: radius.sm,
    backgroundColor: colors.surface.tonal.default,
  },
  document: { flexDirection: 'row', gap: spacing[12] },
  bullet: {
    width: spacing[4],
    height: spacing[4],
    marginTop: spacing[8],
    borderRadius: radius.pill,
    backgroundColor: colors.text.secondary,
  },
}));
