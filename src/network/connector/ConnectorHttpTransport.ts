import { logger } from '#/logging/logger';
import { randomUuid } from '#/platform/security/randomUuid';
import { ProtoOrvoErrorRes, ProtoOrvoMessage, ProtoOrvoPayloadType } from '#/protocol/generated/envelope';
import { Emitter } from '#/state/Emitter';
import { fetchProto } from './fetchProto';
import { TradingSDKError } from './TradingSDKError';
import { takeEarlyReply } from './takeEarlyReply';

export type CallContext = { address: string; headers: Readonly<Record<string, string | undefined>> };

/** Decides where a call goes and with which headers. */
export type AddressInterceptor = (
  client: ConnectorHttpTransport,
  context: CallContext,
) => Promise<CallContext>;

/** Sees each envelope before it is sent; by failing it keeps the envelope from being sent. */
export type RequestInterceptor = (message: ProtoOrvoMessage) => void;

export type ErrorInterceptor = (error: Pick<TradingSDKError, 'errorCode'>) => void;

/** `requestBody` is the request record as JSON; some calls have none. */
type Created = { xhr: XMLHttpRequest; message: ProtoOrvoMessage; requestBody: string | undefined };
/**
 * Told once of each call that was sent, orders too, before its caller learns of the end. `method` is its name in
 * `HttpAPIClient`, such as "placeOrder".
 */
export type CallOutcome = { method: string; durationMs: number; error?: TradingSDKError };
type Succeeded = { method: string; message: ProtoOrvoMessage };
/** `headers` are those that the call was sent with, its token among them. */
type Failed = { method: string; error: TradingSDKError; headers: CallContext['headers'] };

type TrafficEvents = {
  error: Failed;
  success: Succeeded;
  beforeRequest: ProtoOrvoMessage;
  response: ProtoOrvoMessage;
  xhrCreated: Created;
  xhrSettled: CallOutcome & { xhr: XMLHttpRequest };
};

/**
 * A new order is meant for the price of its moment. One that had to wait longer, as for a token, is not sent any more;
 * every other call may go out late.
 */
const LONGEST_ORDER_WAIT_MS = 5000;

const awaitInTime = async <Value>(value: Promise<Value>): Promise<Value> => {
  const startedAt = Date.now();
  const failure = new Error('The order had to wait too long and was not sent');
  let timer: ReturnType<typeof setTimeout> | undefined;
  const deadline = new Promise<never>((_resolve, reject) => {
    timer = setTimeout(() => reject(failure), LONGEST_ORDER_WAIT_MS);
  });
  try {
    const result = await Promise.race([value, deadline]);
    // Timers stand still while the phone sleeps.
    if (Date.now() - startedAt > LONGEST_ORDER_WAIT_MS) throw failure;
    return result;
  } finally {
    clearTimeout(timer);
  }
};

const createInterceptors = <Interceptor>(list: Interceptor[]) => {
  const eject = (interceptor: Interceptor) => {
    const index = list.indexOf(interceptor);
    if (index >= 0) list.splice(index, 1);
  };
  const use = (interceptor: Interceptor) => {
    list.push(interceptor);
    return () => eject(interceptor);
  };
  return { use, eject };
};

/** The way of one envelope to the connector and back: interceptors, the request, whoever watches the traffic. */
export class ConnectorHttpTransport {
  private interceptor: AddressInterceptor | undefined = undefined;
  private readonly requestInterceptors: RequestInterceptor[] = [];
  private readonly errorInterceptors: ErrorInterceptor[] = [];
  private readonly events = new Emitter<TrafficEvents>();
  private address: string;

  readonly interceptors = {
    request: createInterceptors(this.requestInterceptors),
    error: createInterceptors(this.errorInterceptors),
  };

  constructor(address: string) {
    this.address = address;
  }

  getAddress = (): string => this.address;
  setAddress = (address: string): void => {
    this.address = address;
  };
  setInterceptor = (interceptor: AddressInterceptor): void => {
    this.interceptor = interceptor;
  };
  removeInterceptor = (): void => {
    this.interceptor = undefined;
  };

  onBeforeRequest = this.events.attacher('beforeRequest');
  offBeforeRequest = this.events.detacher('beforeRequest');
  onBeforeRequestCreated = this.events.attacher('xhrCreated');
  offBeforeRequestCreated = this.events.detacher('xhrCreated');
  onBeforeResponseReported = this.events.attacher('xhrSettled');
  offBeforeResponseReported = this.events.detacher('xhrSettled');
  onSuccess = this.events.attacher('success');
  offSuccess = this.events.detacher('success');
  onResponse = this.events.attacher('response');
  offResponse = this.events.detacher('response');
  onError = this.events.attacher('error');
  offError = this.events.detacher('error');

  parseMessage(
    payloadType: ProtoOrvoPayloadType,
    payload: Uint8Array,
    clientMsgId = randomUuid(),
  ): ProtoOrvoMessage {
    return ProtoOrvoMessage.fromPartial({ payloadType, payload, clientMsgId });
  }

  /** `address`, when given, wins over the one that the interceptor gives. */
  async sendProtoMessage(
    method: string,
    message: ProtoOrvoMessage,
    request?: unknown,
    address?: string,
  ): Promise<ProtoOrvoMessage> {
    const context = await this.intercept(message);
    this.events.emit('beforeRequest', message);
    const startedAt = performance.now();
    try {
      const target = { address: address ?? context.address, headers: context.headers };
      const early = takeEarlyReply(target, message);
      const reply =
        (early && (await early)) ??
        (await fetchProto({
          ...target,
          message,
          request,
          hooks: {
            onCreated: (xhr, requestBody) => this.events.emit('xhrCreated', { xhr, message, requestBody }),
            onSettled: (xhr, error) => {
              const durationMs = Math.round(performance.now() - startedAt);
              this.events.emit('xhrSettled', { xhr, method, durationMs, error });
            },
          },
        }));
      this.events.emit('success', { method, message: reply });
      this.events.emit('response', reply);
      return reply;
    } catch (error) {
      if (error instanceof TradingSDKError) this.reportFailure({ method, error, headers: context.headers });
      throw error;
    }
  }

  private async intercept(message: ProtoOrvoMessage): Promise<CallContext> {
    try {
      const context = { address: this.address, headers: {} };
      const isNewOrder = message.payloadType === ProtoOrvoPayloadType.PAYLOAD_TYPE_NEW_ORDER_REQ;
      const address = this.interceptor?.(this, context) ?? Promise.resolve(context);
      const intercepted = await (isNewOrder ? awaitInTime(address) : address);
      for (const interceptor of this.requestInterceptors) interceptor(message);
      return intercepted;
    } catch (error) {
      logger.warn(`[HttpAPIClient] Error in interceptor: ${error}`);
      throw error;
    }
  }

  private reportFailure(failure: Failed): void {
    const { errorCode, description } = failure.error;
    for (const interceptor of this.errorInterceptors) interceptor({ errorCode });
    this.events.emit('error', failure);
    if (!this.events.isObserved('response')) return;
    const payload = ProtoOrvoErrorRes.encode({ errorCode, description }).finish();
    this.events.emit('response', this.parseMessage(ProtoOrvoPayloadType.PAYLOAD_TYPE_ERROR_RES, payload, ''));
  }
}
