/*
 * Carries a request to the host and its answer back. Starting it yields the response as soon as
 * the head is there, while the body still gathers in parts. Whoever reads the body waits for
 * `received`, which settles when the host reports the end.
 */
import type { HttpHead } from '../../Host.ts';
import { SharedObject } from '../expoObjects.ts';
import { copy, host } from '../host.ts';

/** The native halves of a request over `fetch` and of its answer. */
class NativeResponse extends SharedObject {
  bodyUsed = false;
  /**
   * Set before the response is handed out. The getters below rely on that and must not be read
   * earlier.
   */
  head: HttpHead | undefined;
  received: Promise<Uint8Array> = Promise.resolve(new Uint8Array());

  get _rawHeaders() {
    return copy(this.head!.headers);
  }
  get status() {
    return this.head!.status;
  }
  get statusText() {
    return this.head!.statusText;
  }
  get url() {
    return this.head!.url;
  }
  get redirected() {
    return false;
  }
  /**
   * Gives the whole body at once after it has ended, and marks it as used by way of `arrayBuffer`.
   */
  async startStreaming() {
    return new Uint8Array(await this.arrayBuffer());
  }
  cancelStreaming() {}
  async text() {
    this.bodyUsed = true;
    return host.decode(await this.received, 'utf-8', false);
  }
  async arrayBuffer() {
    this.bodyUsed = true;
    // The copy has a buffer of exactly the body's length, which each caller gets for itself.
    return new Uint8Array(await this.received).buffer;
  }
}

type Options = { method: string; headers: [string, string][] };

class NativeRequest extends SharedObject {
  readonly #response: NativeResponse;
  #cancel = () => {};

  constructor(response: NativeResponse) {
    super();
    this.#response = response;
  }

  start(url: string, { method, headers }: Options, body: Uint8Array | null): Promise<NativeResponse> {
    return new Promise((begin, fail) => {
      this.#response.received = new Promise((end, breakOff) => {
        const parts: Uint8Array[] = [];
        // Before the head this fails both the request and the body. After it the request has
        // already settled, so only readers of the body hear of the error.
        const giveUp = (error: string) => {
          fail(new Error(error));
          breakOff(new Error(error));
        };
        const stop = host.request(
          { url, method, headers: Object.fromEntries(headers), body: body ?? undefined },
          {
            onHead: (head) => {
              this.#response.head = head;
              begin(this.#response);
            },
            onPart: (bytes) => parts.push(bytes),
            onEnd: (error) => (error ? giveUp(error) : end(host.join(parts))),
          },
        );
        // Until the request starts, cancelling does nothing. After the end, the promises have
        // settled and keep their results.
        this.#cancel = () => {
          stop();
          giveUp('Fetch request has been canceled');
        };
      });
      // Whoever reads it hears of the failure.
      this.#response.received.catch(() => {});
    });
  }

  cancel() {
    this.#cancel();
  }
}

export const fetchModule = { NativeRequest, NativeResponse };
