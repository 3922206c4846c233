/*
 * Puts the older search together from its header, input, filter button, list and two sheets. One
 * view model, built from the stores, holds the search text and the filter, and the parts talk to
 * each other through it. The filter button opens the filter sheet, a date pressed there leads to
 * the date sheet, and the list shows what the model gives for the text and the filter.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import { SubHeader } from '#/legacy-ui/components/screens/SubHeader';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { searchHistoryTestIds } from '../../../components/historyTestIds';
import { HistoryList } from '../../../components/legacy/HistoryList';
import { historyTestIdsLegacy } from '../../../components/legacy/historyTestIdsLegacy';
import { useRecordCards } from '../../../components/legacy/useRecordCards';
import { SearchHistoryScreenViewModelLegacy } from '../../../view-models/legacy/SearchHistoryScreenViewModelLegacy';
import { HistoryDateModal } from './HistoryDateModal';
import { HistoryFilterModal } from './HistoryFilterModal';
import { HistoryFilterRow } from './HistoryFilterRow';
import { SearchHistoryInput } from './SearchHistoryInput';

/** The search of the older history. */
export const SearchHistory = observer(() => {
  const styles = useStyles();
  const stores = useStores();
  const model = useViewModel(() => new SearchHistoryScreenViewModelLegacy(stores), [stores]);
  useScreenViewTracking({
    screenId: 'Portfolio - History - Search',
    opts: { triggerFromBackground: true },
  });
  // The cards are drawn for this model, so the hook has to come after it.
  const renderItem = useRecordCards(model);
  // Both sheets share model.filter, so they see the same draft and dates. They stand outside the
  // list's view and do not take its margins. Spaces alone count as a search term here, since the
  // text is compared as typed.
  return (
    <View style={styles.screen}>
      <SubHeader
        testID={searchHistoryTestIds.header}
        title={stores.localeStore.strings.historyScreen.searchHistory.name}
        titleStyles={styles.title}
      />
      <SearchHistoryInput model={model} />
      <HistoryFilterRow filterEnabled={model.filterEnabled} openModal={model.filter.onFilterOpen} />
      <View style={styles.list}>
        <HistoryList
          model={model}
          testIds={historyTestIdsLegacy.searchHistory}
          hasSearchTerm={model.searchText !== ''}
          renderItem={renderItem}
        />
      </View>
      <HistoryFilterModal model={model.filter} />
      <HistoryDateModal model={model.filter} />
    </View>
  );
});

const useStyles = makeStyles(({ theme: { colors, spacing, typeface }, safePaddings }) => ({
  screen: { flex: 1, paddingTop: safePaddings.paddingTop, backgroundColor: colors.surface.primary },
  title: { ...typeface.subheading.md, color: colors.text.primary },
  list: { flex: 1, marginHorizontal: spacing[16] },
}));
