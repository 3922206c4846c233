/*
 * Lays a gradient over the whole area and puts the children on top of it, inset by the safe
 * paddings, so that the colours run to the edges while the content keeps clear of them.
 */
import { type PropsWithChildren, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { pushSystemBarStyle } from '#/platform/device/systemBars';
import { LinearGradient } from '#/platform/drawing/LinearGradient';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';

const DARK = ['#0b2a5e', '#061838', '#000b1c'] as const;
const LIGHT = ['#cfe0ff', '#eef4ff', '#ffffff'] as const;

/** The ground of everything that comes before the app: signing in, registering, waiting for it. */
export const GradientOverlayView = ({
  children,
  forceDarkMode = false,
}: PropsWithChildren<{ forceDarkMode?: boolean }>) => {
  // Forcing the dark ground leaves the theme itself alone, so children that read it still get the
  // theme's own colours.
  const theme = useUIKitTheme();
  const styles = useStyles();
  const dark = forceDarkMode || theme.dark;
  // Otherwise the system's bars follow the theme by themselves.
  useEffect(() => (forceDarkMode ? pushSystemBarStyle('light') : undefined), [forceDarkMode]);
  // The plain colour lies beneath the gradient, and in the dark it equals the gradient's last
  // colour.
  return (
    <View style={[styles.fill, { backgroundColor: dark ? DARK[2] : theme.colors.surface.primary }]}>
      <LinearGradient colors={dark ? DARK : LIGHT} style={StyleSheet.absoluteFill} />
      <View style={styles.content}>{children}</View>
    </View>
  );
};

const useStyles = makeStyles(({ safePaddings }) => ({
  fill: { flex: 1 },
  content: { flex: 1, ...safePaddings },
}));
