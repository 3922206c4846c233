import { logger } from '#/logging/logger';
import { randomUuid } from '#/platform/security/randomUuid';
import { ProtoOrvoErrorRes, ProtoOrvoMessage, ProtoOrvoPayloadType } from '#/protocol/generated/envelope';
import { fetchProto } from './fetchProto';
import { attach, detach, notify, type Observer, type ObserverList } from './observers';
import { TradingSDKError } from './TradingSDKError';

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
type Settled = { xhr: XMLHttpRequest; error?: TradingSDKError };
type Succeeded = { method: string; message: ProtoOrvoMessage };
type Failed = { method: string; error: TradingSDKError };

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
  private readonly onErrorObservers: ObserverList<Failed> = [];
  private readonly onSuccessObservers: ObserverList<Succeeded> = [];
  private readonly onBeforeRequestObservers: ObserverList<ProtoOrvoMessage> = [];
  private readonly onResponseObservers: ObserverList<ProtoOrvoMessage> = [];
  private readonly onXhrCreatedObservers: ObserverList<Created> = [];
  private readonly onXhrSettledObservers: ObserverList<Settled> = [];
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

  onBeforeRequest = (observer: Observer<ProtoOrvoMessage>) => attach(this.onBeforeRequestObservers, observer);
  offBeforeRequest = (observer: Observer<ProtoOrvoMessage>) =>
    detach(this.onBeforeRequestObservers, observer);
  onBeforeRequestCreated = (observer: Observer<Created>) => attach(this.onXhrCreatedObservers, observer);
  offBeforeRequestCreated = (observer: Observer<Created>) => detach(this.onXhrCreatedObservers, observer);
  onBeforeResponseReported = (observer: Observer<Settled>) => attach(this.onXhrSettledObservers, observer);
  offBeforeResponseReported = (observer: Observer<Settled>) => detach(this.onXhrSettledObservers, observer);
  onSuccess = (observer: Observer<Succeeded>) => attach(this.onSuccessObservers, observer);
  offSuccess = (observer: Observer<Succeeded>) => detach(this.onSuccessObservers, observer);
  onResponse = (observer: Observer<ProtoOrvoMessage>) => attach(this.onResponseObservers, observer);
  offResponse = (observer: Observer<ProtoOrvoMessage>) => detach(this.onResponseObservers, observer);
  onError = (observer: Observer<Failed>) => attach(this.onErrorObservers, observer);
  offError = (observer: Observer<Failed>) => detach(this.onErrorObservers, observer);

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
    if (this.onBeforeRequestObservers.length > 0) notify(this.onBeforeRequestObservers, message);
    try {
      const reply = await fetchProto({
        address: address ?? context.address,
        headers: context.headers,
        message,
        request,
        hooks: {
          onCreated: (xhr, requestBody) => notify(this.onXhrCreatedObservers, { xhr, message, requestBody }),
          onSettled: (xhr, error) => notify(this.onXhrSettledObservers, { xhr, error }),
        },
      });
      if (this.onSuccessObservers.length > 0) notify(this.onSuccessObservers, { method, message: reply });
      if (this.onResponseObservers.length > 0) notify(this.onResponseObservers, reply);
      return reply;
    } catch (error) {
      if (error instanceof TradingSDKError) this.reportFailure(method, error);
      throw error;
    }
  }

  private async intercept(message: ProtoOrvoMessage): Promise<CallContext> {
    try {
      const context = { address: this.address, headers: {} };
      const intercepted = this.interceptor ? await this.interceptor(this, context) : context;
      for (const interceptor of this.requestInterceptors) interceptor(message);
      return intercepted;
    } catch (error) {
      logger.warn(`[HttpAPIClient] Error in interceptor: ${error}`);
      throw error;
    }
  }

  private reportFailure(method: string, error: TradingSDKError): void {
    const { errorCode, description } = error;
    for (const interceptor of this.errorInterceptors) interceptor({ errorCode });
    notify(this.onErrorObservers, { method, error });
    if (this.onResponseObservers.length === 0) return;
    const payload = ProtoOrvoErrorRes.encode({ errorCode, description }).finish();
    notify(
      this.onResponseObservers,
      this.parseMessage(ProtoOrvoPayloadType.PAYLOAD_TYPE_ERROR_RES, payload, ''),
    );
  }
}
