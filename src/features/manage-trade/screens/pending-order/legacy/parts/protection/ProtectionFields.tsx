/*
 * Draws the tabs, the input and the line below it for one protection. The protection's selected
 * tab picks one of its two view models, price or pips, and both the input and the line below read
 * from that one. Typed text goes to the input's view model, and its error message comes back to
 * mark the input, disable the tabs and take the place of the estimated amount.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { FieldMessageView } from '#/features/order-entry/components/FieldMessageView';
import { SLTPUnit } from '#/features/trading/view-models/protection/SLTPViewModel';
import { BaseInput } from '#/legacy-ui/components/inputs/BaseInput';
import { AnimatedTabs } from '#/legacy-ui/components/tabs/AnimatedTabs';
import { useStrings } from '#/localisation/useStrings';
import { useStores } from '#/root/useStores';
import { ToastType } from '#/toasts/logic/toastOptions';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { useRateState } from '../margin/useRateState';
import { EstimatedAmount } from './EstimatedAmount';
import type { ProtectionProps } from './ProtectionSection';
import { stopAndTakeTestIds } from './stopAndTakeTestIds';

/** Sets a protection as a price or in pips, and says what it comes to or what is wrong with it. */
export const ProtectionFields = observer(({ model, protection, isDragged }: ProtectionProps) => {
  const styles = useStyles();
  const { toastStore } = useStores();
  const { common, tradingScreen } = useStrings();
  const { stopAndTake: texts, tabChangeError } = tradingScreen.orderEntry.stopLossTakeProfit;
  const { isStopLoss, onSelectTab, pipsViewModel, priceViewModel, selectedTab } = protection;
  const testIds = isStopLoss ? stopAndTakeTestIds.stop : stopAndTakeTestIds.take;
  // Each tab carries its own view model, so choosing the tab also chooses the field. The index is
  // the place in this list: 0 for price and 1 for pips.
  const tabs = [
    { value: SLTPUnit.Price, text: texts.price, hint: texts.placeholderPrice, field: priceViewModel },
    { value: SLTPUnit.Pips, text: texts.pips, hint: texts.placeholderPips, field: pipsViewModel },
  ].map((tab, index) => ({ ...tab, index, id: tab.value, testID: `${testIds.animatedTabs}.${tab.value}` }));
  // Falls back to the price tab if the selected value matches neither. The list is fixed, so its
  // first entry exists.
  const tab = tabs.find(({ value }) => value === selectedTab) ?? tabs[0]!;
  const { input } = tab.field;
  const message = input?.errorMessage;
  // The wait inside the hook starts when these fields mount, so a missing rate shows as a dash for
  // 2500 ms before the notice appears.
  const isRateMissing = useRateState(model) === 'missing';

  // The input's key is the tab's value, so a change of tab mounts a new input and nothing that the
  // old one held itself carries over from price to pips.
  return (
    <View style={styles.body}>
      <View testID={testIds.animatedTabsContainer}>
        <AnimatedTabs
          testID={testIds.animatedTabs}
          tabs={tabs}
          selectedTab={tab}
          enabled={!message}
          onTabChange={({ value }) => onSelectTab(value)}
          onTabChangeError={() =>
            toastStore.show({
              type: ToastType.Error,
              title: common.toast.title.error,
              description: tabChangeError,
            })
          }
        />
      </View>
      <BaseInput
        key={tab.value}
        testID={testIds.input}
        accessibilityLabel={`${isStopLoss ? texts.stopLoss : texts.takeProfit}: ${tab.text}`}
        placeholder={tab.hint}
        inputMode="decimal"
        returnKeyType="done"
        value={input?.fieldText ?? ''}
        errorText={message}
        showErrorText={false}
        // There is nothing to measure it from before the order has a price.
        isDisabled={!input}
        isFocused={isDragged || input?.isFocused}
        onChangeText={input?.onInputChange}
        onFocus={input?.onInputFocus}
        onBlur={input?.onInputBlur}
        style={styles.input}
      />
      <View style={styles.outcome}>
        {message ? (
          <FieldMessageView testID={testIds.error} message={message} />
        ) : (
          <EstimatedAmount field={tab.field} isRateMissing={isRateMissing} />
        )}
      </View>
    </View>
  );
});

/**
 * Digits of equal width keep the number from shifting sideways while the line is dragged and the
 * value changes.
 */
const useStyles = makeStyles(({ theme: { spacing, typeface } }) => ({
  body: { gap: spacing[8], paddingTop: spacing[12] },
  // As high with a message as with an amount.
  outcome: { minHeight: typeface.body.sm.lineHeight },
  input: { fontVariant: ['tabular-nums'] },
}));
