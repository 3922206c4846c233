/*
 * Works out a slider's geometry and touch area in a plain call, without hooks.
 */
import { Dimensions } from 'react-native';
import { getFontScale } from '#/platform/text/fontScale';
import type { SwitchSliderViewProps } from './SwitchSliderViewProps';
import { getSliderGeometry, type SwitchSliderSize } from './switchSliderGeometry';

/** Read once: sliders keep their width when the window changes. */
const WINDOW_WIDTH = Dimensions.get('window').width;
const SMALLEST_TOUCH = 44;

type Size = SwitchSliderSize & Pick<SwitchSliderViewProps, 'windowWidth'>;

export const measureSlider = (count: number, { windowWidth = WINDOW_WIDTH, ...size }: Size) => {
  const geometry = getSliderGeometry(size, { count, fontScale: getFontScale(), windowWidth });
  // A height of 32 gets (44 - 32) / 2 = 6 above and below; from 44 on it gets 0.
  const touchMargin = Math.max(0, (SMALLEST_TOUCH - geometry.height) / 2);
  // The negative margin takes back the room of the padding, so neighbours do not move.
  return { geometry, touchArea: { paddingVertical: touchMargin, marginVertical: -touchMargin } };
};
