/*
 * Draws a watchlist's name and an edit icon as one pressable box. It keeps no state: the name
 * comes in as a property, and a press anywhere on the box goes out through onPressEdit.
 */
import { useStrings } from '#/localisation/useStrings';
import { Pressable } from '#/platform/controls/Pressable';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { editWatchlistTestIds } from './editWatchlistTestIds';

type WatchlistNameComponentProps = { name: string; onPressEdit: () => void };

/** The name of the list, which opens the sheet for another one. */
export const WatchlistNameComponent = ({ name, onPressEdit }: WatchlistNameComponentProps) => {
  const styles = useStyles();
  // Used for the spoken label and not drawn. With the title "Rename" and a list called "Metals", a
  // screen reader gets "Rename: Metals", while the screen shows just "Metals".
  const { title } = useStrings().watchlistsScreen.editWatchlistScreen.rename;
  return (
    <Pressable
      testID={editWatchlistTestIds.name}
      accessibilityRole="button"
      accessibilityLabel={`${title}: ${name}`}
      onPress={onPressEdit}
      style={({ pressed }) => [styles.box, pressed && styles.pressed]}
    >
      <TextView preset="Body/MD" style={styles.name}>
        {name}
      </TextView>
      <IconView icon="Edit" size={20} tint={styles.iconColor} />
    </Pressable>
  );
};

/**
 * iconColor is a colour for the icon's tint, not a style. The name's flex takes up the free width,
 * which keeps the icon at the far end of the box.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  iconColor: colors.icon.secondary,
  name: { flex: 1 },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[12],
    margin: spacing[16],
    padding: spacing[12],
    borderRadius: radius.sm,
    backgroundColor: colors.surface.tonal.default,
  },
  pressed: { opacity: 0.7 },
}));
