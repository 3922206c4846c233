/*
 * Draws the closes as a two-coloured line, alone or over a gradient. The mountain fills its shade
 * first and then calls the line, which therefore lies on top.
 */
import { withAlpha } from '../withAlpha';
import type { Scene } from './Scene';

const LINE_WIDTH = 1.75;

/** The line of the closes. Each piece has the colour of its own rise or fall. */
export const drawLine = ({ canvas, theme, bars, from, to, x, y, pixelRatio }: Scene): void => {
  const colorAt = (index: number) =>
    bars[index]!.close < (bars[index - 1]?.close ?? 0) ? theme.downColor : theme.upColor;
  canvas.lineWidth = LINE_WIDTH * pixelRatio;
  canvas.lineCap = 'round';
  canvas.lineJoin = 'round';
  // One path per colour means two strokes in all, however many bars are in view.
  for (const color of [theme.downColor, theme.upColor]) {
    canvas.beginPath();
    for (let index = from + 1; index <= to; index++) {
      if (colorAt(index) !== color) continue;
      // A new piece starts at the previous close when the colour changes. Within a run the path
      // goes on, so its corners are joined.
      if (index === from + 1 || colorAt(index - 1) !== color) {
        canvas.moveTo(x(index - 1), y(bars[index - 1]!.close));
      }
      canvas.lineTo(x(index), y(bars[index]!.close));
    }
    canvas.strokeStyle = color;
    canvas.stroke();
  }
  // The dot marks the newest close, so it is left out when the last bar drawn is not the last one
  // held.
  if (to < bars.length - 1) return;
  canvas.beginPath();
  canvas.arc(x(to), y(bars[to]!.close), 3 * pixelRatio, 0, 2 * Math.PI);
  canvas.fillStyle = colorAt(to);
  canvas.fill();
};

/** The same line over a shade, whose colour says whether the price has risen across the view. */
export const drawMountain = (scene: Scene): void => {
  const { canvas, theme, bars, from, to, x, y, height } = scene;
  // An unchanged price takes the up colour.
  const color = bars[to]!.close < bars[from]!.close ? theme.downColor : theme.upColor;
  const shade = canvas.createLinearGradient(0, 0, 0, height);
  shade.addColorStop(0, withAlpha(color, 0.3));
  shade.addColorStop(1, withAlpha(color, 0.02));
  canvas.beginPath();
  canvas.moveTo(x(from), height);
  for (let index = from; index <= to; index++) canvas.lineTo(x(index), y(bars[index]!.close));
  canvas.lineTo(x(to), height);
  canvas.fillStyle = shade;
  canvas.fill();
  drawLine(scene);
};
