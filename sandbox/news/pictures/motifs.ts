/*
 * Draws the picture for an article as SVG markup, one way of drawing for each subject. The table
 * at the end maps a subject to its function, which gets a canvas and the market's course and
 * returns the shapes joined into one string. SVG paints in the order of the markup, so the order
 * in which a function joins its pieces decides what lies in front. Colours come from the canvas's
 * palette, and canvas.between supplies the numbers that vary. Of all the functions, only the one
 * for indices reads the course.
 */
import type { Subject } from '../Article.ts';
import { type Canvas, HEIGHT, type Point, WIDTH } from './Canvas.ts';

/** The course of the market that the article is about, each value from 0 at its lowest to 1 at its highest. */
export type Course = readonly number[];

/**
 * Returns bare shapes, not a whole picture. A function that takes only the canvas still fits this
 * type, which is why most of them leave out the course.
 */
type Motif = (canvas: Canvas, course: Course) => string;

/**
 * Joins with an empty string, because the default of join would put commas between the shapes.
 */
const repeat = (count: number, draw: (index: number) => string): string =>
  Array.from({ length: count }, (_, index) => draw(index)).join('');

/** A line over the whole width that swings up and down. */
const wave = (canvas: Canvas, height: number, swing: number): Point[] => {
  // One length serves both sines, while each has a start of its own, so that two waves on the same
  // canvas need not run in step.
  const [length, start, second] = [canvas.between(260, 420), canvas.between(0, 6), canvas.between(0, 6)];
  return Array.from({ length: 41 }, (_, index): Point => {
    const x = (index * WIDTH) / 40;
    // The second sine is weaker and 2.3 times as fast, which makes the line look irregular.
    // Together they stay within 1.4 either way, so a swing of 70 moves the line by at most 98 from
    // its height.
    const rise = Math.sin(x / length + start) + 0.4 * Math.sin((2.3 * x) / length + second);
    return [x, height - swing * rise];
  });
};

/** Ribbons of thin lines that cross, and two rings that meet like two sides of a price. */
const currencies: Motif = (canvas) => {
  const [, , middle, bright, light] = canvas.palette;
  const ribbon = (colour: string) => {
    const [from, to] = [
      wave(canvas, canvas.between(200, 320), 70),
      wave(canvas, canvas.between(330, 470), 90),
    ];
    // The 16 lines blend from one wave into the other: index 0 lies on the first, index 15 on the
    // second. Blending point by point works because wave gives both the same 41 x positions. The
    // opacity climbs from 0.15 to 0.675, so the ribbon fades towards its first edge.
    return repeat(16, (index) =>
      canvas.line(
        from.map(([x, y], place): Point => [x, y + ((to[place]![1] - y) * index) / 15]),
        `stroke="${colour}" stroke-width="1.6" stroke-opacity="${0.15 + index * 0.035}"`,
      ),
    );
  };
  // The centres are 130 apart across and 50 down, about 139 in all. With radii of 128 the two
  // discs therefore overlap wherever x falls. They are painted between the ribbons, so one ribbon
  // passes behind them and one in front.
  const x = canvas.between(330, 400);
  return (
    ribbon(middle) +
    canvas.circle(x, 270, 128, `fill="${canvas.gradient([`${bright} .75`, `${bright} .1`], [1, 1])}"`) +
    canvas.circle(x + 130, 320, 128, `fill="${canvas.gradient([`${light} .1`, `${light} .6`], [1, 1])}"`) +
    ribbon(light)
  );
};

/** The facets of something cut and precious. */
const metals: Motif = (canvas) => {
  const [, deep, middle, bright, light] = canvas.palette;
  const columns = 9;
  const rows = 7;
  // Nine columns and seven rows of cells need 10 by 8 corners, kept row by row in one list. Index
  // 23, for example, is column 3 in row 2. Neighbouring facets take their corners from this list,
  // so they still meet exactly after the corners have been moved.
  const corners = Array.from({ length: (columns + 1) * (rows + 1) }, (_, index): Point => {
    const [column, row] = [index % (columns + 1), Math.floor(index / (columns + 1))];
    // Corners on the border stay where they are. If they moved inwards, the background would show
    // at the edge of the picture.
    const isEdge = column === 0 || row === 0 || column === columns || row === rows;
    const shift = isEdge ? 0 : 30;
    return [
      (column * WIDTH) / columns + canvas.between(-shift, shift),
      (row * HEIGHT) / rows + canvas.between(-shift, shift),
    ];
  });
  // The point that the light seems to fall on. Facets get darker with their distance from it.
  const [x, y] = [canvas.between(300, 500), canvas.between(200, 320)];
  const facet = (points: readonly Point[]) => {
    // The centre of the facet is the mean of its corners. The division by 3 means that facet takes
    // triangles only.
    const [middleX, middleY] = [0, 1].map(
      (axis) => points.reduce((sum, point) => sum + point[axis as 0 | 1], 0) / 3,
    );
    const distance = Math.hypot(middleX! - x, middleY! - y) / 420;
    // 1 at the light and 0 from 420 away, plus some chance so that neighbours differ. A facet 105
    // away with no chance added gets 0.75: it takes the lightest colour and an opacity of 0.80.
    // Chance can push the value below 0, hence Math.abs in the opacity.
    const shine = Math.max(0, 1 - distance) + canvas.between(-0.16, 0.16);
    const colour = shine > 0.72 ? light : shine > 0.5 ? bright : shine > 0.25 ? middle : deep;
    return canvas.polygon(
      points,
      `fill="${colour}" fill-opacity="${(0.35 + Math.abs(shine) * 0.6).toFixed(2)}"`,
    );
  };
  return repeat(columns * rows, (index) => {
    // The first corner of the cell. A row has 9 cells but 10 corners, so cell 10, the second of
    // the second row, starts at corner 11 and uses 11, 12, 21 and 22. Both triangles share the
    // diagonal from b to c.
    const start = Math.floor(index / columns) * (columns + 1) + (index % columns);
    const [a, b, c, d] = [start, start + 1, start + columns + 1, start + columns + 2].map(
      (corner) => corners[corner]!,
    );
    return facet([a!, b!, c!]) + facet([b!, d!, c!]);
  });
};

/** A low sun over slow, heavy waves. */
const energy: Motif = (canvas) => {
  const [night, deep, middle, bright, light] = canvas.palette;
  const x = canvas.between(280, 540);
  // From the brightest to the darkest. Each wave starts 68 lower than the one before and is
  // painted over it, so the dark ones come to the front.
  const layers = [bright, middle, deep, night];
  return (
    canvas.circle(x, 270, 250, `fill="${canvas.glow(light, 0.55)}"`) +
    canvas.circle(x, 270, 92, `fill="${canvas.gradient([light, bright])}"`) +
    repeat(layers.length, (index) =>
      canvas.area(
        wave(canvas, 330 + index * 68, 26),
        `fill="${canvas.gradient([`${layers[index]} .95`, `${layers[index]} .6`])}"`,
      ),
    )
  );
};

/** Fields in rows that run to the horizon. */
const harvest: Motif = (canvas) => {
  const [, deep, middle, bright, light] = canvas.palette;
  const horizon = canvas.between(210, 260);
  const x = canvas.between(250, 550);
  const rows = 22;
  return (
    canvas.circle(x, horizon - 20, 230, `fill="${canvas.glow(light, 0.7)}"`) +
    canvas.circle(x, horizon - 10, 58, `fill="${light}"`) +
    canvas.area(wave(canvas, horizon + 6, 16), `fill="${deep}"`) +
    repeat(rows, (index) => {
      // The edges of a strip at the bottom of the picture, measured from x. The strips span four
      // widths, from -2 to +2 times WIDTH, so that the outer ones run off the sides. Strip 11
      // begins at 0, right below the sun.
      const [from, to] = [index, index + 1].map((row) => ((row - rows / 2) / rows) * WIDTH * 4);
      // At the far end the same edges are drawn together to 16 percent, which gives the
      // perspective. The corners go round the strip, since another order would make it cross
      // itself. The far end lies at horizon + 30, just below the deepest point that the hills'
      // edge can reach, horizon + 28.4.
      const near: Point[] = [
        [x + from! * 0.16, horizon + 30],
        [x + to! * 0.16, horizon + 30],
        [x + to!, HEIGHT],
        [x + from!, HEIGHT],
      ];
      return canvas.polygon(near, `fill="${canvas.gradient([middle, index % 2 ? bright : middle])}"`);
    })
  );
};

/** Candles, as many as there is room for. */
const indices: Motif = (canvas, course) => {
  const [, , middle, bright, light] = canvas.palette;
  const count = 16;
  // Turns a value of the course into a height: 0 gives 460, 1 gives 160, as y grows downwards.
  // Indexes run from 0 to 16 and are spread over the course, so with 33 values index 5 reads value
  // 10 and index 16 the last. A shorter course repeats values. It must hold at least one, or the
  // heights become NaN.
  const level = (index: number) => 460 - 300 * course[Math.floor((index * (course.length - 1)) / count)]!;
  return (
    repeat(5, (index) =>
      canvas.line(
        [
          [0, 120 + index * 90],
          [WIDTH, 120 + index * 90],
        ],
        `stroke="${light}" stroke-opacity=".1" stroke-width="2"`,
      ),
    ) +
    repeat(count, (index) => {
      // A candle closes where the next one opens, so the row has no jumps.
      const [open, close] = [level(index), level(index + 1)];
      // The smaller y is the upper end. A candle that opens and closes at 250 still gets a body
      // from 250 to 260, so it stays visible.
      const [top, bottom] = [Math.min(open, close), Math.max(open, close, Math.min(open, close) + 10)];
      const x = 28 + index * 48;
      // A smaller y is a higher price, so close <= open means that the price rose or stood still.
      const paint =
        close <= open ? canvas.gradient([light, bright]) : canvas.gradient([middle, `${middle} .55`]);
      return (
        canvas.rect(
          x + 11,
          top - canvas.between(8, 44),
          4,
          bottom - top + canvas.between(50, 90),
          `fill="${light}" fill-opacity=".45"`,
        ) + canvas.rect(x, top, 26, bottom - top, `rx="5" fill="${paint}"`)
      );
    })
  );
};

/** Towers at night, some windows lit. */
const shares: Motif = (canvas) => {
  const [night, deep, middle, bright, light] = canvas.palette;
  const row = (base: number, colours: readonly string[], least: number, most: number) => {
    // Starts at or left of the edge, so the row does not begin with a gap. Each turn moves on by a
    // tower and a small space until the width is full.
    let x = canvas.between(-50, 0);
    let towers = '';
    while (x < WIDTH) {
      const [width, height] = [canvas.between(58, 104), canvas.between(least, most)];
      towers += canvas.rect(x, base - height, width, height + 80, `fill="${canvas.gradient(colours)}"`);
      // Windows start 18 below the roof and leave a margin at both sides. A tower 60 wide has room
      // for two columns, at 10 and 28. The rows go on to the bottom of the picture, whatever the
      // base.
      for (let top = base - height + 18; top < HEIGHT - 20; top += 26) {
        for (let left = x + 10; left < x + width - 14; left += 18) {
          if (canvas.between(0, 1) > 0.66) {
            towers += canvas.rect(
              left,
              top,
              8,
              12,
              `fill="${light}" fill-opacity="${canvas.between(0.25, 0.95).toFixed(2)}"`,
            );
          }
        }
      }
      x += width + canvas.between(2, 14);
    }
    return towers;
  };
  return (
    canvas.circle(canvas.between(180, 620), 190, 260, `fill="${canvas.glow(bright, 0.6)}"`) +
    row(540, [middle, deep], 220, 400) +
    row(600, [deep, night], 100, 260)
  );
};

/** Blocks that hang together. */
const coins: Motif = (canvas) => {
  const [, , middle, bright, light] = canvas.palette;
  const size = 64;
  const cells: Point[] = [];
  for (let row = 0; row < 7; row++) {
    for (let column = 0; column < 8; column++) {
      // Centres of a honeycomb. A hexagon standing on its point is about 1.73 times its radius
      // wide, and rows interlock at 1.5 times the radius, with odd rows moved by half a column.
      // Row 1, column 1 lies at 147.04, 106.
      cells.push([column * size * 1.74 + (row % 2 ? size * 0.87 : 0) - 20, row * size * 1.5 + 10]);
    }
  }
  const hexagon = ([x, y]: Point, radius: number): Point[] =>
    Array.from({ length: 6 }, (_, index) => [
      x + radius * Math.sin((index * Math.PI) / 3),
      y - radius * Math.cos((index * Math.PI) / 3),
    ]);
  // The filter keeps the order of the cells, so the line through the knots runs row by row from
  // the top.
  const knots = cells.filter(() => canvas.between(0, 1) > 0.62);
  return (
    cells
      .map((cell) =>
        canvas.polygon(
          hexagon(cell, size - 5),
          `fill="${middle}" fill-opacity="${canvas.between(0.05, 0.42).toFixed(2)}"`,
        ),
      )
      .join('') +
    canvas.line(knots, `stroke="${bright}" stroke-width="3" stroke-opacity=".55"`) +
    knots
      .map((cell) =>
        canvas.polygon(hexagon(cell, canvas.between(16, 38)), `fill="${canvas.gradient([light, bright])}"`),
      )
      .join('')
  );
};

/** Rings that are filled to different degrees. */
const economy: Motif = (canvas) => {
  const [, , middle, bright, light] = canvas.palette;
  const [x, y] = [canvas.between(340, 460), canvas.between(270, 320)];
  const colours = [light, bright, middle, bright, light];
  return repeat(5, (index) => {
    // Radii grow from 70 to 254. Steps of 46 with strokes of 26 leave 20 free between rings.
    const radius = 70 + index * 46;
    // In radians: a start anywhere on the circle, and a length of 2 to 5, which is less than the
    // full turn of about 6.28. No ring closes.
    const [start, length] = [canvas.between(0, 6.3), canvas.between(2, 5)];
    const arc = Array.from({ length: 61 }, (_, step): Point => {
      const angle = start + (length * step) / 60;
      return [x + radius * Math.cos(angle), y + radius * Math.sin(angle)];
    });
    return (
      canvas.circle(x, y, radius, `fill="none" stroke="${light}" stroke-opacity=".1" stroke-width="26"`) +
      canvas.line(arc, `stroke="${colours[index]}" stroke-width="26" stroke-opacity="${0.95 - index * 0.13}"`)
    );
  });
};

/** The plain shapes that everything is built of. */
const learning: Motif = (canvas) => {
  const [, deep, middle, bright, light] = canvas.palette;
  const size = 200;
  const colours = [middle, bright, light, deep];
  // Each shape fills a tile whose upper left corner is x, y. The two paths are quarter discs, one
  // centred on the lower right corner and one on the upper left.
  const shapes = [
    (x: number, y: number, paint: string) => canvas.circle(x + size / 2, y + size / 2, size / 2, paint),
    (x: number, y: number, paint: string) =>
      `<path d="M${x} ${y + size}A${size} ${size} 0 0 1 ${x + size} ${y}V${y + size}z" ${paint}/>`,
    (x: number, y: number, paint: string) =>
      canvas.polygon(
        [
          [x, y + size],
          [x + size / 2, y],
          [x + size, y + size],
        ],
        paint,
      ),
    (x: number, y: number, paint: string) =>
      `<path d="M${x} ${y}H${x + size}A${size} ${size} 0 0 1 ${x} ${y + size}z" ${paint}/>`,
    (x: number, y: number, paint: string) =>
      repeat(4, (index) => canvas.rect(x, y + index * 50 + 10, size, 26, paint)),
  ];
  return repeat(12, (index) => {
    const [x, y] = [(index % 4) * size, Math.floor(index / 4) * size];
    // The shape's colour is 1 to 3 places further on than the ground's, so the two differ: ground
    // 3 and step 2 give 5 % 4 = 1. This needs numbers that stay below the upper limit given to
    // between.
    const [ground, colour] = [Math.floor(canvas.between(0, 4)), Math.floor(canvas.between(1, 4))];
    const draw = shapes[Math.floor(canvas.between(0, shapes.length))]!;
    return (
      canvas.rect(x, y, size, size, `fill="${colours[ground]}"`) +
      draw(x, y, `fill="${colours[(ground + colour) % 4]}"`)
    );
  });
};

/**
 * The Record type makes the compiler ask for an entry here when Subject gains a member. The
 * subject line of an article has to match one of these keys, as readArticles takes it over with a
 * cast.
 */
export const motifs: Record<Subject, Motif> = {
  currencies,
  metals,
  energy,
  harvest,
  indices,
  shares,
  coins,
  economy,
  learning,
};
