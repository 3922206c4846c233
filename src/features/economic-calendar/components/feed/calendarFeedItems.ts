import type { EconomicCalendarDaySection, EconomicCalendarEventRow } from '../../logic/EconomicCalendarEvent';

/** A row of a week's feed. Only today stands there without events. */
export type CalendarFeedItem =
  | { readonly type: 'day-header'; readonly dateKey: string }
  | { readonly type: 'empty-day'; readonly dateKey: string }
  | EconomicCalendarEventRow;

/** The side of an event's card on which the present is drawn. */
export type NowSeparatorPlacement = 'before' | 'after';

export type NowSeparator = { readonly eventDateId: string; readonly placement: NowSeparatorPlacement };

export const buildCalendarFeedItems = (sections: readonly EconomicCalendarDaySection[]) => {
  const items: CalendarFeedItem[] = [];
  const stickyHeaderIndices: number[] = [];
  for (const { dateKey, data } of sections) {
    stickyHeaderIndices.push(items.length);
    items.push({ type: 'day-header', dateKey });
    items.push(...(data.length > 0 ? data : [{ type: 'empty-day', dateKey } as const]));
  }
  return { items, stickyHeaderIndices };
};

export const getFeedItemKey = (item: CalendarFeedItem): string =>
  item.type === 'event' ? item.eventDateId : `${item.type}-${item.dateKey}`;

export const getFeedItemType = ({ type }: CalendarFeedItem): string => type;
