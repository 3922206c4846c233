import { actionBound, computed, makeObservable, observable, observableRef, reaction, when } from 'mobx';
import type { ForegroundStore } from '#/app/ForegroundStore';
import type { PositionView } from '#/features/account-summary/view-models/AccountSummaryViewModel';
import { getDecimalPlacesFromIncrement } from '#/features/trading/logic/decimalPlaces';
import { Exact } from '#/features/trading/logic/Exact';
import { getSide } from '#/features/trading/logic/tradeSide';
import { createLotsInputViewModel } from '#/features/trading/view-models/createLotsInputViewModel';
import {
  InputStepperAction,
  type NumericStepperViewModel,
} from '#/features/trading/view-models/NumericStepperViewModel';
import type { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { InitializerStore } from '#/state/InitializerStore';
import { ManagedTradeViewModel } from '../ManagedTradeViewModel';
import { ClosePositionViewModel } from './ClosePositionViewModel';
import { PositionRiskTabViewModel } from './PositionRiskTabViewModel';

export type ManagePositionParams = {
  positionId: string;
  /** The key of the screen's route. */
  routeKey: string;
};

/** One open position, as its screen and the parts of that read it. */
export class ManagePositionViewModel extends ManagedTradeViewModel {
  /** Missing until the position and its instrument are known, as are the two below. */
  lotsInputViewModel: NumericStepperViewModel | undefined = undefined;
  closePositionViewModel: ClosePositionViewModel | undefined = undefined;
  positionRiskTabViewModel: PositionRiskTabViewModel | undefined = undefined;
  /** Rises with each request to put the focus into the field for the size. 0 while there is none. */
  closePositionLotsInputFocusRequestId = 0;

  readonly initializer = new InitializerStore(() => this.setUp(), { name: 'ManagePositionViewModel' });

  private lastPosition: PositionView | undefined = undefined;

  protected readonly params: ManagePositionParams;

  constructor(stores: ForegroundStore, params: ManagePositionParams) {
    super(stores);
    this.params = params;
    makeObservable<this, 'build'>(this, {
      lotsInputViewModel: observableRef,
      closePositionViewModel: observableRef,
      positionRiskTabViewModel: observableRef,
      closePositionLotsInputFocusRequestId: observable,
      position: computed,
      shownPosition: computed,
      // The profit ticks, and whoever reads these must not hear of it.
      side: computed,
      entryPrice: computed,
      symbolName: computed,
      volume: computed,
      oppositeMarketPrice: computed,
      build: actionBound,
      onClosePositionLotsInputFocusRequest: actionBound,
      onClosePositionLotsInputBlur: actionBound,
    });
    // A screen that opens with its fields is drawn once.
    if (this.isKnown) this.build();
  }

  // The position

  get position(): PositionView | undefined {
    return this.stores.accountSummaryViewModel.getPosition(this.params.positionId);
  }

  /** Outlives the position, so that a screen which leaves says nothing else meanwhile. */
  get shownPosition(): PositionView | undefined {
    this.lastPosition = this.position ?? this.lastPosition;
    return this.lastPosition;
  }

  get side(): ProtoOrvoTradeSide | undefined {
    return this.shownPosition?.side;
  }

  get isBuy(): boolean {
    return getSide(this.side).isBuy;
  }

  get entryPrice(): number | undefined {
    return this.shownPosition?.openPrice;
  }

  /** In units. */
  get volume(): number | undefined {
    const { shownPosition: position, symbol } = this;
    return position && symbol ? Exact.mul(position.volume, symbol.lotSize).toNumber() : undefined;
  }

  // Its instrument and the market

  get symbolName(): string {
    return this.shownPosition?.symbol ?? '';
  }

  get isMarketClosed(): boolean {
    return this.marketStatus === 'market-closed';
  }

  /** At which the position would close. The connector says 0 while it has no price. */
  get oppositeMarketPrice(): number | undefined {
    const { item } = this.symbolStore;
    return (this.isBuy ? item?.bid : item?.ask) || undefined;
  }

  /** The same as a text. */
  get currentPrice(): string | undefined {
    return this.isBuy ? this.symbolStore.formattedBid : this.symbolStore.formattedAsk;
  }

  // What the editors of the protections read

  get validationPriceBasis(): number | undefined {
    return this.oppositeMarketPrice;
  }

  get initialPriceBasis(): number | undefined {
    return this.oppositeMarketPrice;
  }

  get conversionRate(): number | undefined {
    const { accountCurrency, symbol } = this;
    return symbol?.quoteCurrency && accountCurrency
      ? this.stores.conversionRateStore.get(symbol.quoteCurrency, accountCurrency)
      : undefined;
  }

  // The account

  get isBafinAccount(): boolean {
    return this.stores.tradingAccountsStore.licence === 'bafin';
  }

  // The ways out

  readonly onSymbolPress = (): void => this.viewInstrument('Portfolio - Modify Position');

  /**
   * A tap may arrive when its screen has just been closed or the account been switched. A protection on its way holds
   * up no close: its reply may take a minute.
   */
  get canSend(): boolean {
    return this.isOpen && !this.stores.isRetired;
  }

  onClosePositionLotsInputFocusRequest(): void {
    this.closePositionLotsInputFocusRequestId += 1;
  }

  onClosePositionLotsInputBlur(): void {
    this.closePositionLotsInputFocusRequestId = 0;
  }

  private get isKnown(): boolean {
    return !!this.symbol && !!this.position;
  }

  private setUp() {
    return [
      when(() => this.isKnown, this.build),
      () => this.positionRiskTabViewModel?.initializer.clear(),
      when(
        () => this.positionRiskTabViewModel !== undefined,
        () => this.positionRiskTabViewModel?.initializer.start(),
      ),
      ...this.stayWith(() => this.position),
      reaction(() => this.position?.volume, this.followVolume, {
        name: '[ManagePositionViewModel] go on with what is left of the position',
      }),
    ];
  }

  private build(): void {
    if (this.lotsInputViewModel || !this.position || !this.symbol) return;
    const { minOrderSize, minOrderSizeIncrement } = this.symbol;
    this.lotsInputViewModel = createLotsInputViewModel({
      defaultValue: this.position.volume,
      min: minOrderSize,
      getWhole: () => this.shownPosition?.volume,
      step: minOrderSizeIncrement,
      decimalPlaces: getDecimalPlacesFromIncrement(minOrderSizeIncrement),
      unit: this.isSpreadBetAccount ? 'stake' : 'lots',
      localeStore: this.stores.localeStore,
      numericFormatterStore: this.stores.numericFormatterStore,
      onEvent: ({ action }) => {
        if (action === InputStepperAction.Blur) this.onClosePositionLotsInputBlur();
      },
    });
    this.positionRiskTabViewModel = new PositionRiskTabViewModel(this.stores, this);
    this.closePositionViewModel = new ClosePositionViewModel(this.stores, this);
  }

  /** Whoever was about to close all of it still is. A part that is now all of it has to be entered anew. */
  private readonly followVolume = (now: number | undefined, before: number | undefined): void => {
    const { lotsInputViewModel: lots } = this;
    if (!lots || !now || !before) return;
    if (lots.value === before) lots.onValueChange(now);
    else if (lots.value === now) lots.onValueChange(undefined);
  };
}
