/*
 * Draws the chart types that show a bar's open, high, low and close. The three candle types share
 * one routine, which walks the bars in view and asks a callback for each bar's colour, body width
 * and whether it is hollow. Stroke bars have their own loop. Edges are rounded to whole device
 * pixels, so wicks and bodies line up.
 */
import type { Bar } from '../bars/Bar';
import type { Scene } from './Scene';
import { BODY_SHARE, bodySide, hairline } from './widths';

type Look = { color: string; isHollow?: boolean; widthShare?: number };

/** A bar without movement keeps the colour of the step that led to it. */
export const colorOf = ({ bars, theme }: Pick<Scene, 'bars' | 'theme'>, index: number): string => {
  const { open, close } = bars[index]!;
  // A zero difference falls through to the previous close: open 5 and close 5 after a close of 6
  // gives -1, the down colour. A flat first bar gives 0 and counts as up.
  const change = close - open || close - (bars[index - 1]?.close ?? close);
  return change < 0 ? theme.downColor : theme.upColor;
};

const draw = (scene: Scene, lookOf: (bar: Bar, index: number) => Look): void => {
  const { canvas, bars, from, to, x, y, spacing } = scene;
  const wick = hairline(scene.pixelRatio);
  for (let index = from; index <= to; index++) {
    const bar = bars[index]!;
    const { color, isHollow, widthShare } = lookOf(bar, index);
    const side = bodySide(spacing, wick, widthShare);
    const left = Math.round(x(index) - wick / 2);
    const level = (price: number) => Math.round(y(price) - wick / 2);
    const top = level(Math.max(bar.open, bar.close));
    // The added wick keeps a body at least one stroke high, so a bar with equal open and close
    // still shows a dash.
    const bottom = level(Math.min(bar.open, bar.close)) + wick;
    const width = wick + 2 * side;
    canvas.fillStyle = color;
    // A body too narrow or too low to have a visible inside is filled instead. The hollow branch
    // draws the wick in two pieces, as one stroke would cross the clear body.
    if (isHollow && side >= wick && bottom - top > 2 * wick) {
      canvas.fillRect(left, level(bar.high), wick, top - level(bar.high));
      canvas.fillRect(left, bottom, wick, level(bar.low) + wick - bottom);
      canvas.strokeStyle = color;
      canvas.lineWidth = wick;
      // A stroke straddles its path, so the path is inset by half a wick to give the same outer
      // size as a filled body.
      canvas.strokeRect(left - side + wick / 2, top + wick / 2, width - wick, bottom - top - wick);
    } else {
      canvas.fillRect(left, level(bar.high), wick, level(bar.low) + wick - level(bar.high));
      if (side > 0) canvas.fillRect(left - side, top, width, bottom - top);
    }
  }
};

export const drawCandles = (scene: Scene): void =>
  draw(scene, (_, index) => ({ color: colorOf(scene, index) }));

/** The colour compares the close with the one before, and the body is clear when it closed above its open. */
const hollowLook = ({ bars, theme }: Scene, index: number): Look => {
  const { open, close } = bars[index]!;
  const before = bars[index - 1]?.close ?? open;
  const color = close === before ? theme.evenColor : close > before ? theme.upColor : theme.downColor;
  return { color, isHollow: close > open };
};

export const drawHollowCandles = (scene: Scene): void => draw(scene, (_, index) => hollowLook(scene, index));

/** The more was traded, the wider the body. */
export const drawVolumeCandles = (scene: Scene): void => {
  let most = 0;
  for (let index = scene.from; index <= scene.to; index++) most = Math.max(most, scene.bars[index]!.volume);
  // Widths are relative to the largest volume in view, so they can change as the user pans. Half
  // of that volume gives 0.25 + 0.375 = 0.625. Without any volume, all bodies get the usual share.
  draw(scene, ({ volume }, index) => ({
    color: colorOf(scene, index),
    widthShare: most > 0 ? 0.25 + (0.75 * volume) / most : BODY_SHARE,
  }));
};

/** A stroke from high to low, with the open to its left and the close to its right. */
export const drawBars = (scene: Scene): void => {
  const { canvas, bars, from, to, x, y, spacing, pixelRatio } = scene;
  const stroke = spacing >= 7 * pixelRatio ? Math.round(1.5 * pixelRatio) : hairline(pixelRatio);
  // A tenth of the spacing stays free between bars. At spacing 20 and ratio 2 the stroke is 3 and
  // each side floor(15 / 2) = 7.
  const side = Math.max(0, Math.floor((spacing * 0.9 - stroke) / 2));
  const level = (price: number) => Math.round(y(price) - stroke / 2);
  for (let index = from; index <= to; index++) {
    const { open, high, low, close } = bars[index]!;
    const left = Math.round(x(index) - stroke / 2);
    canvas.fillStyle = colorOf(scene, index);
    canvas.fillRect(left, level(high), stroke, level(low) + stroke - level(high));
    canvas.fillRect(left - side, level(open), side, stroke);
    canvas.fillRect(left + stroke, level(close), side, stroke);
  }
};
