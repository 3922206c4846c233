/*
 * Shows the trending section of the home screen: a title that can be explained, the filters and
 * the list of instruments. The view model comes from `homeStore` rather than being made here, and
 * the filters and the list's chart previews both draw on it. Its initializer is started by an
 * effect, and only after the section has been in sight.
 */
import { useEffect } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { TrendingListComponent } from '#/features/discovery/components/cards/TrendingListComponent';
import { TextWithTooltipView } from '#/features/fees/components/TextWithTooltipView';
import { TooltipRoute } from '#/features/glossary/logic/TooltipRoute';
import { useStrings } from '#/localisation/useStrings';
import { useStores } from '#/root/useStores';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { useHasBeenInSight } from '../widget/useHasBeenInSight';
import { homeTrendingTestIds as testIds } from './homeTrendingTestIds';
import { TrendingFiltersView } from './TrendingFiltersView';

/**
 * One object for all renders, so the list does not get a new `analytics` prop each time.
 */
const PLACE = { location: 'Home - Trending', screen: 'Home' };

/** What others trade, by the filters that the user chooses. */
export const HomeTrendingSymbolsListComponent = ({ style }: { style?: StyleProp<ViewStyle> }) => {
  const styles = useStyles();
  const { appNavigationStore, homeStore } = useStores();
  const { trendingViewModel } = homeStore;
  const { title } = useStrings().discoverScreen.trending;
  const hasBeenInSight = useHasBeenInSight();
  // Does nothing while the flag is false and runs again once it turns true. Mounting anew, or
  // another view model, can bring a further call of `start`.
  useEffect(() => {
    if (hasBeenInSight) trendingViewModel.initializer.start();
  }, [hasBeenInSight, trendingViewModel]);

  // The outer `screen` names the modal, the inner one the page to open within it.
  const explain = () =>
    appNavigationStore.navigateToModal({
      screen: 'TooltipsModal',
      params: { screen: TooltipRoute.Trending, from: 'FeedTab' },
    });
  return (
    <View style={[styles.section, style]}>
      <TextWithTooltipView
        testID={testIds.title}
        title={title}
        onTooltipPress={explain}
        textStyle={styles.title}
      />
      <TrendingFiltersView viewModel={trendingViewModel} />
      <View style={styles.list}>
        <TrendingListComponent
          look="row"
          testIds={testIds}
          chartsPreviewViewModel={trendingViewModel.chartsPreviewViewModel}
          analytics={PLACE}
        />
      </View>
    </View>
  );
};

/**
 * The negative margin of `list` reaches the screen's edges only where the surroundings pad the
 * section by the same `spacing[16]`.
 */
const useStyles = makeStyles(({ theme: { colors, spacing, typeface } }) => ({
  section: { gap: spacing[12] },
  title: { ...typeface.subheading.sm, color: colors.text.primary },
  // The cards go from one edge of the screen to the other.
  list: { marginHorizontal: -spacing[16] },
}));
