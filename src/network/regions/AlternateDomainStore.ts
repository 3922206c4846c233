import { makeObservable, observable, runInAction } from 'mobx';
import { type Disposer, InitializerStore } from '#/state/InitializerStore';

type AlternateDomainStoreOptions = {
  getAlternateDomain: () => string | undefined;
  subscribe: (listener: () => void) => Disposer;
};

/** The domain in use for stores that rewrite addresses of their own. Absent while none has been found. */
export class AlternateDomainStore {
  alternateDomain: string | undefined;
  readonly initializer: InitializerStore;

  constructor({ getAlternateDomain, subscribe }: AlternateDomainStoreOptions) {
    // From the start, or the stores of an account would be built for one domain and at once for another.
    this.alternateDomain = getAlternateDomain();
    makeObservable(this, { alternateDomain: observable });
    const follow = () =>
      runInAction(() => {
        this.alternateDomain = getAlternateDomain();
      });
    const setUp = () => {
      follow();
      return subscribe(follow);
    };
    this.initializer = new InitializerStore(setUp, { name: 'AlternateDomainStore' });
  }
}
