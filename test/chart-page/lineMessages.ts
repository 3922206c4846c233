/*
 * Builds the messages that put trading lines on the chart page: the order's main line, its stop
 * loss and take profit, and the lines of positions and orders. The builders fill in a complete
 * line in the light theme's colours, and a test passes only what matters to it. They send nothing
 * themselves; the result goes to the page's `send`, usually after `tradingStart` has supplied bars
 * and labels.
 */
import type { MessageToPage } from '../../src/chart-page/messages/MessageToPage.ts';
import type {
  ChartMainPriceLine,
  ChartProtectionPriceLine,
} from '../../src/chart-page/messages/priceLines.ts';
import type { ChartOrderLine, ChartPositionLine } from '../../src/chart-page/messages/tradeLines.ts';
import { chartThemes } from './chartThemes.ts';
import { inventBars } from './inventBars.ts';

const { upColor, downColor, brandColor, surfaceBlackColor, whiteColor } = chartThemes.light;
const tag = (title: string, color: string) => ({ title, color, textColor: whiteColor });
const deleteIconTag = { color: '#F3F4F6' };

/** Bars between 1.09 and 1.11 wherever the user looks. The last one closes at 1.1. */
export const levelBars = inventBars().map((bar, index) => ({
  ...bar,
  Open: 1.095 + index / 100_000,
  High: 1.11,
  Low: 1.09,
  Close: 1.1,
}));

export const tradingStart: MessageToPage = {
  initialBars: levelBars,
  tradingFromChartFlags: { enabled: true, showCrosshairPlus: true },
  strings: {
    buy: 'Buy',
    sell: 'Sell',
    limit: 'Limit',
    stop: 'Stop',
    lots: 'Lots',
    stopLoss: 'SL',
    takeProfit: 'TP',
    estimatedLoss: 'Est. loss',
    estimatedProfit: 'Est. profit',
  },
};

/**
 * `more` is spread last, so it wins over these defaults. It replaces whole values: a new `sideTag`
 * needs its title and both colours.
 */
export const mainLine = (price: number | null, more: Partial<ChartMainPriceLine> = {}): MessageToPage => ({
  priceLine: {
    price,
    overwritePrice: true,
    isBuy: true,
    hasFixedPosition: false,
    color: brandColor,
    errorColor: downColor,
    sideTag: tag('Buy', brandColor),
    slButtonTag: tag('SL', downColor),
    tpButtonTag: tag('TP', upColor),
    deleteIconTag,
    ...more,
  },
});

/**
 * A price of '-' stands for a protection without a price and sets `isEmptyState`, yet the line
 * stays on unless the caller overrides `isOn`.
 */
const protection = (
  price: string,
  title: string,
  color: string,
  money: string,
): ChartProtectionPriceLine => ({
  price,
  isEmptyState: price === '-',
  isOn: true,
  errorColor: downColor,
  protectionTag: tag(title, color),
  profitLossTag: tag(money, surfaceBlackColor),
  deleteIconTag,
  priceLineError: { priceIsValid: true, errorColor: downColor },
  overwritePrice: true,
});

export const stopLossLine = (price: string, more: Partial<ChartProtectionPriceLine> = {}): MessageToPage => ({
  stopLossPriceLine: { ...protection(price, 'SL', downColor, 'Est. loss -$50.00'), ...more },
});

export const takeProfitLine = (
  price: string,
  more: Partial<ChartProtectionPriceLine> = {},
): MessageToPage => ({
  takeProfitPriceLine: { ...protection(price, 'TP', upColor, 'Est. profit +$120.00'), ...more },
});

export const position = (
  id: string,
  price: number,
  more: Partial<ChartPositionLine> = {},
): ChartPositionLine => ({
  id,
  price,
  lots: '0.5',
  side: 'Buy',
  pl: '+$12.30',
  ...more,
});

export const tradeLines = (
  positions: ChartPositionLine[],
  orders: ChartOrderLine[] = [],
  hiddenIds: string[] = [],
): MessageToPage => {
  // Lines are keyed by id, so a repeated id keeps only the last one. Hidden lines are still sent,
  // with their toggle off: p1 and p2 with p2 hidden give { p1: true, p2: false }.
  const toggled = <Line extends { id: string }>(lines: Line[]) => ({
    data: Object.fromEntries(lines.map((line) => [line.id, line])),
    toggleStates: Object.fromEntries(lines.map(({ id }) => [id, !hiddenIds.includes(id)])),
  });
  return { trades: { position: toggled(positions), order: toggled(orders) } };
};
