type FailedReply = { status: number; endpoint: string; text?: string };

/** A reply whose status says that the request failed. */
export class HttpError extends Error {
  override readonly name = 'HttpError';
  readonly status: number;
  /** The address without its query, which may hold what a user typed. Safe to show and to log. */
  readonly endpoint: string;
  /** The parsed body; absent when there was none or when it was no JSON. */
  readonly body: unknown;

  private readonly text: string;

  constructor(message: string, { status, endpoint, text = '' }: FailedReply, body?: unknown) {
    super(message);
    this.status = status;
    this.endpoint = endpoint;
    this.text = text;
    this.body = body;
  }

  /** The body as it came; empty when there was none. */
  async getResponseBody(): Promise<string> {
    return this.text;
  }
}
