/** As much of a request handle as the connector client uses, over `fetch`. */
class NodeHttpRequest {
  readyState = 0;
  status = 0;
  timeout = 0;
  response: ArrayBuffer | null = null;
  responseType = '';
  onload: (() => void) | null = null;
  onerror: (() => void) | null = null;
  ontimeout: (() => void) | null = null;
  private method = 'GET';
  private url = '';
  private readonly headers = new Headers();

  open(method: string, url: string): void {
    this.method = method;
    this.url = url;
    this.readyState = 1;
  }

  setRequestHeader(name: string, value: string): void {
    this.headers.set(name, value);
  }

  async send(body: BodyInit): Promise<void> {
    // A `timeout` of 0 means no limit, so it becomes 2147483647ms, the longest delay a timer
    // takes, almost 25 days.
    const signal = AbortSignal.timeout(this.timeout || 2 ** 31 - 1);
    try {
      const reply = await fetch(this.url, { method: this.method, headers: this.headers, body, signal });
      // The time limit covers the reading of the body too.
      this.response = await reply.arrayBuffer();
      this.status = reply.status;
    } catch {
      this.readyState = 4;
      // Nothing but the time limit aborts this signal, so that tells the two failures apart.
      if (signal.aborted) this.ontimeout?.();
      else this.onerror?.();
      return;
    }
    this.readyState = 4;
    // Called for error statuses too, and outside the `try`, so that an exception in the handler is
    // not reported as a failed request.
    this.onload?.();
  }
}

export const createHttpRequest = (): XMLHttpRequest => new NodeHttpRequest() as unknown as XMLHttpRequest;
