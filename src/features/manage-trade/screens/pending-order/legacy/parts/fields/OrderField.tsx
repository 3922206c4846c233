/*
 * Puts a title and a decimal input around a `NumericStepperViewModel`, which supplies the text and
 * the focus and is told of typing, focus and blur.
 */
import { observer } from 'mobx-react-lite';
import type { NumericStepperViewModel } from '#/features/trading/view-models/NumericStepperViewModel';
import { BaseInput, type BaseInputProps } from '#/legacy-ui/components/inputs/BaseInput';
import { Section } from '#/legacy-ui/components/sections/Section';

/**
 * These props go straight to `BaseInput`. They are spread first, so the values set in the
 * component win.
 */
type OrderFieldProps = Pick<
  BaseInputProps,
  'onRightIconPress' | 'placeholder' | 'RightIcon' | 'showRightIcon'
> & {
  testIds: { label: string; input: string };
  title: string;
  vm: NumericStepperViewModel;
  /**
   * Marks the input as wrong. The parent has to show the text, since `showErrorText` is off.
   */
  message: string | undefined;
  isDragged?: boolean;
  onBlur?: () => void;
  onTooltipPress?: () => void;
};

/** One number of the order under its title. What is wrong with it shows below, where there is room. */
export const OrderField = observer(
  ({ testIds, title, vm, message, isDragged = false, onBlur, onTooltipPress, ...props }: OrderFieldProps) => (
    <Section
      testID={testIds.label}
      title={title}
      onTooltipPress={onTooltipPress}
      containerStyle={styles.field}
    >
      <BaseInput
        {...props}
        testID={testIds.input}
        accessibilityLabel={title}
        inputMode="decimal"
        returnKeyType="done"
        value={vm.fieldText}
        errorText={message}
        showErrorText={false}
        isFocused={isDragged || vm.isFocused}
        onChangeText={vm.onInputChange}
        onFocus={vm.onInputFocus}
        onBlur={() => {
          // The view model handles the blur first, so the parent's handler runs on the state that
          // this leaves.
          vm.onInputBlur();
          onBlur?.();
        }}
        style={styles.input}
      />
    </Section>
  ),
);

/**
 * Digits of equal width keep the number from shifting sideways as it changes.
 */
const styles = {
  field: { flex: 1, width: 'auto', alignSelf: 'auto' },
  input: { fontVariant: ['tabular-nums'] },
} as const;
