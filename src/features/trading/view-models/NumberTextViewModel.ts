import { actionBound, computed, computedStruct, makeObservable, observable, observableRef } from 'mobx';
import { asWritten, keepTyped, readTyped, type TypedText } from '#/features/instruments/logic/keepTyped';
import type { NumberField, NumberReading } from '#/features/instruments/logic/numericInput';
import { applyLocaleSeparators } from '#/features/instruments/logic/separators';
import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { Exact } from '../logic/Exact';

export type NumberTextOptions = {
  /** That the field takes. Whether there are more is for its owner to judge. */
  getDecimalPlaces?: () => number | undefined;
  /** Of a price: it tells which of two readings is meant. */
  getMarketPrice?: () => number | undefined;
  allowNegativeValue?: boolean;
  localeStore: Pick<LocaleStore, 'strings'>;
  numericFormatterStore: Pick<NumericFormatterStore, 'separators'>;
};

/**
 * The text of a field for a number. What the user types stays as it stands, for only the whole text tells whether a
 * sign groups thousands or leads the decimals. Where nobody can tell, there is no number, and `error` says so.
 */
export class NumberTextViewModel {
  isFocused = false;

  /** Digits with an optional "-" and ".", as the app has set them. */
  private written = '';
  /** Holds in place of that until the app writes again. */
  private typed: TypedText | undefined = undefined;
  private readonly options: NumberTextOptions;

  constructor(options: NumberTextOptions, plain = '') {
    this.options = options;
    this.written = plain;
    makeObservable<this, 'written' | 'typed'>(this, {
      isFocused: observable,
      written: observable,
      typed: observableRef,
      // The market is part of it, and most of its prices change nothing.
      reading: computedStruct,
      shown: computed,
      focus: actionBound,
      blur: actionBound,
      change: actionBound,
      write: actionBound,
    });
  }

  /** As the field shows it. The groups that the app sets leave while somebody edits: they would move under the cursor. */
  get shown(): string {
    return this.typed || this.isFocused ? this.held : this.grouped;
  }

  /** As typed, or as the app has written it, without groups. */
  get held(): string {
    return this.content.text;
  }

  get value(): number | undefined {
    return /\d/.test(this.reading.plain) && !this.error ? Number(this.reading.plain) + 0 : undefined;
  }

  /** Why the text is no number. An empty field has no message, nor has a lone sign. */
  get error(): string | undefined {
    const { allowNegativeValue, localeStore } = this.options;
    const { fault, plain } = this.reading;
    const { numberInput, tradingScreen } = localeStore.strings;
    if (fault) return numberInput[fault];
    const isNegative = !allowNegativeValue && /^-.*[1-9]/.test(plain);
    return isNegative ? tradingScreen.orderEntry.validationErrorMessages.insertPositiveNumber : undefined;
  }

  get reading(): NumberReading {
    return this.typed ? readTyped(this.typed, this.numberField) : { plain: this.written };
  }

  focus(): void {
    this.isFocused = true;
  }

  /** "1." and "007" become what they mean. What nobody can read stays, with its message. */
  blur(): void {
    this.isFocused = false;
    if (this.typed && !this.error)
      this.write(this.value === undefined ? '' : new Exact(this.value).toFixed());
  }

  /** Takes over what the field shows after a key or a paste. Says whether that has changed anything. */
  change(text: string): boolean {
    const typed = keepTyped(text, this.content, this.numberField);
    if (typed.text === this.held) return false;
    this.typed = typed;
    return true;
  }

  write(plain: string): void {
    this.written = plain;
    this.typed = undefined;
  }

  private get content(): TypedText {
    return this.typed ?? asWritten(this.written, this.separators);
  }

  private get separators(): NumberField['separators'] {
    return this.options.numericFormatterStore.separators;
  }

  private get numberField(): NumberField {
    const { getDecimalPlaces, getMarketPrice } = this.options;
    return {
      separators: this.separators,
      decimalPlaces: getDecimalPlaces?.(),
      marketPrice: getMarketPrice?.(),
    };
  }

  private get grouped(): string {
    return applyLocaleSeparators(this.written, this.separators);
  }
}
