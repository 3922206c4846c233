/*
 * Presents one instrument to its screen: whether it can be shown, its prices, the user's positions
 * and orders in it, and the ways to the ticket and the full-screen chart. Everything hangs on
 * symbolName, which turns the requested name into the form that the active account trades; lookups
 * must use it rather than the raw parameter. The order buttons run into navigateToOrderEntry,
 * which passes through the account gate before a ticket opens. The initializer loads interest
 * information and watches the symbol tree to tell the user when the account lacks the instrument.
 */
import { computed, makeObservable, reaction } from 'mobx';
import type { ForegroundStore } from '#/app/ForegroundStore';
import { mapSBSymbolToCFD, mapSymbolToSB } from '#/features/accounts/logic/spreadBetSymbols';
import { CommissionInfoViewModel } from '#/features/fees/view-models/CommissionInfoViewModel';
import { InterestInfoViewModel } from '#/features/fees/view-models/InterestInfoViewModel';
import type { MarketStatus } from '#/features/instruments/stores/MarketDataStore';
import type { SymbolStore } from '#/features/instruments/stores/SymbolStore';
import { buySellTestIds } from '#/features/order-entry/components/buttons/buySellTestIds';
import { TradesViewModel } from '#/features/portfolio/view-models/TradesViewModel';
import { type ProtoOrvoOrderType, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { InitializerStore } from '#/state/InitializerStore';
import type { ContentState } from '#/ui-kit/components/layout/ContentStateView';

export type InstrumentScreenViewModelParams = {
  /** In either of its forms. */
  symbolName: string;
  journey?: string;
  mlInstanceId?: string;
};

/**
 * An absent field means that the caller has no wish; navigateToOrderEntry fills in a buy side and
 * null for the others.
 */
type OrderDraft = { side?: ProtoOrvoTradeSide; price?: number; type?: ProtoOrvoOrderType };

const NO_PRICE = '-';

/** One instrument as the account in use trades it. */
export class InstrumentScreenViewModel {
  readonly tradesViewModel: TradesViewModel;
  readonly interestInfoViewModel: InterestInfoViewModel;
  readonly commissionInfoViewModel: CommissionInfoViewModel;

  private readonly stores: ForegroundStore;
  private readonly params: InstrumentScreenViewModelParams;

  constructor(stores: ForegroundStore, params: InstrumentScreenViewModelParams) {
    this.stores = stores;
    this.params = params;
    // The three child view models below get the name as a plain string, in the form it has at
    // construction.
    const symbol = this.symbolName;
    this.tradesViewModel = new TradesViewModel(stores, {
      symbol,
      location: 'Instrument Screen',
      hideCtaOnEmpty: true,
    });
    this.interestInfoViewModel = new InterestInfoViewModel(stores, { symbolName: symbol });
    this.commissionInfoViewModel = new CommissionInfoViewModel(stores, { symbolName: symbol });
    makeObservable(this, {
      symbolName: computed,
      contentState: computed,
      hasMarketData: computed,
      isVisiblePriceAlert: computed,
      positions: computed,
      orders: computed,
    });
  }

  readonly initializer = new InitializerStore(
    async ({ onClear }) => {
      // The cleanups are registered before the await, so clearing in the middle of the load still
      // stops the reaction and the interest request. A reaction skips the value it finds at the
      // start and runs only when isLoading changes.
      onClear(
        reaction(() => this.stores.symbolTreeStore.isLoading, this.promptIfUnavailable, {
          name: '[InstrumentScreenViewModel] tell of an instrument that the account lacks',
        }),
      );
      onClear(this.interestInfoViewModel.initializer.clear);
      await this.interestInfoViewModel.initializer.start();
    },
    { name: 'InstrumentScreenViewModel' },
  );

  /** In the form that the account trades. */
  get symbolName(): string {
    const { symbolName } = this.params;
    // Mapped in both directions, because the parameter may come in the form of the other account
    // type. The result follows the account when its type changes.
    return this.stores.activeTradingAccountStore.isSpreadBetAccount
      ? mapSymbolToSB(symbolName)
      : mapSBSymbolToCFD(symbolName);
  }

  get journey(): string | undefined {
    return this.params.journey;
  }

  get mlInstanceId(): string | undefined {
    return this.params.mlInstanceId;
  }

  get symbol(): ProtoOrvoSymbol | undefined {
    return this.stores.symbolListStore.get(this.symbolName);
  }

  /** "empty" only when the account's list has come and lacks the instrument. */
  get contentState(): ContentState {
    // The order matters. A symbol at hand wins even if a later request failed, and an error wins
    // over loading. A list that has arrived while the user's accounts are still on their way
    // counts as 'loading', so the screen does not claim too early that the instrument is missing.
    if (this.symbol) return 'success';
    const { isSuccess, stickyError } = this.stores.symbolListStore.request;
    if (stickyError) return 'error';
    return isSuccess && this.isAccountKnown ? 'empty' : 'loading';
  }

  get symbolMarketData(): SymbolStore {
    return this.stores.marketDataStore.get(this.symbolName);
  }

  get hasMarketData(): boolean {
    return !!this.symbolMarketData.item;
  }

  get bidPrice(): string {
    // Only null and undefined give way to the dash; it holds the place until a formatted price
    // exists.
    return this.symbolMarketData.formattedBid ?? NO_PRICE;
  }

  get askPrice(): string {
    return this.symbolMarketData.formattedAsk ?? NO_PRICE;
  }

  get spread(): string {
    return this.symbolMarketData.formattedSpread ?? NO_PRICE;
  }

  get marketStatus(): MarketStatus {
    return this.stores.marketDataStore.getMarketStatus(this.symbolName);
  }

  get isQuickTradeEnabled(): boolean {
    return this.stores.tradingSettingsStore.isQuickTradeEnabled;
  }

  get isOneClickTradingEnabled(): boolean {
    return this.stores.tradingSettingsStore.isOneClickTradingEnabled;
  }

  get isVisiblePriceAlert(): boolean {
    const { marketDataStore, priceAlertAvailabilityViewModel } = this.stores;
    return (
      priceAlertAvailabilityViewModel.isPriceAlertAvailable && marketDataStore.hasMarketData(this.symbolName)
    );
  }

  get positions() {
    // An exact match against the account's form of the name, so the raw parameter would find
    // nothing when the two forms differ. filter builds a new array each time; being computed, it
    // is reused while observed until its inputs change.
    return this.stores.portfolioStore.positions.filter(({ symbol }) => symbol === this.symbolName);
  }

  get orders() {
    return this.stores.portfolioStore.orders.filter(({ symbol }) => symbol === this.symbolName);
  }

  readonly onBuyPress = (): void => this.navigateToOrderEntry({ side: ProtoOrvoTradeSide.TRADE_SIDE_BUY });

  readonly onSellPress = (): void => this.navigateToOrderEntry({ side: ProtoOrvoTradeSide.TRADE_SIDE_SELL });

  readonly onCreateOrderPress = (order: OrderDraft): void => this.navigateToOrderEntry(order);

  /**
   * Opens the same ticket as the buy button, with the buy side chosen.
   */
  readonly onSlidersButtonPress = (): void => this.onBuyPress();

  readonly onChartExpandTogglePress = (): void =>
    this.stores.appNavigationStore.navigateToChartFullScreen(
      this.symbolName,
      this.journey,
      this.mlInstanceId,
    );

  readonly onDisabledBuyPress = (): void =>
    this.stores.datadogStore.trackDisabledTapAction(buySellTestIds.buy);

  readonly onDisabledSellPress = (): void =>
    this.stores.datadogStore.trackDisabledTapAction(buySellTestIds.sell);

  /**
   * An arrow field, so it can be handed out without its object; the full-screen chart receives it
   * as part of the instrument.
   */
  readonly navigateToOrderEntry = ({
    side = ProtoOrvoTradeSide.TRADE_SIDE_BUY,
    price,
    type,
  }: OrderDraft): void => {
    const { appNavigationStore, tradingAccountNavigationViewModel } = this.stores;
    const { journey, mlInstanceId, symbolName: symbol } = this;
    // Put together at the press, so a ticket opened later by the callback carries the symbol and
    // side the user saw then. The ?? turns only a missing price into null and would keep a price
    // of 0.
    const order = { symbol, side, journey, mlInstanceId, type: type ?? null, price: price ?? null };
    tradingAccountNavigationViewModel.onNavigate({
      symbol,
      pendingActionType: 'trade',
      // The ticket opens only from within this callback, which leaves the decision to the gate.
      pendingActionCallback: () => appNavigationStore.navigateToOrderEntryScreen(order),
    });
  };

  /** Until a user's accounts have come, the lists are those of a guest, who is offered less. */
  private get isAccountKnown(): boolean {
    const { activeTradingAccountStore, authStore, tradingAccountsStore } = this.stores;
    // An active account settles it at once. Otherwise both loads must have ended: a guest has no
    // account, but with nothing loading the result is !(false || false), which is true.
    return (
      !!activeTradingAccountStore.activeAccount || !(authStore.isLoading || tradingAccountsStore.isLoading)
    );
  }

  /** A load that failed or was cancelled says nothing about the instrument. */
  private readonly promptIfUnavailable = (): void => {
    const { symbolTreeStore, tradingAccountNavigationViewModel } = this.stores;
    // The reaction also fires when a load begins, so success has to be checked here and not taken
    // for granted.
    const isKnown = symbolTreeStore.request.isSuccess && this.isAccountKnown;
    if (isKnown && !symbolTreeStore.availableSymbols.has(this.symbolName))
      tradingAccountNavigationViewModel.promptSymbolUnavailable();
  };
}
