import { when } from 'mobx';
import { incomingLinks } from '#/platform/web-pages/incomingLinks';
import { InitializerStore } from '#/state/InitializerStore';
import { isReturnAddress } from '../logic/isReturnAddress';
import type { LinkRoutingStore } from './LinkRoutingStore';

type Dependencies = {
  readonly linkRoutingStore: Pick<LinkRoutingStore, 'onLink'>;
  readonly navigationStore: { readonly isInitialized: boolean };
};

/** Hands on every link that opens the app, beginning with the one that has started it. */
export class LinkRoutingProcess {
  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
  }

  readonly initializer = new InitializerStore(
    () => {
      const stop = incomingLinks.subscribe(this.follow);
      const initial = incomingLinks.takeInitial();
      if (initial) this.follow(initial);
      return stop;
    },
    { name: 'LinkRoutingProcess' },
  );

  private readonly follow = async (link: string): Promise<void> => {
    if (isReturnAddress(link)) return;
    // Before the first screen is there, nobody could be led anywhere.
    await when(() => this.dependencies.navigationStore.isInitialized);
    await this.dependencies.linkRoutingStore.onLink(link);
  };
}
