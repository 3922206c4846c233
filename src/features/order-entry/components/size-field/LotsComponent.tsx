import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { NumericStepperViewModel } from '#/features/trading/view-models/NumericStepperViewModel';
import { ErrorMessageWithIconView } from '#/legacy-ui/components/numeric-stepper/ErrorMessageWithIconView';
import { NumericStepperView } from '#/legacy-ui/components/numeric-stepper/NumericStepperView';
import { spacing } from '#/ui-kit/tokens/layout';
import { getStepperProps } from '../getStepperProps';
import { sizeFieldTestIds } from './sizeFieldTestIds';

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
    <View style={styles.message}>
      {vm.errorMessage && <ErrorMessageWithIconView message={vm.errorMessage} />}
    </View>
  </View>
));

const styles = StyleSheet.create({
  field: { gap: spacing[4] },
  // What follows stays where it is when a message comes.
  message: { minHeight: 18 },
});
