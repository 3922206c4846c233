/*
 * Works out which connector addresses to use, and which token, from the active account, the
 * sign-in state and the configured defaults. Nothing is stored here: the one computed value reads
 * the stores it was given and follows their changes. Since it builds a new object on each run, it
 * is compared by structure, so that observers do not react to an equal result.
 */
import { compareStructural, computed, makeObservable } from 'mobx';
import type { AuthCredentials } from '#/features/auth/logic/AuthService';
import type { ConfigStore } from '#/network/config/ConfigStore';
import type { ConnectorDetails } from '#/network/NetworkStore';
import type { TradingAccount } from '../logic/TradingAccount';

type Dependencies = {
  readonly configStore: Pick<
    ConfigStore,
    'ANONYMOUS_ORVO_CONNECTOR_ADDRESS' | 'ANONYMOUS_ORVO_WS_CONNECTOR_ADDRESS'
  >;
  readonly authStore: {
    readonly credentials: AuthCredentials | undefined;
    readonly isLoading: boolean;
    readonly hasPendingSessionRecovery: boolean;
  };
  readonly activeTradingAccountStore: { readonly activeAccount: TradingAccount | undefined };
};

/** Where the connector of the active account is; for a guest, the one for everybody. */
export class ConnectorUrlManagerStore {
  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
    makeObservable(this, { connectorDetails: computed({ equals: compareStructural }) });
  }

  get connectorDetails(): ConnectorDetails | undefined {
    const { activeTradingAccountStore, authStore, configStore } = this.dependencies;
    const { activeAccount } = activeTradingAccountStore;
    // An empty address falls back to the default just as a missing one does. Each address falls
    // back by itself, so one may come from the account and the other from the configuration.
    const url = activeAccount?.connectorUrl || configStore.ANONYMOUS_ORVO_CONNECTOR_ADDRESS;
    const wsUrl = activeAccount?.wsConnectorUrl || configStore.ANONYMOUS_ORVO_WS_CONNECTOR_ADDRESS;
    // A temporary account reaches the connector the way a guest does.
    if (!activeAccount || activeAccount.isTemporary) return { url, wsUrl };
    const token = authStore.credentials?.accessToken;
    if (token) return { url, wsUrl, token };
    // The key is there only when a token may still come; otherwise the spread of `false` adds
    // nothing.
    const awaitsToken = authStore.isLoading || authStore.hasPendingSessionRecovery;
    return { url, wsUrl, ...(awaitsToken && { awaitsToken }) };
  }
}
