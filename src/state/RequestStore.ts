import { type AnnotationMapEntry, makeObservable, observable, observableRef, runInAction } from 'mobx';

export class RequestCancelledError extends Error {
  override readonly name = 'RequestCancelledError';

  constructor() {
    super('The request was cancelled');
  }
}

export type RequestContext = { signal: AbortSignal; isRefreshing: boolean };

export type FetchOptions = { isRefresh?: boolean };

type RequestState<Result> = Pick<
  RequestStore<Result, never>,
  'value' | 'isLoading' | 'isRefreshing' | 'isSuccess' | 'error' | 'stickyError'
>;

type RequestStoreOptions<Result> = {
  /** Hears every failure, cancellations included. */
  onError?: (error: unknown) => void;
  initial?: Partial<RequestState<Result>>;
  /** How single fields are observed, as in `{ value: observableRef }` for large results. */
  makeAutoObservable?: Partial<Record<keyof RequestState<Result>, AnnotationMapEntry>>;
};

type Run<Result> = { promise: Promise<Result>; cancel: () => void };

/**
 * One asynchronous request with its state. A fetch joins the running one, and then its own argument is not
 * used; with `isRefresh` it replaces the running one. So never send writes for different things through one
 * store.
 */
export class RequestStore<Result, Argument = void> {
  value: Result | undefined = undefined;
  isLoading = false;
  isRefreshing = false;
  /** Null before the first fetch, while one runs and after `clear`. */
  isSuccess: boolean | null = null;
  /** The failure of the latest fetch; gone as soon as the next one starts. */
  error: unknown = undefined;
  /** The last failure, kept until a fetch succeeds. */
  stickyError: unknown = undefined;

  private readonly request: (argument: Argument, context: RequestContext) => Promise<Result>;
  private readonly onError: (error: unknown) => void;
  private run: Run<Result> | undefined = undefined;

  constructor(
    request: (argument: Argument, context: RequestContext) => Promise<Result>,
    { onError = () => {}, initial, makeAutoObservable }: RequestStoreOptions<Result> = {},
  ) {
    this.request = request;
    this.onError = onError;
    Object.assign(this, initial);
    makeObservable(this, {
      value: observable,
      isLoading: observable,
      isRefreshing: observable,
      isSuccess: observable,
      error: observableRef,
      stickyError: observableRef,
      ...makeAutoObservable,
    });
  }

  /** Whether a fetch would join one that is under way. */
  get isRunning(): boolean {
    return this.run !== undefined;
  }

  readonly fetch = (argument: Argument, { isRefresh = false }: FetchOptions = {}): Promise<Result> => {
    if (this.run && !isRefresh) return this.run.promise;
    this.run?.cancel();
    this.set({ isLoading: true, isRefreshing: isRefresh, isSuccess: null, error: undefined });
    this.run = this.begin(argument, isRefresh);
    return this.run.promise;
  };

  /** Stops the running fetch, if any. What earlier fetches brought stays. */
  readonly cancel = (): void => {
    this.run?.cancel();
    this.run = undefined;
    this.set({ isLoading: false, isRefreshing: false });
  };

  readonly clear = (): void => {
    this.cancel();
    this.set({ value: undefined, isSuccess: null, error: undefined, stickyError: undefined });
  };

  private begin(argument: Argument, isRefreshing: boolean): Run<Result> {
    const controller = new AbortController();
    let isSettled = false;
    let reject: (error: unknown) => void;

    const promise = new Promise<Result>((resolve, rejectPromise) => {
      reject = rejectPromise;
      const settle = (state: Partial<RequestState<Result>>, finish: () => void) => {
        if (isSettled) return;
        isSettled = true;
        this.run = undefined;
        this.set({ isLoading: false, isRefreshing: false, ...state });
        finish();
      };
      // Started within a promise, so that a request function that throws at once is an ordinary failure.
      (async () => this.request(argument, { signal: controller.signal, isRefreshing }))().then(
        (value) =>
          settle({ value, isSuccess: true, error: undefined, stickyError: undefined }, () => resolve(value)),
        (error: unknown) =>
          settle({ isSuccess: false, error, stickyError: error }, () => {
            this.onError(error);
            rejectPromise(error);
          }),
      );
    });
    // Callers that only want the state do not wait for the promise.
    promise.catch(() => {});

    const cancel = () => {
      if (isSettled) return;
      isSettled = true;
      controller.abort();
      const error = new RequestCancelledError();
      this.onError(error);
      reject(error);
    };
    return { promise, cancel };
  }

  private set(state: Partial<RequestState<Result>>): void {
    runInAction(() => Object.assign(this, state));
  }
}
