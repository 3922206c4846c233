/*
 * Shows a day's title as a button one line high, cutting off a title that is too long, while
 * screen readers get the whole of it.
 */
import { Pressable } from '#/platform/controls/Pressable';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type EconomicCalendarDayHeaderViewProps = { title: string; onPress: () => void };

/** Stands above a day's events, and sticks to the top while they scroll below it. */
export const EconomicCalendarDayHeaderView = ({ title, onPress }: EconomicCalendarDayHeaderViewProps) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={title}
    onPress={onPress}
    style={useStyles().header}
  >
    <TextView preset="Label/SM" weight="semiBold" numberOfLines={1}>
      {title}
    </TextView>
  </Pressable>
);

/**
 * The background matters while the header sticks: without it, the events scrolling beneath would
 * show through the title.
 */
const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  header: {
    paddingVertical: spacing[8],
    paddingHorizontal: spacing[16],
    backgroundColor: colors.surface.primary,
  },
}));
