/*
 * Draws the picture of an issue as SVG: a backdrop, the motif of its subject and, for most
 * subjects, the line of its first market's prices. The name settles the palette and the chance
 * numbers, while the course comes from the world at the issue's time. The canvas counts its chance
 * numbers and gathers its gradients as it goes, so the order of the drawing calls is part of the
 * result.
 */
import { hashText } from '../../world/noise.ts';
import type { World } from '../../world/World.ts';
import type { Issue, Subject } from '../Article.ts';
import { Canvas, HEIGHT, type Palette, type Point, WIDTH } from './Canvas.ts';
import { type Course, motifs } from './motifs.ts';

const DAY = 86_400_000;
const POINTS = 64;

/**
 * A name picks its palette by the length of the list, so adding or removing one can recolour
 * existing pictures of that subject.
 */
const PALETTES: Record<Subject, readonly Palette[]> = {
  currencies: [
    ['#071330', '#12306b', '#2c6bd1', '#39b6e8', '#c6f3ff'],
    ['#160b33', '#3a1d78', '#6c48d8', '#a98bff', '#f0e5ff'],
    ['#04211f', '#0a4a48', '#11887f', '#3fd0b0', '#d5fff0'],
  ],
  metals: [
    ['#1f1204', '#6b4410', '#b97d1d', '#f0bd45', '#fff0b8'],
    ['#12161f', '#37435a', '#71839f', '#b3c3d9', '#f4f8ff'],
    ['#210d0a', '#6e2f1f', '#b8603d', '#eb9f74', '#ffe3cf'],
  ],
  energy: [
    ['#0a0f1f', '#3a1c3f', '#a33a3a', '#f0763a', '#ffd68a'],
    ['#06141f', '#0d3a4f', '#1b7a87', '#f09a4a', '#ffe9b0'],
  ],
  harvest: [
    ['#12210c', '#2f5a22', '#6d9a32', '#d9b640', '#fff1bb'],
    ['#24120a', '#6a3413', '#b9691f', '#e8a94a', '#ffeccb'],
  ],
  indices: [
    ['#06101f', '#102a4a', '#3a6ea8', '#2fc39a', '#d3fff0'],
    ['#130c24', '#35205f', '#8450b8', '#ff8a7a', '#ffe3d6'],
  ],
  shares: [
    ['#070a1c', '#1a2350', '#3d4f9e', '#f2876b', '#ffe3a8'],
    ['#05141c', '#0f3a48', '#2a7286', '#61c9c3', '#f3ffd9'],
    ['#150a1e', '#3b1a50', '#77408f', '#f06fa0', '#ffe1c9'],
  ],
  coins: [
    ['#120a26', '#2f1a66', '#6a3fd6', '#f59a3c', '#ffe7b8'],
    ['#04161c', '#083f4d', '#0f8a96', '#5be0c0', '#e3fff5'],
  ],
  economy: [
    ['#0a1128', '#1b2c5e', '#3f62b5', '#f26d7d', '#ffd9a6'],
    ['#0b1d1a', '#1c4b44', '#2f8f7d', '#f4c152', '#fff3cd'],
  ],
  learning: [
    ['#11183a', '#21337a', '#3d6ef0', '#ffb03a', '#fff0d0'],
    ['#1d1030', '#4b2673', '#e0567a', '#ffc861', '#fff3e0'],
    ['#0b2230', '#17506b', '#25a5a0', '#ff8b5e', '#fdf1dc'],
  ],
};

/** Subjects in which the course would only be in the way, or is the picture itself. */
const WITHOUT_LINE: readonly Subject[] = ['indices', 'learning'];

/** The month before the article came out. */
const readCourse = (world: World, { article, time }: Issue): Course => {
  // The article must name at least one instrument, and the first must be listed.
  const market = world.find(article.symbols[0]!)!;
  // The samples run from old to new. The last, index 63, is the issue's own time; the first lies
  // 63 * 30 / 64, about 29.5 days, before it.
  const prices = Array.from({ length: POINTS }, (_, index) =>
    market.price(market.terms.schedule.lastOpen(time - ((POINTS - 1 - index) * 30 * DAY) / POINTS)),
  );
  const [low, high] = [Math.min(...prices), Math.max(...prices)];
  // Scaled from 0 at the lowest price to 1 at the highest. When all prices are equal, dividing by
  // 1 gives 0 instead of NaN.
  return prices.map((price) => (price - low) / (high - low || 1));
};

const drawCourse = (canvas: Canvas, course: Course): string => {
  const [night, , , , light] = canvas.palette;
  // SVG counts y downwards, so the lowest price lies at 500 and the highest at 310. The line ends
  // at x = 730, which leaves room for the glowing dot.
  const points = course.map(
    (value, index): Point => [(index * (WIDTH - 70)) / (POINTS - 1), 500 - 190 * value],
  );
  const [x, y] = points.at(-1)!;
  // Later shapes cover earlier ones: the shade, the dark border, the bright line and then its end.
  // The extra point carries the shade on to the right edge.
  return (
    canvas.area([...points, [WIDTH, y]], `fill="${canvas.gradient([`${night} .15`, `${night} .8`])}"`) +
    canvas.line(points, `stroke="${night}" stroke-width="14" stroke-opacity=".35"`) +
    canvas.line(points, `stroke="${light}" stroke-width="6"`) +
    canvas.circle(x, y, 34, `fill="${canvas.glow(light, 0.8)}"`) +
    canvas.circle(x, y, 10, `fill="${light}"`)
  );
};

/** A picture of the article's subject, with the course that its first market has really taken. */
export const drawPicture = (world: World, issue: Issue): string => {
  const { name, subject } = issue.article;
  const palettes = PALETTES[subject];
  // >>> 0 makes a negative hash positive: -1 becomes 4294967295, which gives index 0 of three,
  // where -1 % 3 would find no palette.
  const canvas = new Canvas(name, palettes[(hashText(name) >>> 0) % palettes.length]!);
  const course = readCourse(world, issue);
  const [night, deep, middle] = canvas.palette;
  // Another call of between ahead of the motif would shift every chance number after it. The
  // content is complete before write runs, so the gradients it refers to are already defined.
  return canvas.write(
    canvas.rect(0, 0, WIDTH, HEIGHT, `fill="${canvas.gradient([deep, night], [canvas.between(0, 1), 1])}"`) +
      canvas.circle(
        canvas.between(0, WIDTH),
        canvas.between(0, 200),
        420,
        `fill="${canvas.glow(middle, 0.7)}"`,
      ) +
      motifs[subject](canvas, course) +
      (WITHOUT_LINE.includes(subject) ? '' : drawCourse(canvas, course)),
  );
};
