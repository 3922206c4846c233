import { computed } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useStores } from '#/root/useStores';
import { observedNow } from '#/state/secondClock';
import { formatTime } from '../../logic/calendarLabels';
import { RealTimeSeparatorView } from './RealTimeSeparatorView';

/** Ticks every second and changes every minute. */
const currentTime = computed(() => formatTime(new Date(observedNow())));

/** The present, between the events that have passed and those to come. */
export const RealTimeSeparatorComponent = observer(() => {
  const { t } = useStores().localeStore;
  return (
    <RealTimeSeparatorView
      timeLabel={currentTime.get()}
      pastLabel={t('economicCalendar.realTimeSeparator.past')}
      upcomingLabel={t('economicCalendar.realTimeSeparator.upcoming')}
    />
  );
});
