/*
 * Draws one language of a radio list and reports a press with its name. It keeps no state: the
 * parent says whether the row is selected, and the background and the tick follow from that.
 */
import { type LanguageName, LOCALISATION_LIST_ITEM_HEIGHT } from '#/localisation/logic/languages';
import { Pressable } from '#/platform/controls/Pressable';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type LanguageRowProps = {
  name: LanguageName;
  isSelected: boolean;
  onSelect: (name: LanguageName) => void;
};

export const LanguageRow = ({ name, isSelected, onSelect }: LanguageRowProps) => {
  const styles = useStyles();
  // For Deutsch this gives 'localisationModal.screen.Deutsch', and the tick adds '.tick' to it.
  const testID = `localisationModal.screen.${name}`;
  return (
    <Pressable
      testID={testID}
      accessibilityRole="radio"
      accessibilityState={{ checked: isSelected }}
      onPress={() => onSelect(name)}
      style={({ pressed }) => [styles.row, (isSelected || pressed) && styles.highlighted]}
    >
      <TextView preset="Body/MD" style={styles.name}>
        {name}
      </TextView>
      {isSelected && (
        <IconView icon="Check" testID={`${testID}.tick`} size={styles.tickSize} tint={styles.tickColor} />
      )}
    </Pressable>
  );
};

/**
 * The minimum height counts `spacing[16]` above and below the content, but the padding is only
 * `spacing[12]`, so a taller text uses up that slack before the row grows. `tickSize` and
 * `tickColor` are plain values for the icon's props, not style objects.
 */
const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[16],
    minHeight: LOCALISATION_LIST_ITEM_HEIGHT + 2 * spacing[16],
    paddingVertical: spacing[12],
    paddingHorizontal: spacing[16],
  },
  highlighted: { backgroundColor: colors.surface.tonal.default },
  name: { flex: 1 },
  tickSize: LOCALISATION_LIST_ITEM_HEIGHT,
  tickColor: colors.icon.positive.default,
}));
