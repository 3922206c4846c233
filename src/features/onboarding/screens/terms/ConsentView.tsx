/*
 * Shows one consent as a card with its text, a checkbox and, if there is a body, a sheet to read
 * it in. Whether the consent is given lives in the step, and both the checkbox and the sheet's
 * button change it there. Only whether the sheet is open is kept here. Links in the short text and
 * in the body go to the step as well.
 */
import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { type ComponentProps, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { InlineLinkView } from '#/features/registration/components/InlineLinkView';
import { keepWhole } from '#/platform/text/cutRunaway';
import { useStores } from '#/root/useStores';
import { CheckboxView } from '#/ui-kit/components/checkboxes/CheckboxView';
import { ErrorMessageView } from '#/ui-kit/components/checkboxes/ErrorMessageView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { ScrollingSheetView } from '../../components/ScrollingSheetView';
import type {
  Consent,
  InternalKycTermsAndConditionsStep,
} from '../../view-models/InternalKycTermsAndConditionsStep';
import { LegalTextView } from './LegalTextView';
import { termsAndConditionsTestIds as testIds } from './termsAndConditionsTestIds';

type ConsentProps = { step: InternalKycTermsAndConditionsStep; consent: Consent };

/** What can be read about a consent, and another way to give it. */
const ConsentSheet = observer(function ConsentSheet({
  step,
  consent: { id, text, body },
  visible,
  onClose,
}: ConsentProps & { visible: boolean; onClose: () => void }) {
  const styles = useStyles();
  const { height } = useWindowDimensions();
  const { button } = useStores().localeStore.strings.sca.onboarding.kyc.termsAndConditions;
  // Focus is combined with `visible` and leaves `isOpen` alone, so the sheet can come back once
  // this screen has the focus again.
  const isFocused = useIsFocused();
  const agree = () => {
    // Passes an explicit true, unlike the checkbox, which passes the id alone. Agreeing in the
    // sheet is thus a request to set the consent, even if the box is already ticked.
    step.onCheckboxToggle(id, true);
    onClose();
  };
  return (
    <ScrollingSheetView
      testID={`${testIds.modal}.${id}`}
      // A document that is opened from here shows below all sheets.
      visible={visible && isFocused}
      onClose={onClose}
      headerTitle={text.text}
      headerTitleProps={{ numberOfLines: 2 }}
      maxHeight={height - styles.top}
      primaryButton={{ text: button.agree, onPress: agree }}
    >
      {body && (
        <LegalTextView
          value={body}
          preset="Label/SM"
          color="secondary"
          style={styles.body}
          onLinkPress={step.onLinkPress}
        />
      )}
    </ScrollingSheetView>
  );
});

export const ConsentView = observer(function ConsentView({
  step,
  consent,
  boxRef,
}: ConsentProps & { boxRef: ComponentProps<typeof CheckboxView>['ref'] }) {
  const styles = useStyles();
  const { validatorMessages } = useStores().localeStore.strings.kycNationalityScreen;
  const [isOpen, setIsOpen] = useState(false);
  const { id, text, body, isChecked } = consent;
  // An empty box is no error before the first submit. After it, ticking the box clears the mark at
  // once.
  const isMissing = step.hasSubmitted && !isChecked;
  // There are three cases. With a body, the whole text is a link that opens the sheet. Without
  // one, but with links, the text carries its own links. With neither, this is false and the
  // checkbox shows the text as its label, so that a tap on the text can reach the box. In the
  // first two cases the box has no visible label, and `accessibilityLabel` still names it for
  // screen readers.
  const linkedText = body ? (
    <InlineLinkView preset="Label/XS" style={styles.text} onPress={() => setIsOpen(true)}>
      {keepWhole(text.text)}
    </InlineLinkView>
  ) : (
    text.links.length > 0 && (
      <LegalTextView value={text} preset="Label/XS" style={styles.text} onLinkPress={step.onLinkPress} />
    )
  );
  return (
    <View style={[styles.card, isMissing && styles.missing]}>
      <View style={styles.row}>
        {linkedText}
        <CheckboxView
          testID={id}
          ref={boxRef}
          checked={isChecked}
          disabled={step.isSubmitting}
          accessibilityLabel={text.text}
          label={linkedText ? undefined : text.text}
          labelPreset="Label/XS"
          containerStyle={!linkedText && styles.text}
          style={styles.box}
          textsContainerStyle={styles.label}
          onToggle={() => step.onCheckboxToggle(id)}
        />
      </View>
      {isMissing && <ErrorMessageView message={validatorMessages['validators-required']} />}
      {body && (
        <ConsentSheet step={step} consent={consent} visible={isOpen} onClose={() => setIsOpen(false)} />
      )}
    </View>
  );
});

/** What stays free above the sheet. */
const FREE_HEIGHT = 80;

/**
 * `top` is a number for the sheet's height limit. The card has a transparent border from the
 * start, so that `missing` only changes its colour and the border does not shift the content.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, stroke }, safePaddings }) => ({
  top: safePaddings.paddingTop + FREE_HEIGHT,
  body: { paddingBottom: spacing[16] },
  card: {
    gap: spacing[8],
    padding: spacing[16],
    borderWidth: stroke.xs,
    borderColor: 'transparent',
    borderRadius: radius.sm,
    backgroundColor: colors.surface.tonal.default,
  },
  missing: { borderColor: colors.stroke.error },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[16] },
  text: { flex: 1 },
  // The box stands at the end of the line.
  box: { flexDirection: 'row-reverse', alignItems: 'center' },
  label: { marginStart: 0, marginEnd: spacing[16] },
}));
