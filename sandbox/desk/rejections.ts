/*
 * Holds the separate tests that an order may have to pass, on the account, the market's session,
 * the size, the protections and the free margin. A test returns undefined when it has no
 * objection, and otherwise a rejection with the texts for the client and a sentence for the
 * history. Nothing here throws or changes the book, so the caller decides which tests apply and in
 * which order.
 */
import type { SandboxAccount } from '../people/Person.ts';
import type { Book } from './Book.ts';
import type { Contract } from './Contract.ts';
import { fromCents } from './money.ts';
import { type Order, PROTECTIONS, type Protection, type Side } from './trades.ts';
import { valueBook } from './valueBook.ts';

/** Why an order is not taken. Clients look for fixed phrases in these two texts of its event. */
export type RejectionTexts = { reason?: string; rejectReason?: string };

export type Rejection = {
  texts: RejectionTexts;
  /** What the history says. */
  explanation: string;
};

/**
 * For rejections where the client and the history get the same words.
 */
const plain = (rejectReason: string): Rejection => ({ texts: { rejectReason }, explanation: rejectReason });

/**
 * Uses `||`, so a text that is present but empty gives way to the next one.
 */
export const orderedRejection = (texts: RejectionTexts): Rejection => ({
  texts,
  explanation: texts.rejectReason || texts.reason || 'Rejected by the dealer',
});

/** What an account may not do at all. */
export const checkAccount = ({
  status,
  isTemporary,
  platformLabel,
}: SandboxAccount): Rejection | undefined => {
  // CLOSE_ONLY counts as active here, since such an account may still close trades. It is
  // `checkOpening` that keeps it from opening new ones.
  const isActive = status === 'FULL_TRADING' || status === 'CLOSE_ONLY';
  const isOnThisPlatform = platformLabel === 'Zelvarin';
  return isActive && isOnThisPlatform && !isTemporary
    ? undefined
    : plain('Trading is disabled for this account');
};

export const checkOpening = ({ status }: SandboxAccount): Rejection | undefined =>
  status === 'CLOSE_ONLY'
    ? { texts: { rejectReason: 'Error code: 703' }, explanation: 'This account can only close trades' }
    : undefined;

export const checkSession = ({ isOpen }: Contract): Rejection | undefined =>
  isOpen ? undefined : { texts: { reason: 'OUT_OF_TRADING_SESSION' }, explanation: 'The market is closed' };

export const checkSize = ({ instrument }: Contract, volume: number): Rejection | undefined => {
  const [smallest, largest] = instrument.terms.kind.orderSize;
  const steps = volume / smallest;
  if (volume < smallest) return plain(`Minimum trade size must be equal to or exceed ${smallest}`);
  if (volume > largest) return plain(`Maximum trade size must be equal to or not exceed ${largest}`);
  // Division leaves floating-point noise: 0.3 in steps of 0.1 gives 2.9999999999999996, which has
  // to count as 3. A volume of 0.25 gives 2.5 steps, half a step from the nearest whole number,
  // and is refused.
  if (Math.abs(steps - Math.round(steps)) > 1e-9)
    return plain(`Trade size must be an increment of ${smallest}`);
  return undefined;
};

/** A stop loss must lie on the losing side of the price `from`, a take profit on the winning side. 0 is none. */
export const checkProtections = (
  contract: Contract,
  side: Side,
  from: number,
  prices: Partial<Record<Protection, number>>,
): Rejection | undefined => {
  // Stops at the first kind that is wrong, so when both are, the stop loss is the one explained.
  const wrong = PROTECTIONS.find((kind) => {
    const price = prices[kind];
    // An absent price or 0 is skipped. The sign turns a stop loss's loss into a positive number,
    // so either kind must be at least 1 away on its own side. A gain of -30 suits a stop loss and
    // fails a take profit; a price equal to `from` gains 0 and fails both.
    return price && contract.gain(side, from, price) * (kind === 'stopLoss' ? -1 : 1) < 1;
  });
  if (!wrong) return undefined;
  const reason =
    'Protection order price is invalid. The price should consider the current Limit and Stop distance settings and fulfill the general rules for protection orders';
  const name = wrong === 'stopLoss' ? 'stop loss' : 'take profit';
  return { texts: { reason }, explanation: `The ${name} is on the wrong side of the price` };
};

export const checkMargin = (book: Book, order: Order): Rejection | undefined => {
  const { freeMargin, marginAddedBy } = valueBook(book);
  // What the order adds is the symbol's hedged margin with it minus that without it, not the
  // order's own margin. Exactly 0 left is still enough. 10,000 cents free against 12,000 added
  // leaves -2,000 and is refused.
  const left = freeMargin - marginAddedBy(order);
  if (left >= 0) return undefined;
  const reason = `MARGIN_CHECK: Margin calculation returns prospectiveBp ${fromCents(left).toFixed(2)}`;
  return { texts: { reason }, explanation: 'Insufficient margin' };
};
