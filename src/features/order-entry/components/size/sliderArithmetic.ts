/** What a slider chooses from, and how. */
export type SliderScale = {
  minValue: number;
  maxValue: number;
  /** Into so many equal steps the track is divided. */
  stepSize?: number;
  /** Values are multiples of it. The other two then play no part. */
  stepIncrement?: number;
  /** Values are multiples of one by this. */
  normalizerValue?: number;
};

const getValueWithinBounds = (value: number, minValue: number, maxValue: number): number => {
  'worklet';
  return Math.max(minValue, Math.min(maxValue, value));
};

/** How far a touch lies from the start of the track. It counts from the left. */
export const getPositionFromEvent = (x: number, sliderWidth: number, isMirrored: boolean): number => {
  'worklet';
  return getValueWithinBounds(isMirrored ? sliderWidth - x : x, 0, sliderWidth);
};

/** The nearest of so many values to each whole number. Binary arithmetic would add digits of its own. */
const snap = (value: number, valuesInOne: number): number => {
  'worklet';
  return Number((Math.round(value * valuesInOne) / valuesInOne).toPrecision(15));
};

const snapValue = (value: number, { stepIncrement = 0, normalizerValue = 0 }: SliderScale): number => {
  'worklet';
  if (stepIncrement > 0) return snap(value, 1 / stepIncrement);
  return normalizerValue > 0 ? snap(value, normalizerValue) : value;
};

export const positionToValue = (position: number, sliderWidth: number, scale: SliderScale): number => {
  'worklet';
  const { minValue, maxValue, stepSize = 0, stepIncrement = 0 } = scale;
  const ratio = sliderWidth > 0 ? position / sliderWidth : 0;
  const steppedRatio = stepSize > 0 && stepIncrement <= 0 ? snap(ratio, stepSize) : ratio;
  const value = minValue + (maxValue - minValue) * steppedRatio;
  return getValueWithinBounds(snapValue(value, scale), minValue, maxValue);
};

/** Below 0 for a value below the smallest. */
export const valueToPosition = (value: number, sliderWidth: number, scale: SliderScale): number => {
  'worklet';
  const { minValue, maxValue } = scale;
  // An account that cannot afford the smallest size has a largest below it.
  const range = maxValue > minValue ? maxValue - minValue : minValue;
  return range > 0 ? Math.min(((value - minValue) / range) * sliderWidth, sliderWidth) : 0;
};

/** The value one step of the keyboard or a screen reader away. It always is another one, up to the ends. */
export const getSteppedValue = (value: number, direction: 1 | -1, scale: SliderScale): number => {
  const { minValue, maxValue, stepSize = 0, stepIncrement = 0, normalizerValue = 0 } = scale;
  const step =
    stepIncrement > 0
      ? stepIncrement
      : Math.max(
          (maxValue - minValue) / (stepSize > 0 ? stepSize : 100),
          normalizerValue > 0 ? 1 / normalizerValue : 0,
        );
  return getValueWithinBounds(snapValue(value + direction * step, scale), minValue, maxValue);
};
