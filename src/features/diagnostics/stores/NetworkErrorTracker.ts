/*
 * Subscribes to the error events of three HTTP clients and turns them into reports for monitoring.
 * Nothing is heard until the initializer runs; from then on connector errors take one listener and
 * the two JSON clients share the other. Both listeners copy named fields out of the error instead
 * of passing it on whole.
 */
import type { HttpAPIClient } from '#/network/connector/HttpAPIClient';
import type { TradingSDKError } from '#/network/connector/TradingSDKError';
import { HttpError } from '#/network/http/HttpError';
import { InitializerStore } from '#/state/InitializerStore';
import type { DatadogApiErrorReporter } from './DatadogApiErrorReporter';

type JsonClient = { onError: (listener: (error: unknown) => void) => () => void };

type Dependencies = {
  networkStore: {
    connectorHttpClient: Pick<HttpAPIClient, 'onError'>;
    scaHttpClient: JsonClient;
    bffHttpClient: JsonClient;
  };
};

type Options = { apiErrorReporter: Pick<DatadogApiErrorReporter, 'trackApiError'> };

/** Reports calls that a back end refused: which, and with what code. What was sent or answered stays here. */
export class NetworkErrorTracker {
  private readonly dependencies: Dependencies;
  private readonly options: Options;

  constructor(dependencies: Dependencies, options: Options) {
    this.dependencies = dependencies;
    this.options = options;
  }

  /**
   * The callback must read `this.dependencies` late, because field initialisers run before the
   * constructor's body has assigned it. It hands back what each `onError` returned, which for the
   * JSON clients is the function that ends the listening.
   */
  readonly initializer = new InitializerStore(
    () => {
      const { connectorHttpClient, scaHttpClient, bffHttpClient } = this.dependencies.networkStore;
      return [
        connectorHttpClient.onError(this.onConnectorError),
        scaHttpClient.onError(this.onHttpError),
        bffHttpClient.onError(this.onHttpError),
      ];
    },
    { name: 'NetworkErrorTracker' },
  );

  /**
   * An arrow field keeps `this` when the client calls it as a bare listener.
   */
  private readonly onConnectorError = ({ method, error }: { method: string; error: TradingSDKError }) => {
    const { errorCode, description, httpStatus } = error;
    const context = { method, errorCode, description, httpStatus };
    this.options.apiErrorReporter.trackApiError(`Connector call ${method} failed`, context);
  };

  /** Cancelled calls and a lost network are no errors of an API. */
  private readonly onHttpError = (error: unknown): void => {
    // A status of 503 is reported as "API call failed with 503"; an error of another class ends
    // here.
    if (!(error instanceof HttpError)) return;
    const { endpoint, status } = error;
    this.options.apiErrorReporter.trackApiError(`API call failed with ${status}`, { endpoint, status });
  };
}
