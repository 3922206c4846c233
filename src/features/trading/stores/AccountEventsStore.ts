import { InitializerStore } from '#/state/InitializerStore';
import { AccountFeed, type AccountFeedDependencies } from './AccountFeed';

/** Has the connector push the margin calls and stop-outs of the account in use. Others listen to them. */
export class AccountEventsStore {
  readonly initializer: InitializerStore;

  constructor(dependencies: AccountFeedDependencies) {
    const feed = new AccountFeed(dependencies, { stream: 'AccountEvents' });
    this.initializer = new InitializerStore(() => feed.start(), { name: 'AccountEventsStore' });
  }
}
