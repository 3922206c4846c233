import type { NumericStepperViewModel } from '#/features/trading/view-models/NumericStepperViewModel';

/** What is wrong with a field. One that was emptied says what it wants once the user has left it. */
export const getFieldMessage = (vm: NumericStepperViewModel, missing: string): string | undefined =>
  vm.errorMessage ?? (vm.value === undefined && vm.defaultStringValue && !vm.isFocused ? missing : undefined);
