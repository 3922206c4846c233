import type { PropsWithChildren } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { LinearGradient } from '#/platform/drawing/LinearGradient';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type FloatingFooterViewProps = PropsWithChildren<{ onLayout: (event: LayoutChangeEvent) => void }>;

/** Lies over the end of a screen, whose content fades out under it. */
export const FloatingFooterView = ({ onLayout, children }: FloatingFooterViewProps) => {
  const styles = useStyles();
  return (
    <View onLayout={onLayout} style={styles.footer}>
      <LinearGradient colors={styles.fade} locations={FADE_STOPS} style={styles.backdrop} />
      {children}
    </View>
  );
};

const FADE_STOPS = [0, 0.3] as const;
const FADE_HEIGHT = 24;

const useStyles = makeStyles(({ theme: { colors, spacing }, safePaddings }) => ({
  // The same colour without its cover: plain "transparent" would fade through grey.
  fade: [`${colors.surface.primary}00`, colors.surface.primary] as const,
  footer: {
    position: 'absolute',
    bottom: 0,
    start: 0,
    end: 0,
    paddingTop: spacing[12],
    paddingHorizontal: spacing[16],
    paddingBottom: safePaddings.paddingBottom + spacing[16],
  },
  backdrop: { ...StyleSheet.absoluteFill, top: -FADE_HEIGHT, pointerEvents: 'none' },
}));
