/*
 * Draws the size field of an order: a numeric stepper with its message beneath. Both take what
 * they show from one view model, through getStepperProps and getFieldMessage. These are called
 * while the component draws, so observer sees what they read and draws the field again when it
 * changes.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { NumericStepperViewModel } from '#/features/trading/view-models/NumericStepperViewModel';
import { NumericStepperView } from '#/legacy-ui/components/numeric-stepper/NumericStepperView';
import { spacing } from '#/ui-kit/tokens/layout';
import { FieldMessageView } from '../FieldMessageView';
import { getFieldMessage } from '../getFieldMessage';
import { getStepperProps } from '../getStepperProps';
import { sizeFieldTestIds } from './sizeFieldTestIds';

/**
 * The placeholder goes to the stepper and to getFieldMessage alike.
 */
type LotsComponentProps = { vm: NumericStepperViewModel; label: string; placeholder: string };

/** How much is to be traded, and under it what is wrong with that. */
export const LotsComponent = observer(({ vm, label, placeholder }: LotsComponentProps) => (
  <View style={styles.field}>
    <NumericStepperView
      testID={sizeFieldTestIds.lots}
      label={label}
      placeholder={placeholder}
      {...getStepperProps(vm)}
    />
    <FieldMessageView message={getFieldMessage(vm, placeholder)} />
  </View>
));

const styles = StyleSheet.create({ field: { gap: spacing[4] } });
