import { type FormatNumberOptions, numericalFormatter } from '../logic/numericalFormatter';

/** The one formatter of the numbers on screen. */
export class NumericFormatterStore {
  readonly formatNumber = (options: FormatNumberOptions): string => numericalFormatter(options);
}
