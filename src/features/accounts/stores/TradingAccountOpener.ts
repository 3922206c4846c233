import { logger } from '#/logging/logger';
import { ScaActionError } from '#/network/client-area/ScaActionError';
import type { ScaHttpClient } from '#/network/client-area/ScaHttpClient';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { RequestCancelledError } from '#/state/RequestStore';
import type { FormValues } from '../logic/accountForm';
import type { TradingAccountsStore } from './TradingAccountsStore';

export type AccountKind = 'live' | 'demo';

export type OpenerDependencies = {
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
  readonly networkStore: {
    readonly scaHttpClient: Pick<
      ScaHttpClient,
      'createDemoTradingAccount' | 'createLiveTradingAccount' | 'getAllAccounts'
    >;
  };
  readonly tradingAccountsStore: Pick<TradingAccountsStore, 'onRefresh' | 'refreshAfterAccountCreation'>;
};

const DEMO_FIELDS = ['accountType', 'amount', 'currency', 'leverage', 'platformType'];

const toDemoRequest = (values: FormValues): Record<string, string> => {
  const nickname = String(values.nickname ?? '').trim();
  const fields = DEMO_FIELDS.map((id) => [id, String(values[id] ?? '')]);
  return { ...Object.fromEntries(fields), ...(nickname && { nickname }) };
};

/** Opens trading accounts, each of them once. */
export class TradingAccountOpener {
  private readonly dependencies: OpenerDependencies;
  /** By kind, the accounts that there were before one was asked for whose fate nobody knows. */
  private readonly inDoubt = new Map<AccountKind, readonly string[]>();

  constructor(dependencies: OpenerDependencies) {
    this.dependencies = dependencies;
  }

  /** Gives the login. After a lost reply the next call first looks whether the account is there. */
  async open(kind: AccountKind, values: FormValues): Promise<string | undefined> {
    const known = this.inDoubt.get(kind);
    const logins = await this.listLogins(kind);
    let login = known && logins.find((each) => !known.includes(each));
    if (!login) {
      this.inDoubt.set(kind, logins);
      login = await this.send(kind, values);
    }
    this.inDoubt.delete(kind);
    return login;
  }

  /** Never fails: the account is there, whether it shows or not. */
  async reloadAccounts(): Promise<void> {
    const { featureFlagsStore, tradingAccountsStore } = this.dependencies;
    const needsToken = featureFlagsStore.get('FORCE_AUTH_TOKEN_REFRESH_AFTER_ACCOUNT_CREATE_2026_08').payload;
    try {
      if (needsToken) await tradingAccountsStore.refreshAfterAccountCreation();
      else await tradingAccountsStore.onRefresh();
    } catch (error) {
      if (error instanceof RequestCancelledError) return;
      logger.warn('[TradingAccountOpener] The new account could not be read', error);
    }
  }

  private async send(kind: AccountKind, values: FormValues): Promise<string | undefined> {
    const { scaHttpClient } = this.dependencies.networkStore;
    try {
      const reply =
        kind === 'demo'
          ? await scaHttpClient.createDemoTradingAccount(toDemoRequest(values))
          : await scaHttpClient.createLiveTradingAccount(values);
      return (reply as { account?: { login?: string } } | undefined)?.account?.login;
    } catch (error) {
      if (error instanceof ScaActionError) this.inDoubt.delete(kind);
      throw error;
    }
  }

  private async listLogins(kind: AccountKind): Promise<string[]> {
    const { accounts = [], demoAccounts = [] } =
      await this.dependencies.networkStore.scaHttpClient.getAllAccounts();
    return (kind === 'demo' ? demoAccounts : accounts).map(({ login }) => login);
  }
}
