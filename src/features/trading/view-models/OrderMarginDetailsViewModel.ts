/*
 * Joins a ticket's size field with the shared margin calculation. The caller names the kind of
 * order, the side and the price; the size is read from the field inside the calculation. Market
 * orders go through a calculation keyed by side, pending ones through one keyed by side and then
 * by price.
 */
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { computedByKey } from '#/state/computedByKey';
import { areEqualShallow } from '#/state/equality';
import type { MarginDetails, MarginDetailsViewModel } from './MarginDetailsViewModel';
import type { NumericStepperViewModel } from './NumericStepperViewModel';

type Parameters = {
  lotsViewModel: Pick<NumericStepperViewModel, 'value' | 'hasError'>;
  marginDetailsViewModel: MarginDetailsViewModel;
  /** How the button for a deposit is reported. */
  addFundsContext: { linkText: string; location: string };
};

/**
 * Results are compared by their fields, so a new object with the same contents counts as
 * unchanged.
 */
const options = { equals: areEqualShallow };

/** What the order of a ticket would take of the free margin. It holds nothing itself. */
export class OrderMarginDetailsViewModel {
  private readonly parameters: Parameters;

  constructor(parameters: Parameters) {
    this.parameters = parameters;
  }

  get availableMargin(): string {
    return this.parameters.marginDetailsViewModel.availableMargin;
  }

  get lots(): number | undefined {
    return this.parameters.lotsViewModel.value;
  }

  /**
   * Passes on the size field's own error state; no margin is checked here.
   */
  get isMarginError(): boolean {
    return this.parameters.lotsViewModel.hasError;
  }

  /** `price` is that of a limit or stop order. */
  readonly marginDetails = (
    isMarket: boolean,
    side: ProtoOrvoTradeSide,
    price: number | undefined,
  ): MarginDetails => (isMarket ? this.getAtMarket(side) : this.getPending(side)(price));

  readonly onTooltipPress = (): void => this.parameters.marginDetailsViewModel.onTooltipPress();

  readonly onAddFundsPress = (): void => {
    const { addFundsContext, marginDetailsViewModel } = this.parameters;
    marginDetailsViewModel.onAddFundsPress(addFundsContext.linkText, addFundsContext.location);
  };

  /**
   * Field initialisers run before the constructor body, so parameters may be read inside the
   * callback but not while this field is being set up.
   */
  private readonly getAtMarket = computedByKey((side: ProtoOrvoTradeSide): MarginDetails => {
    // Both functions are called detached from their view model, so they must not rely on a
    // receiver.
    const { getMarketBuyMarginDetails, getMarketSellMarginDetails } = this.parameters.marginDetailsViewModel;
    // Any side other than SELL is treated as a buy.
    return side === ProtoOrvoTradeSide.TRADE_SIDE_SELL
      ? getMarketSellMarginDetails(this.lots)
      : getMarketBuyMarginDetails(this.lots);
  }, options);

  /**
   * The equality option belongs to the inner level, which yields margin details; the outer one
   * yields a function for the side.
   */
  private readonly getPending = computedByKey((side: ProtoOrvoTradeSide) =>
    computedByKey(
      (price: number | undefined): MarginDetails =>
        this.parameters.marginDetailsViewModel.getMarginDetails({ side, price, lots: this.lots }),
      options,
    ),
  );
}
