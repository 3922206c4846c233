import { computed } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useStrings } from '#/localisation/useStrings';
import { observedNow } from '#/state/secondClock';
import { formatTime } from '../../logic/calendarLabels';
import { RealTimeSeparatorView } from './RealTimeSeparatorView';

/** Ticks every second and changes every minute. */
const currentTime = computed(() => formatTime(new Date(observedNow())));

/** The present, between the events that have passed and those to come. */
export const RealTimeSeparatorComponent = observer(() => {
  const { past, upcoming } = useStrings().economicCalendar.realTimeSeparator;
  return <RealTimeSeparatorView timeLabel={currentTime.get()} pastLabel={past} upcomingLabel={upcoming} />;
});
