import { hashText, noise } from '../../world/noise.ts';

export const WIDTH = 800;
export const HEIGHT = 600;

/** From the deepest to the brightest. */
export type Palette = readonly [night: string, deep: string, middle: string, bright: string, light: string];

export type Point = readonly [x: number, y: number];

const round = (value: number): number => Math.round(value * 10) / 10;

/** What a motif draws with. The same name gives the same picture. */
export class Canvas {
  readonly palette: Palette;
  private readonly seed: number;
  private readonly definitions: string[] = [];
  private drawn = 0;

  constructor(name: string, palette: Palette) {
    this.seed = hashText(name);
    this.palette = palette;
  }

  /** The next chance number between the two. */
  between(least: number, most: number): number {
    this.drawn += 1;
    return least + ((noise(this.seed, this.drawn) + 1) / 2) * (most - least);
  }

  /** A paint that runs from one colour to others, down or in the direction given. Each may end in its opacity. */
  gradient(colours: readonly string[], [x, y]: Point = [0, 1]): string {
    return this.define(`linearGradient x1="0" y1="0" x2="${x}" y2="${y}"`, colours);
  }

  /** A paint that is strongest in the middle. */
  glow(colour: string, opacity: number): string {
    return this.define('radialGradient', [`${colour} ${opacity}`, `${colour} 0`]);
  }

  circle(x: number, y: number, radius: number, attributes: string): string {
    return `<circle cx="${round(x)}" cy="${round(y)}" r="${round(radius)}" ${attributes}/>`;
  }

  rect(x: number, y: number, width: number, height: number, attributes: string): string {
    return `<rect x="${round(x)}" y="${round(y)}" width="${round(width)}" height="${round(height)}" ${attributes}/>`;
  }

  polygon(points: readonly Point[], attributes: string): string {
    return `<path d="${this.trace(points)}z" ${attributes}/>`;
  }

  line(points: readonly Point[], attributes: string): string {
    return `<path d="${this.trace(points)}" fill="none" stroke-linecap="round" stroke-linejoin="round" ${attributes}/>`;
  }

  /** All below the line, down to the edge. */
  area(points: readonly Point[], attributes: string): string {
    const [first, last] = [points[0]!, points.at(-1)!];
    return this.polygon([[first[0], HEIGHT], ...points, [last[0], HEIGHT]], attributes);
  }

  write(content: string): string {
    return `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}" viewBox="0 0 ${WIDTH} ${HEIGHT}"><defs>${this.definitions.join('')}</defs>${content}</svg>`;
  }

  private trace(points: readonly Point[]): string {
    return `M${points.map(([x, y]) => `${round(x)} ${round(y)}`).join('L')}`;
  }

  private define(element: string, colours: readonly string[]): string {
    const id = `g${this.definitions.length}`;
    const stops = colours.map((text, index) => {
      const [colour, opacity = '1'] = text.split(' ');
      const offset = round((100 * index) / (colours.length - 1));
      return `<stop offset="${offset}%" stop-color="${colour}" stop-opacity="${opacity}"/>`;
    });
    this.definitions.push(`<${element} id="${id}">${stops.join('')}</${element.split(' ')[0]}>`);
    return `url(#${id})`;
  }
}
