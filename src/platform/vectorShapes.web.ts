// Browsers have these shapes by themselves, which keeps the library out of the first page.
export const Svg = 'svg';
export const Circle = 'circle';
export const G = 'g';
export const Path = 'path';
export const Rect = 'rect';
