import { actionBound, compareShallow, makeObservable, reaction, when } from 'mobx';
import { logger } from '#/logging/logger';
import { ProtoOrvoErrorCodes, ProtoOrvoPayloadType } from '#/protocol/generated/envelope';
import { BffHttpClient } from './bff/BffHttpClient';
import { ScaHttpClient } from './client-area/ScaHttpClient';
import type { ConfigStore } from './config/ConfigStore';
import type { CallContext } from './connector/ConnectorHttpTransport';
import { createHttpAPIClient, type HttpAPIClient } from './connector/HttpAPIClient';
import { WebsocketClient } from './connector/WebsocketClient';
import type { GetCredentials } from './http/withAccessToken';
import { type RateLimitFlags, RateLimitInterceptor } from './RateLimitInterceptor';
import { networkActions } from './status/networkState';

const CONNECTOR_DETAILS_TIMEOUT_MS = 10_000;
/** The status with which a gateway refuses a token. */
const UNAUTHORIZED = 401;

/** Without a token the connector answers these as it does for a guest, and the answer would be kept. */
const CATALOGUE_CALLS: readonly ProtoOrvoPayloadType[] = [
  ProtoOrvoPayloadType.PAYLOAD_TYPE_SYMBOL_LIST_REQ,
  ProtoOrvoPayloadType.PAYLOAD_TYPE_SYMBOL_TREE_REQ,
];

/** Where the connector of the active account is. Without a token the connection is anonymous. */
export type ConnectorDetails = {
  url: string;
  wsUrl: string;
  token?: string;
  /** The account's token is still being read, or cannot be renewed for now. */
  awaitsToken?: boolean;
};

export type NetworkStoreDependencies = {
  configStore: ConfigStore;
  connectorUrlManagerStore: { connectorDetails: ConnectorDetails | undefined };
  authStore: { isLoading: boolean; tryToRefreshTokens: GetCredentials };
  userProfileStore: { hasScaUser: boolean };
  endpointStore: { scaHttpAddress: string; bffHttpAddress: string };
  localeStore: { locale: string };
  featureFlagsStore: RateLimitFlags;
};

export type NetworkStoreOptions = {
  appVersionProvider: { version: string; getBundleId: () => string };
  anonymousIdentityProvider: { anonymousId: string | undefined };
  createScaHttpClient?: () => ScaHttpClient;
  createBffHttpClient?: () => BffHttpClient;
  createConnectorWebSocketClient?: () => WebsocketClient;
  createConnectorHttpClient?: () => HttpAPIClient;
};

/** Owns the clients of all back ends and keeps the connector's pointed at the right place. */
export class NetworkStore {
  readonly connectorWebSocketClient: WebsocketClient;
  readonly scaHttpClient: ScaHttpClient;
  readonly bffHttpClient: BffHttpClient;
  readonly rateLimitInterceptor: RateLimitInterceptor;
  readonly connectorHttpClient: HttpAPIClient;

  /** Where the socket was last sent without a token. */
  private anonymousWsUrl: string | undefined = undefined;
  private readonly dependencies: NetworkStoreDependencies;
  private readonly options: NetworkStoreOptions;

  constructor(dependencies: NetworkStoreDependencies, options: NetworkStoreOptions) {
    this.dependencies = dependencies;
    this.options = options;
    this.connectorWebSocketClient =
      options.createConnectorWebSocketClient?.() ?? this.createWebSocketClient();
    this.scaHttpClient =
      options.createScaHttpClient?.() ??
      new ScaHttpClient(dependencies, { getLocale: () => dependencies.localeStore.locale });
    this.bffHttpClient = options.createBffHttpClient?.() ?? new BffHttpClient(dependencies, options);
    this.rateLimitInterceptor = new RateLimitInterceptor({
      featureFlagsStore: dependencies.featureFlagsStore,
      getConnectorHttpClient: () => this.connectorHttpClient,
    });
    this.connectorHttpClient = options.createConnectorHttpClient?.() ?? this.createHttpClient();
    this.connectorHttpClient.interceptors.request.use(this.rateLimitInterceptor.onRequest);
    this.connectorHttpClient.interceptors.request.use(({ payloadType }) => {
      if (this.details?.awaitsToken && CATALOGUE_CALLS.includes(payloadType)) {
        throw new Error("[NetworkStore] The account's instruments cannot be asked for without its token");
      }
    });
    this.connectorHttpClient.interceptors.error.use(this.rateLimitInterceptor.onError);
    this.connectorHttpClient.onError(({ error: { errorCode, httpStatus }, headers }) => {
      const isRefusal =
        errorCode === ProtoOrvoErrorCodes.ERROR_CODES_UNAUTHORIZED || httpStatus === UNAUTHORIZED;
      const refusedToken = this.details?.token;
      // There may be another token by now, of which this says nothing.
      if (!isRefusal || headers.Authorization !== `Bearer ${refusedToken}`) return;
      // The call stays failed, for it may be an order. The next one carries a new token, if there is one.
      this.getFreshToken({ refusedToken });
    });
    this.connectorHttpClient.setInterceptor((client, context) => this.addressCall(client, context));
    makeObservable(this, { reconnectWebsocket: actionBound, reopenWebsocket: actionBound });
    reaction(
      () => [
        this.details?.wsUrl,
        this.details?.token,
        this.dependencies.authStore.isLoading,
        // A line seldom survives the network that it was opened in.
        networkActions.getNetworkStatus(),
      ],
      () => this.reconnectWebsocket(),
      {
        name: '[NetworkStore] reconnect websocket when address changes',
        equals: compareShallow,
        fireImmediately: true,
      },
    );
  }

  /** Goes where the connector details point. Nothing happens while the session is still being restored. */
  reconnectWebsocket(): void {
    if (this.dependencies.authStore.isLoading || !this.details?.wsUrl) return;
    const { wsUrl, token } = this.details;
    // A socket keeps the token that it was opened with. Without one it may follow no account.
    if (token && wsUrl === this.anonymousWsUrl) this.connectorWebSocketClient.disconnect();
    this.anonymousWsUrl = token ? undefined : wsUrl;
    this.connectorWebSocketClient.connect({
      address: wsUrl,
      tokenProvider: token ? { getToken: () => this.getFreshToken() } : undefined,
    });
  }

  /** Replaces the socket, so that the next one carries fresh credentials. */
  reopenWebsocket(): void {
    if (this.dependencies.authStore.isLoading || !this.details?.wsUrl) return;
    this.connectorWebSocketClient.disconnect();
    this.reconnectWebsocket();
  }

  private get details(): ConnectorDetails | undefined {
    return this.dependencies.connectorUrlManagerStore.connectorDetails;
  }

  private createWebSocketClient(): WebsocketClient {
    const address = this.details?.wsUrl ?? this.dependencies.configStore.ANONYMOUS_ORVO_WS_CONNECTOR_ADDRESS;
    return new WebsocketClient(address, {
      reconnect: true,
      appVersionCode: this.options.appVersionProvider.version,
    });
  }

  private createHttpClient(): HttpAPIClient {
    return createHttpAPIClient(
      this.details?.url ?? this.dependencies.configStore.ANONYMOUS_ORVO_CONNECTOR_ADDRESS,
    );
  }

  private async addressCall(
    client: Pick<HttpAPIClient, 'setAddress'>,
    context: CallContext,
  ): Promise<CallContext> {
    const { url, token } = await this.waitForConnectorDetails();
    if (url) client.setAddress(url);
    const freshToken = token && (await this.getFreshToken());
    return {
      address: url || context.address,
      headers: { ...context.headers, Authorization: freshToken ? `Bearer ${freshToken}` : undefined },
    };
  }

  private async waitForConnectorDetails(): Promise<ConnectorDetails> {
    const { authStore } = this.dependencies;
    try {
      // A renewal that has failed may take any time, and what is public can be had meanwhile.
      await when(() => !!this.details && !(this.details.awaitsToken && authStore.isLoading), {
        timeout: CONNECTOR_DETAILS_TIMEOUT_MS,
      });
    } catch {
      // Reported below.
    }
    if (this.details) return this.details;
    throw new Error(
      "[NetworkStore] Unable to determine connector details, it's a critical issue and should be addressed",
    );
  }

  /** The connector token as it is after a refresh, which may have replaced it. */
  private async getFreshToken(options?: { refusedToken?: string }): Promise<string | undefined> {
    try {
      await this.dependencies.authStore.tryToRefreshTokens(options);
    } catch (error) {
      logger.warn('[NetworkStore] Connector token refresh failed; using latest connector details', error);
    }
    return this.details?.token;
  }
}
