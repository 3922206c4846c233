/** Shares of the card's height that have scrolled away. */
const EQUITY_CARD_TRANSITION_START = 0.4;
const EQUITY_CARD_TRANSITION_END = 0.6;
const ALERT_TRANSITION_END = 0.5;
const ANIMATION_ALERT_SNAP_MODIFIER = 0.7;

/** Values of the progress, which runs from 1 at the top to 0 once the card has scrolled away. */
const PORTFOLIO_TITLE_TRANSITION_END = 1;
const PORTFOLIO_TITLE_TRANSITION_START = 0.6;
const EQUITY_COLLAPSED_TRANSITION_START = 0.2;
const EQUITY_COLLAPSED_TRANSITION_END = 0.5;

/** What stays of the header leaves the rows at least this share of the list. */
const LEAST_SHARE_OF_ROWS = 1 / 3;

/** The card of the header, and the title and the card's summary that take turns in the bar. */
export type FadingPart = 'card' | 'title' | 'summary';

/** Heights with the list at its top. What is not there has none. */
export type CollapseSizes = {
  list: number;
  /** Header and rows, without the filler. */
  content: number;
  header: number;
  card: number;
  alert: number;
  /** Otherwise the alert stays in the collapsed header. */
  alertShrinks: boolean;
};

const interpolate = (value: number, x0: number, x1: number, y0: number, y1: number): number => {
  'worklet';
  if (x0 === x1) return y0;
  return y0 + (y1 - y0) * Math.min(Math.max((value - x0) / (x1 - x0), 0), 1);
};

export const getOpacity = (part: FadingPart, offset: number, card: number): number => {
  'worklet';
  if (part === 'card') {
    return interpolate(offset, card * EQUITY_CARD_TRANSITION_START, card * EQUITY_CARD_TRANSITION_END, 1, 0);
  }
  const progress = interpolate(offset, 0, card, 1, 0);
  return part === 'title'
    ? interpolate(progress, PORTFOLIO_TITLE_TRANSITION_END, PORTFOLIO_TITLE_TRANSITION_START, 1, 0)
    : interpolate(progress, EQUITY_COLLAPSED_TRANSITION_START, EQUITY_COLLAPSED_TRANSITION_END, 1, 0);
};

/** How much shows of an alert that shrinks. */
export const getAlertHeight = (offset: number, card: number, alert: number): number => {
  'worklet';
  return interpolate(offset, 0, card * ALERT_TRANSITION_END, alert, 0);
};

/**
 * How far the header moves up with the rows: by its card, and further where the rest of it would bury them. An alert
 * then goes as a whole.
 */
export const getHeaderTravel = ({ list, header, card, alert, alertShrinks }: CollapseSizes): number => {
  'worklet';
  const needed = header - (alertShrinks ? alert : 0) - list * (1 - LEAST_SHARE_OF_ROWS);
  return needed > card ? Math.max(needed, card + (alertShrinks ? 0 : alert)) : card;
};

/**
 * The height that the content is filled up to, so that a list which scrolls at all scrolls far enough to collapse
 * the header, and no further: the rows would pass beneath it and leave the list blank. A short list stands
 * still as long as it fits.
 */
export const getLeastContentHeight = (sizes: CollapseSizes, isShort: boolean): number => {
  'worklet';
  const { list, content, alert, alertShrinks } = sizes;
  if (content <= (isShort ? list : list - alert)) return 0;
  return list + getHeaderTravel(sizes) + (alertShrinks ? alert : 0);
};

/**
 * Where a list that came to rest half collapsed moves on to, if anywhere. A key or a notch of a wheel gives its
 * direction as `step`: it moves too little to pass the middle, and would be taken back each time.
 */
export const getSnapOffset = (
  offset: number,
  { card, alert }: Pick<CollapseSizes, 'card' | 'alert'>,
  step?: 'up' | 'down',
): number | undefined => {
  'worklet';
  // Offsets come in whole pixels, so a snap may end just beside its target.
  if (offset < 1 || offset > card - 1) return undefined;
  if (step) return step === 'up' ? 0 : card;
  const transition = alert > 0 ? card * ANIMATION_ALERT_SNAP_MODIFIER : card;
  if (offset < transition / 2) return 0;
  return offset > transition / 2 && offset < transition ? card : undefined;
};
