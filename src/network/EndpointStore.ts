import type { ConfigStore } from './config/ConfigStore';

type Dependencies = { configStore: Pick<ConfigStore, 'SCA_API_ADDRESS' | 'BFF_API_ADDRESS'> };

/** The base addresses of the JSON APIs. A regional domain may move them while the app runs. */
export class EndpointStore {
  private readonly configStore: Dependencies['configStore'];

  constructor({ configStore }: Dependencies) {
    this.configStore = configStore;
  }

  get scaHttpAddress(): string {
    return this.configStore.SCA_API_ADDRESS;
  }

  get bffHttpAddress(): string {
    return this.configStore.BFF_API_ADDRESS;
  }
}
