/*
 * Turns the accounts of the store into rows for account management, each with its balance,
 * leverage text and the actions offered on it. Accounts are sorted with temporary ones last,
 * mapped to rows and split by `selectable`; the display list then joins the halves again, tradable
 * ones first, and the live and demo lists filter it. The class keeps no state besides its
 * dependencies, so its getters work from what the stores hold at the time of reading.
 */
import { isTradableAccount, type TradingAccount } from '../logic/TradingAccount';
import { canResetTradingPassword, canResetTradingPasswordCTrader } from '../logic/tradingPassword';
import type { TradingAccountsStore } from '../stores/TradingAccountsStore';

type AccountCapabilities = {
  canDeposit: boolean;
  canWithdraw: boolean;
  canDemoTopUp: boolean;
  canOpenExternal: boolean;
  canCopyAccountNumber: boolean;
};

/** One row of a list of accounts, with what the list offers on it. */
export type TradingAccountDisplayItem = Pick<
  TradingAccount,
  | 'accountName'
  | 'nickname'
  | 'accountType'
  | 'currency'
  | 'leverage'
  | 'accountId'
  | 'login'
  | 'serverName'
  | 'groupCode'
  | 'isDemo'
> &
  AccountCapabilities & {
    /**
     * Undefined when neither the metrics nor the account itself has a figure.
     */
    balance: number | undefined;
    leverageValue: string | undefined;
    platform: string | undefined;
    selectable: boolean;
    canChangePassword: boolean;
    canChangeNickname: boolean;
  };

type Dependencies = {
  readonly tradingAccountsStore: Pick<TradingAccountsStore, 'allTradingAccounts' | 'isLoading'>;
  readonly accountMetricsStore: { getBalance: (accountId: string) => number | null | undefined };
};

/**
 * Compared after trimming; the empty string also stands for a null or absent text.
 */
const NO_LEVERAGE = ['', '--', '—', '-'];

/** Every account of the user, those that this app cannot trade included. */
export class AccountManagementViewModel {
  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
  }

  get isLoading(): boolean {
    return this.dependencies.tradingAccountsStore.isLoading;
  }

  get isEmpty(): boolean {
    return this.allAccounts.length === 0;
  }

  /**
   * Copied first, because `sort` works in place and would reorder the store's array. The sort is
   * stable, so accounts keep their order within both groups, and an undefined `isTemporary` counts
   * as full.
   */
  get sortedAccounts(): readonly TradingAccount[] {
    return [...this.allAccounts].sort((a, b) => Number(!!a.isTemporary) - Number(!!b.isTemporary));
  }

  /** `allTradingAccounts` holds only what the app cannot trade. */
  get accountList(): Record<'tradingAccounts' | 'allTradingAccounts', TradingAccountDisplayItem[]> {
    const rows = this.sortedAccounts.map((account) => this.toTradingAccountDisplayItem(account));
    return {
      tradingAccounts: rows.filter(({ selectable }) => selectable),
      allTradingAccounts: rows.filter(({ selectable }) => !selectable),
    };
  }

  /**
   * Being tradable outweighs being full: a temporary tradable account comes before a full one that
   * the app cannot trade.
   */
  get displayAccounts(): TradingAccountDisplayItem[] {
    const { tradingAccounts, allTradingAccounts } = this.accountList;
    return [...tradingAccounts, ...allTradingAccounts];
  }

  get liveAccounts(): TradingAccountDisplayItem[] {
    return this.displayAccounts.filter(({ isDemo }) => !isDemo);
  }

  get demoAccounts(): TradingAccountDisplayItem[] {
    return this.displayAccounts.filter(({ isDemo }) => isDemo);
  }

  /**
   * Built anew at each read. If two accounts shared an `accountId`, the later one would win.
   */
  get accountMap(): ReadonlyMap<string, TradingAccount> {
    return new Map(this.allAccounts.map((account) => [account.accountId, account]));
  }

  getAccountById(accountId: string): TradingAccount | undefined {
    return this.accountMap.get(accountId);
  }

  toTradingAccountDisplayItem(account: TradingAccount): TradingAccountDisplayItem {
    // Determined once and passed on, so the row's capabilities cannot disagree with its
    // `selectable`.
    const selectable = isTradableAccount(account);
    return {
      accountName: account.accountName,
      nickname: account.nickname,
      accountType: account.accountType,
      currency: account.currency,
      leverage: account.leverage,
      accountId: account.accountId,
      login: account.login,
      serverName: account.serverName,
      groupCode: account.groupCode,
      isDemo: account.isDemo,
      balance: this.resolveDisplayBalance(account),
      leverageValue: this.getLeverageDisplayValue(account.leverageValue),
      platform: account.platformLabel,
      selectable,
      canChangePassword: this.canChangePassword(account),
      canChangeNickname: this.canChangeNickname(account),
      ...this.resolveAccountCapabilities(account, selectable),
    };
  }

  /**
   * A measured 0 is shown as 0, since `??` passes over null and undefined only.
   */
  resolveDisplayBalance({ accountId, balance }: TradingAccount): number | undefined {
    return this.dependencies.accountMetricsStore.getBalance(accountId) ?? balance;
  }

  /**
   * For tradable accounts, `isDemo` decides between real money and a demo top-up. Others offer
   * none of these but can be opened externally, and their number can be copied unless the login is
   * blank.
   */
  resolveAccountCapabilities({ isDemo, login }: TradingAccount, selectable: boolean): AccountCapabilities {
    return {
      canDeposit: selectable && !isDemo,
      canWithdraw: selectable && !isDemo,
      canDemoTopUp: selectable && isDemo,
      canOpenExternal: !selectable,
      canCopyAccountNumber: !selectable && login.trim() !== '',
    };
  }

  canChangePassword(account: TradingAccount): boolean {
    return canResetTradingPassword(account) || canResetTradingPasswordCTrader(account);
  }

  canChangeNickname({ isTemporary }: TradingAccount): boolean {
    return !isTemporary;
  }

  /**
   * ' 1:30 ' becomes '1:30', while ' — ' and null become undefined, so the list need not know the
   * placeholders.
   */
  getLeverageDisplayValue(text: string | null | undefined): string | undefined {
    const value = text?.trim() ?? '';
    return NO_LEVERAGE.includes(value) ? undefined : value;
  }

  private get allAccounts(): readonly TradingAccount[] {
    return this.dependencies.tradingAccountsStore.allTradingAccounts;
  }
}
