import type { ISeriesPrimitiveAxisView } from 'lightweight-charts';
import type { ChartFormats } from './ChartFormats';

export const LABEL_HEIGHT = 20;

export type AxisLabel = { price: number; color: string; textColor: string };

/** A label of the price axis that stands at `y` and nowhere else. */
export const toAxisView = (
  { price, color, textColor }: AxisLabel,
  y: number,
  formats: ChartFormats,
): ISeriesPrimitiveAxisView => ({
  // Far outside, so that the library pushes no other label aside for this one.
  coordinate: () => -1000,
  fixedCoordinate: () => y,
  text: () => formats.price(price),
  textColor: () => textColor,
  backColor: () => color,
  tickVisible: () => false,
});
