/*
 * Translates a book and its valuation into the protocol's records for the account, its metrics and
 * its portfolio. Each function values the book itself unless the caller hands in a valuation,
 * which keeps several records of one moment consistent and saves repeated work. Money is held in
 * cents up to this point and converted only as it enters a record.
 */
import type {
  ProtoOrvoAccountMetricsEvent,
  ProtoOrvoPortfolioChangeEvent,
} from '../../src/protocol/generated/account-events.ts';
import type { ProtoOrvoAccount } from '../../src/protocol/generated/accounts.ts';
import type { Book } from './Book.ts';
import { fromCents } from './money.ts';
import { MARGIN_LEVELS, type Valuation, valueBook } from './valueBook.ts';

/** Of the first tier. */
const marginRateOf = ({ contract }: Valuation['positions'][number]): number =>
  contract.instrument.terms.kind.margin[0]?.[1] ?? 0;

/**
 * The total adds open and realised profit while both are still cents, and converts the sum once.
 */
export const describeAccount = (book: Book, valuation = valueBook(book)): ProtoOrvoAccount => ({
  accountId: book.accountId,
  equity: fromCents(valuation.equity),
  balance: fromCents(book.balance),
  freeMargin: fromCents(valuation.freeMargin),
  usedMargin: fromCents(valuation.usedMargin),
  unrealizedPl: fromCents(valuation.unrealized),
  totalPl: fromCents(valuation.unrealized + book.realised),
});

/**
 * Hands its own valuation on to `describeAccount`, so the totals and the rows below them come from
 * the same prices.
 */
export const describeMetrics = (book: Book, valuation = valueBook(book)): ProtoOrvoAccountMetricsEvent => ({
  metrics: describeAccount(book, valuation),
  positions: valuation.positions.map((valued) => {
    // `valued` is kept whole as well, because the margin rate is looked up through its contract.
    const { position, contract, profit, margin } = valued;
    return {
      positionId: String(position.id),
      symbol: position.symbol,
      rate: contract.closingPrice(position.side),
      profit: fromCents(profit),
      convRate: contract.rate,
      bidOpen: 0,
      askOpen: 0,
      margin: fromCents(margin),
      marginRate: marginRateOf(valued),
      volume: position.volume,
    };
  }),
  marginLevels: MARGIN_LEVELS,
  timestamp: new Date(book.world.now()).toISOString(),
});

export const describePortfolio = (
  book: Book,
  valuation = valueBook(book),
): ProtoOrvoPortfolioChangeEvent => ({
  account: book.accountId,
  orders: [...book.pendingOrders],
  positions: valuation.positions.map((valued) => {
    // Takes out what must not reach the record as it is: the opening order, the numeric id, and
    // the commission and swap in cents. The rest is spread into the record, so a new field of
    // Position shows up there too unless it is named here.
    const { id, order, commission, swap, ...terms } = valued.position;
    return {
      positionId: String(id),
      ...terms,
      closePrice: 0,
      closeTime: 0,
      marginRate: marginRateOf(valued),
      commission: fromCents(commission),
      swap: fromCents(swap),
      profit: fromCents(valued.profit),
      margin: fromCents(valued.margin),
      stopLoss: order.stopLoss,
      takeProfit: order.takeProfit,
    };
  }),
  balances: [{ currency: book.account.currency, value: fromCents(book.balance) }],
});
