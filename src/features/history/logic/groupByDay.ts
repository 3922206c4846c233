/*
 * Turns a flat list of records into titled days for the history lists. Records are sorted first
 * and then gathered in a Map, whose insertion order becomes the order of the sections.
 */
import type { Locale } from 'date-fns';
import { format } from 'date-fns/format';
import { changeTextDirection } from '#/localisation/logic/changeTextDirection';
import { getModifyTime, type HistoryRecord } from './HistoryRecord';

/** One day of the device's time zone. */
export type HistorySection<Entry extends HistoryRecord = HistoryRecord> = {
  title: string;
  data: readonly Entry[];
};

type Language = { locale: Locale; isRTL: boolean };

export const formatHistorySectionDate = (seconds: number, { locale, isRTL }: Language): string => {
  const text = format(seconds * 1000, 'dd MMMM yyyy', { locale });
  return isRTL ? changeTextDirection(text, 'rtl') : text;
};

/**
 * Local midnight in milliseconds, so two times of one day give the same key.
 */
const getDay = (seconds: number): number => new Date(seconds * 1000).setHours(0, 0, 0, 0);

/** By the day of their last change, the latest first. */
export const groupByDay = <Entry extends HistoryRecord>(
  records: readonly Entry[],
  language: Language,
): HistorySection<Entry>[] => {
  const days = new Map<number, Entry[]>();
  // toSorted returns a copy, so the caller's array keeps its order.
  for (const record of records.toSorted((a, b) => getModifyTime(b) - getModifyTime(a))) {
    const day = getDay(getModifyTime(record));
    const data = days.get(day);
    if (data) data.push(record);
    else days.set(day, [record]);
  }
  // The key is in milliseconds and the formatter takes seconds, hence the division.
  return [...days].map(([day, data]) => ({ title: formatHistorySectionDate(day / 1000, language), data }));
};
