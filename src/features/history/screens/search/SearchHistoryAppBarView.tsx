/*
 * Draws the top bar of the search: a back button, the search field and the filter button. The bar
 * keeps no state of its own. It shows the query and the filter mark from the screen's view model
 * and passes presses and typed text back to it, and as an observer it draws again when those
 * values change.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { useTextInputAutoFocusOnTransitionEnd } from '#/platform/keyboard/useTextInputAutoFocusOnTransitionEnd';
import { BackButtonView } from '#/ui-kit/components/inputs/BackButtonView';
import { FilterButtonView } from '#/ui-kit/components/inputs/FilterButtonView';
import { SearchInputView } from '#/ui-kit/components/inputs/SearchInputView';
import { AppBarView } from '#/ui-kit/components/layout/AppBarView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { historyTestIds, searchHistoryTestIds } from '../../components/historyTestIds';
import type { SearchHistoryScreenViewModel } from '../../view-models/SearchHistoryScreenViewModel';

export const SearchHistoryAppBarView = observer(({ model }: { model: SearchHistoryScreenViewModel }) => {
  const styles = useStyles();
  const { historyScreen } = useStrings();
  const { placeholder, a11yClearLabel } = historyScreen.searchHistory.textInput;
  // The hook works on the field through this ref, so it has to be handed to the input below for
  // the focus to arrive.
  const { inputRef: input } = useTextInputAutoFocusOnTransitionEnd();
  return (
    <AppBarView
      leftComponent={
        <View style={styles.left}>
          <BackButtonView testID={historyTestIds.appBar.backIcon} onPress={model.onBackPress} />
          <SearchInputView
            testID={searchHistoryTestIds.textInput}
            inputRef={input}
            value={model.query}
            onChangeText={model.onQueryChange}
            placeholder={placeholder}
            clearAccessibilityLabel={a11yClearLabel}
            style={styles.field}
          />
        </View>
      }
      rightComponent={
        <FilterButtonView
          testID={searchHistoryTestIds.filterButton}
          badgeTestID={searchHistoryTestIds.filterBadge}
          accessibilityLabel={historyScreen.searchHistory.filter.name}
          hasAppliedFilters={model.filterEnabled}
          onPress={model.filter.onOpen}
        />
      }
    />
  );
});

/**
 * The row fills the left slot, and the field takes what width the back button and the gap leave.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  left: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: spacing[16] },
  field: { flex: 1 },
}));
