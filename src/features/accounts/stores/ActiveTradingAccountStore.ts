/** The trading account in use. A guest has none and sees what the connector shows to everybody. */
export class ActiveTradingAccountStore {
  readonly activeAccount: { accountId: string } | undefined = undefined;

  get activeAccountId(): string {
    return this.activeAccount?.accountId ?? '';
  }

  /** The account that requests name; empty for public data. */
  get requestAccountId(): string {
    return this.activeAccountId;
  }
}
