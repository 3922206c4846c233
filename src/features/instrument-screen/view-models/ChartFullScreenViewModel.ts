/*
 * Backs a full-screen chart whose single trade button does one of two things: it places a quick
 * trade with the chosen side and lots, or it opens the order ticket with only the side filled in.
 * Which of the two applies is derived on each read from the market, the user's toggle and the
 * account, so no stored mode can go stale. The side is kept here and passed on to a child view
 * model, which supplies the lots and the margin checks. Symbol, journey and the way to the ticket
 * come from the instrument's own view model, so both screens trade the same thing.
 */
import { actionBound, computed, makeObservable, observable } from 'mobx';
import type { ForegroundStore } from '#/app/ForegroundStore';
import type { OrderPlacementStore } from '#/features/quick-trade/stores/OrderPlacementStore';
import { canOpenTrades } from '#/features/trading/stores/NewOrderSender';
import { LotsMarginViewModel } from '#/features/trading/view-models/LotsMarginViewModel';
import type { MarginDetailsViewModel } from '#/features/trading/view-models/MarginDetailsViewModel';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { InitializerStore } from '#/state/InitializerStore';
import type { InstrumentScreenViewModel } from './InstrumentScreenViewModel';

const { TRADE_SIDE_BUY, TRADE_SIDE_SELL } = ProtoOrvoTradeSide;

const SCREEN = 'Chart Full Screen';
const TRADE_SIDE_BUTTON = 'fullChartScreen.tradeSideButton';

/**
 * The first part is whatever the child's constructor asks for. When LotsMarginViewModel needs
 * another store, this type demands it too, and the same stores object can be passed down
 * unchanged.
 */
type Dependencies = ConstructorParameters<typeof LotsMarginViewModel>[0] &
  Pick<
    ForegroundStore,
    | 'activeTradingAccountStore'
    | 'analyticsStore'
    | 'appNavigationStore'
    | 'chartSessionStore'
    | 'datadogStore'
    | 'isRetired'
    | 'marketDataStore'
    | 'navigationStore'
    | 'symbolListStore'
    | 'toastStore'
  > & { readonly orderPlacementStore: OrderPlacementStore };

type Parameters = {
  instrument: Pick<
    InstrumentScreenViewModel,
    'journey' | 'mlInstanceId' | 'navigateToOrderEntry' | 'symbolName'
  >;
  /** Of the same instrument. */
  marginDetailsViewModel: MarginDetailsViewModel;
};

/** A chart over the whole screen, from which the instrument is traded with one button. */
export class ChartFullScreenViewModel {
  /**
   * The user's own choice. It starts as on in each new instance, and nothing here saves it. Being
   * on is not enough for a quick trade; isSimpleModeVisible has the last word.
   */
  isTradeFromChartEnabled = true;
  tradeSide: ProtoOrvoTradeSide = TRADE_SIDE_BUY;

  readonly lotsMarginViewModel: LotsMarginViewModel;

  private readonly stores: Dependencies;
  private readonly parameters: Parameters;

  constructor(stores: Dependencies, parameters: Parameters) {
    this.stores = stores;
    this.parameters = parameters;
    const { instrument, marginDetailsViewModel } = parameters;
    this.lotsMarginViewModel = new LotsMarginViewModel(stores, {
      symbolName: instrument.symbolName,
      marginDetailsViewModel,
      hasField: false,
    });
    // The private member has to be named in the type argument, or TypeScript rejects its key.
    // Getters that are not listed are computed afresh on each read, but an observer that reads
    // them still tracks the observables underneath.
    makeObservable<this, 'choose'>(this, {
      isTradeFromChartEnabled: observable,
      tradeSide: observable,
      isSimpleModeVisible: computed,
      isTradeSideButtonDisabled: computed,
      onSwitchModePress: actionBound,
      choose: actionBound,
    });
  }

  /**
   * Class fields are set before the constructor body runs, so stores and lotsMarginViewModel do
   * not exist yet at this point. They may be read only inside the callback, not beside it.
   */
  readonly initializer = new InitializerStore(
    () => {
      const { initializer } = this.lotsMarginViewModel;
      initializer.start();
      // The chart underneath fetches what it has missed. Loaded afresh, it would lose its place.
      this.stores.chartSessionStore.consumeNeedsRepaintOnReturn();
      // Returned, not called: it is the cleanup for what was started above.
      return initializer.clear;
    },
    { name: 'ChartFullScreenViewModel' },
  );

  get orderPlacementStore(): OrderPlacementStore {
    return this.stores.orderPlacementStore;
  }

  get lotsValue(): number {
    return this.lotsMarginViewModel.lotsValue;
  }

  get isTradeSideBuy(): boolean {
    return this.tradeSide === TRADE_SIDE_BUY;
  }

  get tradeSideText(): string {
    const { instrumentScreen, marketsScreen } = this.stores.localeStore.strings;
    const { buy, sell } = instrumentScreen.tradeButtons;
    // Only a quick trade needs a live price, so only then does a lost price replace the label. In
    // simple mode the button keeps saying buy or sell.
    if (!this.isSimpleModeVisible && !this.isPriceLive) return marketsScreen.reconnecting;
    return this.isTradeSideBuy ? buy : sell;
  }

  /** A guest, too, has nothing to trade with. The button then leads to an account that has. */
  get hasIncompleteAccount(): boolean {
    return !canOpenTrades(this.stores);
  }

  get isMarketClosed(): boolean {
    return this.stores.symbolListStore.isMarketClosed(this.parameters.instrument.symbolName);
  }

  /** Without a size to choose. */
  get isSimpleModeVisible(): boolean {
    // One reason is enough. With the market open, the toggle on and a complete account, all three
    // are false and the button trades directly; if the market closes, it leads to the ticket
    // although the toggle is still on.
    return this.isMarketClosed || !this.isTradeFromChartEnabled || this.hasIncompleteAccount;
  }

  get isSwitchToggleVisible(): boolean {
    // With an incomplete account simple mode holds whatever the toggle says, so flipping it would
    // change nothing.
    return !this.hasIncompleteAccount;
  }

  get isTradeSideButtonLoading(): boolean {
    return this.orderPlacementStore.isPlacingOrder;
  }

  private get isPriceLive(): boolean {
    return this.stores.marketDataStore.isPriceLive(this.parameters.instrument.symbolName);
  }

  /** Neither a size nor a price holds up whoever only opens the ticket. */
  get isTradeSideButtonDisabled(): boolean {
    const { isInsufficientMargin, isSliderDisabled } = this.lotsMarginViewModel;
    const isHeld = !this.isPriceLive || isInsufficientMargin || isSliderDisabled;
    // An order under way blocks the button in both modes, the other obstacles only where a press
    // would trade. Take a closed market without a live price: isHeld is true, but so is
    // isSimpleModeVisible, and the button stays enabled to open the ticket.
    return this.isTradeSideButtonLoading || (!this.isSimpleModeVisible && isHeld);
  }

  onSwitchModePress(): void {
    const isEnabled = !this.isTradeFromChartEnabled;
    this.isTradeFromChartEnabled = isEnabled;
    this.stores.analyticsStore.track('Trade From Chart - Switch Toggled', {
      screen_id: SCREEN,
      type: 'Toggle',
      location: SCREEN,
      enabled: isEnabled,
    });
    const { localeStore, toastStore } = this.stores;
    // Only switching off is announced with a toast; the event above is tracked both ways.
    if (isEnabled) return;
    const { off } = localeStore.strings.chartFullScreen.tradeFromChart;
    toastStore.show({ title: off });
  }

  readonly onTrendUpButtonPress = (): void => this.choose(TRADE_SIDE_BUY);

  readonly onTrendDownButtonPress = (): void => this.choose(TRADE_SIDE_SELL);

  readonly onTradeSideButtonPress = async (): Promise<void> => {
    // Checked again at the moment of the press, because the state may have changed since the
    // button was last drawn.
    if (!this.isInFront || this.stores.isRetired || this.isTradeSideButtonDisabled) return;
    // Nobody has seen the size that an order would have.
    if (this.isSimpleModeVisible) this.parameters.instrument.navigateToOrderEntry({ side: this.tradeSide });
    else await this.handleQuickTradePress();
  };

  readonly onExpandTogglePress = (): void => {
    if (this.isInFront) this.stores.appNavigationStore.navigateBack();
  };

  /** The phone's back button, or Escape. */
  readonly onBackPress = (): boolean => {
    this.onExpandTogglePress();
    return true;
  };

  readonly onDisabledPress = (): void => this.stores.datadogStore.trackDisabledTapAction(TRADE_SIDE_BUTTON);

  /** While the screen slides away, a second tap would trade once more, or close the screen underneath too. */
  private get isInFront(): boolean {
    return this.stores.navigationStore.currentScreenName === 'ChartFullScreen';
  }

  /**
   * Side and lots are read at the press. The promise is passed back, so onTradeSideButtonPress
   * settles together with the order call.
   */
  private handleQuickTradePress(): Promise<void> {
    const { journey, mlInstanceId, symbolName: symbol } = this.parameters.instrument;
    return this.orderPlacementStore.onQuickTradePress({
      side: this.tradeSide,
      symbol,
      lots: this.lotsValue,
      shouldNavigateBack: true,
      location: SCREEN,
      screenId: SCREEN,
      journey,
      mlInstanceId,
    });
  }

  /**
   * Both trend buttons end here. As one action it changes the side and informs the child in a
   * single batch, so no observer sees the new side with margin figures for the old one.
   */
  private choose(side: ProtoOrvoTradeSide): void {
    this.tradeSide = side;
    this.lotsMarginViewModel.onTradeSideChange(side);
  }
}
