import { hairline } from '../series/widths';

/** A canvas whose units are the screen's pixels, of which `ratio` make a point. */
export type Brush = { canvas: CanvasRenderingContext2D; ratio: number };

export type Stroke = { color: string; dashes?: readonly number[]; alpha?: number };

/** The room between the pane's left edge and the tags. */
export const TAG_INSET = 10;

export const stroke = (
  { canvas, ratio }: Brush,
  { color, dashes = [], alpha = 1 }: Stroke,
  points: number[][],
) => {
  const width = hairline(ratio);
  const sharpen = (value = 0) => Math.round(value * ratio) + (width % 2) / 2;
  canvas.lineWidth = width;
  canvas.strokeStyle = color;
  canvas.globalAlpha = alpha;
  canvas.setLineDash(dashes.map((length) => length * ratio));
  canvas.beginPath();
  for (const [x, y] of points) canvas.lineTo(sharpen(x), sharpen(y));
  canvas.stroke();
};

export const strokeLevel = (brush: Brush, look: Stroke, y: number, from: number, to: number): void =>
  stroke(brush, look, [
    [from, y],
    [to, y],
  ]);

/** Ties a tag to its line, from which others may have pushed it. */
export const strokeLeader = (brush: Brush, color: string, lineY: number, tagY: number): void =>
  stroke(brush, { color }, [
    [0, lineY],
    [TAG_INSET + 1, Math.round(tagY)],
  ]);
