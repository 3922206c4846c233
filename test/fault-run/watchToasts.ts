import type { RootStore } from '#/app/RootStore';
import type { ProtoOrvoOrderEvent } from '#/protocol/generated/account-events';
import { ProtoOrvoOrderStatus } from '#/protocol/generated/enums';
import type { Toast } from '#/toasts/logic/toastOptions';
import type { LedgerEntry } from '../../sandbox/connector/TradingCalls';
import type { DeskReport } from '../../sandbox/routes/dealing';
import { readLog } from '../startStores';
import { isOfOtherDevice } from './otherDevice';

/** What a toast said about a request of the user's own. */
export type Told = 'failed' | 'unknown' | 'oneTapOff';

export const CHANGES: readonly LedgerEntry['call'][] = ['modifyOrder', 'protectOrder', 'cancelOrder'];

/** The app has looked for what became of a call, and has given up. A toast says so a moment later. */
const DOUBT = /^\[TradeOutcomes\] Nobody knows what became of (\S+)/gm;
const listDoubts = () => [...readLog().matchAll(DOUBT)].map(([, id]) => id!);

/** One toast, as the user has read it. */
export type Word = {
  at: number;
  title: string;
  description: string;
  /** Of a request of the user's own. */
  isFailure: boolean;
  /** "We could not confirm your request". */
  isDoubt: boolean;
};

export const listOrderEvents = (books: readonly DeskReport[]): ProtoOrvoOrderEvent[] =>
  books.flatMap(({ events }) => events.flatMap(({ kind, message }) => (kind === 'order' ? [message] : [])));

type Options = { isOfOther: (symbol: string) => boolean; faults: string[] };

/** Keeps what is said about the user's requests apart from what is said about events, and judges the latter. */
export const watchToasts = (app: RootStore, { isOfOther, faults }: Options) => {
  const told: Told[] = [];
  const recent: string[] = [];
  const eventToasts = new Map<string, { event: ProtoOrvoOrderEvent; titles: string[] }>();
  let titles: string[] = [];
  const sent: { id: string; at: number }[] = [];
  let toldAt = 0;
  let countedDoubts = 0;
  let words = '';
  const said: Word[] = [];
  /** The doubts on screen, by the ids of their toasts. */
  const shownDoubts = new Map<string, Toast>();
  /** The calls that were judged one by one, and more strictly than these lists could. */
  const judged = new Set<string>();

  const getTold = ({ id, title = '' }: Toast): Told | undefined => {
    const { instrumentScreen, tradingScreen } = app.localeStore.strings;
    if (id.startsWith('trades-failure')) return 'failed';
    if (title.endsWith(tradingScreen.orderEntry.notificationPopUp.errorTitle)) return 'failed';
    return title.endsWith(instrumentScreen.quickTradeModal.ottErrorTitle) ? 'oneTapOff' : undefined;
  };
  const show = (toast: Toast) => {
    const own = getTold(toast);
    const isDoubt = !!toast.title?.endsWith(app.localeStore.strings.common.toast.title.outcomeUnknown);
    if (isDoubt) shownDoubts.set(toast.id, toast);
    said.push({
      at: performance.now(),
      title: toast.title ?? '',
      description: toast.description ?? '',
      isFailure: own === 'failed',
      isDoubt,
    });
    recent.push(`${Math.round(performance.now())} ${toast.title}, ${toast.description}`);
    if (own) told.push(own);
    else if (!isDoubt) titles.push(toast.title ?? '');
    words += `${toast.title} ${toast.description}\n`;
    // The history tells of an order outside of any push.
    queueMicrotask(() => {
      titles = [];
    });
  };
  const hide = (id: string) => void shownDoubts.delete(id);
  const hideAll = (all: boolean) => {
    for (const { clearOnNavigation, id } of shownDoubts.values()) if (all || clearOnNavigation) hide(id);
  };
  app.toastStore.onMounted({ show, hide, hideAll, toasts: [] } as never);
  app.networkStore.connectorHttpClient.onBeforeRequest(({ clientMsgId }) =>
    sent.push({ id: clientMsgId, at: performance.now() }),
  );
  // Attached after the app's own observer, so the toasts of the event have just been shown.
  app.networkStore.connectorWebSocketClient.onOrderEvent((event) => {
    const earlier = eventToasts.get(event.id);
    const { login } = app.activeTradingAccountStore.activeAccount ?? {};
    if (earlier && titles.length > 0) faults.push(`Told again: ${titles}`);
    // What became of a press is told after a switch too, with its account.
    const isNamed = titles.every((title) => title.includes(`${event.account.split(':')[1]}:`));
    if (!isNamed && isOfOther(event.symbol)) faults.push(`Under ${login}: ${titles}`);
    eventToasts.set(event.id, earlier ?? { event, titles });
    titles = [];
  });

  /** Each event has at most one handler, and no partial close reads as full. */
  const findEventFaults = (books: readonly DeskReport[]): string[] => {
    const { positionClosed } = app.localeStore.strings.common.toast.title;
    const fills = listOrderEvents(books).filter(
      ({ orderStatus }) => orderStatus === ProtoOrvoOrderStatus.ORDER_STATUS_COMPLETED,
    );
    const open = books.flatMap(({ positions }) => positions.map(({ positionId }) => Number(positionId)));
    return [...eventToasts.values()].flatMap(({ event, titles: shown }) => {
      const { id, linkedOrderId = 0, symbol } = event;
      if (shown.length > 1) return [`More than one handler: ${shown}`];
      if (shown[0] !== positionClosed({ closeType: 'full', symbol, orderId: linkedOrderId })) return [];
      const last = fills.findLast((fill) => fill.linkedOrderId === linkedOrderId);
      return last?.id !== id || open.includes(linkedOrderId) ? [`Was partial: ${shown}`] : [];
    });
  };

  /** The calls that were dealt with and of which the user has heard nothing. */
  const findUntold = (books: readonly DeskReport[]): LedgerEntry[] => {
    const events = listOrderEvents(books);
    return books
      .flatMap(({ ledger }) => ledger)
      .filter((entry) => !judged.has(entry.clientMsgId) && !isOfOtherDevice(entry))
      .filter(({ call, orderIds = [], outcome }) => {
        const isDealt = outcome === 'executed' || outcome === 'rejected';
        // A protection is told with the number of what it protects.
        const parents = events.flatMap(({ linkedOrderId, orderId }) =>
          orderIds.includes(orderId) ? linkedOrderId : [],
        );
        const hasWord = [...orderIds, ...parents].some((id) => id && words.includes(String(id)));
        // The history has no rejected change. Whoever has missed its event learns that nobody knows.
        const isDoubted =
          outcome === 'rejected' &&
          CHANGES.includes(call) &&
          words.includes(app.localeStore.strings.common.toast.title.outcomeUnknown);
        return isDealt && !hasWord && !isDoubted;
      });
  };

  /** A new order or a close is in the history. Once its reply has come, somebody can always tell what became of it. */
  const findWrongDoubts = (books: readonly DeskReport[]): LedgerEntry[] => {
    const ledger = books.flatMap((book) => book.ledger);
    // A refusal may be vague, and then counts for as little as a lost reply.
    const isVague = ({ loss, outcome }: LedgerEntry) => !!loss || outcome === 'refused';
    const vague = new Set(ledger.filter(isVague).map(({ clientMsgId }) => clientMsgId));
    const doubts = listDoubts().filter((id) => !judged.has(id));
    const isDoubted = ({ clientMsgId }: LedgerEntry) => doubts.includes(clientMsgId);
    const describe = ({ call, fields }: LedgerEntry) => JSON.stringify([call, fields]);
    // Of two equal calls, nobody can tell which one an event is about.
    const spare = ledger.filter((entry) => isVague(entry) && !isDoubted(entry)).map(describe);
    return ledger.filter((entry) => {
      if (!isDoubted(entry) || vague.has(entry.clientMsgId) || CHANGES.includes(entry.call)) return false;
      const index = spare.indexOf(describe(entry));
      if (index >= 0) spare.splice(index, 1);
      return index < 0;
    });
  };

  return {
    findUntold,
    findWrongDoubts,
    /** Since the last time. A doubt belongs to whoever has sent its call since then, for it may be about an older one. */
    takeTold: (): Told[] => {
      const doubts = listDoubts();
      const isOwn = sent.some(({ at, id }) => at > toldAt && doubts.indexOf(id, countedDoubts) >= 0);
      countedDoubts = doubts.length;
      toldAt = performance.now();
      return [...(isOwn ? (['unknown'] as const) : []), ...told.splice(0)];
    },
    /** The doubts that no toast has told. */
    findSilentDoubts: () =>
      listDoubts().filter((id) => {
        const { at: sentAt = 0 } = sent.find((call) => call.id === id) ?? {};
        return !said.some(({ at, isDoubt }) => isDoubt && at >= sentAt);
      }),
    /** All that was ever said, the oldest first. */
    said: said as readonly Word[],
    /** The doubt that is on screen, with the way from it to the portfolio. */
    getDoubt: () => [...shownDoubts.values()].at(-1),
    judge: (clientMsgIds: readonly string[]) => {
      for (const id of clientMsgIds) judged.add(id);
    },
    /** With their times, for whoever looks into a failure. */
    listLatest: () => recent.slice(-5),
    findEventFaults,
  };
};
