/*
 * Mirrors the connect and disconnect events of a client into a MobX observable, which reads
 * 'disconnected' until the first event after startTracking.
 */
import { makeObservable, observable, runInAction } from 'mobx';

export type ConnectionState = 'disconnected' | 'connected';

type TrackedClient = {
  onConnect: (observer: () => void) => void;
  onDisconnect: (observer: () => void) => void;
};

/** The state of the connection as an observable value. */
export class WebSocketConnectionListener {
  connectionState: ConnectionState = 'disconnected';

  constructor() {
    makeObservable(this, { connectionState: observable });
  }

  startTracking(client: TrackedClient): void {
    client.onConnect(() => this.follow('connected'));
    client.onDisconnect(() => this.follow('disconnected'));
  }

  private follow(state: ConnectionState): void {
    // The events arrive outside any action, where MobX by default warns about changes to observed
    // state.
    runInAction(() => {
      this.connectionState = state;
    });
  }
}
