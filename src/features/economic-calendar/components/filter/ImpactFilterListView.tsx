/*
 * Lists the levels of impact as rows to tick, with one more for all of them. The options arrive
 * with their ticks already worked out, and a press sends the option's id back to the view model.
 */
import { observer } from 'mobx-react-lite';
import { type ScrollViewProps, StyleSheet } from 'react-native';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { SheetScrollView } from '#/ui-kit/components/sheets/SheetParts';
import { spacing } from '#/ui-kit/tokens/layout';
import type { EconomicCalendarFilterViewModel } from '../../view-models/EconomicCalendarFilterViewModel';
import { ImpactIndicatorView } from '../event-card/ImpactIndicatorView';
import { FilterSelectionRowView } from './FilterSelectionRowView';

type ImpactFilterListViewProps = {
  viewModel: EconomicCalendarFilterViewModel;
  scrolling: ScrollViewProps;
  testID: string;
};

/**
 * The list's own content style follows the spread and would replace the caller's, so both are
 * joined to keep the padding.
 */
export const ImpactFilterListView = observer(
  ({ viewModel, scrolling, testID }: ImpactFilterListViewProps) => (
    <SheetScrollView {...scrolling} contentContainerStyle={[scrolling.contentContainerStyle, styles.rows]}>
      {viewModel.filterImpactOptions.map(({ id, label, selected }) => (
        <FilterSelectionRowView
          key={id}
          testID={`${testID}.${id}`}
          sign={id === 'all' ? <IconView icon="Layers" size={16} /> : <ImpactIndicatorView level={id} />}
          label={label}
          selected={selected}
          onPress={() => viewModel.onImpactToggle(id)}
        />
      ))}
    </SheetScrollView>
  ),
);

/**
 * The rows are direct children of the scroll view's content, so a gap spaces them without
 * separators.
 */
const styles = StyleSheet.create({ rows: { gap: spacing[8] } });
