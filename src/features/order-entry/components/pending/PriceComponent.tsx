/*
 * Draws the stepper for an order's price with a message line under it. The view model supplies
 * both: getStepperProps turns it into the stepper's props, and getFieldMessage picks the message,
 * with the text for a missing price handed in.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { NumericStepperViewModel } from '#/features/trading/view-models/NumericStepperViewModel';
import { NumericStepperView } from '#/legacy-ui/components/numeric-stepper/NumericStepperView';
import { useStrings } from '#/localisation/useStrings';
import { spacing } from '#/ui-kit/tokens/layout';
import { FieldMessageView } from '../FieldMessageView';
import { getFieldMessage } from '../getFieldMessage';
import { getStepperProps } from '../getStepperProps';

type PriceComponentProps = {
  /**
   * Without a view model nothing is drawn, neither the field nor its message.
   */
  vm: NumericStepperViewModel | null | undefined;
  testId: string;
  /** Where it is known whether the order is a limit or a stop. */
  label?: string;
};

/** The price at which a pending order is to trade. */
export const PriceComponent = observer(({ vm, testId, label }: PriceComponentProps) => {
  // Called before the check of vm, since hooks must run on every draw in the same order.
  const { orderEntryScreen, tradingScreen } = useStrings();
  const texts = orderEntryScreen.price;
  const { missingPrice } = tradingScreen.orderEntry.validationErrorMessages;
  if (!vm) return null;
  return (
    <View style={styles.field}>
      <NumericStepperView
        testID={testId}
        label={label ?? texts.label}
        placeholder={texts.placeholder}
        {...getStepperProps(vm)}
      />
      <FieldMessageView testID={`${testId}.errorMessage`} message={getFieldMessage(vm, missingPrice)} />
    </View>
  );
});

/**
 * Styles made once for the module, with spacing from the tokens, as nothing here depends on the
 * theme.
 */
const styles = StyleSheet.create({ field: { gap: spacing[4] } });
