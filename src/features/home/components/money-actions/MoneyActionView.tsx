/*
 * Draws one button as a cell that shares its row evenly with its neighbours, or claims a larger
 * part of it where the window is narrow. The choice rests on the window's width divided by the
 * font scale, so enlarged text counts like a smaller window. The parent's row must wrap, or the
 * wider cells could not move to a second line.
 */
import { useWindowDimensions, View } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { wholeWords } from '#/platform/text/wholeWords';
import { IconView } from '#/ui-kit/components/icons/IconView';
import type { IconName } from '#/ui-kit/components/icons/iconList';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type MoneyActionViewProps = { iconName: IconName; title: string; testID: string; onPress: () => void };

/** In a narrower window, measured in text of the usual size, only two names have room side by side. */
const ROOM_FOR_ALL = 250;

/** One of several buttons in a row, a picture above its name. */
export const MoneyActionView = ({ iconName, title, testID, onPress }: MoneyActionViewProps) => {
  const styles = useStyles();
  // A window of 360 at a font scale of 1 gives 360, and all stay in one row. At a scale of 1.5 it
  // gives 240, which is below 250, and the cell takes the half style.
  const hasRoomForAll = useWindowDimensions().width / styles.fontScale >= ROOM_FOR_ALL;
  return (
    <Pressable
      testID={testID}
      accessibilityRole="button"
      accessibilityLabel={title}
      onPress={onPress}
      style={({ pressed }) => [styles.cell, !hasRoomForAll && styles.half, pressed && styles.pressed]}
    >
      <View style={styles.tile}>
        <IconView icon={iconName} />
      </View>
      <TextView
        preset="Label/XS"
        align="center"
        numberOfLines={2}
        adjustsFontSizeToFit
        minimumFontScale={0.6}
        maxFontSizeMultiplier={1.3}
        style={wholeWords}
      >
        {title}
      </TextView>
    </Pressable>
  );
};

/**
 * The font scale is handed out among the styles, so the component measures by the same scale that
 * they were made with. A least width of 40% lets two cells into a line, as three would need 120%.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing }, fontScale }) => ({
  fontScale,
  cell: { flex: 1, alignItems: 'center', gap: spacing[8] },
  half: { minWidth: '40%' },
  pressed: { opacity: 0.6 },
  tile: {
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.md,
    backgroundColor: colors.surface.disabled,
  },
}));
