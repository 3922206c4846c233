import { View } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { ArrowIcon } from '#/ui-kit/components/icons/IconView';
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
  filterEnabled: boolean;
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
  const { common, historyScreen, historyScreenRedesign } = useStrings();
  return (
    <AppBarView
      leftComponent={
        <IconButtonView
          testID={testIds.backIcon}
          accessibilityLabel={common.accessibility.goBack}
          icon={ArrowIcon}
          strokeWidth={1.5}
          hitSlop={10}
          onPress={onBackPress}
        />
      }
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
