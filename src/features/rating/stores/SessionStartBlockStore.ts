/*
 * Blocks rating questions from its creation until a timer, started by the initializer, has fired.
 * After that it has no opinion and other stores decide.
 */
import { actionBound, makeObservable, observable } from 'mobx';
import { InitializerStore } from '#/state/InitializerStore';
import { type RatingEventState, RatingEventType } from '../logic/RatingEvent';

const SESSION_START_GRACE_PERIOD_MS = 0;

/** Nobody is asked while the account is being set up. */
export class SessionStartBlockStore {
  /**
   * Starts as true, so the block holds even before the initializer runs.
   */
  isWithinSessionStartGracePeriod = true;

  constructor() {
    makeObservable(this, {
      isWithinSessionStartGracePeriod: observable,
      onSessionStartGracePeriodEnded: actionBound,
    });
  }

  readonly initializer = new InitializerStore(
    () => {
      // Even with a delay of 0 the callback waits until the running code has finished. Clearing
      // the timer leaves the block in place.
      const timer = setTimeout(this.onSessionStartGracePeriodEnded, SESSION_START_GRACE_PERIOD_MS);
      return [() => clearTimeout(timer)];
    },
    { name: 'SessionStartBlockStore' },
  );

  get state(): RatingEventState {
    return this.isWithinSessionStartGracePeriod
      ? { type: RatingEventType.BLOCKED, reason: 'session_start' }
      : { type: RatingEventType.PENDING };
  }

  onSessionStartGracePeriodEnded(): void {
    this.isWithinSessionStartGracePeriod = false;
  }
}
