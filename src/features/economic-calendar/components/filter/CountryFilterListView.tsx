/*
 * Lists the countries of the filter by section, beneath a row that stands for all of them.
 * Sections and countries become one flat run of items, told apart by whether they have `data`. The
 * ticks are not part of the items: each row reads its own from the view model and sends its
 * presses back there.
 */
import { observer } from 'mobx-react-lite';
import { useCallback, useMemo } from 'react';
import { type ScrollViewProps, StyleSheet, View } from 'react-native';
import { FlagImage } from '#/features/countries/components/FlagImage';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { SheetList } from '#/ui-kit/components/sheets/SheetParts';
import { TextView } from '#/ui-kit/components/text/TextView';
import { spacing } from '#/ui-kit/tokens/layout';
import type {
  CountryFilterItem,
  CountryFilterSection,
  EconomicCalendarFilterViewModel,
} from '../../view-models/EconomicCalendarFilterViewModel';
import { calendarFilterTestIds as testIds } from './calendarFilterTestIds';
import { FilterSelectionRowView } from './FilterSelectionRowView';

type Props = { viewModel: EconomicCalendarFilterViewModel };
type ListItem = CountryFilterSection | CountryFilterItem;

/**
 * Keys must be unique over the whole list, headers included, so a country may stand in one section
 * only.
 */
const getKey = (item: ListItem): string => ('data' in item ? item.id : item.iso2);

const EntireWorldSelectionRowView = observer(({ viewModel }: Props) => (
  <FilterSelectionRowView
    testID={testIds.entireWorld}
    sign={<IconView icon="World" size={16} />}
    label={viewModel.filterLabels.all}
    selected={viewModel.isEntireWorldSelected}
    onPress={viewModel.onEntireWorldToggle}
  />
));

/**
 * Asks for its tick inside its own observer, so the list around it does not depend on the
 * selection.
 */
const CountrySelectionRowView = observer(({ viewModel, iso2, name }: Props & CountryFilterItem) => (
  <FilterSelectionRowView
    testID={`${testIds.country}.${iso2}`}
    sign={<FlagImage iso2={iso2} />}
    label={name}
    selected={viewModel.isCountrySelected(iso2)}
    onPress={() => viewModel.onCountryToggle(iso2)}
  />
));

/** All countries. A press draws only the row that it ticks. */
export const CountryFilterListView = observer(
  ({ viewModel, scrolling }: Props & { scrolling: ScrollViewProps }) => {
    const { filterCountrySections } = viewModel;
    // Each section is followed by its countries: two sections of two and three countries give
    // seven items.
    const items = useMemo(
      () => filterCountrySections.flatMap((section): ListItem[] => [section, ...section.data]),
      [filterCountrySections],
    );
    // Depends on the view model alone, so a tick does not give the list a new function and with it
    // a reason to draw every row. A section's `id` also has to be a name in `testIds`.
    const renderItem = useCallback(
      ({ item }: { item: ListItem }) =>
        'data' in item ? (
          <TextView
            testID={testIds[item.id]}
            accessibilityRole="header"
            preset="Label/SM"
            color="secondary"
            style={styles.title}
          >
            {item.title}
          </TextView>
        ) : (
          <CountrySelectionRowView viewModel={viewModel} {...item} />
        ),
      [viewModel],
    );
    return (
      <SheetList
        {...scrolling}
        data={items}
        renderItem={renderItem}
        keyExtractor={getKey}
        ListHeaderComponent={<EntireWorldSelectionRowView viewModel={viewModel} />}
        ListHeaderComponentStyle={styles.first}
        ItemSeparatorComponent={Separator}
        initialNumToRender={12}
      />
    );
  },
);

const Separator = () => <View style={styles.separator} />;

/**
 * Separators stand only between items, so the row for all countries brings its own margin. A title
 * adds the same step on top, which sets each section two steps from the row before it.
 */
const styles = StyleSheet.create({
  first: { marginBottom: spacing[8] },
  separator: { height: spacing[8] },
  title: { marginTop: spacing[8] },
});
