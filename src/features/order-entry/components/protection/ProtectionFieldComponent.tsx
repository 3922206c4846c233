import { observer } from 'mobx-react-lite';
import { type LayoutChangeEvent, View } from 'react-native';
import type { ProtectionInputViewModel } from '#/features/trading/view-models/protection/ProtectionInputViewModel';
import { NumericStepperView } from '#/legacy-ui/components/numeric-stepper/NumericStepperView';
import { useStrings } from '#/localisation/useStrings';
import { NumberView } from '#/ui-kit/components/text/NumberView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { FieldMessageView } from '../FieldMessageView';
import { getFieldMessage } from '../getFieldMessage';
import { getStepperProps } from '../getStepperProps';

export type FieldCallbacks = {
  /** Tells how high the lines under the field are. */
  onInfoContainerLayout?: (event: LayoutChangeEvent) => void;
  /** Called before the field itself hears of its focus. */
  onInputFocus?: () => void;
};

type FigureProps = { label: string; getValue: () => string; testID: string };

type ProtectionFieldComponentProps = FieldCallbacks & {
  vm: ProtectionInputViewModel;
  label: string;
  /** What a screen reader calls the field: the other protection has one with the same label. */
  accessibilityLabel: string;
  testIds: { numericStepper: string; error: string };
  /** The same protection in the other units. */
  figures: readonly FigureProps[];
};

/** Prices move it, so it draws alone. */
const FigureComponent = observer(({ label, getValue, testID }: FigureProps) => {
  const styles = useStyles();
  return (
    <View style={styles.figure}>
      <TextView preset="Body/SM" color="secondary" style={styles.figureLabel}>
        {label}
      </TextView>
      <NumberView testID={testID} value={getValue()} />
    </View>
  );
});

/** The field of one unit, what is wrong with it, and what it comes to. */
export const ProtectionFieldComponent = observer(
  ({
    vm: { input, isStopLoss },
    label,
    accessibilityLabel,
    testIds,
    figures,
    onInfoContainerLayout,
    onInputFocus,
  }: ProtectionFieldComponentProps) => {
    const styles = useStyles();
    const { slMissing, tpMissing } = useStrings().tradingScreen.orderEntry.validationErrorMessages;
    if (!input) return null;
    return (
      <View style={styles.field}>
        <NumericStepperView
          testID={testIds.numericStepper}
          label={label}
          accessibilityLabel={accessibilityLabel}
          {...getStepperProps(input)}
          onFocus={() => {
            onInputFocus?.();
            input.onInputFocus();
          }}
        />
        <View onLayout={onInfoContainerLayout}>
          <FieldMessageView
            testID={testIds.error}
            message={getFieldMessage(input, isStopLoss ? slMissing : tpMissing)}
          />
          {figures.map((figure) => (
            <FigureComponent key={figure.testID} {...figure} />
          ))}
        </View>
      </View>
    );
  },
);

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  field: { gap: spacing[4] },
  figure: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    gap: spacing[8],
    marginTop: spacing[8],
  },
  figureLabel: { flexShrink: 1 },
}));
