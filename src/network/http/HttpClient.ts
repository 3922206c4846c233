import { logger } from '#/logging/logger';
import { randomUuid } from '#/platform/security/randomUuid';
import { withQueryParameters } from '../address';
import { HttpError } from './HttpError';

const DEFAULT_TIMEOUT_MS = 30_000;
const STATUSES_WITHOUT_BODY = [204, 205];

type Method = 'GET' | 'POST' | 'PATCH' | 'PUT';
type HeaderTable = Record<string, string>;

/** Absent values are left out of the address. */
type QueryParams = Record<string, string | number | boolean | null | undefined>;

export type HttpClientConfig = {
  /** A function is asked anew at every request. */
  baseURL?: string | (() => string);
  timeout?: number;
  defaultHeaders?: HeaderTable;
  queryParams?: QueryParams;
};

export type RequestOptions = {
  headers?: HeaderTable;
  queryParams?: QueryParams;
  /** The caller cancels the request itself; the client then sets no time limit. */
  signal?: AbortSignal;
  timeout?: number;
  /** Who has done what was asked may have nothing to say. */
  mayBeSilent?: boolean;
};

export type HttpRequest = {
  method: Method;
  url: string;
  headers: HeaderTable;
  body?: string;
  queryParams?: QueryParams;
  signal?: AbortSignal;
  timeout: number;
  mayBeSilent?: boolean;
};

/** `data` is typed by the caller and checked by nobody. It is absent when the reply has no body. */
export type HttpResponse<Data = unknown> = {
  data: Data;
  status: number;
  statusText: string;
  headers: Headers;
};

type Interceptor<Message> = (message: Message) => Message | Promise<Message>;
type ErrorInterceptor = (error: unknown) => void;
/** Gives the request to send in place of one that has failed, or nothing to let the failure stand. */
type Recovery = (request: HttpRequest, error: unknown) => Promise<HttpRequest | undefined>;

const chain = <Item>(items: Set<Item>) => ({
  /** Gives back what removes the item again. */
  use: (item: Item): (() => void) => {
    items.add(item);
    return () => items.delete(item);
  },
  eject: (item: Item): void => {
    items.delete(item);
  },
});

const addQuery = (address: string, ...tables: (QueryParams | undefined)[]): string => {
  const present = tables
    .flatMap((table) => Object.entries(table ?? {}))
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([name, value]) => [name, String(value)]);
  return present.length > 0 ? withQueryParameters(address, Object.fromEntries(present)) : address;
};

const parse = (text: string): { value: unknown } | undefined => {
  try {
    return { value: JSON.parse(text) };
  } catch {
    return undefined;
  }
};

const describeFailure = (body: unknown, { status, statusText }: Response): string => {
  const isRecord = typeof body === 'object' && body !== null && !Array.isArray(body);
  const message = isRecord && 'message' in body ? body.message : statusText;
  return typeof message === 'string' && message ? message : `HTTP ${status}`;
};

/** JSON over HTTP. Bodies and headers carry personal data and tokens, so none of them is ever logged. */
export class HttpClient {
  private readonly config: HttpClientConfig;
  private readonly timeout: number;
  private defaultHeaders: HeaderTable;
  private readonly requestInterceptors = new Set<Interceptor<HttpRequest>>();
  private readonly responseInterceptors = new Set<Interceptor<HttpResponse>>();
  private readonly errorInterceptors = new Set<ErrorInterceptor>();
  private readonly activeControllers = new Set<AbortController>();
  private recover: Recovery | undefined = undefined;

  readonly interceptors = {
    request: chain(this.requestInterceptors),
    response: chain(this.responseInterceptors),
  };

  /** An error interceptor hears every failure, whatever its cause. */
  readonly onError = chain(this.errorInterceptors).use;

  constructor(config: HttpClientConfig) {
    this.config = config;
    this.timeout = config.timeout ?? DEFAULT_TIMEOUT_MS;
    this.defaultHeaders = { 'Content-Type': 'application/json', ...config.defaultHeaders };
    logger.debug(`[HttpClient] created with baseURL: ${this.baseURL}`);
  }

  get<Data>(path: string, options?: RequestOptions): Promise<HttpResponse<Data>> {
    return this.send('GET', path, undefined, options);
  }

  post<Data>(path: string, body?: unknown, options?: RequestOptions): Promise<HttpResponse<Data>> {
    return this.send('POST', path, body, options);
  }

  patch<Data>(path: string, body?: unknown, options?: RequestOptions): Promise<HttpResponse<Data>> {
    return this.send('PATCH', path, body, options);
  }

  put<Data>(path: string, body?: unknown, options?: RequestOptions): Promise<HttpResponse<Data>> {
    return this.send('PUT', path, body, options);
  }

  /** Asked at most once for a request. */
  setRecovery(recover: Recovery): void {
    this.recover = recover;
  }

  setDefaultHeaders(headers: HeaderTable): void {
    this.defaultHeaders = { ...this.defaultHeaders, ...headers };
  }

  getDefaultHeaders(): HeaderTable {
    return { ...this.defaultHeaders };
  }

  /** Leaves alone the requests that their callers cancel themselves. */
  abortAllRequests(): void {
    for (const controller of this.activeControllers) controller.abort();
  }

  private get baseURL(): string {
    const { baseURL = '' } = this.config;
    return (typeof baseURL === 'function' ? baseURL() : baseURL).replace(/\/+$/, '');
  }

  private async send<Data>(
    method: Method,
    path: string,
    body: unknown,
    options: RequestOptions = {},
  ): Promise<HttpResponse<Data>> {
    try {
      let request: HttpRequest = {
        method,
        url: this.baseURL ? `${this.baseURL}/${path}` : path,
        headers: { ...this.defaultHeaders, 'X-Correlation-Id': randomUuid(), ...options.headers },
        body: body === undefined ? undefined : JSON.stringify(body),
        queryParams: options.queryParams,
        signal: options.signal,
        timeout: options.timeout ?? this.timeout,
        mayBeSilent: options.mayBeSilent,
      };
      for (const intercept of this.requestInterceptors) request = await intercept(request);
      let response = await this.exchange(request).catch(async (error: unknown) => {
        const second = await this.recover?.(request, error);
        if (!second) throw error;
        return this.exchange(second);
      });
      for (const intercept of this.responseInterceptors) response = await intercept(response);
      return response as HttpResponse<Data>;
    } catch (error) {
      this.report(error);
      throw error;
    }
  }

  private async exchange(request: HttpRequest): Promise<HttpResponse> {
    const { method, headers, body, url } = request;
    const { signal, release } = this.limit(request);
    try {
      const address = addQuery(url, this.config.queryParams, request.queryParams);
      const reply = await fetch(address, { method, headers, body, signal });
      const hasBody = !STATUSES_WITHOUT_BODY.includes(reply.status);
      const text = hasBody ? await reply.text() : '';
      const parsed = parse(text);
      const isSilent = !hasBody || (request.mayBeSilent && text === '');
      const endpoint = url.replace(/[?#].*/, '');
      if (!reply.ok) {
        const failure = { status: reply.status, endpoint, text };
        throw new HttpError(describeFailure(parsed?.value, reply), failure, parsed?.value);
      }
      // The parser's own message would quote the body.
      if (!isSilent && !parsed) throw new Error(`[HttpClient] The reply of ${endpoint} is no JSON`);
      const { status, statusText } = reply;
      return { data: parsed?.value, status, statusText, headers: reply.headers };
    } finally {
      release();
    }
  }

  /** The time limit covers the body too: a reply that stops halfway would otherwise never end. */
  private limit({ signal, timeout }: HttpRequest): { signal: AbortSignal; release: () => void } {
    if (signal) return { signal, release: () => {} };
    const controller = new AbortController();
    const timer = setTimeout(() => controller.abort(), timeout);
    this.activeControllers.add(controller);
    const release = () => {
      clearTimeout(timer);
      this.activeControllers.delete(controller);
    };
    return { signal: controller.signal, release };
  }

  private report(error: unknown): void {
    for (const intercept of this.errorInterceptors) {
      // Within a promise, so that one that fails later is caught as well.
      (async () => intercept(error))().catch((failure: unknown) =>
        logger.warn('[HttpClient] unexpected error in error interceptor', failure),
      );
    }
  }
}

export const createHttpClient = (config: HttpClientConfig = {}): HttpClient => new HttpClient(config);
