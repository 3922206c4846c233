/*
 * Keeps the size field of one instrument in step with the stored lot size, and turns a press on
 * buy or sell into a request for a quick trade. What the user enters goes through onEvent into
 * lotSizeStore. A change from elsewhere comes back through the reaction in initializer, which
 * calls followStoredSize and works only once the initializer has been started. A press that counts
 * and a size that arrives by itself both set lastChangeAt, and onButtonPress refuses a press that
 * follows too closely on either.
 */
import { actionBound, compareShallow, computed, makeObservable, observable, reaction } from 'mobx';
import type { DatadogStore } from '#/features/diagnostics/stores/DatadogStore';
import type { MarketDataStore } from '#/features/instruments/stores/MarketDataStore';
import { buySellTestIds } from '#/features/order-entry/components/buttons/buySellTestIds';
import { getLotsTexts } from '#/features/trading/logic/getLotsTexts';
import type { LotSizeStore } from '#/features/trading/stores/LotSizeStore';
import {
  createLotsInputForSymbol,
  type LotsInputStores,
} from '#/features/trading/view-models/createLotsInputForSymbol';
import type { MarginDetailsViewModel } from '#/features/trading/view-models/MarginDetailsViewModel';
import type { NumericStepperViewModel } from '#/features/trading/view-models/NumericStepperViewModel';
import { isTooSoonAfter } from '#/platform/gestures/doubleTap';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { InitializerStore } from '#/state/InitializerStore';
import type { OrderPlacementStore } from '../stores/OrderPlacementStore';

const LOCATION = 'Instrument Screen';

type Dependencies = LotsInputStores & {
  readonly datadogStore: Pick<DatadogStore, 'trackDisabledTapAction'>;
  /**
   * Only the writes are named here; get, which the reaction and followStoredSize call, comes with
   * LotsInputStores.
   */
  readonly lotSizeStore: Pick<LotSizeStore, 'remove' | 'set'>;
  readonly marketDataStore: Pick<MarketDataStore, 'hasMarketData' | 'isPriceLive'>;
  readonly orderPlacementStore: OrderPlacementStore;
};

export type QuickTradeParams = {
  symbol: Pick<ProtoOrvoSymbol, 'name' | 'minOrderSize' | 'maxOrderSize' | 'minOrderSizeIncrement'>;
  marginDetailsViewModel: Pick<MarginDetailsViewModel, 'isBalanceError'>;
  journey?: string;
  mlInstanceId?: string;
};

/** The size of quick trades in one instrument, and the presses that ask for them. */
export class QuickTradeViewModel {
  readonly lotsInputViewModel: NumericStepperViewModel;

  private readonly stores: Dependencies;
  private readonly params: QuickTradeParams;
  /** When a button was last pressed, or another size came into the field by itself. */
  private lastChangeAt = Number.NEGATIVE_INFINITY;
  /**
   * While this is true the reaction sees an empty list and does not depend on the store or the
   * focus.
   */
  private isCovered = false;

  constructor(stores: Dependencies, params: QuickTradeParams) {
    this.stores = stores;
    this.params = params;
    const { lotSizeStore } = stores;
    const { marginDetailsViewModel, symbol } = params;
    this.lotsInputViewModel = createLotsInputForSymbol(stores, symbol, {
      // Must not be called during construction, for lotsInputViewModel is assigned only when
      // createLotsInputForSymbol has returned.
      isLowMargin: () => marginDetailsViewModel.isBalanceError(this.lotsInputViewModel.value),
      onEvent: ({ payload: { value } }) => {
        // An empty value or 0 removes the entry. The write can set off the reaction, but
        // followStoredSize then stops, because the field has the focus or already holds that
        // value.
        if (value) lotSizeStore.set(symbol.name, value);
        else lotSizeStore.remove(symbol.name);
      },
    });
    makeObservable<this, 'isCovered'>(this, {
      isCovered: observable,
      canTrade: computed,
      onCover: actionBound,
      onUncover: actionBound,
    });
  }

  /** The order ticket and the chart change the size as well, and a trade that was placed forgets it. */
  readonly initializer = new InitializerStore(
    () =>
      reaction(
        () =>
          this.isCovered
            ? []
            : [this.lotsInputViewModel.isFocused, this.stores.lotSizeStore.get(this.params.symbol.name)],
        () => this.followStoredSize(),
        { name: '[QuickTradeViewModel] follow the size of the instrument', equals: compareShallow },
      ),
    { name: 'QuickTradeViewModel' },
  );

  get orderPlacementStore(): OrderPlacementStore {
    return this.stores.orderPlacementStore;
  }

  get hasMarketData(): boolean {
    return this.stores.marketDataStore.hasMarketData(this.params.symbol.name);
  }

  /**
   * A price is enough for typing, even one that is not live. canTrade asks for both.
   */
  get lotsInputEditable(): boolean {
    return this.hasMarketData;
  }

  get lotsLabel(): string {
    return this.lotsTexts.label;
  }

  get lotsPlaceholder(): string {
    return this.lotsTexts.placeholder;
  }

  get canTrade(): boolean {
    const { hasError, value } = this.lotsInputViewModel;
    // Too little margin arrives here through isLowMargin, as an error of the field. The test of
    // the value keeps out an empty field and 0.
    return this.isPriceLive && this.hasMarketData && !hasError && !!value;
  }

  get isPriceLive(): boolean {
    return this.stores.marketDataStore.isPriceLive(this.params.symbol.name);
  }

  /** Under the ticket or the chart, each of their keys would draw this field too. It catches up afterwards. */
  onCover(): void {
    this.isCovered = true;
  }

  /**
   * The list goes from empty back to two entries, which compareShallow sees as a change. So the
   * reaction runs and takes over a size that was set meanwhile.
   */
  onUncover(): void {
    this.isCovered = false;
  }

  readonly onBuyPress = (): Promise<void> => this.onButtonPress(ProtoOrvoTradeSide.TRADE_SIDE_BUY);

  readonly onSellPress = (): Promise<void> => this.onButtonPress(ProtoOrvoTradeSide.TRADE_SIDE_SELL);

  readonly onDisabledBuyPress = (): void =>
    this.stores.datadogStore.trackDisabledTapAction(buySellTestIds.buy);

  readonly onDisabledSellPress = (): void =>
    this.stores.datadogStore.trackDisabledTapAction(buySellTestIds.sell);

  readonly onButtonPress = async (side: ProtoOrvoTradeSide): Promise<void> => {
    const { journey, mlInstanceId, symbol } = this.params;
    const { value: lots } = this.lotsInputViewModel;
    // Checked here again, since a press can come in although the button should be disabled.
    if (!this.canTrade || !lots || isTooSoonAfter(this.lastChangeAt)) return;
    // Set before the await, so that a second tap is refused whether or not the reply has come. A
    // refused press does not get this far and so does not lengthen the pause.
    this.lastChangeAt = performance.now();
    await this.orderPlacementStore.onQuickTradePress({
      symbol: symbol.name,
      side,
      lots,
      location: LOCATION,
      screenId: LOCATION,
      shouldNavigateBack: false,
      journey,
      mlInstanceId,
    });
  };

  private get lotsTexts() {
    const { activeTradingAccountStore, localeStore } = this.stores;
    return getLotsTexts(localeStore.strings, activeTradingAccountStore);
  }

  /**
   * Brings the stored size into the field, or the minimum where none is stored. It runs when the
   * focus, the stored size or the cover changes.
   */
  private followStoredSize(): void {
    const { lotsInputViewModel: input, params, stores } = this;
    // Text that is being typed is not replaced. Leaving the field changes isFocused, which runs
    // this method again.
    if (input.isFocused) return;
    const { minOrderSize, name } = params.symbol;
    const { value } = input;
    const stored = stores.lotSizeStore.get(name);
    // What was typed here stays, with its message. Nobody may find another size in its place, and the buttons ready.
    if (stored ? stored === value : input.isUnreadable) return;
    // A stored 0 goes to the minimum just as a missing entry does.
    input.onValueChange(stored || minOrderSize, { clamp: true });
    // Compared after the call, so that only a size that really changed starts the pause. When a
    // trade clears a size of 5, the field goes to 0.02; a press 100 ms later is dropped, and one
    // after 600 ms counts.
    if (input.value !== value) this.lastChangeAt = performance.now();
  }
}
