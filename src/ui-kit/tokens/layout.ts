export const spacing = {
  0: 0,
  2: 2,
  4: 4,
  8: 8,
  12: 12,
  16: 16,
  20: 20,
  24: 24,
  32: 32,
  40: 40,
  48: 48,
  56: 56,
  64: 64,
  80: 80,
};

/** Corner radii. `pill` is larger than any control, so it rounds the short sides fully. */
export const radius = { none: 0, xs: 4, sm: 8, md: 16, lg: 24, xl: 32, pill: 999 };

/** Border widths. */
export const stroke = { xxl: 8, xl: 6, lg: 4, md: 3, sm: 2, xs: 1, none: 0 };
