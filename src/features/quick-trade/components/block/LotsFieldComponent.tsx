/*
 * Draws the lot stepper with a button beside it that opens the full order ticket, and the field's
 * error message underneath. The stepper's state and handlers come from the view model through
 * getStepperProps, while the parent supplies the texts, the editable flag and the button's action.
 * As an observer, the component redraws when the error message it reads changes.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { FieldMessageView } from '#/features/order-entry/components/FieldMessageView';
import { getStepperProps } from '#/features/order-entry/components/getStepperProps';
import type { NumericStepperViewModel } from '#/features/trading/view-models/NumericStepperViewModel';
import { NumericStepperView } from '#/legacy-ui/components/numeric-stepper/NumericStepperView';
import { useStrings } from '#/localisation/useStrings';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { KeepFreeView } from '#/ui-kit/components/layout/KeepFreeView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { quickTradeTestIds } from './quickTradeTestIds';

type LotsFieldComponentProps = {
  vm: NumericStepperViewModel;
  onSlidersButtonPress: () => void;
  /**
   * Passed after the spread stepper props, so it wins over an editable value among them. It does
   * not affect the button, which stays usable while the field is locked.
   */
  editable: boolean;
  label: string;
  placeholder: string;
};

const testIds = quickTradeTestIds.lotInput;

/** The size of a quick trade, and the way to the ticket with everything else that an order can have. */
export const LotsFieldComponent = observer(
  ({ vm, onSlidersButtonPress, editable, label, placeholder }: LotsFieldComponentProps) => {
    const styles = useStyles();
    return (
      <View testID={testIds.container} style={styles.field}>
        <View style={styles.line}>
          <NumericStepperView
            label={label}
            placeholder={placeholder}
            {...getStepperProps(vm)}
            editable={editable}
            containerStyle={styles.stepper}
          />
          <IconView
            testID={testIds.settingsButton}
            accessibilityLabel={useStrings().chart.quickOrderOptions.labels.createNewOrder}
            icon="Filter"
            hitSlop={styles.touchMargin}
            onPress={onSlidersButtonPress}
          />
        </View>
        <FieldMessageView message={vm.errorMessage} />
        <KeepFreeView isTradingBlock />
      </View>
    );
  },
);

/**
 * touchMargin is a plain number used as hitSlop, not a style; it widens the area that takes a tap
 * without moving the layout.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  touchMargin: spacing[16],
  field: { gap: spacing[4] },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing[16] },
  stepper: { flex: 1 },
}));
