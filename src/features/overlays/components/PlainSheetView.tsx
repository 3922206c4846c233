/*
 * Lays a shade over its container with a panel at the bottom edge. A press on the shade above the
 * panel and the back action of the layer both call onClose; the caller then has to stop rendering
 * it.
 */
import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { useLayerBack } from '#/platform/modals/useLayerBack';
import { useKit } from '#/ui-kit/KitProvider';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

/** Looks like the kit's sheet, but does not move, and so needs no code beyond the first page's. */
export const PlainSheetView = ({ onClose, children }: PropsWithChildren<{ onClose: () => void }>) => {
  const styles = useStyles();
  const { texts } = useKit();
  // isOpen is fixed at true because being mounted is what counts as open here.
  useLayerBack({ isOpen: true, onEscape: onClose });
  return (
    <View style={styles.shade}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={texts.close}
        onPress={onClose}
        style={styles.rest}
      />
      <View role="alert" style={styles.panel}>
        {children}
      </View>
    </View>
  );
};

/**
 * rest takes all the height that the panel leaves, which pushes the panel to the bottom and makes
 * everything above it a button for closing.
 */
const useStyles = makeStyles(({ theme: { colors, opacity, radius, spacing }, safePaddings }) => ({
  shade: { ...StyleSheet.absoluteFill, backgroundColor: opacity.overlay.default },
  rest: { flex: 1 },
  panel: {
    paddingTop: spacing[24],
    paddingHorizontal: spacing[16],
    paddingBottom: safePaddings.paddingBottom,
    borderTopStartRadius: radius.lg,
    borderTopEndRadius: radius.lg,
    backgroundColor: colors.surface.primary,
  },
}));
