/*
 * Draws the top row of a record's screen: a close button at the start and, centred in the
 * remaining width, the symbol as a link with the status after it. It keeps no state, and both
 * presses go to the callbacks. The test ids all grow from testID by a suffix, such as .symbol or
 * .status.
 */
import { View } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { IconButtonView } from '#/ui-kit/components/inputs/IconButtonView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { useKit } from '#/ui-kit/KitProvider';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

/**
 * Both texts may be empty: an empty symbol disables the link, and an empty statusLabel leaves out
 * the status with its box.
 */
type HistoryDetailHeaderViewProps = {
  testID: string;
  symbol: string;
  statusLabel: string;
  onClosePress: () => void;
  onSymbolPress: () => void;
};

/** The way out, the instrument, and what became of its trade. */
export const HistoryDetailHeaderView = ({
  testID,
  symbol,
  statusLabel,
  onClosePress,
  onSymbolPress,
}: HistoryDetailHeaderViewProps) => {
  const styles = useStyles();
  // useKit is called inside the JSX below, so no early return may go above this line and the close
  // button must not become conditional, or the order of hooks would change between renders.
  return (
    <View testID={`${testID}.container`} style={styles.header}>
      <IconButtonView
        testID={`${testID}.closeIcon`}
        accessibilityLabel={useKit().texts.close}
        icon="Close"
        hitSlop={10}
        onPress={onClosePress}
      />
      <View style={styles.title}>
        <Pressable
          accessibilityRole="link"
          disabled={!symbol}
          hitSlop={10}
          onPress={onSymbolPress}
          style={({ pressed }) => pressed && styles.pressed}
        >
          <TextView testID={`${testID}.symbol`} preset="Heading/SM" align="center">
            {symbol}
          </TextView>
        </Pressable>
        {statusLabel !== '' && (
          <View testID={`${testID}.statusContainer`} style={styles.status}>
            <TextView testID={`${testID}.status`} preset="Label/SM" color="secondary" align="center">
              {statusLabel}
            </TextView>
          </View>
        )}
      </View>
    </View>
  );
};

/**
 * minHeight keeps the header at 48 for short content and still lets it grow when title wraps.
 * title is centred in the space beside the button, not across the screen.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[8],
    minHeight: 48,
    marginHorizontal: spacing[16],
    marginBottom: spacing[16],
  },
  // What became of the trade goes below a long name.
  title: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[8],
  },
  pressed: { opacity: 0.5 },
  status: {
    flexShrink: 1,
    paddingVertical: spacing[4],
    paddingHorizontal: spacing[8],
    borderRadius: radius.xs,
    backgroundColor: colors.surface.secondary,
  },
}));
