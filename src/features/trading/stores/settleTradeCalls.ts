import { when } from 'mobx';
import type { TradingAccount } from '#/features/accounts/logic/TradingAccount';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import { isOutcomeUnknown, NothingSentError } from '#/network/connector/TradingSDKError';
import { groupSettled } from '#/state/groupSettled';
import { ToastType } from '#/toasts/logic/toastOptions';
import type { ToastStore } from '#/toasts/stores/ToastStore';
import { nameAccount } from '../logic/nameAccount';
import type { PortfolioStore } from './PortfolioStore';

export type FailureToast = {
  /** Of the trade that it is about, where the title names none. Another attempt takes the place of this one. */
  id?: string;
  title: string;
  description?: string;
  autoHide?: boolean;
};

/** A change of a trade that exists. */
export type TradeChange = {
  send: (accountId: string) => Promise<unknown>;
  /** The lists do not show yet what the call has done. */
  isOutstanding: () => boolean;
};

/** "accepted" says that the broker has taken all calls, and no more: events tell what became of them. */
export type TradeOutcome = 'accepted' | 'failed' | 'unknown';

type Options = {
  failure: FailureToast;
  /** Each call waits for the one before, and the first that fails ends the row. */
  isOneByOne?: boolean;
  /** Comes when a reply is late, and again when all is over. */
  onEnd?: () => void;
};

export type TradeCallDependencies = {
  readonly isRetired: boolean;
  readonly activeTradingAccountStore: {
    readonly activeAccount: Pick<TradingAccount, 'accountId' | 'login'> | undefined;
    readonly requestAccountId: string;
  };
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly portfolioStore: Pick<PortfolioStore, 'isStale' | 'readBack' | 'refresh'>;
  readonly toastStore: Pick<ToastStore, 'hide' | 'show'>;
};

const getToastId = ({ id = '', title }: FailureToast): string => `trades-failure ${title} ${id}`;

export const showTradeFailure = (
  { toastStore }: Pick<TradeCallDependencies, 'toastStore'>,
  failure: FailureToast,
): void => {
  const id = getToastId(failure);
  toastStore.hide(id);
  toastStore.show({
    ...failure,
    id,
    type: ToastType.Error,
    closable: true,
    // Or any toast that is still showing would keep it away, and the attempt would seem to have succeeded.
    fromWs: true,
  });
};

type Settled = PromiseSettledResult<unknown>;

/** A reply may be lost with the network that it was on, and is given up only after a minute. */
export const LONGEST_REPLY_WAIT_MS = 5000;

/** Ends with the reply, or once the reply is late and the lists already show what the call has done. */
const send = async (
  stores: Pick<TradeCallDependencies, 'isRetired'>,
  call: TradeChange,
  accountId: string,
  onLate: () => void,
): Promise<void> => {
  if (!accountId) throw new Error('There is no account to trade with');
  let stopWatching: (() => void) | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const shown = new Promise<void>((resolve) => {
    timer = setTimeout(() => {
      onLate();
      stopWatching = when(() => !stores.isRetired && !call.isOutstanding(), resolve);
    }, LONGEST_REPLY_WAIT_MS);
  });
  try {
    await Promise.race([call.send(accountId), shown]);
  } finally {
    clearTimeout(timer);
    stopWatching?.();
  }
};

const sendOneByOne = async (
  calls: readonly TradeChange[],
  sendOne: (call: TradeChange) => Promise<void>,
): Promise<Settled[]> => {
  const results: Settled[] = [];
  for (const call of calls) {
    const [result] = await Promise.allSettled([sendOne(call)]);
    results.push(result);
    if (result.status === 'rejected') break;
  }
  return results;
};

/** In vain, one after the other. The lists never show a call that the broker has accepted and then rejected. */
const MOST_LOOKS = 5;

/** Waits for lists that show the accepted calls, for as long as the socket can bring them. */
const awaitLists = async (
  { portfolioStore }: TradeCallDependencies,
  countOutstanding: () => number,
): Promise<void> => {
  let wasStale = false;
  const stopWatching = when(
    () => portfolioStore.isStale,
    () => {
      wasStale = true;
    },
  );
  const watch = when(() => countOutstanding() === 0);
  // It fails when it is cancelled, also if nobody has waited for it.
  const shown = watch.catch(() => {});
  // Snapshots from before the last call may come first: hundreds of positions leave the lists one by one.
  let left = countOutstanding();
  for (let looks = 0; looks < MOST_LOOKS && left > 0 && !wasStale; ) {
    await Promise.race([portfolioStore.refresh(), shown]);
    const count = countOutstanding();
    looks = count < left ? 0 : looks + 1;
    left = count;
  }
  watch.cancel();
  stopWatching();
};

/**
 * Sends changes of trades, each once, and tells the user when one was refused. That nobody knows what became of one is
 * told by whoever follows the calls. Ends when the lists are up to date. Never rejects.
 */
export const settleTradeCalls = async (
  stores: TradeCallDependencies,
  calls: readonly TradeChange[],
  { failure, isOneByOne, onEnd }: Options,
): Promise<TradeOutcome> => {
  // The failure of an earlier attempt would stand beside this one's success.
  stores.toastStore.hide(getToastId(failure));
  // Nothing is awaited between the press and here, so this is the account that the user saw.
  const { activeAccount, requestAccountId } = stores.activeTradingAccountStore;
  const failures: unknown[] = [];
  const tell = () => {
    const errors = failures.splice(0);
    const { strings } = stores.localeStore;
    const title = nameAccount(strings, activeAccount?.login, failure.title);
    const hasSentNothing =
      errors.length === calls.length && errors.every((error) => error instanceof NothingSentError);
    const toast = hasSentNothing
      ? { ...failure, description: strings.common.toast.description.nothingSent }
      : failure;
    // The lists on screen are another account's by now, and say nothing of it.
    showTradeFailure(stores, stores.isRetired ? { ...toast, title, autoHide: false } : toast);
  };
  const onLate = () => {
    // The batch ends for the portfolio here, and what was refused can be tried again.
    if (failures.length > 0 && !failures.some(isOutcomeUnknown)) tell();
    onEnd?.();
  };
  const sendOne = (call: TradeChange) =>
    send(stores, call, requestAccountId, onLate).catch((error: unknown) => {
      failures.push(error);
      throw error;
    });
  const results = await (isOneByOne ? sendOneByOne(calls, sendOne) : Promise.allSettled(calls.map(sendOne)));
  const { errors } = groupSettled(results);
  if (errors.length > 0)
    logger.warn(`[settleTradeCalls] ${errors.length} of ${calls.length} calls failed`, errors[0]);

  const isUnknown = errors.some(isOutcomeUnknown);
  const accepted = calls.filter((_, index) => results[index]?.status === 'fulfilled');
  const countOutstanding = () =>
    stores.isRetired ? 0 : accepted.filter((call) => call.isOutstanding()).length;
  if (isUnknown && !stores.isRetired) await stores.portfolioStore.readBack();
  else await awaitLists(stores, countOutstanding);

  // Before the request ends: a sheet must not be idle for a moment, with the figures of trades that are gone.
  onEnd?.();
  if (isUnknown) return 'unknown';
  if (errors.length === 0) return 'accepted';
  if (failures.length > 0) tell();
  return 'failed';
};
