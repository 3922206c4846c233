import type { PropsWithChildren, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PartialPath } from '#/platform/animation/PartialPath';
import { Circle, Svg } from '#/platform/drawing/vectorShapes';
import { isRTL } from '#/platform/language/layoutDirection';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { ARC, CIRCUMFERENCE, DONUT_SIZE, normalizeProgress } from '../../logic/donutGeometry';

type DonutViewProps = PropsWithChildren<{
  /** In percent, or below 1 as a fraction. */
  progress: number;
  activeColor: string;
  tintColor?: string;
  strokeColor?: string;
  /** Draws over the arc, and is told where that runs. */
  progressRingChildren?: (arc: { cx: number; cy: number; r: number }) => ReactNode;
  /** What the gauge shows. Something else begins with the full circle again. */
  resetKey?: string;
}>;

const { cx, cy, r, width } = ARC;

/** Free on each side, for the ends of the arc and the marks. */
const MARGIN = 4;
const SIDE = DONUT_SIZE + 2 * MARGIN;

/** From the top against the clock, so that a share of it ends where a mark of the rest stands. */
const ARC_PATH = `M${cx} ${cy - r}a${r} ${r} 0 0 0 0 ${2 * r}a${r} ${r} 0 0 0 0 ${-2 * r}`;

/** A round gauge around its children. */
export const DonutView = ({
  progress,
  activeColor,
  tintColor,
  strokeColor,
  progressRingChildren,
  resetKey,
  children,
}: DonutViewProps) => {
  const { colors } = useUIKitTheme();
  const share = normalizeProgress(progress);
  return (
    <View style={styles.box}>
      <View style={[StyleSheet.absoluteFill, isRTL && styles.mirrored]}>
        <Svg width={SIDE} height={SIDE} viewBox={`${-MARGIN} ${-MARGIN} ${SIDE} ${SIDE}`} fill="none">
          <Circle cx={cx} cy={cy} r={r} stroke={tintColor ?? colors.surface.tonal.bold} strokeWidth={width} />
          {strokeColor && (
            <>
              <Circle cx={cx} cy={cy} r={r + width / 2} stroke={strokeColor} />
              <Circle cx={cx} cy={cy} r={r - width / 2} stroke={strokeColor} />
            </>
          )}
          {share > 0 && (
            <PartialPath
              key={resetKey}
              d={ARC_PATH}
              stroke={activeColor}
              strokeWidth={width}
              strokeLinecap="round"
              length={CIRCUMFERENCE}
              share={share}
              durationMs={700}
            />
          )}
          {progressRingChildren?.({ cx, cy, r })}
        </Svg>
      </View>
      {children}
    </View>
  );
};

const styles = StyleSheet.create({
  box: { width: SIDE, height: SIDE, alignItems: 'center', justifyContent: 'center' },
  mirrored: { transform: [{ scaleX: -1 }] },
});
