/*
 * Draws a button in the shape of a search field, with an icon and one line of text. It takes no
 * typing: a press just calls `onPress`.
 */
import { Pressable } from '#/platform/controls/Pressable';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type DiscoverSearchInputViewProps = { text: string; onPress: () => void; testID: string };

/** Looks like a search field and leads to the search. */
export const DiscoverSearchInputView = ({ text, onPress, testID }: DiscoverSearchInputViewProps) => {
  const styles = useStyles();
  return (
    <Pressable accessibilityRole="button" testID={testID} onPress={onPress} style={styles.field}>
      <IconView icon="Search" size={16} tint={styles.tint} strokeOpacity={0.6} />
      <TextView preset="Label/XS" color="secondary" numberOfLines={1} style={styles.text}>
        {text}
      </TextView>
    </Pressable>
  );
};

/**
 * `tint` is a plain colour handed to the icon as a prop, while the other entries are styles. The
 * text may shrink, so a long one is cut off within the field instead of running past its edge.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  tint: colors.icon.secondary,
  field: {
    flex: 1,
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[8],
    paddingHorizontal: spacing[16],
    borderRadius: radius.pill,
    backgroundColor: colors.surface.tonal.default,
  },
  text: { flexShrink: 1 },
}));
