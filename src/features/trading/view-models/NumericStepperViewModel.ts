import { action, actionBound, computed, makeObservable } from 'mobx';
import { Exact } from '../logic/Exact';
import { type NumberTextOptions, NumberTextViewModel } from './NumberTextViewModel';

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
  /** Without a value while the text is no number, or none that can be read beyond doubt. */
  payload: { value: number | undefined; displayValue: string };
};

export type NumericStepperOptions = Pick<
  NumberTextOptions,
  'allowNegativeValue' | 'getMarketPrice' | 'localeStore' | 'numericFormatterStore'
> & {
  defaultValue?: number;
  /** Bound the buttons, and a value that code sets with `clamp`. What is typed is for `validate` to judge. */
  min?: () => number | undefined;
  max?: () => number | undefined;
  /** Of the numbers that the field takes. It keeps further ones that are typed, for `validate` to refuse. */
  decimalPlaces?: number;
  /** A number that code sets is shown with all of its decimals. */
  showsAllDecimals?: boolean;
  increaseBy: number;
  decreaseBy: number;
  /** A step from between two multiples of its size leads to the next one, and not past it. */
  stepsToMultiples?: boolean;
  /**
   * Gets the number in the language of the user, without grouping, and gives the message to show, if any. The
   * field's value is the new one by then.
   */
  validate?: (text: string) => string | undefined;
  onEvent?: (event: InputStepperEvent) => void;
};

/**
 * A numeric field with minus and plus buttons. Its text is the truth: `value` is always the number that the user
 * reads, to the last digit, and there is none while the text is none.
 */
export class NumericStepperViewModel {
  /** As first shown. A field counts as changed while its text differs. */
  readonly defaultStringValue: string;

  private readonly text: NumberTextViewModel;
  private readonly options: NumericStepperOptions;

  constructor(options: NumericStepperOptions) {
    this.options = options;
    this.text = new NumberTextViewModel(
      {
        ...options,
        getDecimalPlaces: () => options.decimalPlaces,
      },
      this.write(options.defaultValue),
    );
    this.defaultStringValue = this.displayValue;
    makeObservable<this, 'raise'>(this, {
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

  get isFocused(): boolean {
    return this.text.isFocused;
  }

  get value(): number | undefined {
    return this.text.value;
  }

  /** As typed. What code has set has the language's decimal separator and no grouping. */
  get displayValue(): string {
    return this.text.held;
  }

  /** What the field shows: the same, but written like the numbers around it for as long as nobody is typing. */
  get fieldText(): string {
    return this.text.shown;
  }

  /** Something has been typed that is no number, or that can be read as two. */
  get isUnreadable(): boolean {
    return this.text.error !== undefined;
  }

  get errorMessage(): string | undefined {
    const { numericFormatterStore, validate } = this.options;
    const { error, reading } = this.text;
    return (
      error ??
      (validate?.(reading.plain.replace('.', numericFormatterStore.separators.decimalSeparator)) || undefined)
    );
  }

  get hasError(): boolean {
    return this.errorMessage !== undefined;
  }

  get incrementDisabled(): boolean {
    const max = this.options.max?.();
    return this.isUnreadable || (max !== undefined && this.value !== undefined && this.value >= max);
  }

  get decrementDisabled(): boolean {
    const min = this.options.min?.();
    return this.isUnreadable || (min !== undefined && this.value !== undefined && this.value <= min);
  }

  onPressIncrement(): void {
    this.step(this.options.increaseBy, 'Increment');
  }

  onPressDecrement(): void {
    this.step(-this.options.decreaseBy, 'Decrement');
  }

  onInputChange(text: string): void {
    if (this.text.change(text)) this.raise('Change');
  }

  onInputFocus(): void {
    this.text.focus();
    this.raise('Focus');
  }

  onInputBlur(): void {
    if (!this.isUnreadable) this.text.write(this.write(this.value, { hasAllDecimals: true }));
    this.text.blur();
    this.raise('Blur');
  }

  /** Raises no event, so that one field can follow another. */
  onValueChange(value: number | undefined, { clamp = false }: { clamp?: boolean } = {}): void {
    this.text.write(this.write(clamp && value !== undefined ? this.clamp(value) : value));
  }

  private step(by: number, name: 'Increment' | 'Decrement'): void {
    if (name === 'Increment' ? this.incrementDisabled : this.decrementDisabled) return;
    const next = Exact.add(this.value ?? 0, by);
    const back = by > 0 ? Exact.ROUND_FLOOR : Exact.ROUND_CEIL;
    const reached = this.options.stepsToMultiples && by ? next.toNearest(Math.abs(by), back) : next;
    this.text.write(this.write(this.clamp(reached.toNumber())));
    this.raise(name);
  }

  private clamp(value: number): number {
    const { max, min } = this.options;
    return Math.max(min?.() ?? value, Math.min(max?.() ?? value, value));
  }

  /** The text of a number with the field's decimals, or with all of its own where those are more. */
  private write(value: number | undefined, { hasAllDecimals = this.options.showsAllDecimals } = {}): string {
    if (value === undefined || !Number.isFinite(value)) return '';
    const { decimalPlaces } = this.options;
    // What comes after these digits is the noise of binary arithmetic.
    const exact = new Exact(value).toSignificantDigits(15);
    const digits = hasAllDecimals ? Math.max(decimalPlaces ?? 0, exact.decimalPlaces()) : decimalPlaces;
    const text = digits === undefined ? exact.toFixed() : exact.toFixed(digits);
    return /[1-9]/.test(text) ? text : text.replace('-', '');
  }

  private raise(name: keyof typeof InputStepperAction): void {
    const { value, displayValue } = this;
    this.options.onEvent?.({ action: InputStepperAction[name], payload: { value, displayValue } });
  }
}
