import { compareStructural, computed, makeObservable } from 'mobx';
import type { ConfigStore } from '#/network/config/ConfigStore';
import type { ConnectorDetails } from '#/network/NetworkStore';

/** Where the connector is: for a guest, at the anonymous addresses of the configuration. */
export class ConnectorUrlManagerStore {
  private readonly configStore: ConfigStore;

  constructor({ configStore }: { configStore: ConfigStore }) {
    this.configStore = configStore;
    makeObservable(this, { connectorDetails: computed({ equals: compareStructural }) });
  }

  get connectorDetails(): ConnectorDetails | undefined {
    return {
      url: this.configStore.ANONYMOUS_ORVO_CONNECTOR_ADDRESS,
      wsUrl: this.configStore.ANONYMOUS_ORVO_WS_CONNECTOR_ADDRESS,
    };
  }
}
