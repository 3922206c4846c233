import { when } from 'mobx';
import { incomingLinks } from '#/platform/web-pages/incomingLinks';
import { InitializerStore } from '#/state/InitializerStore';
import type { LinkRoutingStore } from './LinkRoutingStore';

type Dependencies = {
  readonly linkRoutingStore: Pick<LinkRoutingStore, 'onLink'>;
  readonly navigationStore: { readonly isInitialized: boolean };
};

type Parameters = {
  /** Whether the link only leads back from a page that the app has opened. */
  isReturnAddress: (link: string) => boolean;
};

/** Hands on every link that opens the app, beginning with the one that has started it. */
export class LinkRoutingProcess {
  private readonly dependencies: Dependencies;
  private readonly parameters: Parameters;

  constructor(dependencies: Dependencies, parameters: Parameters) {
    this.dependencies = dependencies;
    this.parameters = parameters;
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
    if (this.parameters.isReturnAddress(link)) return;
    // Before the first screen is there, nobody could be led anywhere.
    await when(() => this.dependencies.navigationStore.isInitialized);
    await this.dependencies.linkRoutingStore.onLink(link);
  };
}
