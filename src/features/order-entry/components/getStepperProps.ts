import type { NumericStepperViewModel } from '#/features/trading/view-models/NumericStepperViewModel';

/** What a numeric field shows of its model, and what it tells it. Call it in an observer. */
export const getStepperProps = (vm: NumericStepperViewModel) => ({
  value: vm.fieldText,
  error: vm.hasError,
  increment: vm.onPressIncrement,
  decrement: vm.onPressDecrement,
  incrementDisabled: vm.incrementDisabled,
  decrementDisabled: vm.decrementDisabled,
  onChangeText: vm.onInputChange,
  onFocus: vm.onInputFocus,
  onBlur: vm.onInputBlur,
});
