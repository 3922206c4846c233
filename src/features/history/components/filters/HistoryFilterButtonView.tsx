/*
 * Draws the filter button and, while filterEnabled is true, a small check badge over its top
 * corner at the end side. The press goes to onFilterPress.
 */
import { View } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { IconButtonView } from '#/ui-kit/components/inputs/IconButtonView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type HistoryFilterButtonViewProps = {
  filterEnabled: boolean;
  onFilterPress: () => void;
  testID: string;
  badgeTestID: string;
};

/** Its badge tells that a filter is applied. */
export const HistoryFilterButtonView = ({
  filterEnabled,
  onFilterPress,
  testID,
  badgeTestID,
}: HistoryFilterButtonViewProps) => {
  const styles = useStyles();
  const { name } = useStrings().historyScreen.searchHistory.filter;
  return (
    <View>
      <IconButtonView
        testID={testID}
        accessibilityLabel={name}
        icon="Filter"
        hitSlop={10}
        onPress={onFilterPress}
      />
      {filterEnabled && (
        <View testID={badgeTestID} style={styles.badge}>
          <View style={styles.disc}>
            <IconView icon="FilterCheck" size={10} tint={styles.checkColor} />
          </View>
        </View>
      )}
    </View>
  );
};

const useStyles = makeStyles(({ theme: { colors, radius } }) => {
  // The const assertion keeps 'center' a literal type, which the style types need after the
  // spread.
  const centred = { alignItems: 'center', justifyContent: 'center', borderRadius: radius.pill } as const;
  // The badge is a circle of 16 around a disc of 12, which leaves a ring of (16 - 12) / 2 = 2. It
  // lies over the button, so pointerEvents lets presses through to it. `end` moves the badge to
  // the other side in right-to-left layouts.
  return {
    checkColor: colors.icon.fixed.inverse.primary,
    badge: {
      ...centred,
      position: 'absolute',
      top: -4,
      end: -6,
      width: 16,
      height: 16,
      pointerEvents: 'none',
      backgroundColor: colors.stroke.inverse.neutral,
    },
    disc: { ...centred, width: 12, height: 12, backgroundColor: colors.icon.brand.default },
  };
});
