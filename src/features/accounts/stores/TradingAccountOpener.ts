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
  /** By kind, the accounts that there were before one was asked for, while nobody knows what came of it. */
  private readonly inDoubt = new Map<AccountKind, readonly string[]>();

  constructor(dependencies: OpenerDependencies) {
    this.dependencies = dependencies;
  }

  /** Gives the login. Without a reply it looks whether the account is there: at once, and before the next try. */
  async open(kind: AccountKind, values: FormValues): Promise<string | undefined> {
    const known = this.inDoubt.get(kind);
    const login = (known && (await this.findNew(kind, known))) ?? (await this.send(kind, values));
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
    const known = await this.listLogins(kind);
    this.inDoubt.set(kind, known);
    try {
      const reply =
        kind === 'demo'
          ? await scaHttpClient.createDemoTradingAccount(toDemoRequest(values))
          : await scaHttpClient.createLiveTradingAccount(values);
      return (reply as { account?: { login?: string } } | undefined)?.account?.login;
    } catch (error) {
      if (error instanceof ScaActionError && error.status < 500) {
        this.inDoubt.delete(kind);
        throw error;
      }
      const login = await this.findNew(kind, known).catch(() => undefined);
      if (!login) throw error;
      return login;
    }
  }

  private async findNew(kind: AccountKind, known: readonly string[]): Promise<string | undefined> {
    return (await this.listLogins(kind)).find((login) => !known.includes(login));
  }

  private async listLogins(kind: AccountKind): Promise<string[]> {
    const { accounts, demoAccounts } = await this.dependencies.networkStore.scaHttpClient.getAllAccounts();
    return ((kind === 'demo' ? demoAccounts : accounts) ?? []).map(({ login }) => login);
  }
}
