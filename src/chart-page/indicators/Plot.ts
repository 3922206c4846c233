import { bodySide, hairline } from '../series/widths';

type Column = readonly number[];

/** Where an indicator is drawn. Lengths are pixels of the device, so that edges stay sharp. */
export type PlotArea = {
  canvas: CanvasRenderingContext2D;
  /** The first and the last index that reach into the view. Either may lie beyond the bars. */
  from: number;
  to: number;
  x(index: number): number;
  y(value: number): number;
  /** From one bar to the next. */
  spacing: number;
  pixelRatio: number;
  width: number;
};

type Stroke = { color: string; width?: number; alpha?: number; isDashed?: boolean };

/** Draws lines, shades and bars for the indexes in view, and for no others. */
export class Plot {
  private readonly area: PlotArea;

  constructor(area: PlotArea) {
    this.area = area;
  }

  /** The same plot with every value that many bars further to the right. */
  shifted(bars: number): Plot {
    const { from, to, x } = this.area;
    return new Plot({ ...this.area, from: from - bars, to: to - bars, x: (index) => x(index + bars) });
  }

  line(column: Column, stroke: Stroke): void {
    const { canvas, x, y } = this.area;
    const [first, last] = this.findSpan(column);
    canvas.beginPath();
    for (let index = first; index <= last; index++) canvas.lineTo(x(index), y(column[index]!));
    this.stroke(stroke);
  }

  level(value: number, stroke: Omit<Stroke, 'width'>): void {
    const { canvas, y, width, pixelRatio } = this.area;
    const thickness = hairline(pixelRatio);
    const at = Math.round(y(value) - thickness / 2) + thickness / 2;
    canvas.beginPath();
    canvas.moveTo(0, at);
    canvas.lineTo(width, at);
    this.stroke({ ...stroke, width: thickness / pixelRatio });
  }

  /** Shades the whole width between two levels. */
  band(one: number, other: number, color: string, alpha: number): void {
    const { canvas, y, width } = this.area;
    this.fillWith(color, alpha);
    canvas.fillRect(0, y(one), width, y(other) - y(one));
  }

  /** Shades the space between two lines. */
  channel(one: Column, other: Column, color: string, alpha: number): void {
    const { canvas, x, y } = this.area;
    const [first, last] = this.findSpan(one);
    canvas.beginPath();
    for (let index = first; index <= last; index++) canvas.lineTo(x(index), y(one[index]!));
    for (let index = last; index >= first; index--) canvas.lineTo(x(index), y(other[index]!));
    this.fillWith(color, alpha);
    canvas.fill();
  }

  /** Shades what a line encloses between a level and the end of the scale. */
  excess(column: Column, level: number, end: number, color: string, alpha: number): void {
    const { canvas, x, y, width } = this.area;
    const [first, last] = this.findSpan(column);
    canvas.save();
    canvas.beginPath();
    canvas.rect(0, y(level), width, y(end) - y(level));
    canvas.clip();
    canvas.beginPath();
    canvas.moveTo(x(first), y(level));
    for (let index = first; index <= last; index++) canvas.lineTo(x(index), y(column[index]!));
    canvas.lineTo(x(last), y(level));
    this.fillWith(color, alpha);
    canvas.fill();
    canvas.restore();
  }

  /** Bars that stand on zero, as wide as the candles. */
  bars(column: Column, colorAt: (index: number) => string, alpha: number): void {
    const { canvas, x, y, spacing, pixelRatio } = this.area;
    const [first, last] = this.findSpan(column);
    const core = hairline(pixelRatio);
    const side = bodySide(spacing, core);
    const zero = Math.round(y(0));
    for (let index = first; index <= last; index++) {
      const height = y(column[index]!) - y(0);
      this.fillWith(colorAt(index), alpha);
      canvas.fillRect(
        Math.round(x(index) - core / 2) - side,
        zero,
        core + 2 * side,
        Math.sign(height) * Math.ceil(Math.abs(height)),
      );
    }
  }

  /** The indexes in view that have a value. Values are missing only at a column's start. */
  private findSpan(column: Column): [number, number] {
    const last = Math.min(this.area.to, column.length - 1);
    let first = Math.max(0, this.area.from);
    while (first <= last && Number.isNaN(column[first])) first++;
    return [first, last];
  }

  private fillWith(color: string, alpha: number): void {
    this.area.canvas.fillStyle = color;
    this.area.canvas.globalAlpha = alpha;
  }

  private stroke({ color, width = 1.25, alpha = 1, isDashed }: Stroke): void {
    const { canvas, pixelRatio } = this.area;
    canvas.strokeStyle = color;
    canvas.globalAlpha = alpha;
    canvas.lineWidth = width * pixelRatio;
    canvas.lineJoin = 'round';
    canvas.setLineDash(isDashed ? [3 * pixelRatio, 3 * pixelRatio] : []);
    canvas.stroke();
  }
}
