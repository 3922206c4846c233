/*
 * Draws the top bar of the history screen: the way back on the left, a one-line title in the
 * middle, search and filter on the right. It keeps no state of its own; presses go straight to the
 * handlers passed in, and the look of the filter button follows a prop.
 */
import { View } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { BackButtonView } from '#/ui-kit/components/inputs/BackButtonView';
import { FilterButtonView } from '#/ui-kit/components/inputs/FilterButtonView';
import { IconButtonView } from '#/ui-kit/components/inputs/IconButtonView';
import { AppBarView } from '#/ui-kit/components/layout/AppBarView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { historyTestIds } from '../../components/historyTestIds';

const testIds = historyTestIds.appBar;

type HistoryAppBarViewProps = {
  onBackPress: () => void;
  onSearchPress: () => void;
  onFilterPress: () => void;
  /**
   * Passed on as hasAppliedFilters, so it tells whether filters are in force, not whether the
   * button can be pressed: onFilterPress is wired either way.
   */
  filterEnabled: boolean;
  /**
   * The ids of the filter button and its badge come from the caller, which picks them by tab;
   * back, title and search have fixed ids.
   */
  filterTestID: string;
  filterBadgeTestID: string;
};

export const HistoryAppBarView = ({
  onBackPress,
  onSearchPress,
  onFilterPress,
  filterEnabled,
  filterTestID,
  filterBadgeTestID,
}: HistoryAppBarViewProps) => {
  const styles = useStyles();
  // The title is taken from the redesign's strings, the accessibility labels of both buttons from
  // the older group.
  const { historyScreen, historyScreenRedesign } = useStrings();
  return (
    <AppBarView
      leftComponent={<BackButtonView testID={testIds.backIcon} onPress={onBackPress} />}
      centralComponent={
        <TextView testID={testIds.title} accessibilityRole="header" preset="Heading/MD" numberOfLines={1}>
          {historyScreenRedesign.appBar.title}
        </TextView>
      }
      rightComponent={
        <View style={styles.buttons}>
          <IconButtonView
            testID={testIds.searchIcon}
            accessibilityLabel={historyScreen.searchHistory.name}
            icon="Search"
            hitSlop={10}
            onPress={onSearchPress}
          />
          <FilterButtonView
            testID={filterTestID}
            badgeTestID={filterBadgeTestID}
            accessibilityLabel={historyScreen.searchHistory.filter.name}
            hasAppliedFilters={filterEnabled}
            onPress={onFilterPress}
          />
        </View>
      }
    />
  );
};

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  buttons: { flexDirection: 'row', gap: spacing[16] },
}));
