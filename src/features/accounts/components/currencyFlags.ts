/** An area in a colour, or with a width a line. Later layers cover earlier ones. */
export type FlagLayer = readonly [color: string, path: string, lineWidth?: number];

const WHITE = '#FFFFFF';
const RED = '#D8232F';
const NAVY = '#17357A';

/**
 * `h` and `v` are relative while `H` is absolute, so the last stroke returns to the left edge:
 * `box(0, 12, 24, 12)` gives `M0 12h24v12H0Z`.
 */
const box = (x: number, y: number, width: number, height: number) => `M${x} ${y}h${width}v${height}H${x}Z`;

/**
 * Covers the whole square, so as a flag's first layer it leaves no gap beneath the others.
 */
const GROUND = box(0, 0, 24, 24);

/**
 * Two half circles, starting at the leftmost point, because an arc that ends where it starts draws
 * nothing. `disc(12, 12, 5.5)` starts at 6.5 and goes 11 to the right and back.
 */
const disc = (x: number, y: number, radius: number) =>
  `M${x - radius} ${y}a${radius} ${radius} 0 1 0 ${2 * radius} 0a${radius} ${radius} 0 1 0 ${-2 * radius} 0Z`;

/** Places around a middle, the first one at the top. */
const ring = (count: number, x: number, y: number, radius: number) =>
  Array.from({ length: count }, (_, index) => {
    // Angles run clockwise from the top, as y grows downwards and the cosine is subtracted. With
    // 12 places each step is 30 degrees, so index 3 lies straight to the right of the middle.
    const angle = (2 * Math.PI * index) / count;
    return [x + radius * Math.sin(angle), y - radius * Math.cos(angle)] as const;
  });

const star = (x: number, y: number, radius: number) => {
  const points = ring(5, x, y, radius);
  // Joining every second point makes the lines cross into a star; in the order 0 to 4 they would
  // make a pentagon. The indices stay within the five points of `ring`, which is what the `!`
  // relies on.
  return `M${[0, 2, 4, 1, 3].map((index) => points[index]!.join(' ')).join('L')}Z`;
};

/**
 * Puts all the stars into one path, so they form a single layer.
 */
const stars = (places: readonly (readonly [number, number])[], radius: number) =>
  places.map(([x, y]) => star(x, y, radius)).join('');

/**
 * Line widths scale with `size`, but the navy ground stays 24 wide. At 24 the white diagonals are
 * 4 wide and the red ones 1.5.
 */
const unionFlag = (size: number): FlagLayer[] => {
  const saltire = `M0 0L${size} ${size}M${size} 0L0 ${size}`;
  const cross = `M${size / 2} 0V${size}M0 ${size / 2}H${size}`;
  // White has to come before red, or it would hide the narrower red lines. Both use the same path,
  // and only the colour keeps their keys in `CurrencyFlagView` apart.
  return [
    [NAVY, GROUND],
    [WHITE, saltire, size / 6],
    [RED, saltire, size / 16],
    [WHITE, cross, size / 3.6],
    [RED, cross, size / 6],
  ];
};

/**
 * The ends of the thick diagonals stick out of the 13 unit corner, so an L-shaped navy area is
 * laid over everything to the right and below.
 */
const ENSIGN: FlagLayer[] = [...unionFlag(13), [NAVY, 'M13 0H24V24H0V13H13Z']];

// biome-ignore format: four places
const SOUTHERN_CROSS = [[18, 7.5], [21, 12], [17.5, 18.5], [15, 13]] as const;

/** On a square of 24 units, of which a circle is seen. They are simplified for that size. */
export const currencyFlags: ReadonlyMap<string, readonly FlagLayer[]> = new Map<string, FlagLayer[]>([
  [
    'AED',
    [
      [WHITE, GROUND],
      ['#0B8443', box(0, 0, 24, 8)],
      ['#151515', box(0, 16, 24, 8)],
      [RED, box(0, 0, 8, 24)],
    ],
  ],
  ['AUD', [...ENSIGN, [WHITE, stars(SOUTHERN_CROSS, 1.4) + star(8, 18, 2.6)]]],
  [
    'CAD',
    [
      [RED, GROUND],
      [WHITE, box(5.5, 0, 13, 24)],
      [
        RED,
        'M12 6l1.2 2.3 1.2-.5-.6 3.2 1.5-1.3.4.9 1.5-.2-.6 1.9.7.5-2.9 2.2.3 1.1-2.3-.3V18h-.8v-2.2l-2.3.3.3-1.1-2.9-2.2.7-.5-.6-1.9 1.5.2.4-.9 1.5 1.3-.6-3.2 1.2.5Z',
      ],
    ],
  ],
  [
    'CHF',
    [
      [RED, GROUND],
      [WHITE, 'M12 5.5v13M5.5 12h13', 4],
    ],
  ],
  [
    'EUR',
    [
      ['#1443A8', GROUND],
      ['#FFD21F', stars(ring(12, 12, 12, 7.4), 1.5)],
    ],
  ],
  ['GBP', unionFlag(24)],
  [
    'HKD',
    [
      [RED, GROUND],
      [
        WHITE,
        ring(5, 12, 12, 7.5)
          .map(([x, y]) => `M12 12A4 4 0 0 1 ${x} ${y}A8 8 0 0 1 12 12Z`)
          .join(''),
      ],
    ],
  ],
  [
    'JPY',
    [
      [WHITE, GROUND],
      [RED, disc(12, 12, 5.5)],
    ],
  ],
  ['NZD', [...ENSIGN, [WHITE, stars(SOUTHERN_CROSS, 2)], [RED, stars(SOUTHERN_CROSS, 1.2)]]],
  [
    'PLN',
    [
      [WHITE, GROUND],
      [RED, box(0, 12, 24, 12)],
    ],
  ],
  [
    'SGD',
    [
      [WHITE, GROUND],
      [RED, box(0, 0, 24, 12)],
      [WHITE, disc(9, 7, 3.6)],
      [RED, disc(10.5, 7, 3.3)],
      [WHITE, stars(ring(5, 13, 7, 2.2), 0.95)],
    ],
  ],
  [
    'USD',
    [
      [WHITE, GROUND],
      [RED, [0, 1, 2, 3, 4].map((row) => box(0, (row * 48) / 9, 24, 24 / 9)).join('')],
      [NAVY, box(0, 0, 13, 40 / 3)],
      [WHITE, [3.5, 7, 10.5].flatMap((x) => [3.6, 7.1, 10.6].map((y) => star(x, y, 1.2))).join('')],
    ],
  ],
  [
    'ZAR',
    [
      [RED, GROUND],
      ['#12338F', box(0, 12, 24, 12)],
      [WHITE, 'M-2-1L11 12L-2 25M11 12H24', 8],
      ['#0B7A4B', 'M-2-1L11 12L-2 25M11 12H24', 5],
      ['#FFB81C', 'M0 4.5L7.5 12L0 19.5Z'],
      ['#151515', 'M0 6.5L5.5 12L0 17.5Z'],
    ],
  ],
]);

/** A globe, for a currency without a flag here. */
export const neutralFlag: readonly FlagLayer[] = [
  ['#626F86', GROUND],
  [WHITE, `${disc(12, 12, 6.5)}M5.5 12h13M12 5.5a9 9 0 0 0 0 13a9 9 0 0 0 0-13`, 1.1],
];
