import { Exact } from '#/features/trading/logic/Exact';

/** A way to pay money in, as the client area lists it. */
export type FundingMethod = {
  key: string;
  name: string;
  title?: string;
  logo?: string;
  available?: boolean;
  currenciesEnabled?: readonly string[];
  hasFee?: boolean;
  /** A fixed fee in the currency of the account. It wins over the rate. */
  feeAmount?: number;
  /** The fee as a fraction of the amount. */
  feeRate?: number;
};

/** By the keys of the methods that an account has, what it calls them. */
export type AccountFundingMethodNames = Readonly<Record<string, string>>;

/** Amounts of money are shown with so many decimals. */
const DECIMALS = 2;

/** Of all methods those by which the account can be funded now. */
export const selectFundingMethods = (
  methods: readonly FundingMethod[],
  names: AccountFundingMethodNames,
  currency: string | undefined,
): readonly FundingMethod[] =>
  methods.filter(
    ({ key, available, currenciesEnabled }) =>
      Object.hasOwn(names, key) &&
      available !== false &&
      (!currency || !currenciesEnabled || currenciesEnabled.includes(currency)),
  );

/** What a deposit costs; nothing where the method has a fee and does not say how much. */
export const getFee = (method: FundingMethod | undefined, amount: number): number | undefined => {
  if (amount === 0 || !method?.hasFee) return 0;
  const { feeAmount, feeRate } = method;
  if (typeof feeAmount === 'number') return feeAmount;
  if (typeof feeRate !== 'number') return undefined;
  return new Exact(amount).times(feeRate).toDecimalPlaces(DECIMALS).toNumber();
};
