import { computed, makeObservable } from 'mobx';
import { logger } from '#/logging/logger';
import { withQueryParameters } from '#/network/address';
import { randomUuid } from '#/platform/security/randomUuid';
import { ProtoOrvoMessage, type ProtoOrvoPayloadType } from '#/protocol/generated/envelope';
import { Backoff } from '#/state/Backoff';
import { LineWatch } from './LineWatch';
import { WebSocketConnectionListener } from './WebSocketConnectionListener';
import { WebsocketRequests } from './WebsocketRequests';

// A socket that moves to another address waits one step as well, so the first one is short.
const DEFAULT_INITIAL_RECONNECT_DELAY_MS = 250;
const DEFAULT_BACKOFF_INCREMENT_MS = 250;
const DEFAULT_MAXIMUM_BACKOFF_MS = 10_000;
/** An engine may wait for minutes, or for ever, for somebody to answer. */
const OPEN_TIMEOUT_MS = 15_000;
/** On a dead line nobody confirms a close, and engines wait for that for up to a minute. */
const CLOSE_TIMEOUT_MS = 1000;
const ABNORMAL_CLOSURE = 1006;

export type TokenProvider = { getToken: () => Promise<string | undefined> };

type WebsocketClientOptions = {
  appVersionCode: string;
  reconnect?: boolean;
  initialReconnectDelay?: number;
  backoffIncrement?: number;
  maximumBackoff?: number;
};

/** The present time of day, as log lines carry it. */
const now = (): string => new Date().toISOString().slice(10);

const isLive = (readyState: number): boolean =>
  readyState === WebSocket.CONNECTING || readyState === WebSocket.OPEN;

/**
 * The app's one WebSocket to the trading connector. It keeps itself connected, hands each push to the
 * observers of its type and sends subscriptions. It replays nothing: who subscribed does so again on every
 * connection.
 */
export class WebsocketClient extends WebsocketRequests {
  private tokenProvider: TokenProvider | undefined = undefined;
  private readonly reconnect: boolean;
  private closedByUser = false;
  /** Raised whenever pending attempts are cancelled; an attempt that began before ends without a socket. */
  private connectionGeneration = 0;
  private readonly backoff: Backoff;

  private websocket: WebSocket | undefined = undefined;
  private closeWebsocket: (() => void) | undefined = undefined;
  private address: string;
  private readonly appVersionCode: string;
  private readonly connectionState = new WebSocketConnectionListener();
  private readonly watch = new LineWatch({
    ask: () => this.updateToken(),
    replace: () => this.closeWebsocket?.(),
  });

  constructor(
    address: string,
    {
      appVersionCode,
      reconnect = true,
      initialReconnectDelay = DEFAULT_INITIAL_RECONNECT_DELAY_MS,
      backoffIncrement = DEFAULT_BACKOFF_INCREMENT_MS,
      maximumBackoff = DEFAULT_MAXIMUM_BACKOFF_MS,
    }: WebsocketClientOptions,
  ) {
    super();
    this.address = address;
    this.appVersionCode = appVersionCode;
    this.reconnect = reconnect;
    this.backoff = new Backoff((failures) =>
      Math.min(initialReconnectDelay + failures * backoffIncrement, maximumBackoff),
    );
    makeObservable(this, { state: computed });
    this.connectionState.startTracking(this);
    // A connector may leave out whose figures they are. On a line that has followed two accounts nobody can tell.
    this.onAccountMetrics(({ metrics }) => {
      if (!metrics || metrics.accountId) return;
      const [accountId = '', another] = this.followedAccounts;
      if (another) this.closeWebsocket?.();
      else metrics.accountId = accountId;
    });
  }

  get state() {
    return this.connectionState.connectionState;
  }

  getAddress(): string {
    return this.address;
  }

  /** Whoever asks for a line that is open already may doubt that it still is. */
  connect(options?: { address?: string; tokenProvider?: TokenProvider }): void {
    if (options) this.tokenProvider = options.tokenProvider;
    const state = this.readyState;
    const next = options?.address;
    if (this.address && (next || this.address) === this.address && isLive(state)) {
      logger.debug(`[WebsocketClient] skip double connection to ${this.address}, ws status = ${state}`);
      if (state === WebSocket.OPEN) this.watch.ask();
      return;
    }
    this.closedByUser = false;
    this.cancelAttempts();
    if (next) this.address = next;
    if (state === WebSocket.CLOSED) this.tryConnect();
    // The close handler goes on to the new address.
    else if (next) this.closeWebsocket?.();
  }

  /** Closes the connection until the next `connect`. */
  disconnect(): void {
    logger.debug('[WebsocketClient] disconnect');
    this.cancelAttempts();
    if (!this.websocket) return;
    this.closedByUser = true;
    this.closeWebsocket?.();
  }

  /** False, and nothing is queued, when the socket is not open. */
  sendMessage(payloadType: ProtoOrvoPayloadType, payload: Uint8Array, clientMsgId = randomUuid()): boolean {
    if (this.readyState !== WebSocket.OPEN) return false;
    const message: ProtoOrvoMessage = { payloadType, payload, clientMsgId };
    const bytes = ProtoOrvoMessage.encode(message).finish();
    this.events.emit('beforeMessageSent', message);
    this.websocket?.send(bytes);
    return true;
  }

  private get readyState(): number {
    return this.websocket?.readyState ?? WebSocket.CLOSED;
  }

  private cancelAttempts(): void {
    this.connectionGeneration += 1;
    this.backoff.cancel();
  }

  private async tryConnect(): Promise<void> {
    const generation = this.connectionGeneration;
    try {
      const token = await this.tokenProvider?.getToken();
      if (generation === this.connectionGeneration) this.open(token);
      else logger.debug('[WebsocketClient] drop superseded connection attempt');
    } catch (error) {
      // There was no token, or it cannot be a sub-protocol. The next one may do.
      logger.warn('[WebsocketClient] connection attempt failed', error);
      if (generation !== this.connectionGeneration || !this.reconnect) return;
      this.tryReconnect();
    }
  }

  private open(token: string | undefined): void {
    const url = withQueryParameters(this.address, {
      appVersionCode: this.appVersionCode,
      traceId: randomUuid(),
    });
    logger.debug(`[WebsocketClient] tryConnect ${now()}`, url, token ? 'with token' : 'without token');
    if (!/^wss?:\/\//.test(this.address)) {
      logger.warn(`[WebsocketClient] incorrect url: ${this.address}`);
      return;
    }
    const socket = new WebSocket(url, token ? [token] : undefined);
    socket.binaryType = 'arraybuffer';
    let isClosing = false;
    const onClose = (event: Pick<CloseEvent, 'code' | 'reason'>) => {
      clearTimeout(timer);
      logger.debug(`[WebsocketClient] onWebsocketDisconnect ${now()}\n`, socket.url);
      if (socket !== this.websocket) return;
      this.watch.stop();
      // Some engines leave a socket that never opened in the state of closing.
      this.websocket = undefined;
      if (!this.closedByUser && this.reconnect) {
        removeHandlers();
        this.tryReconnect();
      }
      this.events.emit('disconnect', { code: event.code, reason: event.reason, address: this.address });
    };
    const onOpen = () => {
      // Android forgets a close that comes while the socket still opens.
      if (isClosing) socket.close();
      else {
        clearTimeout(timer);
        this.handleOpen(socket);
      }
    };
    const onMessage = (event: MessageEvent) => {
      this.watch.hear();
      this.receive(event.data);
    };
    const onError = (event: Event) => this.events.emit('websocketError', event);
    const removeHandlers = () => {
      socket.removeEventListener('error', onError);
      socket.removeEventListener('close', onClose);
      socket.removeEventListener('message', onMessage);
    };
    const giveUp = (reason: string) => {
      isClosing = true;
      removeHandlers();
      socket.close();
      onClose({ code: ABNORMAL_CLOSURE, reason });
    };
    let timer = setTimeout(() => giveUp('Nobody answered'), OPEN_TIMEOUT_MS);
    socket.addEventListener('open', onOpen);
    socket.addEventListener('error', onError);
    socket.addEventListener('close', onClose);
    socket.addEventListener('message', onMessage);
    this.websocket = socket;
    this.closeWebsocket = () => {
      if (!isClosing) {
        isClosing = true;
        // What a phone has held back in the background is old news by now.
        socket.removeEventListener('message', onMessage);
        clearTimeout(timer);
        timer = setTimeout(() => giveUp('The close was not confirmed'), CLOSE_TIMEOUT_MS);
      }
      socket.close();
    };
  }

  private tryReconnect(): void {
    this.backoff.schedule(() => this.tryConnect());
  }

  private handleOpen(socket: WebSocket): void {
    logger.debug(`[WebsocketClient] onWebsocketConnect ${now()}`, socket.url);
    if (!socket.url) return;
    this.backoff.reset();
    this.watch.start();
    this.followedAccounts.clear();
    this.events.emit('connect', { address: this.address });
  }
}
