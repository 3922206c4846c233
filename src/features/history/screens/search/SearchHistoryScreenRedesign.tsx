/*
 * Puts the search together: the app bar, the list of results and the filter sheet. All three work
 * on one view model, which is built here from the stores. The bar changes its query, the sheet
 * works on its filter part, and the list draws the records the model holds.
 */
import { observer } from 'mobx-react-lite';
import { useCallback } from 'react';
import { View } from 'react-native';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { HistoryRecordCardComponent } from '../../components/cards/HistoryRecordCardComponent';
import { searchHistoryTestIds } from '../../components/historyTestIds';
import { HistoryListView } from '../../components/list/HistoryListView';
import type { HistoryRecord } from '../../logic/HistoryRecord';
import { SearchHistoryScreenViewModel } from '../../view-models/SearchHistoryScreenViewModel';
import { SearchHistoryAppBarView } from './SearchHistoryAppBarView';
import { SearchHistoryFilterModalView } from './SearchHistoryFilterModalView';

const { list } = searchHistoryTestIds;

/** Positions and orders of the account in one list, which follows each keystroke. */
export const SearchHistoryScreenRedesign = observer(() => {
  useScreenViewTracking({
    screenId: 'Portfolio - History Redesign - Search',
    opts: { triggerFromBackground: true },
  });
  const styles = useStyles();
  const stores = useStores();
  // The stores are a dependency because the model is built from them.
  const model = useViewModel(() => new SearchHistoryScreenViewModel(stores), [stores]);
  // The function stays the same while the model does, so a redraw of the screen alone gives the
  // list no new renderItem.
  const renderItem = useCallback(
    (record: HistoryRecord) => <HistoryRecordCardComponent record={record} model={model} />,
    [model],
  );
  return (
    <View style={styles.screen}>
      <SearchHistoryAppBarView model={model} />
      <View style={styles.content}>
        <HistoryListView
          testID={list.name}
          sectionHeaderTestID={list.sectionHeader}
          model={model}
          renderItem={renderItem}
        />
      </View>
      <SearchHistoryFilterModalView model={model.filter} />
    </View>
  );
});

/**
 * The screen pads its own top by the safe area, and the side margins apply to the list but not to
 * the bar.
 */
const useStyles = makeStyles(({ theme: { colors, spacing }, safePaddings }) => ({
  screen: { flex: 1, paddingTop: safePaddings.paddingTop, backgroundColor: colors.surface.primary },
  content: { flex: 1, marginTop: spacing[16], marginHorizontal: spacing[16] },
}));
