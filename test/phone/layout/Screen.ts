import type { Platform } from '../View.ts';

export type Screen = {
  readonly platform: Platform;
  readonly width: number;
  readonly height: number;
  readonly isRTL: boolean;
  /** The size of text that the user has chosen in the phone's settings. */
  readonly fontScale: number;
};

/** So many pixels make a point. */
export const PIXEL_RATIO = 3;
