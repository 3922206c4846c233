/*
 * Counts how often each title was told and holds that against how often the desk's order events
 * made it true. The events become titles through the app's own strings, so both sides are compared
 * as plain text. A title told too often gives one line in the result.
 */
import type { RootStore } from '#/app/RootStore';
import { nameAccount } from '#/features/trading/logic/nameAccount';
import type { ProtoOrvoOrderEvent } from '#/protocol/generated/account-events';
import { ProtoOrvoOrderStatus, ProtoOrvoOrderType } from '#/protocol/generated/enums';
import type { DeskReport } from '../../sandbox/routes/dealing';
import { LOGINS } from './startFaultRun';
import { listOrderEvents, type Word } from './watchToasts';

const { ORDER_STATUS_ACCEPTED, ORDER_STATUS_CANCELED, ORDER_STATUS_COMPLETED } = ProtoOrvoOrderStatus;
const { ORDER_TYPE_MARKET, ORDER_TYPE_STOP } = ProtoOrvoOrderType;

/** The titles that name the event's order, and whether the event makes each of them true. */
const listTitles = (
  { localeStore }: RootStore,
  { effect, linkedOrderId = 0, orderId, orderStatus, statusDetail, symbol, type }: ProtoOrvoOrderEvent,
): { title: string; alias?: string; isTrue: boolean }[] => {
  const { orderCanceled, orderIdStatus, positionClosed } = localeStore.strings.common.toast.title;
  const isFilled = orderStatus === ORDER_STATUS_COMPLETED;
  if (type === ORDER_TYPE_MARKET) {
    const filled = {
      title: orderIdStatus({ orderType: 'market', orderId, status: 'filled' }),
      isTrue: isFilled,
    };
    // The close is named by linkedOrderId, or by 0 without one, while the fill is named by the
    // market order's own id.
    const close = (closeType: 'full' | 'partial') =>
      positionClosed({ closeType, symbol, orderId: linkedOrderId });
    return effect === 'CLOSING'
      ? // Whether it was a part is judged where the event is heard.
        [filled, { title: close('full'), alias: close('partial'), isTrue: isFilled }]
      : [filled];
  }
  // An event with an effect on an order of another type sets no limit for any title.
  if (effect) return [];
  const orderType = type === ORDER_TYPE_STOP ? 'stop' : 'limit';
  // An accepted replacement does not count as placing the order again.
  const isPlaced = orderStatus === ORDER_STATUS_ACCEPTED && statusDetail !== 'REPLACE';
  return [
    { title: orderIdStatus({ orderType, orderId, status: 'filled' }), isTrue: isFilled },
    { title: orderIdStatus({ orderType, orderId, status: 'placed' }), isTrue: isPlaced },
    { title: orderCanceled({ symbol, orderId }), isTrue: orderStatus === ORDER_STATUS_CANCELED },
  ];
};

/** What was told of an order or a position more often than the desk has done it, which may be never. */
export const findFalseWords = (
  app: RootStore,
  books: readonly DeskReport[],
  said: readonly Word[],
): string[] => {
  const limits = new Map<string, number>();
  const aliases = new Map<string, string>();
  for (const { alias, isTrue, title } of listOrderEvents(books).flatMap((event) => listTitles(app, event))) {
    // A false event adds 0 but still enters the title, which makes its limit 0 instead of leaving
    // it unknown. For an order accepted and then completed, the filled title gets 0 + 1 = 1.
    limits.set(title, (limits.get(title) ?? 0) + Number(isTrue));
    if (alias) aliases.set(alias, title);
  }
  const prefixes = LOGINS.map((login) => nameAccount(app.localeStore.strings, login, ''));
  const times = new Map<string, number[]>();
  for (const { at, title } of said) {
    const prefix = prefixes.find((each) => title.startsWith(each)) ?? '';
    const plain = title.slice(prefix.length);
    // Told once as full and once as partial, a single close counts twice against a limit of 1.
    const name = aliases.get(plain) ?? plain;
    times.set(name, [...(times.get(name) ?? []), Math.round(at)]);
  }
  return [...times].flatMap(([title, { length }]) => {
    // A title that no event named takes its own count as the limit, so it is never reported.
    const limit = limits.get(title) ?? length;
    return length > limit ? [`Told at ${times.get(title)}, and true ${limit} times: ${title}`] : [];
  });
};
