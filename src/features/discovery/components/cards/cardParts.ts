import type { SymbolDailyChange } from '#/features/instruments/logic/dailyChange';
import type { MarketStatus } from '#/features/instruments/stores/MarketDataStore';
import { getFontScale } from '#/platform/text/fontScale';
import type { PreviewChartPoint } from '../../logic/charts/PreviewChartPoint';

/** What seldom changes on a card. */
export type CardFrame = {
  /** Nothing while the list loads. */
  name?: string;
  marketStatus: MarketStatus;
  testID?: string;
};

/** What moves on a card. */
export type CardFigures = {
  bid?: string;
  change?: SymbolDailyChange | null;
  isTradingClosed: boolean;
  /** Nothing while they are on their way. */
  points?: readonly PreviewChartPoint[];
};

export type CardSize = { width: number; height: number };

/** How large the texts of cards may become. The cards grow with them. */
export const LARGEST_TEXT = 1.5;

export const getCardScale = (): number => Math.min(getFontScale(), LARGEST_TEXT);
