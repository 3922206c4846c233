/*
 * Draws the names from the search history as wrapping chips under a header with a delete button.
 * The view model decides whether the block is shown and supplies the names, while the caller
 * decides what a tapped name does. As an observer, the component redraws when the observable
 * values it reads change. The chip height and the row gap come from the module of the collapsible
 * wrapper, so both sides lay out by the same numbers.
 */
import { observer } from 'mobx-react-lite';
import { LayoutAnimation, type StyleProp, View, type ViewStyle } from 'react-native';
import type { SearchHistoryViewModel } from '#/features/instruments/view-models/SearchHistoryViewModel';
import { useStrings } from '#/localisation/useStrings';
import { Appearing } from '#/platform/animation/Appearing';
import { ChipView } from '#/ui-kit/components/chips/ChipView';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { searchScreenTestIds } from '../searchScreenTestIds';
import { CollapsibleHistoryView, getHistoryChipHeight, HISTORY_ROW_GAP } from './CollapsibleHistoryView';

type SearchHistoryComponentProps = {
  viewModel: SearchHistoryViewModel;
  /**
   * Receives the name exactly as it stands in the history.
   */
  onPressSymbol: (name: string) => void;
  /**
   * Comes after the block's own style, so it wins where both set the same property.
   */
  style?: StyleProp<ViewStyle>;
};

/** What was searched for before, newest first. It takes no room while there is nothing. */
export const SearchHistoryComponent = observer(
  ({ viewModel, onPressSymbol, style }: SearchHistoryComponentProps) => {
    const styles = useStyles();
    const { clearHistory, searchHistory } = useStrings().searchScreenRedesign;

    const searchAgain = (name: string) => {
      onPressSymbol(name);
      // This covers the next layout change only, so each tap asks for it anew. React draws what a
      // press handler has changed after the handler returns, so the call still comes in time here.
      LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
    };

    // Each name is also the React key and the end of the chip's test ID, so the history must hold
    // no name twice.
    return (
      <Appearing
        isShown={viewModel.isShowHistory}
        leavesUpward
        style={[styles.block, style]}
        testID={searchScreenTestIds.searchHistory.container}
      >
        <View style={styles.header}>
          <TextView preset="Label/SM" color="secondary" accessibilityRole="header" style={styles.title}>
            {searchHistory}
          </TextView>
          <IconView
            icon="Delete"
            hitSlop={10}
            accessibilityLabel={clearHistory}
            onPress={viewModel.onPressClearHistory}
            testID={searchScreenTestIds.deleteButton}
          />
        </View>
        <CollapsibleHistoryView onPressSeeMore={viewModel.onPressSeeMore}>
          <View style={styles.chips}>
            {viewModel.historySymbols.map((name) => (
              <ChipView
                key={name}
                label={name}
                preset="outlined"
                size="Medium"
                accessibilityRole="button"
                onPress={() => searchAgain(name)}
                style={styles.chip}
                labelStyle={styles.label}
                testID={`search-history-${name}`}
              />
            ))}
          </View>
        </CollapsibleHistoryView>
      </Appearing>
    );
  },
);

/**
 * With no vertical padding, the whole fixed chip height is left to the label.
 */
const useStyles = makeStyles(({ theme: { spacing, typeface } }) => ({
  block: { gap: spacing[12], padding: spacing[16] },
  header: { flexDirection: 'row', alignItems: 'center', gap: spacing[8] },
  title: { flex: 1 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', columnGap: spacing[8], rowGap: HISTORY_ROW_GAP },
  chip: { height: getHistoryChipHeight(), paddingHorizontal: spacing[4], paddingVertical: 0 },
  label: { ...typeface.body.xs, paddingHorizontal: spacing[4] },
}));
