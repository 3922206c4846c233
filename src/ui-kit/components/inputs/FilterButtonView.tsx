import { View } from 'react-native';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { IconButtonView } from './IconButtonView';

type FilterButtonViewProps = {
  /** Shows a badge. */
  hasAppliedFilters: boolean;
  accessibilityLabel: string;
  onPress: () => void;
  testID: string;
  badgeTestID: string;
};

/** Opens the filters of a list, and tells whether any are applied. */
export const FilterButtonView = ({ hasAppliedFilters, badgeTestID, ...button }: FilterButtonViewProps) => {
  const styles = useStyles();
  return (
    <View>
      <IconButtonView {...button} icon="Filter" hitSlop={10} />
      {hasAppliedFilters && <View testID={badgeTestID} style={styles.badge} />}
    </View>
  );
};

const useStyles = makeStyles(({ theme: { colors, radius, stroke } }) => ({
  badge: {
    position: 'absolute',
    // Beside the icon's upper slider, not over it.
    top: -4,
    end: -6,
    width: 12,
    height: 12,
    // In the colour of the screen, it parts the dot from the icon.
    borderWidth: stroke.sm,
    borderColor: colors.surface.primary,
    borderRadius: radius.pill,
    pointerEvents: 'none',
    backgroundColor: colors.icon.brand.default,
  },
}));
