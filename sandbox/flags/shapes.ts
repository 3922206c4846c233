/** Flags are drawn on a cloth of this size. */
export const WIDTH = 90;
export const HEIGHT = 60;

const round = (value: number): number => Number(value.toFixed(2));

export const rect = (x: number, y: number, width: number, height: number, colour: string): string =>
  `<rect x="${round(x)}" y="${round(y)}" width="${round(width)}" height="${round(height)}" fill="${colour}"/>`;

export const cloth = (colour: string): string => rect(0, 0, WIDTH, HEIGHT, colour);

/** From top to bottom. The weights say how broad the stripes are beside each other. */
export const stripes = (colours: string, weights?: readonly number[]): string =>
  bands(colours, weights, false);

/** From the pole to the fly. */
export const pales = (colours: string, weights?: readonly number[]): string => bands(colours, weights, true);

const bands = (colours: string, weights: readonly number[] | undefined, isUpright: boolean): string => {
  const list = colours.split(' ');
  const shares = weights ?? list.map(() => 1);
  const unit = (isUpright ? WIDTH : HEIGHT) / shares.reduce((sum, share) => sum + share, 0);
  let start = 0;
  return list
    .map((colour, index) => {
      const from = start;
      const length = shares[index]! * unit;
      start += length;
      return isUpright ? rect(from, 0, length, HEIGHT, colour) : rect(0, from, WIDTH, length, colour);
    })
    .join('');
};

/** The cross of the north, its upright nearer to the pole. */
export const cross = (colour: string, breadth: number, x = 32): string =>
  rect(x - breadth / 2, 0, breadth, HEIGHT, colour) + rect(0, (HEIGHT - breadth) / 2, WIDTH, breadth, colour);

export const disc = (x: number, y: number, radius: number, colour: string): string =>
  `<circle cx="${round(x)}" cy="${round(y)}" r="${round(radius)}" fill="${colour}"/>`;

export const polygon = (points: readonly (readonly [number, number])[], colour: string): string =>
  `<polygon points="${points.map(([x, y]) => `${round(x)},${round(y)}`).join(' ')}" fill="${colour}"/>`;

export const triangle = (depth: number, colour: string): string =>
  polygon(
    [
      [0, 0],
      [depth, HEIGHT / 2],
      [0, HEIGHT],
    ],
    colour,
  );

/** A star that stands on two of its points, or is turned by some degrees. */
export const star = (
  x: number,
  y: number,
  radius: number,
  colour: string,
  { points = 5, turn = 0, depth = 0.382 }: { points?: number; turn?: number; depth?: number } = {},
): string =>
  polygon(
    Array.from({ length: 2 * points }, (_, index): [number, number] => {
      const angle = (index * Math.PI) / points + (turn * Math.PI) / 180;
      const reach = index % 2 === 0 ? radius : radius * depth;
      return [x + reach * Math.sin(angle), y - reach * Math.cos(angle)];
    }),
    colour,
  );

/** A moon in the colour of the first disc, cut out by one in the colour behind it. */
export const crescent = (x: number, y: number, radius: number, colour: string, behind: string): string =>
  disc(x, y, radius, colour) + disc(x + radius * 0.26, y, radius * 0.8, behind);

/** From corner to corner, without reaching over the edges. */
export const saltire = (colour: string, breadth: number): string => {
  const diagonal = Math.hypot(WIDTH, HEIGHT);
  const [x, y] = [(breadth * diagonal) / HEIGHT / 2, (breadth * diagonal) / WIDTH / 2];
  const bar: [number, number][] = [
    [0, 0],
    [x, 0],
    [WIDTH, HEIGHT - y],
    [WIDTH, HEIGHT],
    [WIDTH - x, HEIGHT],
    [0, y],
  ];
  return (
    polygon(bar, colour) +
    polygon(
      bar.map(([left, top]) => [WIDTH - left, top]),
      colour,
    )
  );
};
