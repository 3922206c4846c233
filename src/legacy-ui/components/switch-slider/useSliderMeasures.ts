/*
 * Measures a slider during render and again when the window changes, so its width follows the
 * window.
 */
import { useWindowDimensions } from 'react-native';
import { getFontScale } from '#/platform/text/fontScale';
import type { SwitchSliderViewProps } from './SwitchSliderViewProps';
import { getSliderGeometry, type SwitchSliderSize } from './switchSliderGeometry';

const SMALLEST_TOUCH = 44;

type Size = SwitchSliderSize & Pick<SwitchSliderViewProps, 'windowWidth'>;

export const useSliderMeasures = (count: number, { windowWidth, ...size }: Size) => {
  // Called even when the caller gives a width, since hooks must run on every render.
  const window = useWindowDimensions();
  const geometry = getSliderGeometry(size, {
    count,
    fontScale: getFontScale(),
    windowWidth: windowWidth ?? window.width,
  });
  // Larger text makes the track higher: 32 * 1.5 = 48 needs no margin.
  const touchMargin = Math.max(0, (SMALLEST_TOUCH - geometry.height) / 2);
  return { geometry, touchArea: { paddingVertical: touchMargin, marginVertical: -touchMargin } };
};
