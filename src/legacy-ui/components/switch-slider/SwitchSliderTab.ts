import type { ComponentType } from 'react';
import type { LegacyIcon } from '../icons/LegacyIcon';

/** One segment of a slider. */
export type SwitchSliderTab = {
  title?: string;
  /** What a segment without a title is called. */
  accessibilityLabel?: string;
  /** For the icon and the label. */
  testId?: string;
  /** Of the thumb, while this segment is chosen. */
  colorActive: string;
  colorTitleActive: string;
  colorTitleInactive: string;
  colorIcon?: string;
  Icon?: LegacyIcon | ComponentType<{ width: number; height: number; stroke?: string }>;
  count?: number;
};
