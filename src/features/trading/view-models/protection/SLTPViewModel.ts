import { action, actionBound, compareShallow, computed, makeObservable, observable, reaction } from 'mobx';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import type { StringTable } from '#/localisation/logic/messageTypes';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import type { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { InitializerStore } from '#/state/InitializerStore';
import { Exact } from '../../logic/Exact';
import { getOrderSide } from '../../logic/tradeSide';
import { PriceSyncStore } from '../../stores/PriceSyncStore';
import { InputStepperAction, type InputStepperEvent } from '../NumericStepperViewModel';
import { AmountViewModel } from './AmountViewModel';
import { getPriceInitialValue } from './getPriceInitialValue';
import { PipsViewModel } from './PipsViewModel';
import { PriceViewModel } from './PriceViewModel';
import type { ProtectionInputViewModel } from './ProtectionInputViewModel';

export const SLTPSection = { StopLoss: 'SL', TakeProfit: 'TP' } as const;
export type SLTPSection = (typeof SLTPSection)[keyof typeof SLTPSection];

export const SLTPUnit = { Price: 'Price', Pips: 'Pips', Amount: 'Amount' } as const;
export type SLTPUnit = (typeof SLTPUnit)[keyof typeof SLTPUnit];

export type PendingOrderEntryType = 'market' | 'limit' | 'stop';

export type ProtectionSymbol = Pick<ProtoOrvoSymbol, 'digits' | 'pipSize' | 'priceIncrement'>;

/** The trade that is protected. Any figure may be missing, or 0, until it is known. */
export type SLTPViewModelDeps = {
  /** Pips and amounts are measured from it. */
  readonly entryPrice: number | undefined;
  /** The least distance is measured from it: for an open position from the price at which it would close. */
  readonly validationPriceBasis: number | undefined;
  /** Of an order with a price of its own, which may still be being typed. */
  readonly marketPrice?: number;
  /** A new protection begins near it. */
  readonly initialPriceBasis: number | undefined;
  /**
   * Of a market order, the price at which it would close at once. It lies a spread from the entry, and the broker
   * takes no stop loss between the two.
   */
  readonly closingPrice?: number;
  /** Between the instrument's two prices. A new protection begins well beyond it. */
  readonly marketSpread?: number;
  readonly side: ProtoOrvoTradeSide | undefined;
  readonly symbol: ProtectionSymbol | undefined;
  readonly symbolName: string;
  /** In units. */
  readonly volume: number | undefined;
  /** From the quote currency to that of the account. */
  readonly conversionRate: number | undefined;
  readonly accountCurrency: string | undefined;
  /** What a trade that exists would gain or lose is hidden in private mode; that of an order to come is not. */
  readonly isMasking?: boolean;
  /** Of an order, whose price may still be being typed. */
  readonly pendingOrderEntryType?: PendingOrderEntryType;
  /** Pips from the entry, on screens with rules of their own: where a new protection begins, and the nearest it may lie. */
  readonly protectionDistances?: { initial: number; least: number };
  /** A distance holds for as long as it is on screen, whoever set it, and what was entered outlives an off and on. */
  readonly keepsWhatShows?: boolean;
  /** Its protections are set as prices or in pips alone, and so also while there is no conversion rate. */
  readonly takesNoAmounts?: boolean;
  readonly strings: StringTable;
  readonly isRTL: boolean;
  readonly numericFormatterStore: Pick<
    NumericFormatterStore,
    'formatCurrency' | 'formatNumber' | 'getCurrencySymbol' | 'normalizeNumericInput' | 'separators'
  >;
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
};

export type SLTPViewModelParams = {
  section: SLTPSection;
  /** Where the editor is, for analytics. Without it, its screen reports the switch itself. */
  location?: string;
  /** Of the protection that the trade has now, if it has one. The editor begins with it. */
  getSavedPrice?: () => number | undefined;
  positionId?: string;
  /** Called after each event of a field. */
  onEvent?: (event: InputStepperEvent) => void;
};

/**
 * The stop loss or the take profit of one trade, as a price, in pips or in money. What the user entered holds: a price
 * stays, and while a distance or an amount is on screen, the price follows the market. Everything else follows the
 * price. For that, the host starts `initializer`.
 */
export class SLTPViewModel {
  enabled: boolean;
  readonly tabs: readonly SLTPUnit[] = [SLTPUnit.Price, SLTPUnit.Pips, SLTPUnit.Amount];
  readonly priceSyncStore: PriceSyncStore;
  readonly priceViewModel: PriceViewModel;
  readonly pipsViewModel: PipsViewModel;
  readonly amountViewModel: AmountViewModel;
  readonly initializer: InitializerStore;

  private tab: SLTPUnit = SLTPUnit.Price;
  /** The unit of a distance that was entered last. A price has none. */
  private distanceUnit: SLTPUnit | undefined = undefined;
  /** Switched on before there was a price to begin near. */
  private awaitsEntryPrice = false;

  private readonly host: SLTPViewModelDeps;
  private readonly params: SLTPViewModelParams;

  constructor(host: SLTPViewModelDeps, params: SLTPViewModelParams) {
    const { section } = params;
    this.host = host;
    this.params = params;
    this.enabled = this.initEnabledValue;
    this.priceSyncStore = new PriceSyncStore({ initialPrice: this.savedPrice });
    const shared = { section, priceSyncStore: this.priceSyncStore, isSaved: () => !this.isDirty };
    this.priceViewModel = new PriceViewModel(host, { ...shared, onEvent: this.onPriceInputEvent });
    this.pipsViewModel = new PipsViewModel(host, { ...shared, onEvent: this.onPipsInputEvent });
    this.amountViewModel = new AmountViewModel(host, { ...shared, onEvent: this.onAmountInputEvent });
    makeObservable<this, 'tab' | 'awaitsEntryPrice' | 'savedPrice' | 'onInputEvent' | 'keepUp' | 'onSave'>(
      this,
      {
        enabled: observable,
        tab: observable,
        awaitsEntryPrice: observable,
        savedPrice: computed,
        price: computed,
        hasError: computed,
        onInputEvent: action,
        keepUp: action,
        onSave: action,
        holdPrice: action,
        onSelectTab: actionBound,
        onToggle: actionBound,
        onTradeSideChange: actionBound,
        onPositiveNegativeSignPress: actionBound,
        onSyncValues: actionBound,
      },
    );
    this.initializer = new InitializerStore(() => [this.followTrade(), this.followSavedPrice()], {
      name: 'SLTPViewModel',
    });
    if (this.enabled) this.showPrice();
  }

  get isStopLoss(): boolean {
    return this.params.section === SLTPSection.StopLoss;
  }

  /** The trade has the protection already. */
  get initEnabledValue(): boolean {
    return this.savedPrice !== undefined;
  }

  get selectedTab(): SLTPUnit {
    return this.tab;
  }

  /** Always the one that the field on screen says. While it says none, there is none to send. */
  get price(): number | undefined {
    return this.enabled ? this.selected.price : undefined;
  }

  /** Stays the same while the price follows the market. */
  get entered(): string | number | undefined {
    const isDistance = this.enabled && this.tab === this.distanceUnit;
    return isDistance ? `${this.selected.input?.value} ${this.tab}` : this.price;
  }

  get amount(): number | undefined {
    return this.enabled ? this.selected.amount : undefined;
  }

  get riskAmount(): number | undefined {
    return this.amount;
  }

  get rewardAmount(): number | undefined {
    return this.amount;
  }

  get displayAmount(): string | undefined {
    return this.enabled ? this.selected.displayAmount : undefined;
  }

  /** The protection that the trade has, whatever the fields say. */
  get saved(): { price: number; displayAmount: string } | undefined {
    const { savedPrice: price } = this;
    return price ? { price, displayAmount: this.priceViewModel.getDisplayAmountAt(price) } : undefined;
  }

  /** The protection differs from the one that the trade has. */
  get isDirty(): boolean {
    return this.differsFrom(this.savedPrice);
  }

  /** Also without a price, or an order could leave without the protection that the screen shows. */
  get hasError(): boolean {
    return this.enabled && (this.price === undefined || this.selected.input?.hasError === true);
  }

  /** Of the field on screen. An empty one has no message. */
  get errorMessage(): string | undefined {
    return this.enabled ? this.selected.input?.errorMessage : undefined;
  }

  get isInputFocused(): boolean {
    return this.selected.input?.isFocused === true;
  }

  get isInputHasValue(): boolean {
    return this.selected.input?.value !== undefined;
  }

  onSelectTab(tab: SLTPUnit): void {
    if (tab === this.tab) return;
    this.leaveField();
    // The price of all fields is still that of its last readable digits.
    if (this.selected.isUnread) this.begin();
    this.tab = tab;
    this.showPrice();
  }

  onToggle(): void {
    this.leaveField();
    if (!this.enabled) this.begin();
    this.enabled = !this.enabled;
    this.trackToggle();
  }

  /** The distance stays, and the price moves to the other side of the entry. */
  onTradeSideChange(): void {
    const { amountViewModel, pipsViewModel, selected } = this;
    const distances = [pipsViewModel, amountViewModel];
    if (selected === amountViewModel) distances.reverse();
    const distance = distances.find(({ input }) => input?.value !== undefined);
    if (distance && this.readPrice(distance)) this.showPrice(selected.isUnread ? selected : distance);
  }

  /** Phones have no minus on their keyboard for numbers. */
  onPositiveNegativeSignPress(): void {
    const { input } = this.selected;
    if (this.tab === SLTPUnit.Price || !input?.value) return;
    const { displayValue } = input;
    input.onInputChange(displayValue.startsWith('-') ? displayValue.slice(1) : `-${displayValue}`);
  }

  /** What is sent is a price from then on, or it would move with the market and count as changed once it is saved. */
  holdPrice(): void {
    this.distanceUnit = undefined;
    this.awaitsEntryPrice = false;
  }

  /** Takes over a price from outside of the fields, as from a chart. */
  onSyncValues(price: number): void {
    this.holdPrice();
    this.priceSyncStore.setPrice(price);
    this.showPrice();
  }

  readonly onPriceInputEvent = (event: InputStepperEvent): void => this.onInputEvent(SLTPUnit.Price, event);

  readonly onPipsInputEvent = (event: InputStepperEvent): void => this.onInputEvent(SLTPUnit.Pips, event);

  readonly onAmountInputEvent = (event: InputStepperEvent): void => this.onInputEvent(SLTPUnit.Amount, event);

  private get savedPrice(): number | undefined {
    return this.params.getSavedPrice?.() || undefined;
  }

  private differsFrom(price: number | undefined): boolean {
    return this.enabled !== (price !== undefined) || (this.enabled && this.price !== price);
  }

  private get selected(): ProtectionInputViewModel {
    return this.getField(this.tab);
  }

  private getField(unit: SLTPUnit): ProtectionInputViewModel {
    if (unit === SLTPUnit.Price) return this.priceViewModel;
    return unit === SLTPUnit.Pips ? this.pipsViewModel : this.amountViewModel;
  }

  private onInputEvent(unit: SLTPUnit, event: InputStepperEvent): void {
    if (event.action === InputStepperAction.Blur) this.keepUp();
    else if (event.action !== InputStepperAction.Focus) this.enter(unit);
    this.params.onEvent?.(event);
  }

  private enter(unit: SLTPUnit): void {
    const field = this.getField(unit);
    this.distanceUnit = unit === SLTPUnit.Price ? undefined : unit;
    this.awaitsEntryPrice = false;
    field.isUnread = true;
    if (this.readPrice(field)) this.showPrice(field);
  }

  /** Makes the number of a field the price of all. */
  private readPrice(field: ProtectionInputViewModel): boolean {
    const value = field.input?.value;
    const price = value === undefined ? undefined : field.getPrice(value);
    if (price === undefined) return false;
    this.priceSyncStore.setPrice(price);
    field.isUnread = false;
    return true;
  }

  private showPrice(except?: ProtectionInputViewModel): void {
    for (const unit of this.tabs) {
      const field = this.getField(unit);
      if (field !== except) field.showPrice();
    }
  }

  /** A field that goes away with its tab may never hear that it has lost the focus. */
  private leaveField(): void {
    if (this.isInputFocused) this.selected.input?.onInputBlur();
  }

  private begin(): void {
    const { savedPrice } = this;
    if (this.host.keepsWhatShows && this.priceSyncStore.price && !this.selected.isUnread) return;
    for (const unit of this.tabs) this.getField(unit).reset();
    this.priceSyncStore.setPrice(savedPrice);
    this.distanceUnit = undefined;
    if (savedPrice) this.showPrice();
    else this.awaitsEntryPrice = !this.beginNearEntry();
  }

  private beginNearEntry(): boolean {
    const { closingPrice, featureFlagsStore, initialPriceBasis: entryPrice, marketSpread } = this.host;
    const { protectionDistances, side, symbol } = this.host;
    const { initial, least } = protectionDistances ?? {};
    if (!entryPrice || !side || !symbol?.pipSize || !symbol.priceIncrement) return false;
    this.distanceUnit = SLTPUnit.Pips;
    this.priceSyncStore.setPrice(
      getPriceInitialValue({
        entryPrice,
        side,
        isStopLoss: this.isStopLoss,
        pipSize: symbol.pipSize,
        priceIncrement: symbol.priceIncrement,
        pips: initial && Math.max(initial, least ?? 0),
        usesPercentage:
          !initial && featureFlagsStore.get('SLTP_PERCENT_DEFAULT_DISTANCE_2026_07')?.payload === true,
        spread: marketSpread,
        closingPrice,
      }),
    );
    this.showPrice();
    return true;
  }

  private followTrade() {
    const { host } = this;
    return reaction(
      () =>
        this.enabled
          ? {
              entryPrice: host.entryPrice,
              basis: this.awaitsEntryPrice && host.initialPriceBasis,
              conversionRate: host.conversionRate,
              symbol: host.symbol,
              volume: host.volume,
            }
          : undefined,
      (now, before) => this.keepUp({ hasSizeChanged: !!before && now?.volume !== before.volume }),
      {
        name: '[SLTPViewModel] keep the fields in step with the trade',
        equals: compareShallow,
        fireImmediately: true,
      },
    );
  }

  private followSavedPrice() {
    return reaction(
      () => this.savedPrice,
      (now, before) => this.onSave(now, before),
      {
        name: '[SLTPViewModel] follow the protection that the trade has',
      },
    );
  }

  /** Whoever has changed nothing sees what another device has made of the protection. */
  private onSave(now: number | undefined, before: number | undefined): void {
    if (!this.differsFrom(now)) {
      this.holdPrice();
      // The amount that was typed may lie between two prices.
      this.keepUp();
    }
    if (this.differsFrom(before) || !this.differsFrom(now)) return;
    this.enabled = now !== undefined;
    if (now) this.onSyncValues(now);
  }

  private keepUp({ hasSizeChanged = false } = {}): void {
    if (!this.enabled) return;
    if (this.awaitsEntryPrice) {
      const { pendingOrderEntryType = 'market' } = this.host;
      // The first price of a pending order may be the first digit of the one that is being typed.
      if (this.beginNearEntry()) this.awaitsEntryPrice = pendingOrderEntryType !== 'market';
      return;
    }
    const { selected, tab } = this;
    // With another size, the same price means another amount.
    const isAmountOutdated = hasSizeChanged && tab === SLTPUnit.Amount;
    const isDistance = tab === this.distanceUnit || (this.host.keepsWhatShows && tab !== SLTPUnit.Price);
    const holds = selected.isUnread || (isDistance && !isAmountOutdated);
    if (holds) this.readPrice(selected);
    this.showPrice(holds || (this.isInputFocused && !isAmountOutdated) ? selected : undefined);
  }

  private trackToggle(): void {
    const { analyticsStore, side, symbolName } = this.host;
    const { location, positionId } = this.params;
    if (location === undefined) return;
    analyticsStore.track('Toggle Clicked', {
      location,
      order_side: getOrderSide(side),
      ...(this.price && { price: new Exact(this.price).toFixed() }),
      symbol: symbolName,
      state: this.enabled,
      label: this.isStopLoss ? 'Stop Loss' : 'Take Profit',
      ...(positionId !== undefined && { position_id: positionId }),
    });
  }
}
