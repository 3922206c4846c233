import type { StyleProp, ViewStyle } from 'react-native';
import type { SwitchSliderTab } from './SwitchSliderTab';
import type { SwitchSliderSize } from './switchSliderGeometry';

export type SwitchSliderViewProps = SwitchSliderSize & {
  tabs: readonly SwitchSliderTab[];
  /** Hears of every tap and drag, also when the segment stays the same. */
  onSelect: (index: number) => void;
  /** Where the thumb begins. It glides there when this changes. */
  initialValue: number;
  disabled?: boolean;
  thumbStyle?: StyleProp<ViewStyle>;
  trackStyle?: StyleProp<ViewStyle>;
  /** For a slider whose room is not the window's. */
  windowWidth?: number;
};
