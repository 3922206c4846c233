import type { IconName } from '../icons/iconList';

export type ToggleSwitchSize = 'sm' | 'xs';

const MEASURES = {
  sm: { trackWidth: 64, trackHeight: 32, thumbSize: 28, iconSize: 24 },
  xs: { trackWidth: 48, trackHeight: 24, thumbSize: 20, iconSize: 16 },
};

/** `travel` is how far the thumb moves. The inset lies between it and the track's edge. */
export const getToggleSwitchViewSizeConfig = (size: ToggleSwitchSize, inset: number) => {
  const measures = MEASURES[size];
  return {
    ...measures,
    padding: inset,
    travel: measures.trackWidth - 2 * inset - measures.thumbSize,
  };
};

export const getToggleSwitchViewIcons = (size: ToggleSwitchSize): { on: IconName; off: IconName } => ({
  on: 'Check',
  off: size === 'xs' ? 'CloseThin' : 'Close',
});
