import type { BrowserContext, Frame, Page } from 'playwright-core';

/** Places and lengths are CSS pixels from the corner of the chart's frame. */
type PaintedText = { text: string; x: number; y: number };

export type DrawnCandle = {
  x: number;
  /** Of its body. */
  width: number;
  /** Green or red, in either theme. */
  direction: 'up' | 'down';
  /** Such as "#008500". */
  color: string;
  top: number;
  bottom: number;
  /** Read off the price axis, so exact to about `pricePerPixel`. */
  high: number;
  low: number;
};

type Recorded = PaintedText & { ground?: string };
type RecordingCanvas = HTMLCanvasElement & { painted?: Recorded[]; ground?: string };

const record = () => {
  const { prototype } = CanvasRenderingContext2D;
  const { fillText, fillRect, clearRect, fill } = prototype;
  const erase = (context: CanvasRenderingContext2D, ...[x, y, width, height]: number[]) => {
    const canvas: RecordingCanvas = context.canvas;
    const { a, d } = context.getTransform();
    if (x! <= 0 && y! <= 0 && width! * a >= canvas.width - 1 && height! * d >= canvas.height - 1) {
      canvas.painted = [];
      canvas.ground = undefined;
    }
  };
  prototype.fillRect = function (...box) {
    if (box[0] <= 0 && box[1] <= 0) erase(this, ...box);
    fillRect.apply(this, box);
  };
  prototype.clearRect = function (...box) {
    erase(this, ...box);
    clearRect.apply(this, box);
  };
  prototype.fill = function (this: CanvasRenderingContext2D, ...rest: unknown[]) {
    (this.canvas as RecordingCanvas).ground = String(this.fillStyle);
    Reflect.apply(fill, this, rest);
  };
  prototype.fillText = function (text, x, y, ...rest) {
    const canvas: RecordingCanvas = this.canvas;
    const { a, d, e, f } = this.getTransform();
    canvas.painted ??= [];
    const { actualBoundingBoxAscent: above, actualBoundingBoxDescent: below } = this.measureText(text);
    const middle = y + (below - above) / 2;
    if (text) canvas.painted.push({ text, x: x * a + e, y: middle * d + f, ground: canvas.ground });
    canvas.ground = undefined;
    fillText.call(this, text, x, y, ...rest);
  };
};

/** A canvas does not tell what was written on it. Call this before the chart opens, or `readChart` finds no text. */
export const recordPaintedTexts = (target: Page | BrowserContext): Promise<unknown> =>
  target.addInitScript(record);

const look = () => {
  const rows = [...document.querySelectorAll('tr')].filter((row) => row.querySelector('canvas'));
  const textsIn = (element: Element | undefined) =>
    [...(element?.querySelectorAll<RecordingCanvas>('canvas') ?? [])].flatMap((canvas) => {
      const { left, top, width } = canvas.getBoundingClientRect();
      const scale = width / canvas.width;
      return (canvas.painted ?? []).map((each) => ({
        ...each,
        x: left + each.x * scale,
        y: top + each.y * scale,
      }));
    });

  const canvas = rows[0]!.cells[1]!.querySelector('canvas')!;
  const { width, height } = canvas;
  const ratio = width / canvas.getBoundingClientRect().width;
  // Reading the chart's own canvas again and again would make the browser draw it another way.
  const copy = Object.assign(document.createElement('canvas'), { width, height }).getContext('2d')!;
  copy.drawImage(canvas, 0, 0);
  const { data } = copy.getImageData(0, 0, width, height);
  const colorAt = (x: number, y: number) => {
    const at = (y * width + x) * 4;
    const [red, green, blue] = [data[at]!, data[at + 1]!, data[at + 2]!];
    const isGreen = green > 100 && red < 30 && green > blue + 40;
    const isRed = red > 180 && green < 85 && blue < 90 && Math.abs(green - blue) < 25;
    return isGreen || isRed ? (red << 16) | (green << 8) | blue : 0;
  };

  // A dotted or dashed line crosses the whole pane. Its rows count only where a candle goes on beside them.
  const isLine = Array.from({ length: height }, (_, y) => {
    let pieces = 0;
    let filled = 0;
    for (let x = 0; x < width; x++) {
      const color = colorAt(x, y);
      if (color && !colorAt(x, y - 2 * Math.ceil(ratio)) && !colorAt(x, y + 2 * Math.ceil(ratio))) filled++;
      if (color && x > width - 16 * ratio) pieces++;
    }
    return pieces > 0 && filled > width / 12;
  });
  type Shape = { left: number; right: number; top: number; bottom: number; color: number };
  const shapes: Shape[] = [];
  for (let x = 0; x < width; x++) {
    for (let y = 0; y < height; y++) {
      const color = isLine[y] ? 0 : colorAt(x, y);
      if (!color) continue;
      const shape = shapes.at(-1);
      if (shape && shape.right >= x - 1) {
        Object.assign(shape, { right: x, top: Math.min(shape.top, y), bottom: Math.max(shape.bottom, y) });
      } else {
        shapes.push({ left: x, right: x, top: y, bottom: y, color });
      }
    }
  }
  return {
    texts: textsIn(document.body),
    paneTexts: textsIn(rows[0]!.cells[1]),
    priceAxis: textsIn(rows[0]!.cells[2]),
    timeAxis: textsIn(rows.at(-1)),
    shapes: shapes
      .filter(({ left, right }) => left > 0 && right < width - 1)
      .map(({ left, right, top, bottom, color }) => ({
        x: (left + right + 1) / 2 / ratio,
        width: (right + 1 - left) / ratio,
        top: top / ratio,
        bottom: (bottom + 1) / ratio,
        color,
      })),
  };
};

/**
 * What the chart page has drawn in its first pane. Candles are told by their green and red, so they are found
 * best without indicators over them; one that the edge cuts, or that lies flat on the live line, is left out.
 * Zoomed far out they touch, and cannot be told apart.
 */
export const readChart = async (frame: Frame, { decimalSeparator = '.' } = {}) => {
  const { texts, paneTexts, priceAxis, timeAxis, shapes } = await frame.evaluate(look);
  const toNumber = (text: string) =>
    Number(
      text
        .split(decimalSeparator)
        .map((part) => part.replace(/[^\d-]/g, ''))
        .join('.'),
    );
  const priceMarks = priceAxis.filter(({ ground }) => !ground).sort((a, b) => a.y - b.y);
  const [first, last] = [priceMarks[0], priceMarks.at(-1)];
  const pricePerPixel =
    first && last ? (toNumber(first.text) - toNumber(last.text)) / (last.y - first.y) : NaN;
  const priceAt = (y: number) => (first ? toNumber(first.text) - (y - first.y) * pricePerPixel : NaN);
  const priceLabels = priceAxis.filter(({ ground }) => ground);

  return {
    /** All that is written on the canvases, in every pane. */
    texts: texts.map(({ text }) => text),
    /** What is written over the bars: the legends. */
    paneTexts: paneTexts as PaintedText[],
    /** The scale of the price axis, from the top. */
    priceMarks: priceMarks as PaintedText[],
    /** The labels on the price axis that have a ground of their own: bid, ask and those of other lines. */
    priceLabels,
    /** The text of the bid's label, which is painted first. Its colour would not tell it from a stop loss. */
    livePrice: priceLabels[0]?.text,
    /** From the left. */
    timeMarks: timeAxis.sort((a, b) => a.x - b.x) as PaintedText[],
    pricePerPixel,
    priceAt,
    /** From the left. */
    candles: shapes.map(
      ({ color, ...shape }): DrawnCandle => ({
        ...shape,
        direction: color >> 16 < 100 ? 'up' : 'down',
        color: `#${color.toString(16).padStart(6, '0').toUpperCase()}`,
        high: priceAt(shape.top + 0.5),
        low: priceAt(shape.bottom - 0.5),
      }),
    ),
  };
};
