/*
 * Draws one instrument of the list being arranged, with a handle for dragging and a button for
 * removal. The name identifies the row throughout: it completes the test ids and the accessibility
 * labels, and it is what a press on the button reports. The row removes nothing itself and stays
 * until its owner draws the list without it.
 */
import { View } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { ReorderableHandle } from '#/platform/lists/ReorderableHandle';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { editWatchlistTestIds as testIds } from './editWatchlistTestIds';

type EditWatchlistSymbolItemComponentProps = {
  symbol: ProtoOrvoSymbol;
  onDeleteSymbolPress: (symbolName: string) => void;
};

export const EditWatchlistSymbolItemComponent = ({
  symbol: { name, description },
  onDeleteSymbolPress,
}: EditWatchlistSymbolItemComponentProps) => {
  const styles = useStyles();
  // `move` is a function that works the name into its text, so a screen reader can tell the
  // handles apart. The label for removal is joined by hand, with ': EURUSD' after the button's
  // text.
  const { move, removeSymbol } = useStrings().watchlistsScreen.editWatchlistScreen;
  return (
    <View testID={`${testIds.row}.${name}`} style={styles.row}>
      <ReorderableHandle testID={`${testIds.dragHandle}.${name}`} accessibilityLabel={move(name)}>
        <IconView icon="DragHandle" tint={styles.iconColor} />
      </ReorderableHandle>
      <View style={styles.texts}>
        <TextView preset="Label/SM" numberOfLines={1}>
          {name}
        </TextView>
        <TextView preset="Body/XS" color="secondary" numberOfLines={1}>
          {description}
        </TextView>
      </View>
      <IconView
        testID={`${testIds.removeButton}.${name}`}
        icon="Close"
        tint={styles.iconColor}
        accessibilityLabel={`${removeSymbol.button}: ${name}`}
        hitSlop={10}
        onPress={() => onDeleteSymbolPress(name)}
      />
    </View>
  );
};

/**
 * `iconColor` is a plain colour for `tint`, not a style. `texts` takes the width that the icons
 * leave, so a long name or description is cut to its one line and doesn't push the button out.
 */
const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  iconColor: colors.icon.secondary,
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[12],
    minHeight: 41,
    paddingHorizontal: spacing[16],
    paddingVertical: spacing[8],
    // A dragged row lies over the others.
    backgroundColor: colors.surface.primary,
  },
  texts: { flex: 1 },
}));
