/*
 * Turns the open and close events of the connector's socket into monitoring records, asking the
 * feature flag anew at each event, so switching it takes effect without attaching again.
 */
import type { WebsocketConnectionListener } from './WebsocketConnectorConnectionsListener';
import type { ConnectEvent, DisconnectEvent } from './WebsocketObservers';

type Dependencies = {
  featureFlagsStore: { get: (key: 'WS_MONITORING_CONNECTION_2026_02') => { payload: unknown } | undefined };
};

type Reporter = { trackInfo: (message: string, attributes: Record<string, string | number>) => unknown };

/** Tells monitoring when the connector's WebSocket opens and closes, while its flag is on. */
export class WebsocketConnectorConnectionReporter implements WebsocketConnectionListener {
  private readonly dependencies: Dependencies;
  private readonly reporter: Reporter;

  constructor(dependencies: Dependencies, { reporter }: { reporter: Reporter }) {
    this.dependencies = dependencies;
    this.reporter = reporter;
  }

  readonly onConnect = ({ address }: ConnectEvent): void => {
    if (this.isEnabled) this.reporter.trackInfo('Websocket Connected', { address });
  };

  readonly onDisconnect = ({ address, code, reason }: DisconnectEvent): void => {
    if (!this.isEnabled) return;
    // Only a missing code or reason gets a placeholder: code 1006 with an empty reason is reported
    // as 1006 and an empty string.
    this.reporter.trackInfo('Websocket Disconnected', {
      address,
      code: code ?? 'UNKNOWN_CODE',
      reason: reason ?? 'UNKNOWN_REASON',
    });
  };

  /**
   * Strict comparison: a flag that is absent, or whose payload is anything but the boolean true,
   * counts as off.
   */
  private get isEnabled(): boolean {
    return this.dependencies.featureFlagsStore.get('WS_MONITORING_CONNECTION_2026_02')?.payload === true;
  }
}
