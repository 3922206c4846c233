import type { WebsocketClient } from '#/network/connector/WebsocketClient';
import { InitializerStore } from '#/state/InitializerStore';

/** Trades often end together, and the history of all of them is read at once. */
const PAUSE_MS = 500;

type Dependencies = {
  readonly connectorWebSocketClient: Pick<WebsocketClient, 'onOrderEvent' | 'onConnect'>;
};

/** Tells that the history has changed, or may have while there was no connection. */
export class TradeHistoryOrderEventListener {
  private readonly dependencies: Dependencies;
  private readonly onChange: () => void;

  constructor(dependencies: Dependencies, onChange: () => void) {
    this.dependencies = dependencies;
    this.onChange = onChange;
  }

  readonly initializer = new InitializerStore(
    () => {
      const { connectorWebSocketClient: client } = this.dependencies;
      let timer: ReturnType<typeof setTimeout> | undefined;
      const wait = () => {
        clearTimeout(timer);
        timer = setTimeout(this.onChange, PAUSE_MS);
      };
      return [client.onOrderEvent(wait), client.onConnect(wait), () => clearTimeout(timer)];
    },
    { name: 'TradeHistoryOrderEventListener' },
  );
}
