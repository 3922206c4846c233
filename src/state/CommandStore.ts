import { computed, makeObservable, observable, runInAction } from 'mobx';

/**
 * Something that is changed on a server, with its state. Unlike a `RequestStore`, which reads, it sends every call:
 * none joins another, replaces it or stops it.
 */
export class CommandStore<Result, Argument = void> {
  private runningCount = 0;
  private readonly command: (argument: Argument) => Promise<Result>;
  private readonly onError: (error: unknown) => void;

  constructor(
    command: (argument: Argument) => Promise<Result>,
    { onError = () => {} }: { onError?: (error: unknown) => void } = {},
  ) {
    this.command = command;
    this.onError = onError;
    makeObservable<this, 'runningCount'>(this, { runningCount: observable, isLoading: computed });
  }

  get isLoading(): boolean {
    return this.runningCount > 0;
  }

  readonly fetch = async (argument: Argument): Promise<Result> => {
    this.count(1);
    try {
      return await this.command(argument);
    } catch (error) {
      this.onError(error);
      throw error;
    } finally {
      this.count(-1);
    }
  };

  private count(change: number): void {
    runInAction(() => {
      this.runningCount += change;
    });
  }
}
