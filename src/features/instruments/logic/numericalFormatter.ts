import Decimal from 'decimal.js';

export type FormatNumberOptions = {
  /** The number as text; an empty text means that there is none. */
  value: string;
  digits?: number;
  shouldShowPositiveSign?: boolean;
  shouldShowUnit?: boolean;
  defaultUnit?: string;
  defaultValue?: string;
};

export type FormatNumber = (options: FormatNumberOptions) => string;

/** The text of a number. It is rounded in decimals, so that 1.005 with two digits reads 1.01. */
export const numericalFormatter: FormatNumber = ({
  value,
  digits,
  shouldShowPositiveSign = false,
  shouldShowUnit = false,
  defaultUnit = '%',
  defaultValue = '',
}) => {
  const number = Number(value);
  if (value.trim() === '' || !Number.isFinite(number)) return defaultValue;
  const decimal = new Decimal(value);
  const fixed = digits === undefined ? decimal.toFixed() : decimal.toFixed(digits, Decimal.ROUND_HALF_UP);
  const [integer = '', fraction] = fixed.replace('-', '').split('.');
  const isZero = !/[1-9]/.test(fixed);
  const sign = isZero ? '' : number < 0 ? '-' : shouldShowPositiveSign ? '+' : '';
  const grouped = integer.replace(/\B(?=(\d{3})+$)/g, ',');
  return `${sign}${grouped}${fraction ? `.${fraction}` : ''}${shouldShowUnit ? defaultUnit : ''}`;
};
