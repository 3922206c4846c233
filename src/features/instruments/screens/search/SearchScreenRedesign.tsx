/*
 * Lays out the redesigned search: back arrow and input, history, category chips, then the results.
 * One view model, built from the route's parameters, feeds them all. The input writes the query to
 * a value store that the results read, a press in the history goes to the view model, and the
 * chips and results share the selected category. The screen itself keeps no state.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import { useStrings } from '#/localisation/useStrings';
import type { RouteParams } from '#/navigation/routeParams';
import { ArrowIcon, IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { useKit } from '#/ui-kit/KitProvider';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { ClearableHighlightInput } from '../../components/ClearableHighlightInput';
import { RedesignSearchSymbolsListComponent } from './parts/RedesignSearchSymbolsListComponent';
import { SearchCategoriesListView } from './parts/SearchCategoriesListView';
import { SearchHistoryComponent } from './parts/SearchHistoryComponent';
import { searchScreenTestIds } from './searchScreenTestIds';
import { useSearchViewModel } from './useSearchViewModel';

/** The search field, the history and the categories stand still above the results. */
export const SearchScreenRedesign = observer(({ route }: { route: { params: RouteParams['Search'] } }) => {
  // The older screen calls the same hook, so a change to the view model reaches both.
  const viewModel = useSearchViewModel(route.params);
  const styles = useStyles();
  const { texts } = useKit();
  // The placeholder is borrowed from the home screen's strings, so rewording it there changes it
  // here as well.
  const { homeScreen, searchScreenRedesign } = useStrings();
  // The screen id and location are read from the view model, so this call has to follow its
  // creation.
  useScreenViewTracking({
    screenId: viewModel.screenId,
    location: viewModel.getSegmentLocation(),
    opts: { triggerFromBackground: true },
  });

  return (
    <View style={styles.screen}>
      <View style={styles.header}>
        <IconView
          icon={ArrowIcon}
          strokeWidth={1.5}
          hitSlop={12}
          accessibilityLabel={texts.goBack}
          onPress={viewModel.onGoBack}
          testID={searchScreenTestIds.backButton}
        />
        <ClearableHighlightInput
          valueStore={viewModel.searchInputValueStore}
          placeholder={homeScreen.searchLabel}
          placeholderTextColor={styles.placeholderColor}
          autoComplete="off"
          autoCorrect={false}
          returnKeyType="search"
          IconLeft={<IconView icon="Search" size={16} tint={styles.iconColor} strokeOpacity={0.6} />}
          styleContainer={styles.field}
          style={styles.query}
          testID={searchScreenTestIds.input}
        />
      </View>
      <SearchHistoryComponent
        viewModel={viewModel.historyViewModel}
        onPressSymbol={viewModel.onPressSearchSymbol}
      />
      <View style={styles.explore}>
        <TextView
          preset="Label/SM"
          color="secondary"
          accessibilityRole="header"
          style={styles.exploreTitle}
          testID={searchScreenTestIds.exploreTitle}
        >
          {searchScreenRedesign.explore}
        </TextView>
        <SearchCategoriesListView
          categories={viewModel.marketCategories}
          selectedCategory={viewModel.searchMarketDataViewModel.selectedCategory}
        />
      </View>
      <RedesignSearchSymbolsListComponent viewModel={viewModel} testID={searchScreenTestIds.symbolList} />
    </View>
  );
});

/**
 * Besides styles, this returns two plain colours, placeholderColor and iconColor, which go to
 * props that take a colour and not a style. The height of the query follows the font scale while
 * its padding does not: with tokens worth their keys, scale 1 gives 16 + 24 = 40 and scale 1.5
 * gives 24 + 24 = 48. Beyond that the header can grow, as it sets a minimum height and not a fixed
 * one.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, typeface }, fontScale, safePaddings }) => {
  // Only the family and size are handed to the input; anything else the typeface sets does not
  // reach it.
  const { fontFamily, fontSize } = typeface.label.xs;
  return {
    placeholderColor: colors.text.secondary,
    iconColor: colors.icon.secondary,
    screen: {
      flex: 1,
      gap: spacing[16],
      paddingTop: safePaddings.paddingTop + safePaddings.extraPadding,
      backgroundColor: colors.surface.primary,
    },
    header: {
      minHeight: spacing[48],
      flexDirection: 'row',
      alignItems: 'center',
      gap: spacing[16],
      paddingHorizontal: spacing[16],
    },
    field: {
      flex: 1,
      gap: spacing[4],
      paddingStart: spacing[16],
      paddingEnd: spacing[16],
      borderWidth: 0,
      borderRadius: radius.pill,
    },
    // The padding is the input's own, so that it takes taps over the whole height of the field.
    query: {
      height: spacing[16] * fontScale + 2 * spacing[12],
      paddingVertical: 0,
      fontFamily,
      fontSize,
      color: colors.text.primary,
    },
    explore: { gap: spacing[12] },
    exploreTitle: { paddingHorizontal: spacing[16] },
  };
});
