import type { Point } from './curveThrough';

export const RADIUS = 138;

/** The place that faces the viewer. */
const CENTRE = { longitude: -14, latitude: 20 };
const DOT_DEGREES = 3;

/** The coasts on that side of the earth, roughly: longitude and latitude, in turn. */
const LANDS = [
  // North America, Greenland, South America
  [
    -130, 70, -95, 72, -94, 59, -82, 53, -77, 62, -65, 60, -56, 52, -66, 45, -75, 38, -81, 31, -80, 25, -85,
    30, -97, 28, -96, 19, -87, 21, -83, 10, -78, 8, -86, 10, -105, 19, -124, 40,
  ],
  [-68, 77, -40, 83, -20, 80, -22, 70, -43, 60, -52, 65],
  [
    -78, 8, -71, 12, -52, 5, -49, 0, -35, -6, -40, -22, -48, -26, -58, -38, -68, -54, -74, -50, -70, -19, -81,
    -5,
  ],
  // Africa, Madagascar
  [
    -6, 35, 10, 37, 11, 33, 20, 31, 32, 31, 43, 11, 51, 11, 39, -5, 40, -15, 33, -27, 26, -34, 18, -34, 12,
    -17, 13, -8, 9, 4, -8, 4, -17, 13, -16, 23,
  ],
  [44, -16, 50, -13, 47, -25, 43, -24],
  // Europe with Asia, Scandinavia, the British Isles, Iceland
  [
    -10, 37, -9, 43, -1, 44, -4, 48, 8, 54, 21, 55, 30, 61, 33, 68, 70, 72, 120, 75, 120, 22, 88, 22, 77, 8,
    72, 21, 57, 26, 49, 30, 52, 24, 59, 22, 44, 13, 34, 30, 36, 37, 22, 37, 14, 45, 16, 39, 9, 44, 3, 43, -2,
    37,
  ],
  [5, 58, 5, 63, 17, 70, 31, 71, 30, 61, 22, 60, 22, 65, 17, 61, 16, 56],
  [-10, 51, -6, 59, -2, 58, 2, 51],
  [-24, 63, -23, 67, -14, 67, -14, 63],
];

const isWithin = (coast: number[], x: number, y: number): boolean => {
  let isInside = false;
  for (let at = 0, before = coast.length - 2; at < coast.length; before = at, at += 2) {
    const [x1, y1, x2, y2] = [coast[at]!, coast[at + 1]!, coast[before]!, coast[before + 1]!];
    if (y1 > y !== y2 > y && x < x1 + ((y - y1) * (x2 - x1)) / (y2 - y1)) isInside = !isInside;
  }
  return isInside;
};

const sin = (degrees: number) => Math.sin((degrees * Math.PI) / 180);
const cos = (degrees: number) => sin(degrees + 90);

/** Where a place is drawn, and how far it faces the viewer: from 1 in the middle to 0 at the rim. */
const project = (longitude: number, latitude: number) => {
  const turn = longitude - CENTRE.longitude;
  const ahead = cos(latitude) * cos(turn);
  return {
    x: RADIUS * cos(latitude) * sin(turn),
    y: RADIUS * (sin(CENTRE.latitude) * ahead - cos(CENTRE.latitude) * sin(latitude)),
    facing: sin(CENTRE.latitude) * sin(latitude) + cos(CENTRE.latitude) * ahead,
  };
};

export const locate = (longitude: number, latitude: number): Point => {
  const { x, y } = project(longitude, latitude);
  return [x, y];
};

/** The land as dots, in three paths from the rim to the middle. A shape for each dot would be a thousand. */
export const drawLand = (): [string, string, string] => {
  const rings: [string, string, string] = ['', '', ''];
  for (let latitude = -56; latitude <= 82; latitude += DOT_DEGREES) {
    for (let longitude = -130; longitude <= 120; longitude += DOT_DEGREES / cos(latitude)) {
      const { x, y, facing } = project(longitude, latitude);
      if (facing < 0.15 || !LANDS.some((coast) => isWithin(coast, longitude, latitude))) continue;
      rings[facing < 0.45 ? 0 : facing < 0.72 ? 1 : 2] += `M${x.toFixed(1)} ${y.toFixed(1)}h.01`;
    }
  }
  return rings;
};
