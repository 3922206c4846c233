import { logger } from '#/logging/logger';
import { createEvent } from '#/platform/events/createEvent';
import { hasNewerPage } from './hasNewerPage';

const RETRY_MS = 1000;
const PAGE_CHECK_MS = 10_000;
/** Where servers are updated one by one, another may still have the script. */
const OUTDATED_RETRY_MS = 60_000;

/** A script that is still on its way by then may never come, and browsers let no second request overtake it. */
const LONGEST_LOAD_MS = 15_000;

/**
 * Why a part is not there yet. It is outdated when it is gone and the server has a newer page. Only a new page asks anew
 * for what is late.
 */
export type LoadingFault = 'failed' | 'late' | 'outdated';

/** Somebody waits for an outdated part that has no place of its own to say so, such as a sheet. */
export const lostPart = createEvent();

export const reportLoss = (fault: LoadingFault): void => {
  if (fault === 'outdated') lostPart.report();
};

const retry = createEvent();

/** Tries all parts anew that could not be loaded. They would also come by themselves. */
export const retryLoading = (): void => retry.report();

const pause = (duration: number): Promise<void> =>
  new Promise((resolve) => {
    const end = () => {
      clearTimeout(timer);
      stop();
      resolve();
    };
    const timer = setTimeout(end, duration);
    const stop = retry.subscribe(end);
  });

let checkedAt = Number.NEGATIVE_INFINITY;
let pageCheck = Promise.resolve(false);

/** One answer serves all parts that cannot be loaded. */
const isPageOutdated = (): Promise<boolean> => {
  if (Date.now() - checkedAt >= PAGE_CHECK_MS) {
    checkedAt = Date.now();
    // Where the line is down, nothing is known of a newer page.
    pageCheck = hasNewerPage().catch(() => false);
  }
  return pageCheck;
};

const noteLateness = <Value>(loading: Promise<Value>, onLate: () => void): Promise<Value> => {
  const timer = setTimeout(onLate, LONGEST_LOAD_MS);
  return loading.finally(() => clearTimeout(timer));
};

/** Loads a part of the app that browsers fetch when it is needed. Without a network it comes as soon as there is one. */
export const loadPersistently = async <Value>(
  load: () => Promise<Value>,
  onFault?: (fault: LoadingFault) => void,
): Promise<Value> => {
  let told: LoadingFault | undefined;
  const tell = (fault: LoadingFault | undefined) => {
    if (fault && fault !== told) onFault?.(fault);
    told = fault;
  };
  for (let hasFailed = false; ; hasFailed = true) {
    try {
      return await noteLateness(load(), () => tell('late'));
    } catch (error) {
      logger.warn('[loadPersistently] A part of the app could not be loaded, and is tried again', error);
      const shortPause = pause(RETRY_MS);
      const isOutdated = await Promise.race([isPageOutdated(), shortPause.then(() => false)]);
      // A line may fail once, and nobody needs to read of that.
      tell(isOutdated ? 'outdated' : hasFailed ? 'failed' : undefined);
      await (isOutdated ? pause(OUTDATED_RETRY_MS) : shortPause);
    }
  }
};
