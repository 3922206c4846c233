/*
 * Chooses between the two empty views by the type of the state: one offers to reset the filters,
 * the other leads to other weeks. The state is read from the view model while rendering, so a
 * change of it swaps the view.
 */
import { observer } from 'mobx-react-lite';
import type { EconomicCalendarScreenViewModel } from '../../view-models/EconomicCalendarScreenViewModel';
import { EconomicCalendarEmptyFiltersView } from './EconomicCalendarEmptyFiltersView';
import { EconomicCalendarEmptyWeekView } from './EconomicCalendarEmptyWeekView';

/**
 * The reset handler is taken off the view model and passed on by itself, so it has to work without
 * being called on its object.
 */
type EconomicCalendarFeedEmptyContentViewProps = {
  vm: Pick<EconomicCalendarScreenViewModel, 'feedEmptyState' | 'onResetFiltersPress'>;
};

/** Why the week on show has no events. */
export const EconomicCalendarFeedEmptyContentView = observer(
  ({ vm: { feedEmptyState, onResetFiltersPress } }: EconomicCalendarFeedEmptyContentViewProps) =>
    feedEmptyState.type === 'resetFilters' ? (
      <EconomicCalendarEmptyFiltersView onResetFiltersPress={onResetFiltersPress} />
    ) : (
      <EconomicCalendarEmptyWeekView state={feedEmptyState} />
    ),
);
