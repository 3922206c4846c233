import type { BlurTint } from 'expo-blur';
import { observer } from 'mobx-react-lite';
import type { PropsWithChildren } from 'react';
import { type LayoutChangeEvent, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { FadingBlur } from '#/platform/drawing/FadingBlur';
import { LinearGradient } from '#/platform/drawing/LinearGradient';
import { useStores } from '#/root/useStores';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type GradientBlurComponentProps = PropsWithChildren<{
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  intensity?: number;
  tint?: BlurTint;
  /** Where the blur begins and where it is whole, from 0 at the top to 1 at the bottom. */
  gradientLocations?: readonly [number, number];
  /** How far the blur reaches above the content. */
  fadeExtension?: number;
  onLayout?: (event: LayoutChangeEvent) => void;
}>;

/** Lies over the end of a screen, whose content fades out under it: into a blur on iPhones, else into plain ground. */
export const GradientBlurComponent = observer(
  ({
    style,
    contentStyle,
    intensity = 30,
    tint = 'default',
    gradientLocations = [0, 0.8],
    fadeExtension = 0,
    onLayout,
    children,
  }: GradientBlurComponentProps) => {
    const styles = useStyles();
    const isBlurred = useStores().featureFlagsStore.get('BLUR_VIEW_2026_07').payload;
    return (
      <View onLayout={onLayout} onStartShouldSetResponder={takeTouch} style={style}>
        {FadingBlur && isBlurred ? (
          <FadingBlur
            intensity={intensity}
            tint={tint}
            locations={gradientLocations}
            style={[styles.backdrop, { top: -fadeExtension }]}
          />
        ) : (
          <LinearGradient
            colors={styles.fade}
            locations={FADE_STOPS}
            style={[styles.backdrop, { top: -FADE_HEIGHT }]}
          />
        )}
        <View style={contentStyle}>{children}</View>
      </View>
    );
  },
);

const FADE_STOPS = [0, 0.3] as const;
const FADE_HEIGHT = 24;

/** So that none reaches what has scrolled under it. */
const takeTouch = () => true;

const useStyles = makeStyles(({ theme: { colors } }) => ({
  // The same colour without its cover: plain "transparent" would fade through grey.
  fade: [`${colors.surface.primary}00`, colors.surface.primary] as const,
  backdrop: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
}));
