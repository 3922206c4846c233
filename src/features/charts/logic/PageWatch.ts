import { action, makeObservable, observable, reaction } from 'mobx';
import type { Disposer } from '#/state/InitializerStore';

/** Enough for a slow phone to fetch and start the page over a slow network. */
export const PAGE_PATIENCE_MS = 15_000;

/** Finds out that the chart page has failed. One that could not load often says nothing at all. */
export class PageWatch {
  hasFailed = false;
  private isPaused = false;

  constructor() {
    makeObservable<this, 'isPaused'>(this, {
      hasFailed: observable,
      isPaused: observable,
      setFailed: action,
      setPaused: action,
    });
  }

  /** `readAwaited` names what the page owes, if anything. Its time starts anew whenever that changes. */
  start(readAwaited: () => string | undefined, onSilence: (awaited: string) => void): Disposer {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const stop = reaction(
      () => (this.isPaused || this.hasFailed ? undefined : readAwaited()),
      (awaited) => {
        clearTimeout(timer);
        if (awaited) timer = setTimeout(() => onSilence(awaited), PAGE_PATIENCE_MS);
      },
      { fireImmediately: true },
    );
    return () => {
      stop();
      clearTimeout(timer);
    };
  }

  setFailed(hasFailed: boolean): void {
    this.hasFailed = hasFailed;
  }

  /** In the background a page may not draw, and that is no fault of its own. */
  setPaused(isPaused: boolean): void {
    this.isPaused = isPaused;
  }
}
