/** Opacity steps in percent: 0 is fully transparent, 100 opaque. */
export const alpha = {
  0: 0,
  2: 2,
  5: 5,
  10: 10,
  20: 20,
  30: 30,
  40: 40,
  50: 50,
  60: 60,
  70: 70,
  80: 80,
  90: 90,
  100: 100,
};

export type AlphaPercentage = keyof typeof alpha;
