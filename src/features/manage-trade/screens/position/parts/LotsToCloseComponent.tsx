/*
 * Draws the stepper for the lots to close, with its error message below. The stepper's view model
 * holds the value and the focus state, while the screen's model says when to take the focus and
 * when the field is locked.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { StyleSheet, type TextInputInstance, View } from 'react-native';
import { FieldMessageView } from '#/features/order-entry/components/FieldMessageView';
import { getStepperProps } from '#/features/order-entry/components/getStepperProps';
import type { NumericStepperViewModel } from '#/features/trading/view-models/NumericStepperViewModel';
import { NumericStepperView } from '#/legacy-ui/components/numeric-stepper/NumericStepperView';
import { spacing } from '#/ui-kit/tokens/layout';
import type { AppManagePositionViewModel } from '../../../view-models/position/AppManagePositionViewModel';
import { managePositionTestIds } from '../managePositionTestIds';

type LotsToCloseComponentProps = {
  model: AppManagePositionViewModel;
  vm: NumericStepperViewModel;
  label: string;
};

/** Takes the focus when the chart asks for it. */
export const LotsToCloseComponent = observer(({ model, vm, label }: LotsToCloseComponentProps) => {
  const field = useRef<TextInputInstance>(null);
  // A number and not a flag, because the effect below runs on a change. Going from 1 to 2 asks for
  // the focus again, where a flag that stayed true would not.
  const { closePositionLotsInputFocusRequestId: request } = model;
  useEffect(() => {
    // Zero means that nothing was asked for, so opening the tab leaves the focus alone. A field
    // that mounts with a request above zero takes the focus at once.
    if (request > 0) field.current?.focus();
  }, [request]);
  // A field that goes away with its tab may never hear that it has lost the focus.
  useEffect(
    () => () => {
      // The check keeps a blur that was already reported from being reported twice. This also runs
      // for the old view model when another takes its place.
      if (vm.isFocused) vm.onInputBlur();
    },
    [vm],
  );
  return (
    <View style={styles.field}>
      <NumericStepperView
        ref={field}
        testID={managePositionTestIds.lots}
        label={label}
        {...getStepperProps(vm)}
        editable={!model.closePositionViewModel?.isFieldLocked}
      />
      <FieldMessageView message={vm.errorMessage} />
    </View>
  );
});

const styles = StyleSheet.create({ field: { gap: spacing[4] } });
