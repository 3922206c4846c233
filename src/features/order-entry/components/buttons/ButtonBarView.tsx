/*
 * Lays out the trading buttons in a bar whose bottom padding depends on the keyboard. While it is
 * hidden, the bar keeps clear of the safe area; while it is up, of the toolbar that lies on it.
 */
import type { PropsWithChildren } from 'react';
import { View } from 'react-native';
import { useKeyboardHeight } from '#/platform/keyboard/useKeyboardHeight';
import { KEYBOARD_TOOLBAR_HEIGHT } from '#/ui-kit/components/inputs/KeyboardToolbarView';
import { KeepFreeView } from '#/ui-kit/components/layout/KeepFreeView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

/** Holds the buttons that trade, above the edge of the screen or the toolbar of the keyboard. */
export const ButtonBarView = ({ children }: PropsWithChildren) => {
  const styles = useStyles();
  const isTyping = useKeyboardHeight() > 0;
  // The later style wins, so the toolbar's padding replaces the safe one and is not added to it.
  return (
    <View style={[styles.bar, isTyping && styles.overToolbar]}>
      {children}
      <KeepFreeView />
    </View>
  );
};

const useStyles = makeStyles(({ theme: { colors, spacing, stroke }, safePaddings }) => ({
  bar: {
    gap: spacing[8],
    paddingTop: spacing[8],
    paddingHorizontal: spacing[16],
    paddingBottom: safePaddings.paddingBottom,
    borderTopWidth: stroke.xs,
    borderTopColor: colors.stroke.secondary,
  },
  overToolbar: { paddingBottom: KEYBOARD_TOOLBAR_HEIGHT + spacing[8] },
}));
