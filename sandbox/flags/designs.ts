/*
 * Draws flags as strings of SVG markup, built from a small set of shapes. Each design is a
 * function that joins its shapes in painting order, so a later piece covers an earlier one and
 * swapping two terms can hide a part. Most positions are plain numbers for a cloth 90 wide and 60
 * high with its centre at 45, 30; changing WIDTH or HEIGHT alone would leave them behind. The
 * functions return only the inner markup, without an svg element around it.
 */
import {
  cloth,
  crescent,
  cross,
  disc,
  HEIGHT,
  pales,
  polygon,
  rect,
  saltire,
  star,
  stripes,
  triangle,
  WIDTH,
} from './shapes.ts';

const WHITE = '#fff';
const RED = '#d5213d';
const GOLD = '#ffce00';

/** At half its size it lies in the upper corner at the pole. */
const unionJack = (scale = 1): string =>
  `<g transform="scale(${scale})">${cloth('#012169')}${saltire(WHITE, 12)}${saltire('#c8102e', 5)}${rect(35, 0, 20, 60, WHITE)}${rect(0, 20, 90, 20, WHITE)}${rect(39, 0, 12, 60, '#c8102e')}${rect(0, 24, 90, 12, '#c8102e')}</g>`;

/**
 * The points are a parameter because Australia's stars have seven and New Zealand's five, in the
 * same four places.
 */
const southernCross = (colour: string, points: number): string =>
  [
    [67, 10, 3.4],
    [58, 26, 3.4],
    [76, 22, 3.4],
    [67, 48, 3.4],
  ]
    .map(([x, y, radius]) => star(x!, y!, radius!, colour, { points, depth: 0.45 }))
    .join('');

/**
 * Nine rows take turns with six and five stars, 5 × 6 + 4 × 5 = 50. Odd rows start 3 further
 * right, which puts their stars between those of the rows above and below.
 */
const starRows = (): string =>
  Array.from({ length: 9 }, (_, row) =>
    Array.from({ length: row % 2 === 0 ? 6 : 5 }, (_, column) =>
      star(3 + (row % 2) * 3 + column * 6, 3.2 + row * 3.2, 1.3, WHITE),
    ).join(''),
  ).join('');

const ringOfStars = (): string =>
  Array.from({ length: 12 }, (_, index) => {
    // Twelve steps of 30 degrees. As y grows downwards, subtracting the cosine puts the first star
    // at the top, at 45, 10, and the rest follow clockwise.
    const angle = (index * Math.PI) / 6;
    return star(45 + 20 * Math.sin(angle), 30 - 20 * Math.cos(angle), 3.4, GOLD);
  }).join('');

/**
 * Most of the path is relative, but two commands inside it, L33.3 22.3 and L44.1 49, are absolute.
 * Changing the start alone would tear the leaf; a transform around it moves it whole.
 */
const MAPLE_LEAF =
  'M45 11l-3.4 6.4c-.4.7-1.1.6-1.8.3l-2.5-1.3 1.8 9.8c.4 1.8-.9 1.8-1.5 1L33.3 22.3l-.7 2.5c-.1.3-.4.7-1 .6l-5.5-1.2 1.5 5.3c.3 1.2.5 1.7-.3 2l-2 .9 9.5 7.7c.4.3.6.8.4 1.3l-.8 2.7 9.4-1.6c.3 0 .6.1.6.6L44.1 49h1.8l-.3-5.9c0-.5.3-.6.6-.6l9.4 1.6-.8-2.7c-.2-.5 0-1 .4-1.3l9.5-7.7-2-.9c-.8-.3-.6-.8-.3-2l1.5-5.3-5.5 1.2c-.6.1-.9-.3-1-.6l-.7-2.5-4.3 4.9c-.6.8-1.9.8-1.5-1l1.8-9.8-2.5 1.3c-.7.3-1.4.4-1.8-.3z';

/**
 * One petal drawn above the centre and turned about 45, 30 in steps of 72 degrees.
 */
const petals = (): string =>
  Array.from(
    { length: 5 },
    (_, index) =>
      `<ellipse cx="45" cy="20.5" rx="5.5" ry="9.5" fill="#fff" transform="rotate(${index * 72} 45 30)"/>`,
  ).join('');

/**
 * Each stroke runs through the centre from rim to rim and so makes two spokes: twelve strokes, 15
 * degrees apart, give 24.
 */
const wheel = (): string =>
  `<circle cx="45" cy="30" r="8" fill="none" stroke="#000080" stroke-width="1.3"/>${Array.from(
    { length: 12 },
    (_, index) =>
      `<path d="M45 22v16" stroke="#000080" stroke-width=".5" transform="rotate(${index * 15} 45 30)"/>`,
  ).join('')}`;

/**
 * The bars are drawn around the origin, so the rotation turns them on the spot before the
 * translation moves them to their corner.
 */
const trigrams = (): string =>
  [
    [20, 14, 56],
    [70, 46, 56],
    [70, 14, -56],
    [20, 46, -56],
  ]
    .map(
      ([x, y, turn]) =>
        `<path d="M-6 -3.5h12M-6 0h12M-6 3.5h12" stroke="#111" stroke-width="2.2" transform="translate(${x} ${y}) rotate(${turn! + 180})"/>`,
    )
    .join('');

/** White at the pole, with so many teeth towards the fly. */
const sawTeeth = (depth: number, count: number): string =>
  rect(0, 0, depth, HEIGHT, WHITE) +
  Array.from({ length: count }, (_, index) => {
    // The teeth share the whole height: on a cloth 60 high, five are 12 high each. Each tip
    // reaches 9 beyond the white band.
    const [top, length] = [(index * HEIGHT) / count, HEIGHT / count];
    return polygon(
      [
        [depth, top],
        [depth + 9, top + length / 2],
        [depth, top + length],
      ],
      WHITE,
    );
  }).join('');

/** By the country's two letters. Arms and fine ornaments are left out. */
export const designs: Record<string, () => string> = {
  // Even stripes are red, so there are seven red and six white. The blue field is 7/13 of the
  // height and ends exactly where the seventh stripe does.
  us: () =>
    stripes(Array.from({ length: 13 }, (_, index) => (index % 2 ? WHITE : '#b22234')).join(' ')) +
    rect(0, 0, 36, (HEIGHT * 7) / 13, '#3c3b6e') +
    starRows(),
  eu: () => cloth('#039') + ringOfStars(),
  gb: () => unionJack(),
  de: () => stripes('#000 #d00 #ffce00'),
  jp: () => cloth(WHITE) + disc(45, 30, 18, '#bc002d'),
  cn: () =>
    cloth('#de2910') +
    star(15, 15, 9, '#ffde00') +
    [
      [30, 6, 23],
      [36, 12, 46],
      [36, 21, 70],
      [30, 27, 21],
    ]
      .map(([x, y, turn]) => star(x!, y!, 3, '#ffde00', { turn }))
      .join(''),
  // The half-size Union Jack fills only the upper quarter, 45 by 30, so the cloth has to be laid
  // first for the rest.
  au: () =>
    cloth('#012169') +
    unionJack(0.5) +
    star(22.5, 45, 8, WHITE, { points: 7, depth: 0.45 }) +
    southernCross(WHITE, 7),
  ca: () => `${pales('#d52b1e #fff #d52b1e', [1, 2, 1])}<path d="${MAPLE_LEAF}" fill="#d52b1e"/>`,
  ch: () => cloth('#da291c') + rect(39, 13, 12, 34, WHITE) + rect(28, 24, 34, 12, WHITE),
  // The red stars get their white edge by replacing text in the markup. This depends on star
  // writing "polygon " with a space after it; with other markup the replacement would silently do
  // nothing.
  nz: () =>
    cloth('#012169') +
    unionJack(0.5) +
    southernCross(WHITE, 5) +
    southernCross('#c8102e', 5).replaceAll('polygon ', 'polygon stroke="#fff" stroke-width=".7" '),
  fr: () => pales('#0055a4 #fff #ef4135'),
  it: () => pales('#009246 #fff #ce2b37'),
  es: () => stripes('#aa151b #f1bf00 #aa151b', [1, 2, 1]) + rect(22, 24, 9, 12, '#aa151b'),
  se: () => cloth('#006aa7') + cross('#fecc02', 12),
  // The wider cross goes first, so that it remains visible as an edge around the narrower one.
  // Iceland is built likewise.
  no: () => cloth('#ba0c2f') + cross(WHITE, 15) + cross('#00205b', 7.5),
  dk: () => cloth('#c8102e') + cross(WHITE, 9),
  fi: () => cloth(WHITE) + cross('#002f6c', 16),
  is: () => cloth('#02529c') + cross(WHITE, 14) + cross('#dc1e35', 7),
  pl: () => stripes('#fff #dc143c'),
  hu: () => stripes('#ce2939 #fff #477050'),
  cz: () => stripes('#fff #d7141a') + triangle(45, '#11457e'),
  // The last colour given to a crescent is that of the ground beneath it, here the cloth, in
  // Malaysia the blue field and in Tunisia the white disc. When one of them changes, the other has
  // to follow.
  tr: () => cloth('#e30a17') + crescent(34, 30, 15, WHITE, '#e30a17') + star(54, 30, 7, WHITE, { turn: -90 }),
  // The weights add up to 30, so on 60 the stripes are 20, 4, 12, 4 and 20 high. The white stroke
  // of 20 under the green one of 12 leaves an edge of 4 on each side, as thick as the white
  // stripes. The strokes begin at -4 so that their ends lie outside the cloth.
  za: () =>
    stripes('#e03c31 #fff #007749 #fff #001489', [10, 2, 6, 2, 10]) +
    `<path d="M-4 -6L36 30L-4 66" fill="none" stroke="#fff" stroke-width="20"/>
<path d="M-4 -6L36 30L-4 66M36 30H90" fill="none" stroke="#007749" stroke-width="12"/>
<path d="M0 10L22 30L0 50z" fill="#000" stroke="#ffb81c" stroke-width="4"/>`,
  mx: () => pales('#006847 #fff #ce1126') + disc(45, 30, 6.5, '#8c6b3f') + disc(45, 27, 3.5, '#5a7f3c'),
  in: () => stripes('#ff9933 #fff #138808') + wheel(),
  // 33.7 degrees is the slope of the cloth's diagonal, as the arctangent of 60 / 90. Two half
  // discs of radius 15 make the circle, and the two discs of half that radius, painted over the
  // seam, bend it into a wave. The trigrams stay outside the group because they bring their own
  // rotation.
  kr: () =>
    cloth(WHITE) +
    `<g transform="rotate(33.7 45 30)"><path d="M30 30a15 15 0 0 1 30 0z" fill="#cd2e3a"/><path d="M30 30a15 15 0 0 0 30 0z" fill="#0047a0"/>
${disc(37.5, 30, 7.5, '#cd2e3a')}${disc(52.5, 30, 7.5, '#0047a0')}</g>` +
    trigrams(),
  sg: () =>
    stripes('#ef3340 #fff') +
    crescent(19, 15, 10, WHITE, '#ef3340') +
    Array.from({ length: 5 }, (_, index) => {
      // Steps of 72 degrees around 29, 15, with the first star at the top.
      const angle = (index * 2 * Math.PI) / 5;
      return star(29 + 5 * Math.sin(angle), 15 - 5 * Math.cos(angle), 2, WHITE);
    }).join(''),
  hk: () => cloth('#de2910') + petals(),
  th: () => stripes('#a51931 #f4f5f8 #2d2a4a #f4f5f8 #a51931', [1, 1, 2, 1, 1]),
  sa: () =>
    cloth('#006c35') +
    '<path d="M26 42h38M60 39.5v5" stroke="#fff" stroke-width="2"/><path d="M24 22q4 -6 8 0t8 0 8 0 8 0 8 0M27 30h36" fill="none" stroke="#fff" stroke-width="3"/>',
  ae: () => stripes('#00732f #fff #000') + rect(0, 0, 22, HEIGHT, '#f00'),
  ru: () => stripes('#fff #0039a6 #d52b1e'),
  br: () =>
    cloth('#009c3b') +
    polygon(
      [
        [45, 6],
        [82, 30],
        [45, 54],
        [8, 30],
      ],
      '#ffdf00',
    ) +
    disc(45, 30, 12, '#002776') +
    '<path d="M33.8 27q12 -1 22 8" fill="none" stroke="#fff" stroke-width="2"/>',
  il: () =>
    cloth(WHITE) +
    rect(0, 6, WIDTH, 9, '#0038b8') +
    rect(0, 45, WIDTH, 9, '#0038b8') +
    '<path d="M45 19l9.5 16.5h-19zM45 41l-9.5 -16.5h19z" fill="none" stroke="#0038b8" stroke-width="2"/>',
  id: () => stripes('#ce1126 #fff'),
  at: () => stripes('#ed2939 #fff #ed2939'),
  be: () => pales('#000 #fae042 #ed2939'),
  nl: () => stripes('#ae1c28 #fff #21468b'),
  lu: () => stripes('#ed2939 #fff #00a1de'),
  ie: () => pales('#169b62 #fff #ff883e'),
  ee: () => stripes('#0072ce #000 #fff'),
  lv: () => stripes('#9e3039 #fff #9e3039', [2, 1, 2]),
  lt: () => stripes('#fdb913 #006a44 #c1272d'),
  bg: () => stripes('#fff #00966e #d62612'),
  ro: () => pales('#002b7f #fcd116 #ce1126'),
  ua: () => stripes('#0057b7 #ffd700'),
  // Nine stripes are 6.67 high each. The blue field spans five of them, 33.3, and the arms of its
  // cross are one stripe thick, from 13.3 to 20, in line with the third stripe.
  gr: () =>
    stripes('#0d5eaf #fff #0d5eaf #fff #0d5eaf #fff #0d5eaf #fff #0d5eaf') +
    rect(0, 0, 33.3, 33.3, '#0d5eaf') +
    rect(13.3, 0, 6.7, 33.3, WHITE) +
    rect(0, 13.3, 33.3, 6.7, WHITE),
  // Two fifths of 90 is 36, so both discs sit on the seam of the two colours.
  pt: () => pales('#046a38 #da291c', [2, 3]) + disc(36, 30, 10, GOLD) + disc(36, 30, 5.5, RED),
  co: () => stripes('#fcd116 #003893 #ce1126', [2, 1, 1]),
  pe: () => pales('#d91023 #fff #d91023'),
  cl: () => stripes('#fff #d52b1e') + rect(0, 0, 30, 30, '#0039a6') + star(15, 15, 8, WHITE),
  ar: () => stripes('#74acdf #fff #74acdf') + disc(45, 30, 6, '#f6b40e'),
  vn: () => cloth('#da251d') + star(45, 30, 18, '#ff0'),
  ph: () => stripes('#0038a8 #ce1126') + triangle(48, WHITE) + disc(16, 30, 7, '#fcd116'),
  tw: () =>
    cloth('#fe0000') + rect(0, 0, 45, 30, '#000095') + star(22.5, 15, 11, WHITE, { points: 12, depth: 0.6 }),
  // The field covers the upper eight of the fourteen stripes.
  my: () =>
    stripes(Array.from({ length: 14 }, (_, index) => (index % 2 ? WHITE : '#cc0001')).join(' ')) +
    rect(0, 0, 45, (HEIGHT * 8) / 14, '#010066') +
    crescent(18, 17, 11, '#fc0', '#010066') +
    star(30, 17, 8, '#fc0', { points: 14, depth: 0.5 }),
  ng: () => pales('#008751 #fff #008751'),
  eg: () => stripes('#ce1126 #fff #000') + disc(45, 30, 5, '#c09300'),
  ma: () => cloth('#c1272d') + star(45, 30, 13, '#006233'),
  // The white part takes a quarter, 22.5, and the crescent sits near the middle of the green that
  // remains.
  pk: () =>
    pales('#fff #01411c', [1, 3]) +
    crescent(56, 30, 15, WHITE, '#01411c') +
    star(64, 22, 5, WHITE, { turn: 45 }),
  kw: () =>
    stripes('#007a3d #fff #ce1126') +
    polygon(
      [
        [0, 0],
        [22, 20],
        [22, 40],
        [0, 60],
      ],
      '#000',
    ),
  qa: () => cloth('#8a1538') + sawTeeth(24, 9),
  si: () => stripes('#fff #005da4 #ed1c24'),
  sk: () =>
    stripes('#fff #0b4ea2 #ee1c25') +
    rect(16, 18, 18, 24, RED) +
    rect(23, 21, 4, 18, WHITE) +
    rect(19, 27, 12, 4, WHITE),
  hr: () =>
    stripes('#f00 #fff #171796') +
    rect(37, 20, 16, 20, RED) +
    rect(41, 20, 4, 20, WHITE) +
    rect(49, 20, 4, 20, WHITE),
  rs: () => stripes('#c6363c #0c4076 #fff'),
  bd: () => cloth('#006a4e') + disc(40, 30, 17, '#f42a41'),
  bh: () => cloth('#ce1126') + sawTeeth(24, 5),
  bw: () => stripes('#75aadb #fff #000 #fff #75aadb', [9, 1, 4, 1, 9]),
  cr: () => stripes('#002b7f #fff #ce1126 #fff #002b7f', [1, 1, 2, 1, 1]),
  cy: () => `${cloth(WHITE)}<path d="M28 30l22 -4l16 -10l-10 14l-14 8l-12 -2z" fill="#d57800"/>`,
  // The blue cloth shows in the two quarters that no red covers. The white cross comes last, to
  // lie over the joins.
  do: () =>
    cloth('#002d62') + rect(45, 0, 45, 30, '#ce1126') + rect(0, 30, 45, 30, '#ce1126') + cross(WHITE, 12, 45),
  ec: () => stripes('#ffdd00 #034ea2 #ed1c24', [2, 1, 1]) + disc(45, 30, 7, '#8c6b3f'),
  gh: () => stripes('#ce1126 #fcd116 #006b3f') + star(45, 30, 10, '#000'),
  gt: () => pales('#4997d0 #fff #4997d0') + disc(45, 30, 5, '#448127'),
  // The black triangles leave the green cloth open above and below, and the gold saltire then
  // covers their slanting edges.
  jm: () =>
    `${cloth('#009b3a')}<path d="M0 0L45 30L0 60zM90 0L45 30L90 60z" fill="#000"/>${saltire('#fed100', 11)}`,
  jo: () =>
    stripes('#000 #fff #007a3d') +
    triangle(45, '#ce1126') +
    star(15, 30, 4.5, WHITE, { points: 7, depth: 0.5 }),
  ke: () =>
    `${stripes('#000 #fff #b00 #fff #060', [6, 1, 6, 1, 6])}<ellipse cx="45" cy="30" rx="8" ry="16" fill="#b00"/>${rect(44, 16, 2, 28, WHITE)}`,
  kz: () => cloth('#00afca') + star(45, 28, 17, '#fec50c', { points: 16, depth: 0.75 }),
  lb: () =>
    `${stripes('#ed1c24 #fff #ed1c24', [1, 2, 1])}<path d="M45 17l12 12h-6l8 8h-12v5h-4v-5h-12l8 -8h-6z" fill="#00a651"/>`,
  lk: () =>
    cloth('#ffb700') +
    rect(4, 4, 12, 52, '#00534e') +
    rect(16, 4, 12, 52, '#eb7400') +
    rect(32, 4, 54, 52, '#8d153a') +
    disc(59, 30, 11, '#ffb700'),
  mn: () => pales('#c4272f #015197 #c4272f') + rect(13, 26, 4, 18, '#f9cf02') + disc(15, 19, 4, '#f9cf02'),
  mt: () => pales('#fff #cf142b'),
  mu: () => stripes('#ea2839 #1a206d #ffd500 #00a551'),
  om: () => stripes('#fff #db161b #008000') + rect(0, 0, 24, HEIGHT, '#db161b'),
  // Two coloured quarters are laid on white, and each star stands in a quarter left white, in the
  // colour of the opposite kind.
  pa: () =>
    cloth(WHITE) +
    rect(45, 0, 45, 30, '#da121a') +
    rect(0, 30, 45, 30, '#072357') +
    star(22.5, 15, 7, '#072357') +
    star(67.5, 45, 7, '#da121a'),
  py: () => stripes('#d52b1e #fff #0038a8') + disc(45, 30, 5, '#009b3a'),
  tn: () =>
    cloth('#e70013') +
    disc(45, 30, 15, WHITE) +
    crescent(45, 30, 10, '#e70013', WHITE) +
    star(49, 30, 5, '#e70013', { turn: -90 }),
  // Needs no cloth, as the two triangles meet along the diagonal and fill it all. The black stroke
  // of 15 over the yellow one of 22 leaves 3.5 of yellow on each side.
  tz: () =>
    '<path d="M0 0H90L0 60z" fill="#1eb53a"/><path d="M90 0V60H0z" fill="#00a3dd"/><path d="M0 60L90 0" stroke="#fcd116" stroke-width="22"/><path d="M0 60L90 0" stroke="#000" stroke-width="15"/>',
  ug: () => stripes('#000 #fcdc04 #d90000 #000 #fcdc04 #d90000') + disc(45, 30, 10, WHITE),
  uy: () =>
    stripes('#fff #0038a8 #fff #0038a8 #fff #0038a8 #fff #0038a8 #fff') +
    rect(0, 0, 33.3, 33.3, WHITE) +
    star(16.6, 16.6, 12, '#fcd116', { points: 16, depth: 0.55 }),
  ve: () =>
    stripes('#ffcc00 #00247d #cf142b') +
    Array.from({ length: 8 }, (_, index) => {
      // Steps of 18 degrees from -63 to 63. Subtracting 3.5, half of the last index, puts four
      // stars on each side of the middle.
      const angle = ((index - 3.5) * Math.PI) / 10;
      return star(45 + 17 * Math.sin(angle), 41 - 17 * Math.cos(angle), 2.4, WHITE);
    }).join(''),
  zm: () =>
    cloth('#198a00') +
    rect(60, 22, 10, 38, '#de2010') +
    rect(70, 22, 10, 38, '#000') +
    rect(80, 22, 10, 38, '#ef7d00') +
    polygon(
      [
        [62, 14],
        [75, 8],
        [88, 14],
        [75, 12],
      ],
      '#ef7d00',
    ),
  un: () =>
    cloth('#5b92e5') +
    `<g fill="none" stroke="#fff" stroke-width="1.6">${[6, 11, 16].map((radius) => `<circle cx="45" cy="30" r="${radius}"/>`).join('')}<path d="M45 14v32M29 30h32M33.7 18.7l22.6 22.6M56.3 18.7l-22.6 22.6"/></g>`,
};

/** For a country that has no drawing here. */
export const plain = (): string => stripes('#a3acbd #8d99ae');
