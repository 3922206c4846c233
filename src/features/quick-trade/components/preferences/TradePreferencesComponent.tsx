/*
 * Draws the two trading preferences, quick trade and one-tap trading, with buttons to confirm or
 * cancel. The view model holds both choices and decides which controls are enabled; this component
 * only wires them up. Turning a switch does not call onSuccess from here, as that callback goes to
 * the model, whereas onCancel belongs to the Cancel button. The consent sheet opens on top when
 * the model asks for it, and reports its answer back to the model.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { useStrings } from '#/localisation/useStrings';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { useTradePreferencesViewModel } from '../../hooks/useTradePreferencesViewModel';
import type { TradePreferencesParams } from '../../view-models/TradePreferencesViewModel';
import { OneTapTradingModalView } from '../one-tap/OneTapTradingModalView';
import { useTapGuardUnderSheet } from '../one-tap/useTapGuardUnderSheet';
import { TradePreferenceRow } from './TradePreferenceRow';
import { tradePreferencesTestIds as testIds } from './tradePreferencesTestIds';

/**
 * The first part goes to the view model; isShown and onCancel stay with the component.
 */
type TradePreferencesComponentProps = TradePreferencesParams & { isShown: boolean; onCancel: () => void };

export const TradePreferencesComponent = observer(
  ({ isShown, onSuccess, onCancel, location }: TradePreferencesComponentProps) => {
    const styles = useStyles();
    const { common, instrumentScreen } = useStrings();
    const texts = instrumentScreen.tradePreferences;
    const model = useTradePreferencesViewModel({ onSuccess, location });
    // Confirm and Cancel lie under the consent sheet when it opens, so they ignore a tap that
    // comes right after it has gone, as well as taps while this sheet leaves. The switches are not
    // guarded.
    const guardTap = useTapGuardUnderSheet(isShown, model.ottModalVisible);
    return (
      <View style={styles.content}>
        <TradePreferenceRow
          testID={testIds.quickTrade}
          label={texts.quickTradeLabel}
          description={texts.quickTradeDescription}
          value={model.quickTradeEnabled}
          onValueChange={model.onQuickTradeToggle}
          disabled={!model.quickTradeToggleEnabled}
        />
        <TradePreferenceRow
          testID={testIds.oneTapTrading}
          label={texts.oneTapTradingLabel}
          description={texts.oneTapTradingDescription}
          value={model.oneClickTradingEnabled}
          onValueChange={model.onOneClickTradingToggle}
          disabled={!model.oneClickTradingToggleEnabled}
        />
        <BaseButton
          testID={testIds.confirmButton}
          buttonSize="Large"
          text={common.buttons.confirm}
          loading={model.isSaving}
          disabled={!model.confirmButtonEnabled}
          onPress={() => guardTap(model.onConfirmPress)}
          buttonStyles={styles.confirm}
        />
        <BaseButton
          testID={testIds.cancelButton}
          buttonSize="Large"
          buttonType="Outline"
          text={common.buttons.cancel}
          disabled={model.isSaving}
          onPress={() => guardTap(onCancel)}
        />
        <OneTapTradingModalView
          bottomSheetIsVisible={isShown && model.ottModalVisible}
          onSuccess={model.onOneTapTradingModalConfirm}
          onDismissModal={model.onOneTapTradingModalDismiss}
        />
      </View>
    );
  },
);

/**
 * The extra margin sets the buttons apart from the switches.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  content: { gap: spacing[8] },
  confirm: { marginTop: spacing[20] },
}));
