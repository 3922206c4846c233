/*
 * Draws a filter button with a badge for applied filters. The button has only an icon, so a
 * translated title names it for screen readers. The badge is a check mark in a disc, laid over the
 * button's corner.
 */
import { View } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { IconButtonView } from '#/ui-kit/components/inputs/IconButtonView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { economicCalendarTestIds } from '../../components/economicCalendarTestIds';

const testIds = economicCalendarTestIds.header;

type FilterButtonViewProps = { hasAppliedFilters: boolean; onPress: () => void };

/** Its badge tells that other events are shown than at first. */
export const FilterButtonView = ({ hasAppliedFilters, onPress }: FilterButtonViewProps) => {
  const styles = useStyles();
  return (
    <View>
      <IconButtonView
        testID={testIds.right}
        accessibilityLabel={useStrings().economicCalendar.filter.title}
        icon="Filter"
        hitSlop={10}
        onPress={onPress}
      />
      {hasAppliedFilters && (
        <View testID={testIds.rightIconBadge} style={styles.badge}>
          <View style={styles.disc}>
            <IconView icon="FilterCheck" size={10} tint={styles.checkColor} />
          </View>
        </View>
      )}
    </View>
  );
};

const useStyles = makeStyles(({ theme: { colors, radius } }) => {
  // `as const` keeps "center" a literal type, which the style types ask for; as a plain string it
  // would not fit. A disc of 12 centred in a badge of 16 leaves a ring of 2 around it. The badge
  // takes no pointer events, so it does not block presses on the button beneath.
  const centred = { alignItems: 'center', justifyContent: 'center', borderRadius: radius.pill } as const;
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
