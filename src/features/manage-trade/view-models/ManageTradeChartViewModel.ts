import { action, actionBound, compareStructural, computed, makeObservable, observable } from 'mobx';
import type { ChartOrder } from '#/features/charts/logic/ChartOrder';
import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import { snapPriceToIncrement } from '#/features/trading/logic/protectionPrices';
import type { NumericStepperViewModel } from '#/features/trading/view-models/NumericStepperViewModel';
import type { SLTPViewModel } from '#/features/trading/view-models/protection/SLTPViewModel';

/** The screen whose trade is on the chart. */
export type ManageTradeChartHost = {
  readonly isChartVisible: boolean;
  /** A change is on its way. A line that is dropped meanwhile jumps back. */
  readonly isLocked?: boolean;
  readonly setIsChartVisible: (visible: boolean) => void;
  readonly symbol: { readonly priceIncrement: number } | undefined;
  readonly chartOrder: Pick<ChartOrder, 'side' | 'price' | 'type' | 'lots' | 'priceErrors'> | undefined;
  readonly stopLoss: SLTPViewModel | undefined;
  readonly takeProfit: SLTPViewModel | undefined;
  /** Only a pending order has a price that can be moved. */
  readonly priceInput?: NumericStepperViewModel | null;
  readonly onCloseTradePress: () => void;
  readonly onModifyProtectionPress: () => void;
  /** False while no button in sight saves a protection. The chart then draws those that the trade has. */
  readonly isUpdatePositionButtonVisible?: boolean;
  /** Leads to that button, or to the field that shows the price. */
  readonly onProtectionDropped?: (editor: SLTPViewModel | undefined) => void;
  readonly numericFormatterStore: Pick<NumericFormatterStore, 'normalizeNumericInput'>;
};

/** A line without a price or an amount. */
const EMPTY = '-';

const describe = (editor: SLTPViewModel) => ({
  isOn: editor.enabled,
  price: editor.price === undefined ? EMPTY : String(editor.price),
  amount: (!editor.hasError && editor.amount !== undefined && editor.displayAmount) || EMPTY,
  isValid: !editor.hasError,
});

const describeSaved = ({ saved }: SLTPViewModel) => ({
  isOn: !!saved,
  price: saved ? String(saved.price) : EMPTY,
  amount: saved?.displayAmount ?? EMPTY,
  isValid: true,
});

/** The chart above a trade that is being managed: its lines and the fields below follow each other. */
export class ManageTradeChartViewModel {
  isChartExpanded = false;

  /** How often the chart has moved or removed a line. It is answered each time, also when the fields have stayed. */
  private edits = 0;
  private readonly host: ManageTradeChartHost;

  constructor(host: ManageTradeChartHost) {
    this.host = host;
    makeObservable<this, 'edits' | 'order' | 'drop'>(this, {
      isChartExpanded: observable,
      edits: observable,
      order: computed({ equals: compareStructural }),
      chartOrder: computed,
      drop: action,
      onChartIconPress: actionBound,
      onChartExpandTogglePress: actionBound,
      onChartCloseTradeIconPress: actionBound,
      onChartAddOrRemoveProtectionButtonPress: actionBound,
    });
  }

  get isChartVisible(): boolean {
    return this.host.isChartVisible;
  }

  /** A new record whenever the chart has to draw its lines anew. */
  get chartOrder(): ChartOrder | undefined {
    return this.edits >= 0 && this.order ? { ...this.order } : undefined;
  }

  onChartIconPress(): void {
    const isVisible = !this.isChartVisible;
    this.host.setIsChartVisible(isVisible);
    if (!isVisible) this.isChartExpanded = false;
  }

  onChartExpandTogglePress(): void {
    this.isChartExpanded = !this.isChartExpanded;
  }

  /** The bin of the trade's line. What it leads to lies below the chart. */
  onChartCloseTradeIconPress(): void {
    if (this.host.isLocked) return;
    this.isChartExpanded = false;
    this.host.onCloseTradePress();
  }

  onChartAddOrRemoveProtectionButtonPress(kind: 'sl' | 'tp', isOn: boolean): void {
    this.edits += 1;
    if (this.host.isLocked) return;
    this.host.onModifyProtectionPress();
    const editor = kind === 'sl' ? this.host.stopLoss : this.host.takeProfit;
    if (editor && editor.enabled !== isOn) editor.onToggle();
  }

  readonly onChartStopLossChange = (price: string): void => this.dropProtection(price, this.host.stopLoss);

  readonly onChartTakeProfitChange = (price: string): void =>
    this.dropProtection(price, this.host.takeProfit);

  readonly onChartPriceChange = (price: number | undefined): void =>
    this.drop(price, (value) => this.host.priceInput?.onValueChange(value));

  private dropProtection(price: string, editor: SLTPViewModel | undefined): void {
    this.drop(this.readPrice(price), (value) => {
      this.host.onProtectionDropped?.(editor);
      editor?.onSyncValues(value);
    });
  }

  /** The page may say anything, and knows the decimals of the prices but not their steps. */
  private drop(dropped: number | undefined, take: (price: number) => void): void {
    this.edits += 1;
    if (this.host.isLocked) return;
    const { priceIncrement = 0 } = this.host.symbol ?? {};
    const price = snapPriceToIncrement({ price: dropped ?? Number.NaN, priceIncrement });
    if (Number.isFinite(price) && price > 0) take(price);
  }

  private readPrice(text: string): number {
    return Number(this.host.numericFormatterStore.normalizeNumericInput(text));
  }

  private get order(): ChartOrder | undefined {
    const { chartOrder, stopLoss, takeProfit } = this.host;
    if (!chartOrder) return undefined;
    const isEditing = this.isChartExpanded || this.host.isUpdatePositionButtonVisible !== false;
    const describeLine = isEditing ? describe : describeSaved;
    const loss = stopLoss && describeLine(stopLoss);
    const profit = takeProfit && describeLine(takeProfit);
    return {
      ...chartOrder,
      priceValueSource: 'dealTicket',
      stopLoss: loss && {
        isOn: loss.isOn,
        price: loss.price,
        estimatedLoss: loss.amount,
        isStopLossValid: loss.isValid,
        stopLossSource: 'dealTicket',
      },
      takeProfit: profit && {
        isOn: profit.isOn,
        price: profit.price,
        estimatedProfit: profit.amount,
        isTakeProfitValid: profit.isValid,
        takeProfitSource: 'dealTicket',
      },
    };
  }
}
