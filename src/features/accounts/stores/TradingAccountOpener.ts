import { logger } from '#/logging/logger';
import { ScaActionError } from '#/network/client-area/ScaActionError';
import type { ScaHttpClient } from '#/network/client-area/ScaHttpClient';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { getAge } from '#/state/getAge';
import { RequestCancelledError } from '#/state/RequestStore';
import type { FormValues } from '../logic/accountForm';
import { UnknownOutcomeError } from '../logic/describeOpeningError';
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

/** What was there before an account was asked for, and since when that request may be on its way without an answer. */
type Doubt = { known: readonly string[]; since: number };

/** So long an account may still come that nobody has answered for. */
const PATIENCE_MS = 120_000;
/** Only a gateway has answered, which no longer waits for the client area. */
const GATEWAY_STATUSES: readonly unknown[] = [408, 502, 504];

/** Whether the client area may still be at work on a request that has failed. */
const mayStillArrive = (error: unknown): boolean => {
  const { status } = error as { status?: unknown };
  return status === undefined || GATEWAY_STATUSES.includes(status);
};

/** By kind, while nobody knows what came of the last request. They outlive the form that has sent it. */
const doubts = new WeakMap<object, Map<AccountKind, Doubt>>();

/** Opens trading accounts, each of them once. */
export class TradingAccountOpener {
  private readonly dependencies: OpenerDependencies;
  private readonly inDoubt: Map<AccountKind, Doubt>;

  constructor(dependencies: OpenerDependencies) {
    this.dependencies = dependencies;
    this.inDoubt = doubts.get(dependencies.tradingAccountsStore) ?? new Map();
    doubts.set(dependencies.tradingAccountsStore, this.inDoubt);
  }

  /**
   * Gives the login. Without a reply it looks whether the account is there: at once, and before the next try. As long
   * as it may still come, no other one is asked for.
   */
  async open(kind: AccountKind, values: FormValues): Promise<string | undefined> {
    const doubt = this.inDoubt.get(kind);
    const found = doubt && (await this.findNew(kind, doubt.known));
    if (doubt && !found && getAge(doubt.since) < PATIENCE_MS) throw new UnknownOutcomeError();
    const login = found ?? (await this.send(kind, values));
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
    this.inDoubt.set(kind, { known, since: Date.now() });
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
      if (login) return login;
      if (!mayStillArrive(error)) {
        this.inDoubt.set(kind, { known, since: 0 });
        throw error;
      }
      this.inDoubt.set(kind, { known, since: Date.now() });
      throw new UnknownOutcomeError('[TradingAccountOpener] No answer', { cause: error });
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
