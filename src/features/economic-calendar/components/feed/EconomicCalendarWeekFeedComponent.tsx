/*
 * Chooses what the feed of a week shows: a skeleton, an empty notice, a failure with a retry, or
 * the events themselves. The choice follows `feedContentState` of the view model, which is also
 * handed on to the empty notice and the list.
 */
import { observer } from 'mobx-react-lite';
import { isOffline } from '#/network/status/isOffline';
import { useStores } from '#/root/useStores';
import { ContentStateView } from '#/ui-kit/components/layout/ContentStateView';
import type { EconomicCalendarScreenViewModel } from '../../view-models/EconomicCalendarScreenViewModel';
import { EconomicCalendarConnectionFailureView } from '../week/EconomicCalendarConnectionFailureView';
import { EconomicCalendarFeedEmptyContentView } from '../week/EconomicCalendarFeedEmptyContentView';
import { EconomicCalendarWeekFeedSkeletonView } from '../week/EconomicCalendarWeekFeedSkeletonView';
import { WeekEventsComponent } from './WeekEventsComponent';

/** The events of the week on show, or why there are none. Another week needs another feed. */
export const EconomicCalendarWeekFeedComponent = observer(
  ({ vm }: { vm: EconomicCalendarScreenViewModel }) => {
    // The connection is read while this observer draws, not when the load fails, so a change in
    // observable network state can reach a failure that is already on show.
    const { networkInfoStore } = useStores();
    return (
      <ContentStateView
        state={vm.feedContentState}
        loadingContent={<EconomicCalendarWeekFeedSkeletonView />}
        emptyContent={<EconomicCalendarFeedEmptyContentView vm={vm} />}
        errorContent={
          <EconomicCalendarConnectionFailureView
            isOffline={isOffline(networkInfoStore)}
            onRetry={vm.onRetry}
          />
        }
      >
        <WeekEventsComponent vm={vm} />
      </ContentStateView>
    );
  },
);
