import { computed, makeObservable, observableRef, runInAction } from 'mobx';
import { logger } from '#/logging/logger';

export type Disposer = () => void;

/** What a set-up may produce: nothing, something to release later, or lists of either. */
// biome-ignore lint/suspicious/noConfusingVoidType: a set-up that only runs statements returns void
export type SetUpResult = Disposer | readonly SetUpResult[] | undefined | void;

type Run = { promise: Promise<Disposer>; isCleared: boolean };

const toDisposers = (result: SetUpResult): Disposer[] => {
  if (!result) return [];
  return typeof result === 'function' ? [result] : result.flatMap(toDisposers);
};

/**
 * The start and clear pair of every long-lived store. `start` runs the set-up once, however many callers ask
 * for it, and keeps the disposers that it returns; `clear` releases them, after which it can be started again.
 */
export class InitializerStore {
  readonly name: string;
  private readonly setUp: () => SetUpResult | Promise<SetUpResult>;
  private disposers: Disposer[] | undefined = undefined;
  private run: Run | undefined = undefined;
  /** A run that was cleared before its end. Its disposers would stop what the next one starts. */
  private abandoned: Promise<unknown> | undefined = undefined;

  constructor(setUp: () => SetUpResult | Promise<SetUpResult>, { name }: { name: string }) {
    this.setUp = setUp;
    this.name = name;
    makeObservable<this, 'disposers'>(this, { disposers: observableRef, isInited: computed });
  }

  get isInited(): boolean {
    return this.disposers !== undefined;
  }

  readonly start = (): Promise<Disposer> => {
    if (this.disposers) return Promise.resolve(this.clear);
    const run = this.run ?? this.begin();
    return run.promise;
  };

  readonly clear = (): void => {
    if (this.run) {
      this.run.isCleared = true;
      this.abandoned = this.run.promise;
    }
    this.run = undefined;
    const disposers = this.disposers;
    runInAction(() => {
      this.disposers = undefined;
    });
    this.release(disposers ?? []);
  };

  private begin(): Run {
    const run = { isCleared: false } as Run;
    const { abandoned } = this;
    // Noted before the set-up is called, which may itself lead to a clear.
    this.run = run;
    run.promise = (async () => {
      if (abandoned) await abandoned.catch(() => {});
      const disposers = toDisposers(await this.setUp());
      // Cleared while it ran: nobody will call these disposers any more, so they go at once.
      if (run.isCleared) this.release(disposers);
      else {
        runInAction(() => {
          this.disposers = disposers;
        });
      }
      return this.clear;
    })();
    const end = () => {
      if (this.run === run) this.run = undefined;
      if (this.abandoned === run.promise) this.abandoned = undefined;
    };
    run.promise.then(end, end);
    return run;
  }

  private release(disposers: readonly Disposer[]): void {
    for (const dispose of disposers) {
      try {
        dispose();
      } catch (error) {
        logger.warn(`[${this.name}] Failed to release a resource`, error);
      }
    }
  }
}
