/*
 * Shows a bordered row with an icon and a short translated text saying that today has no events.
 * It takes no props and sets no outer margins; the feed's row around it gives the distance from
 * the edges and from what follows.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useStores } from '#/root/useStores';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { economicCalendarTestIds } from '../economicCalendarTestIds';

const testIds = economicCalendarTestIds.todayEmpty;

/** Stands below today's header on a day without events. */
export const EconomicCalendarTodayEmptyRowView = observer(() => {
  const styles = useStyles();
  return (
    <View testID={testIds.container} style={styles.row}>
      <IconView testID={testIds.icon} icon="CalendarActionNoEvent" size={16} tint={styles.iconColor} />
      <TextView testID={testIds.title} preset="Body/SM" color="secondary" style={styles.title}>
        {useStores().localeStore.t('economicCalendar.todayEmpty.title')}
      </TextView>
    </View>
  );
});

/**
 * The icon's colour is a plain value for its tint and not a style, but it lives here because it
 * comes from the theme. The title may shrink, so that a long translation wraps beside the icon
 * instead of running out of the row.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, stroke } }) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[8],
    padding: spacing[12],
    borderWidth: stroke.xs,
    borderColor: colors.stroke.secondary,
    borderRadius: radius.md,
  },
  iconColor: colors.icon.secondary,
  title: { flexShrink: 1 },
}));
