import { actionBound, computed, makeObservable, observable } from 'mobx';
import { keepTyped, type NumberReading, readNumber } from '#/features/instruments/logic/numericInput';
import { applyLocaleSeparators } from '#/features/instruments/logic/separators';
import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import type { LocaleStore } from '#/localisation/LocaleStore';

export type NumberTextOptions = {
  /** That the field takes. Whether there are more is for its owner to judge. */
  getDecimalPlaces?: () => number | undefined;
  allowNegativeValue?: boolean;
  /** Thousands stand in groups, except while this is true: they would move under the cursor. */
  isEdited?: () => boolean;
  localeStore: Pick<LocaleStore, 'strings'>;
  numericFormatterStore: Pick<NumericFormatterStore, 'separators'>;
};

/**
 * The text of a field for a number. What the user types stays as it stands, for only the whole text tells whether a
 * sign groups thousands or leads the decimals. Where nobody can tell, there is no number, and `error` says so.
 */
export class NumberTextViewModel {
  /** Digits with an optional "-" and ".", as the app has set them. */
  private written = '';
  /** Holds in place of that until the app writes again. */
  private typed: string | undefined = undefined;
  private readonly options: NumberTextOptions;

  constructor(options: NumberTextOptions, plain = '') {
    this.options = options;
    this.written = plain;
    makeObservable<this, 'written' | 'typed'>(this, {
      written: observable,
      typed: observable,
      reading: computed,
      shown: computed,
      change: actionBound,
      write: actionBound,
    });
  }

  /** As the field shows it. */
  get shown(): string {
    return this.options.isEdited?.() ? this.held : this.grouped;
  }

  /** As typed, or as the app has written it. It has no groups but those that were typed. */
  get held(): string {
    return (
      this.typed ?? this.written.replace('.', this.options.numericFormatterStore.separators.decimalSeparator)
    );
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

  /** Takes over what the field shows after a key or a paste. Says whether that has changed anything. */
  change(text: string): boolean {
    const { getDecimalPlaces, numericFormatterStore } = this.options;
    const { held } = this;
    // On phones the first key can be quicker than the text without groups.
    const shown = this.typed === undefined ? this.grouped : this.shown;
    const typed = keepTyped(
      text,
      { shown, typed: held },
      numericFormatterStore.separators,
      getDecimalPlaces?.(),
    );
    if (typed === held) return false;
    this.typed = typed;
    return true;
  }

  write(plain: string): void {
    this.written = plain;
    this.typed = undefined;
  }

  private get grouped(): string {
    const { separators } = this.options.numericFormatterStore;
    const { held } = this;
    const parts = held.split(separators.decimalSeparator);
    const isPlain = /^-?\d*$/.test(parts[0]!) && /^\d*$/.test(parts[1] ?? '') && parts.length <= 2;
    return isPlain ? applyLocaleSeparators(parts.join('.'), separators) : held;
  }

  get reading(): NumberReading {
    if (this.typed === undefined) return { plain: this.written };
    return readNumber(
      this.typed,
      this.options.numericFormatterStore.separators,
      this.options.getDecimalPlaces?.(),
    );
  }
}
