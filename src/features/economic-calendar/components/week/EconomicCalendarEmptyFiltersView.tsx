/*
 * Shows a picture, two texts and a button for a week whose events are all filtered out. Pressing
 * the button calls the handler it was given; the filters themselves are changed elsewhere. Apart
 * from drawing, it reports to analytics that the user has met this empty state.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { View } from 'react-native';
import { useStores } from '#/root/useStores';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { economicCalendarTestIds } from '../economicCalendarTestIds';
import { EmptyPictureView } from './EmptyPictureView';

const testIds = economicCalendarTestIds.emptyFilters;

type EconomicCalendarEmptyFiltersViewProps = { onResetFiltersPress: () => void };

/** Says that the filters leave nothing of a week, and takes them back. */
export const EconomicCalendarEmptyFiltersView = observer(
  ({ onResetFiltersPress }: EconomicCalendarEmptyFiltersViewProps) => {
    const styles = useStyles();
    const { analyticsStore, localeStore } = useStores();
    const { t } = localeStore;

    // Runs after the view first appears, not on each render, as the store stays the same one. A
    // view that is taken away and put back counts as a new sighting. Tracking during render
    // instead would report again whenever the texts or the theme changed.
    useEffect(() => {
      analyticsStore.track('Screen View', { screen_id: 'Economic Calendar - Empty State' });
    }, [analyticsStore]);

    return (
      <View testID={testIds.container} style={styles.column}>
        <EmptyPictureView testID={testIds.icon} />
        <View style={styles.texts}>
          <TextView testID={testIds.title} preset="Label/SM" align="center">
            {t('economicCalendar.emptyFilters.title')}
          </TextView>
          <TextView testID={testIds.description} preset="Body/XS" color="secondary" align="center">
            {t('economicCalendar.emptyFilters.description')}
          </TextView>
        </View>
        <ButtonView
          testID={testIds.reset}
          size="s"
          text={t('economicCalendar.emptyFilters.reset')}
          onPress={onResetFiltersPress}
        />
      </View>
    );
  },
);

/**
 * The wider gap separates picture, texts and button, while the title and its description stay
 * close together as one block.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  column: { alignItems: 'center', gap: spacing[16], paddingTop: spacing[32], paddingHorizontal: spacing[16] },
  texts: { gap: spacing[4] },
}));
