import { makeObservable, observable, runInAction } from 'mobx';
import { type Disposer, InitializerStore } from '#/state/InitializerStore';

type AlternateDomainStoreOptions = {
  getAlternateDomain: () => string | undefined;
  subscribe: (listener: () => void) => Disposer;
};

/** The domain in use for stores that rewrite addresses of their own. Absent while none has been found. */
export class AlternateDomainStore {
  alternateDomain: string | undefined = undefined;
  readonly initializer: InitializerStore;

  constructor({ getAlternateDomain, subscribe }: AlternateDomainStoreOptions) {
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
