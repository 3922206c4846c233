/*
 * Draws the consent to one-tap trading: four points on what it means, a checkbox for the terms,
 * and the buttons to accept or cancel. The tick lives in the view model, and Accept stays disabled
 * until it is set. Accept then runs the model's onConfirmPress and Cancel the caller's onCancel,
 * both through the same tap guard. Two of the sentences hold a place in braces, which is filled
 * with a styled element.
 */
import zap from 'lucide/dist/esm/icons/zap.mjs';
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { CheckBox } from '#/legacy-ui/components/buttons/CheckBox';
import { createLegacyIcon } from '#/legacy-ui/components/icons/LegacyIcon';
import { WarningIconSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { useTapGuard } from '#/legacy-ui/components/modals/useTapGuard';
import { useStrings } from '#/localisation/useStrings';
import { logger } from '#/logging/logger';
import { env } from '#/network/config/env';
import { openLink } from '#/platform/web-pages/openLink';
import { drawLines } from '#/ui-kit/components/icons/IconDrawing';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { useOneTapTradingModalViewModel } from '../../hooks/useOneTapTradingModalViewModel';
import { fillPlace } from './fillPlace';
import { OneTapTradingRiskRowView } from './OneTapTradingRiskRowView';
import { oneTapTradingTestIds as testIds } from './oneTapTradingTestIds';

/**
 * Made once, outside the component. Made during a render, they would be new component types each
 * time, and React would mount the icons anew.
 */
const Lightning = createLegacyIcon(drawLines(zap));
const CrossedCircle = createLegacyIcon('CrossCircle');
const MinusCircle = createLegacyIcon('MinusCircle');

/**
 * Pressing the link starts this without awaiting it, so a failure has to be caught here or it
 * would become an unhandled rejection.
 */
const openTerms = async (address: string) => {
  try {
    await openLink(address);
  } catch (error) {
    logger.error('[OneTapTradingModalComponent] The terms could not be opened', error);
  }
};

type OneTapTradingModalComponentProps = {
  /**
   * Feeds the tap guard, so that a button takes no tap while the sheet slides out.
   */
  isShown: boolean;
  /**
   * Goes to the view model and is not called from here.
   */
  onSuccess: () => void;
  onCancel: () => void;
  /**
   * Disables both buttons and shows the loading state on Accept; the checkbox is not affected.
   */
  isLoading: boolean;
};

export const OneTapTradingModalComponent = observer(
  ({ isShown, onSuccess, onCancel, isLoading }: OneTapTradingModalComponentProps) => {
    const styles = useStyles();
    const { common, instrumentScreen } = useStrings();
    const texts = instrumentScreen.oneTapTrading;
    // Its confirmButtonEnabled is both the tick in the box and the condition for Accept, so the
    // two cannot disagree.
    const model = useOneTapTradingModalViewModel({ onSuccess });
    // The plain guard is enough here, since no further sheet opens on top of this one.
    const guardTap = useTapGuard(isShown);

    // Takes the {settings} place in its sentence. A translation that lacks the place still shows
    // the word, but at the end, as the split then yields the whole sentence as its first part.
    const settings = (
      <TextView preset="Body/SM" weight="bold">
        {texts.settings}
      </TextView>
    );
    // A constant of its own, so that the press handler below still knows it as a string after the
    // check.
    const { OTT_TERMS_LINK: terms } = env;
    // Without an address the same words stand there as plain text, so the sentence stays whole.
    // The checkbox puts termsLinkText into its accessibility label by itself, because a label can
    // hold only text and not this element.
    const termsLink = terms ? (
      <TextView
        testID={testIds.termsLink}
        accessibilityRole="link"
        preset="Body/SM"
        color="primary"
        onPress={() => openTerms(terms)}
      >
        {texts.termsLinkText}
      </TextView>
    ) : (
      texts.termsLinkText
    );
    return (
      <View style={styles.content}>
        <TextView preset="Subheading/MD">{texts.subtitle}</TextView>
        <OneTapTradingRiskRowView
          testID={testIds.riskRow.instantTrade}
          IconComponent={Lightning}
          text={texts.instantTradePoint}
        />
        <OneTapTradingRiskRowView
          testID={testIds.riskRow.cancellation}
          IconComponent={CrossedCircle}
          text={texts.cancellationPoint}
        />
        <OneTapTradingRiskRowView
          testID={testIds.riskRow.settings}
          IconComponent={MinusCircle}
          text={fillPlace(texts.settingsPoint, 'settings', settings)}
        />
        <OneTapTradingRiskRowView
          testID={testIds.riskRow.risk}
          IconComponent={WarningIconSVG}
          text={texts.riskPoint}
        />
        <View style={styles.acceptance}>
          <CheckBox
            testID={testIds.checkbox}
            isBlank
            selected={model.confirmButtonEnabled}
            accessibilityLabel={texts.termsCheckbox.replace('{termsLink}', texts.termsLinkText)}
            onPress={model.onTermsAndRisksPress}
            // White on a dark sheet would look ticked.
            buttonStyles={!model.confirmButtonEnabled && styles.emptyBox}
          />
          <TextView preset="Body/SM" style={styles.terms}>
            {fillPlace(texts.termsCheckbox, 'termsLink', termsLink)}
          </TextView>
        </View>
        <View style={styles.buttons}>
          <BaseButton
            testID={testIds.confirmButton}
            buttonSize="Large"
            text={common.buttons.accept}
            loading={isLoading}
            disabled={!model.confirmButtonEnabled || isLoading}
            onPress={() => guardTap(model.onConfirmPress)}
          />
          <BaseButton
            testID={testIds.cancelButton}
            buttonSize="Large"
            buttonType="Outline"
            text={common.buttons.cancel}
            disabled={isLoading}
            onPress={() => guardTap(onCancel)}
          />
        </View>
      </View>
    );
  },
);

/**
 * The sentence on the terms takes the width left beside the box and wraps there, instead of
 * running past the edge.
 */
const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  content: { gap: spacing[16] },
  acceptance: { flexDirection: 'row', alignItems: 'center', gap: spacing[12], marginTop: spacing[8] },
  emptyBox: { backgroundColor: colors.surface.primary },
  terms: { flex: 1 },
  buttons: { gap: spacing[8], marginTop: spacing[8] },
}));
