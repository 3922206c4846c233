/*
 * Keeps the size field of an order ticket in step with the lot size stored for its symbol, and
 * reports entered sizes to analytics. Changes in the field arrive through onEvent and those of the
 * slider through slideTo; both write to lotSizeStore and name an origin to the entry tracker,
 * whose callback sends the report. The ticket is read at the moment of use, so a report carries
 * the side, type and price that the ticket has by then.
 */
import { action, makeObservable, observableRef } from 'mobx';
import type { ForegroundStore } from '#/app/ForegroundStore';
import { ANALYTICS_ORDER_SIDE_MAP, ANALYTICS_ORDER_TYPE_MAP } from '#/features/trading/logic/analyticsLabels';
import { createLotsInputForSymbol } from '#/features/trading/view-models/createLotsInputForSymbol';
import {
  InputStepperAction,
  type InputStepperEvent,
  type NumericStepperViewModel,
} from '#/features/trading/view-models/NumericStepperViewModel';
import { LotEntryTracker } from './LotEntryTracker';
import type { OrderEntryScreenViewModel } from './OrderEntryScreenViewModel';

type Ticket = Pick<
  OrderEntryScreenViewModel,
  'entryPrice' | 'isLowMargin' | 'orderType' | 'side' | 'symbol' | 'symbolName'
>;

/** The size of a ticket's order. The account remembers it until the order is placed. */
export class OrderSizeField {
  /** Null until the instrument is known. It is made once, so that nothing typed is ever lost. */
  input: NumericStepperViewModel | null = null;

  private readonly stores: ForegroundStore;
  private readonly ticket: Ticket;
  private readonly location: string;
  private readonly entries = new LotEntryTracker<'Input' | 'Button' | 'Slider'>((origin) =>
    this.track(origin),
  );

  constructor(stores: ForegroundStore, ticket: Ticket, { location }: { location: string }) {
    this.stores = stores;
    this.ticket = ticket;
    this.location = location;
    makeObservable(this, { input: observableRef, create: action });
  }

  /**
   * Does nothing while the ticket has no symbol, so it may be called early and again later. It
   * does not look for an existing field: a second call with a symbol would replace it, and the
   * ticket's own check of lotsInput prevents that.
   */
  create(): void {
    const { symbol } = this.ticket;
    if (!symbol) return;
    this.input = createLotsInputForSymbol(this.stores, symbol, {
      // Passed as a function because the margin depends on side, price and lots, which change
      // after the field is made.
      isLowMargin: () => this.ticket.isLowMargin,
      onEvent: this.onEvent,
    });
  }

  slideTo(value: number): void {
    this.input?.onValueChange(value);
    this.stores.lotSizeStore.set(this.ticket.symbolName, value);
    this.entries.onEntry('Slider');
  }

  readonly onTicketClosed = (): void => this.entries.cancel();

  private readonly onEvent = ({ action: event, payload: { value } }: InputStepperEvent): void => {
    const { lotSizeStore } = this.stores;
    if (event === InputStepperAction.Blur) this.entries.onEntry('Input');
    // Only a change is stored: the field may lose its focus after the order, which has made the app forget its size.
    if (event === InputStepperAction.Blur || event === InputStepperAction.Focus) return;
    if (value === undefined) lotSizeStore.remove(this.ticket.symbolName);
    else lotSizeStore.set(this.ticket.symbolName, value);
    // Typing stores each change but names no origin here; it counts as one 'Input' entry when the
    // field loses focus.
    if (event === InputStepperAction.Increment || event === InputStepperAction.Decrement)
      this.entries.onEntry('Button');
  };

  private track(origin: string): void {
    const { entryPrice, orderType, side, symbolName } = this.ticket;
    if (!this.input) return;
    this.stores.analyticsStore.track('Lot Size Entered', {
      location: this.location,
      order_side: ANALYTICS_ORDER_SIDE_MAP[side],
      order_type: ANALYTICS_ORDER_TYPE_MAP[orderType],
      symbol: symbolName,
      lots: this.input.displayValue,
      ...(entryPrice !== undefined && { price: entryPrice }),
      origin,
    });
  }
}
