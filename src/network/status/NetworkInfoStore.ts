import { makeObservable, observable, runInAction } from 'mobx';
import { type Disposer, InitializerStore } from '#/state/InitializerStore';

type NetworkInfoStoreOptions = {
  isNetworkConnected: () => boolean;
  subscribe: (listener: () => void) => Disposer;
};

/** The network status for stores that wait for the network to come back. */
export class NetworkInfoStore {
  /** Absent until the store has started. */
  isNetworkReachable: boolean | undefined = undefined;
  readonly initializer: InitializerStore;

  constructor({ isNetworkConnected, subscribe }: NetworkInfoStoreOptions) {
    makeObservable(this, { isNetworkReachable: observable });
    const follow = () =>
      runInAction(() => {
        this.isNetworkReachable = isNetworkConnected();
      });
    const setUp = () => {
      follow();
      return subscribe(follow);
    };
    this.initializer = new InitializerStore(setUp, { name: 'NetworkInfoStore' });
  }
}
