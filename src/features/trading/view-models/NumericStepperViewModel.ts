import { action, actionBound, computed, makeObservable, observable } from 'mobx';
import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import { Exact } from '../logic/Exact';

export const InputStepperAction = {
  Focus: 'focus',
  Blur: 'blur',
  Increment: 'increment',
  Decrement: 'decrement',
  /** A keystroke or a paste that the field has taken. */
  Change: 'change',
} as const;
export type InputStepperAction = (typeof InputStepperAction)[keyof typeof InputStepperAction];

export type InputStepperEvent = {
  action: InputStepperAction;
  /** Without a value while the field is empty, or holds a lone sign or point. */
  payload: { value: number | undefined; displayValue: string };
};

export type NumericStepperOptions = {
  defaultValue?: number;
  /** Bound the buttons, and a value that code sets with `clamp`. What is typed is for `validate` to judge. */
  min?: () => number | undefined;
  max?: () => number | undefined;
  /** The decimals that the field shows, and the most that it takes. Without it there is no limit. */
  decimalPlaces?: number;
  /** Takes further decimals all the same, for a `validate` that tells the user about them. */
  takesMoreDecimals?: boolean;
  increaseBy: number;
  decreaseBy: number;
  /** A step from between two multiples of its size leads to the next one, and not past it. */
  stepsToMultiples?: boolean;
  allowNegativeValue?: boolean;
  /** Gets the field's text and gives the message to show, if any. The field's value is the new one by then. */
  validate?: (text: string) => string | undefined;
  onEvent?: (event: InputStepperEvent) => void;
  numericFormatterStore: Pick<
    NumericFormatterStore,
    'canonicalizeKeyboardInput' | 'normalizeNumericInput' | 'separators'
  >;
};

/**
 * A numeric field with minus and plus buttons. Its text is the truth: `value` is always the number that the user
 * reads, to the last digit, and there is none while the text is none.
 */
export class NumericStepperViewModel {
  isFocused = false;
  /** As first shown. A field counts as changed while its text differs. */
  readonly defaultStringValue: string;

  /** Digits with an optional "-" and ".", whatever the language. */
  private text: string;
  private readonly options: NumericStepperOptions;

  constructor(options: NumericStepperOptions) {
    this.options = options;
    this.text = this.write(options.defaultValue);
    this.defaultStringValue = this.displayValue;
    makeObservable<this, 'text' | 'raise'>(this, {
      text: observable,
      isFocused: observable,
      value: computed,
      displayValue: computed,
      errorMessage: computed,
      incrementDisabled: computed,
      decrementDisabled: computed,
      raise: action,
      onPressIncrement: actionBound,
      onPressDecrement: actionBound,
      onInputChange: actionBound,
      onInputFocus: actionBound,
      onInputBlur: actionBound,
      onValueChange: actionBound,
    });
  }

  get value(): number | undefined {
    return /\d/.test(this.text) ? Number(this.text) + 0 : undefined;
  }

  /** With the language's decimal separator and without grouping, which would move under the cursor. */
  get displayValue(): string {
    return this.text.replace('.', this.options.numericFormatterStore.separators.decimalSeparator);
  }

  get errorMessage(): string | undefined {
    return this.options.validate?.(this.displayValue) || undefined;
  }

  get hasError(): boolean {
    return this.errorMessage !== undefined;
  }

  get incrementDisabled(): boolean {
    const max = this.options.max?.();
    return max !== undefined && this.value !== undefined && this.value >= max;
  }

  get decrementDisabled(): boolean {
    const min = this.options.min?.();
    return min !== undefined && this.value !== undefined && this.value <= min;
  }

  onPressIncrement(): void {
    this.step(this.options.increaseBy, 'Increment');
  }

  onPressDecrement(): void {
    this.step(-this.options.decreaseBy, 'Decrement');
  }

  onInputChange(text: string): void {
    const { numericFormatterStore } = this.options;
    const plain = this.fit(numericFormatterStore.canonicalizeKeyboardInput(text, this.displayValue));
    if (plain === this.text) return;
    this.text = plain;
    this.raise('Change');
  }

  onInputFocus(): void {
    this.isFocused = true;
    this.raise('Focus');
  }

  onInputBlur(): void {
    this.isFocused = false;
    // "1." and "007" become what they mean, and a lone sign nothing.
    this.text = this.write(this.value);
    this.raise('Blur');
  }

  /** Raises no event, so that one field can follow another. */
  onValueChange(value: number | undefined, { clamp = false }: { clamp?: boolean } = {}): void {
    this.text = this.write(clamp && value !== undefined ? this.clamp(value) : value);
  }

  private step(by: number, name: 'Increment' | 'Decrement'): void {
    if (name === 'Increment' ? this.incrementDisabled : this.decrementDisabled) return;
    const next = Exact.add(this.value ?? 0, by);
    const back = by > 0 ? Exact.ROUND_FLOOR : Exact.ROUND_CEIL;
    const reached = this.options.stepsToMultiples && by ? next.toNearest(Math.abs(by), back) : next;
    this.text = this.write(this.clamp(reached.toNumber()));
    this.raise(name);
  }

  private clamp(value: number): number {
    const { max, min } = this.options;
    return Math.max(min?.() ?? value, Math.min(max?.() ?? value, value));
  }

  /** The text of a number with the field's decimals, and with all of its own where the field takes more. */
  private write(value: number | undefined): string {
    if (value === undefined || !Number.isFinite(value)) return '';
    const { decimalPlaces, takesMoreDecimals } = this.options;
    // What comes after these digits is the noise of binary arithmetic.
    const exact = new Exact(value).toSignificantDigits(15);
    const digits = takesMoreDecimals ? Math.max(decimalPlaces ?? 0, exact.decimalPlaces()) : decimalPlaces;
    const text = digits === undefined ? exact.toFixed() : exact.toFixed(digits);
    return /[1-9]/.test(text) ? text : text.replace('-', '');
  }

  /** Of what was typed, what the field takes. */
  private fit(plain: string): string {
    const { allowNegativeValue, decimalPlaces, takesMoreDecimals } = this.options;
    const text = allowNegativeValue ? plain : plain.replace('-', '');
    const point = text.indexOf('.');
    if (point < 0 || takesMoreDecimals || decimalPlaces === undefined) return text;
    // The point stays even where no decimal may follow. Without it, the keys of 12.5 would make 125.
    return text.slice(0, point + 1 + decimalPlaces);
  }

  private raise(name: keyof typeof InputStepperAction): void {
    const { value, displayValue } = this;
    this.options.onEvent?.({ action: InputStepperAction[name], payload: { value, displayValue } });
  }
}
