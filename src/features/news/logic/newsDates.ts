import type { Locale } from 'date-fns';
import { format } from 'date-fns/format';
import { formatDistanceToNowStrict } from 'date-fns/formatDistanceToNowStrict';
import { changeTextDirection } from '#/localisation/logic/changeTextDirection';
import { resolveDeviceAwareFormat } from '#/localisation/logic/timeFormats';
import { isRTL } from '#/platform/language/layoutDirection';

const HOUR_MS = 3_600_000;
const INVALID = 'Invalid date';

/** The day and the time of a publication, as the device writes them. */
export const getLocalDateTime = (publishedAt: string | undefined, locale: Locale): string => {
  const time = Date.parse(publishedAt ?? '');
  if (Number.isNaN(time)) return INVALID;
  const text = format(time, `dd MMM yyyy · ${resolveDeviceAwareFormat('HH:mm')}`, { locale });
  return isRTL ? changeTextDirection(text, 'rtl') : text;
};

/** How long ago something was published, for as long as that says more than the date. */
export const getTimeIntervalsFromToday = (publishedAt: string | undefined, locale: Locale): string => {
  const time = Date.parse(publishedAt ?? '');
  const hours = Math.ceil(Math.abs(Date.now() - time) / HOUR_MS);
  return hours < 24
    ? formatDistanceToNowStrict(time, { addSuffix: true, locale })
    : getLocalDateTime(publishedAt, locale);
};
