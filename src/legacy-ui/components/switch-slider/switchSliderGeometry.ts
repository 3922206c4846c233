export type SwitchSliderSize = {
  fullScreen?: boolean;
  /** Before the user's text size. */
  sliderWidth?: number;
  /** Before the user's text size. */
  sliderHeight?: number;
  /** Room that the slider leaves beside itself. */
  extraHorizontalPadding?: number;
  thumbWidth?: number;
  /** Between the thumb and the edge of the track. */
  sliderGap?: number;
};

const DEFAULT_WIDTH = 172;
const PAGE_PADDING = 32;

export const getSliderGeometry = (
  {
    fullScreen = false,
    sliderWidth = DEFAULT_WIDTH,
    sliderHeight = 32,
    extraHorizontalPadding = 0,
    thumbWidth,
    sliderGap = 2,
  }: SwitchSliderSize,
  { count, fontScale, windowWidth }: { count: number; fontScale: number; windowWidth: number },
) => {
  const baseWidth = fullScreen ? windowWidth - extraHorizontalPadding : sliderWidth;
  const widest = windowWidth - (extraHorizontalPadding || PAGE_PADDING);
  const width = Math.min(baseWidth * fontScale, widest);
  const segment = width / count;
  const thumb = Math.min((thumbWidth ?? segment) - sliderGap, width - 2 * sliderGap);
  return {
    width,
    height: sliderHeight * fontScale,
    segment,
    thumb,
    thumbHeight: sliderHeight * fontScale - 2 * sliderGap,
    gap: sliderGap,
    count,
    /** The furthest that the thumb can be dragged. */
    end: width - thumb - sliderGap,
  };
};

export type SliderGeometry = ReturnType<typeof getSliderGeometry>;

/** Where the thumb stands on a segment, or between two on its way. */
export const getRestingOffset = ({ segment, gap }: SliderGeometry, index: number): number => {
  'worklet';
  return Math.max(index * segment, gap);
};

export const getDraggedOffset = ({ gap, end }: SliderGeometry, offset: number): number => {
  'worklet';
  return Math.min(Math.max(offset, gap), end);
};

/** The segment nearest to a thumb that was let go. */
export const getNearestIndex = ({ segment, count }: SliderGeometry, offset: number): number => {
  'worklet';
  return Math.min(Math.round(offset / segment), count - 1);
};

/** The segment under a finger. The distance counts from the left. */
export const getTappedIndex = (
  { width, segment, count }: SliderGeometry,
  x: number,
  isMirrored: boolean,
): number => {
  'worklet';
  const distance = isMirrored ? width - x : x;
  return Math.min(Math.max(Math.floor(distance / segment), 0), count - 1);
};
