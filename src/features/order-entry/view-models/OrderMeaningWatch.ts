import { action, makeObservable, observable, reaction } from 'mobx';
import type { OrderEntryScreenViewModel } from './OrderEntryScreenViewModel';

/** How long a finger takes to learn that the button under it has come to mean another order. */
const REACTION_MS = 800;

type Ticket = Pick<
  OrderEntryScreenViewModel,
  'chosenOrderType' | 'isMarketOrderDisplayed' | 'marketPrice' | 'orderType' | 'priceInput' | 'side'
>;

/**
 * A market that crosses the price of an order makes another order of it: of a limit a stop, or the reverse. So does one
 * that closes or opens. Whoever meant the first must see that before it goes.
 */
export class OrderMeaningWatch {
  /** It has just happened. */
  hasChanged = false;

  private readonly ticket: Ticket;

  constructor(ticket: Ticket) {
    this.ticket = ticket;
    makeObservable<this, 'setChanged'>(this, { hasChanged: observable, setChanged: action });
  }

  /** Returns what ends it. */
  start(): () => void {
    const { ticket } = this;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const stop = reaction(
      () => ({
        type: ticket.orderType,
        isAtMarket: ticket.isMarketOrderDisplayed,
        choice: `${ticket.side} ${ticket.chosenOrderType}`,
        price: ticket.priceInput?.displayValue,
        hasPrice: !!ticket.marketPrice,
      }),
      (now, before) => {
        if (now.type === before.type || now.choice !== before.choice) return;
        const isByPrice = now.isAtMarket === before.isAtMarket;
        if (isByPrice && (now.price !== before.price || !before.hasPrice)) return;
        this.setChanged(true);
        clearTimeout(timer);
        timer = setTimeout(() => this.setChanged(false), REACTION_MS);
      },
      { name: '[OrderMeaningWatch] hold an order that has become another one' },
    );
    return () => {
      stop();
      clearTimeout(timer);
    };
  }

  private setChanged(hasChanged: boolean): void {
    this.hasChanged = hasChanged;
  }
}
