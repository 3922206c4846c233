import type { DimensionValue, StyleProp, ViewStyle } from 'react-native';
import { Pulsing } from '#/platform/animation/Pulsing';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';

type SkeletonViewProps = {
  /** Without one it fills its row. */
  width?: DimensionValue;
  height: number;
  style?: StyleProp<ViewStyle>;
  testId?: string;
};

/** Stands where something will be once it has loaded. All of them pulse in step. */
export const SkeletonView = ({ width, height, style, testId }: SkeletonViewProps) => {
  const { colors } = useUIKitTheme();
  return (
    <Pulsing
      testID={testId}
      style={[
        { backgroundColor: colors.surface.tonal.default, overflow: 'hidden' },
        style,
        // Its flex share is one of the width, whichever way the parent runs.
        { height, minHeight: height, maxHeight: height },
        width === undefined ? { flex: 1 } : { width },
      ]}
    />
  );
};
