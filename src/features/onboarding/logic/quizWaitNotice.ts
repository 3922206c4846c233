import type { Locale } from 'date-fns';
import { differenceInCalendarDays } from 'date-fns/differenceInCalendarDays';
import { format } from 'date-fns/format';
import type { StringTable } from '#/localisation/logic/messageTypes';
import { resolveDeviceAwareFormat } from '#/localisation/logic/timeFormats';
import type { QuizBlocked } from './quizBlocked';

type Texts = StringTable['sca']['onboarding']['quizBlocked'];

const WAIT_AFTER_SECOND_FAILURE_DAYS = 7;

/** On the calendar of the device's zone. Later on the same day is one day, too. */
const countDaysUntil = (time: number, now: number): number =>
  Math.max(differenceInCalendarDays(time, now), 1);

const toCount = (count: number) => ({ count, formatted: String(count) });

/** What the user should know about the next attempt; undefined when there is nothing to wait for. */
export const getQuizWaitNotice = (
  { failedCount, blockedUntil }: QuizBlocked,
  now: number,
  texts: Texts,
  locale: Locale,
): string | undefined => {
  if (blockedUntil === null) {
    return failedCount > 1
      ? undefined
      : texts.secondAttemptWaitNotice(toCount(WAIT_AFTER_SECOND_FAILURE_DAYS));
  }
  if (blockedUntil <= now) return undefined;
  return texts.retryAvailableInDaysOnDate(
    toCount(countDaysUntil(blockedUntil, now)),
    format(blockedUntil, resolveDeviceAwareFormat('HH:mm'), { locale }),
    format(blockedUntil, 'EEE, do MMM yyyy', { locale }),
  );
};
