import { readsNegative } from '#/features/instruments/logic/numericalFormatter';
import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';

/** A change of so many percent, up or down, has the full colour. */
const FULL_CHANGE = 4;
const FAINTEST = 0.6;

const withOpacity = (color: string, opacity: number): string =>
  color +
  Math.round(opacity * 255)
    .toString(16)
    .padStart(2, '0');

/**
 * What a tile's dark ground is covered with, by the change in percent. White text is legible on all of it. The steps
 * keep most prices from changing it.
 */
export const getHeatmapTileColor = (
  { colors }: UIKitTheme,
  changePercent: number | undefined,
  isMarketClosed: boolean,
): string => {
  if (isMarketClosed) return withOpacity(colors.midnight[600], 0.9);
  if (changePercent === undefined) return withOpacity(colors.midnight[300], 0.8);
  const { negative, positive } = colors.trend;
  const strength = Math.min(Math.abs(changePercent) / FULL_CHANGE, 1);
  const opacity = Math.round((FAINTEST + (1 - FAINTEST) * strength) * 100) / 100;
  return withOpacity((readsNegative(changePercent) ? negative : positive).tile, opacity);
};
