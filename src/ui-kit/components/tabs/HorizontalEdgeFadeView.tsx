import type { PropsWithChildren } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { LinearGradient } from '#/platform/drawing/LinearGradient';
import { isRTL } from '#/platform/language/layoutDirection';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type HorizontalEdgeFadeViewProps = PropsWithChildren<{
  testID?: string;
  style?: StyleProp<ViewStyle>;
  /** The colour of the surface around it, into which the content fades. */
  gradientColor?: string;
}>;

const MIDDLE = { x: 0.5, y: 0.5 };
const LEFT_EDGE = { x: 0, y: 0.5 };
const RIGHT_EDGE = { x: 1, y: 0.5 };

// Fading by way of any other colour shows as a stripe on the surface.
const isHex = (color: string) => /^#[\da-f]{6}/i.test(color);

/** Lets content that scrolls sideways fade out at both edges. */
export const HorizontalEdgeFadeView = ({
  children,
  testID,
  style,
  gradientColor,
}: HorizontalEdgeFadeViewProps) => {
  const styles = useStyles();
  const color = gradientColor ?? styles.surface;
  const transparent = isHex(color) ? `${color.slice(0, 7)}00` : styles.transparent;
  return (
    <View testID={testID} style={[styles.wrapper, style]}>
      {children}
      <LinearGradient
        colors={[color, transparent]}
        start={MIDDLE}
        end={RIGHT_EDGE}
        style={[styles.strip, styles.left]}
      />
      <LinearGradient
        colors={[transparent, color]}
        start={LEFT_EDGE}
        end={MIDDLE}
        style={[styles.strip, styles.right]}
      />
    </View>
  );
};

const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  surface: colors.surface.primary,
  transparent: colors.surface.transparent,
  wrapper: { flexGrow: 0, pointerEvents: 'box-none' },
  strip: { position: 'absolute', top: 0, bottom: 0, width: spacing[16], pointerEvents: 'none' },
  left: isRTL ? { end: 0 } : { start: 0 },
  right: isRTL ? { start: 0 } : { end: 0 },
}));
