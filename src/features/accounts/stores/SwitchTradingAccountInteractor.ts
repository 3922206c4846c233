import { actionBound, makeObservable, observable } from 'mobx';
import { logger } from '#/logging/logger';
import type { WebsocketClient } from '#/network/connector/WebsocketClient';
import { ProtoOrvoPayloadType } from '#/protocol/generated/envelope';
import { ProtoOrvoTokenUpdateReq } from '#/protocol/generated/session';
import type { ActiveTradingAccountStore } from './ActiveTradingAccountStore';
import type { TradingAccountsStore } from './TradingAccountsStore';

type Dependencies = {
  readonly tradingAccountsStore: Pick<TradingAccountsStore, 'findTradingAccount'>;
  readonly activeTradingAccountStore: Pick<
    ActiveTradingAccountStore,
    'activeAccount' | 'activeAccountId' | 'setActiveAccountId'
  >;
  readonly networkStore: {
    readonly connectorWebSocketClient: Pick<WebsocketClient, 'sendRequest'>;
    reopenWebsocket: () => void;
  };
};

type Parameters = {
  /** Forgets what must not go over from one account to another. */
  clearScopedState: () => void;
};

/** The one way by which screens and links change the account. */
export class SwitchTradingAccountInteractor {
  /** The account of the last switch. */
  pendingSwitchAccountId: string | undefined = undefined;

  private readonly dependencies: Dependencies;
  private readonly parameters: Parameters;

  constructor(dependencies: Dependencies, parameters: Parameters) {
    this.dependencies = dependencies;
    this.parameters = parameters;
    makeObservable(this, { pendingSwitchAccountId: observable, ensureActiveAccount: actionBound });
  }

  /**
   * Whether the account is the active one afterwards. Everything happens in one action, so that nobody sees the
   * new account with the state of the old one.
   */
  ensureActiveAccount(accountId: string): boolean {
    const { activeTradingAccountStore, tradingAccountsStore } = this.dependencies;
    const account = tradingAccountsStore.findTradingAccount(accountId);
    if (!account) {
      logger.warn(`[SwitchTradingAccountInteractor] Account ${accountId} not found in available accounts`);
      return false;
    }
    if (activeTradingAccountStore.activeAccountId === accountId) {
      logger.debug(`[SwitchTradingAccountInteractor] Account ${accountId} is already active`);
      this.pendingSwitchAccountId = undefined;
      return true;
    }
    logger.info(`[SwitchTradingAccountInteractor] Switching to account: ${accountId}`);
    const connectorUrl = activeTradingAccountStore.activeAccount?.connectorUrl;
    this.pendingSwitchAccountId = accountId;
    // The socket stays open, and the token on it may be older than the account.
    if (connectorUrl && connectorUrl === account.connectorUrl) this.updateToken();
    activeTradingAccountStore.setActiveAccountId(accountId);
    this.parameters.clearScopedState();
    return true;
  }

  private async updateToken(): Promise<void> {
    const { connectorWebSocketClient, reopenWebsocket } = this.dependencies.networkStore;
    try {
      await connectorWebSocketClient.sendRequest(
        ProtoOrvoPayloadType.PAYLOAD_TYPE_TOKEN_UPDATE_REQ,
        ProtoOrvoTokenUpdateReq.encode({}).finish(),
      );
      logger.info('[SwitchTradingAccountInteractor] Token updated successfully');
    } catch (error) {
      logger.warn('[SwitchTradingAccountInteractor] Error updating token', error);
      // A new connection brings a new token.
      reopenWebsocket();
    }
  }
}
