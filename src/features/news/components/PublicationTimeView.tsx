/*
 * Draws the publication time of an article in words that keep up with the clock. The formatting
 * runs inside a computed value, and the observer component reads just its result.
 */
import { computed } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useMemo } from 'react';
import { useStores } from '#/root/useStores';
import { observedNow } from '#/state/secondClock';
import { TextView } from '#/ui-kit/components/text/TextView';
import { getTimeIntervalsFromToday } from '../logic/newsDates';
import { newsTestIds } from './newsTestIds';

/** When an article was published. It follows the clock, and draws again only when its words change. */
export const PublicationTimeView = observer(({ publishedAt }: { publishedAt: string }) => {
  const { localeStore } = useStores();
  const text = useMemo(
    () =>
      computed(() => {
        // Called to make the computed value depend on the clock: MobX cannot see the Date.now()
        // inside getTimeIntervalsFromToday.
        observedNow();
        return getTimeIntervalsFromToday(publishedAt, localeStore.dateLocale);
      }),
    [localeStore, publishedAt],
  );
  return (
    <TextView testID={newsTestIds.newsCard.publicationDate} preset="Body/XS" color="secondary">
      {text.get()}
    </TextView>
  );
});
