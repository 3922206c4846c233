import type { WebsocketClient } from '#/network/connector/WebsocketClient';
import { InitializerStore } from '#/state/InitializerStore';

/** Trades often end together, and the history of all of them is read at once. */
const PAUSE_MS = 500;
const RETRY_MS = 5_000;

type Dependencies = {
  readonly connectorWebSocketClient: Pick<WebsocketClient, 'onOrderEvent' | 'onConnect'>;
};

/** Tells that the history has changed, or may have while there was no connection. */
export class TradeHistoryOrderEventListener {
  private timer: ReturnType<typeof setTimeout> | undefined = undefined;
  private readonly dependencies: Dependencies;
  private readonly onChange: (isRetry: boolean) => void;

  constructor(dependencies: Dependencies, onChange: (isRetry: boolean) => void) {
    this.dependencies = dependencies;
    this.onChange = onChange;
  }

  readonly initializer = new InitializerStore(
    () => {
      const { connectorWebSocketClient: client } = this.dependencies;
      const tell = () => this.wait(PAUSE_MS, false);
      return [client.onOrderEvent(tell), client.onConnect(tell), () => clearTimeout(this.timer)];
    },
    { name: 'TradeHistoryOrderEventListener' },
  );

  /** Tells it once more, since it could not be read. */
  retry(): void {
    this.wait(RETRY_MS, true);
  }

  private wait(ms: number, isRetry: boolean): void {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.onChange(isRetry), ms);
  }
}
