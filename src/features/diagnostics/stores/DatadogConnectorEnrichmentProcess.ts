/*
 * Links three moments of a connector call by the identity of its request object: its creation, its
 * reported response and the event that monitoring makes. The first two handlers fill two weak
 * maps, and the third reads both and changes the event in place. Each checks the feature flag when
 * it runs, so a call is described only if the flag was on at all three. Starting `initializer`
 * attaches the first two to the client; `onDatadogResourceEvent` is left for a caller to connect.
 */
import { computed, makeObservable } from 'mobx';
import { logger } from '#/logging/logger';
import type { HttpAPIClient } from '#/network/connector/HttpAPIClient';
import type { TradingSDKError } from '#/network/connector/TradingSDKError';
import type { ResourceEvent } from '#/platform/services/MonitoringService';
import { type ProtoOrvoMessage, ProtoOrvoPayloadType } from '#/protocol/generated/envelope';
import { InitializerStore } from '#/state/InitializerStore';

type ConnectorRequest = { message: ProtoOrvoMessage; requestBody?: string };
/**
 * Without an `error` the call ended well, which is not the same as having no outcome at all.
 */
type ConnectorOutcome = { error?: TradingSDKError };

type Dependencies = {
  networkStore: {
    connectorHttpClient: Pick<HttpAPIClient, 'onBeforeRequestCreated' | 'onBeforeResponseReported'>;
  };
  featureFlagsStore: {
    get: (key: 'ENRICH_CONNECTOR_HTTP_DD_RESOURCES_2026_05') => { payload: unknown } | undefined;
  };
};

/**
 * Turns the enum around, from name to number into number to name.
 */
const PAYLOAD_TYPE_NAMES = new Map<number, string>(
  Object.entries(ProtoOrvoPayloadType).map(([name, value]) => [value, name]),
);

/**
 * Accepts a missing request, so a failure can be logged even when its request was not remembered.
 */
const describeRequest = (request: ConnectorRequest | undefined) => ({
  method: request && PAYLOAD_TYPE_NAMES.get(request.message.payloadType),
  requestBody: request?.requestBody || undefined,
});

/**
 * All connector calls go to one address with a binary body, so monitoring cannot tell them apart. This process
 * remembers what each request object carried and how it ended, and writes it into the event that monitoring
 * makes of it.
 */
export class DatadogConnectorEnrichmentProcess {
  /**
   * Weak keys let an entry go together with its request object, so nothing has to be removed by
   * hand.
   */
  private readonly requests = new WeakMap<object, ConnectorRequest>();
  private readonly outcomes = new WeakMap<object, ConnectorOutcome>();
  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
    makeObservable(this, { shouldEnrichConnectorHttpResources: computed });
  }

  /**
   * The callback runs at the start and not at construction, so it can use the dependencies and
   * handlers that are assigned after this field.
   */
  readonly initializer = new InitializerStore(
    () => {
      const { connectorHttpClient } = this.dependencies.networkStore;
      return [
        connectorHttpClient.onBeforeRequestCreated(this.onBeforeRequestCreated),
        connectorHttpClient.onBeforeResponseReported(this.onBeforeResponseReported),
      ];
    },
    { name: 'DatadogConnectorEnrichmentProcess' },
  );

  get shouldEnrichConnectorHttpResources(): boolean {
    const flag = this.dependencies.featureFlagsStore.get('ENRICH_CONNECTOR_HTTP_DD_RESOURCES_2026_05');
    // Strictly `true`: a missing flag or a payload of another type counts as off.
    return flag?.payload === true;
  }

  /**
   * An arrow property keeps its `this` when it is handed to the client by reference. The request
   * object becomes the key and is left out of the value.
   */
  readonly onBeforeRequestCreated = ({ xhr, ...request }: ConnectorRequest & { xhr: object }): void => {
    if (this.shouldEnrichConnectorHttpResources) this.requests.set(xhr, request);
  };

  readonly onBeforeResponseReported = ({ xhr, error }: ConnectorOutcome & { xhr: object }): void => {
    if (!this.shouldEnrichConnectorHttpResources) return;
    // Stored before the check for an error, because a call that ended well needs an outcome too
    // for its event to be described.
    this.outcomes.set(xhr, { error });
    if (!error) return;
    const { httpStatus, errorCode, description, responseBody } = error;
    logger.info('[DatadogConnectorEnrichmentProcess] Connector HTTP request failed', {
      ...describeRequest(this.requests.get(xhr)),
      httpStatus,
      errorCode,
      description,
      responseBody,
    });
  };

  readonly onDatadogResourceEvent = <Event extends ResourceEvent>(event: Event): Event => {
    const { resourceContext } = event;
    // Null and primitives cannot be keys of the maps, so such an event goes back unchanged.
    if (!this.shouldEnrichConnectorHttpResources || !(resourceContext instanceof Object)) return event;
    const request = this.requests.get(resourceContext);
    const outcome = this.outcomes.get(resourceContext);
    if (!request || !outcome) return event;
    const { error } = outcome;
    // `error` is assigned even when it is `undefined`, which clears an error already in the
    // context after a call that ended well.
    Object.assign(event.context, {
      ...describeRequest(request),
      error: error && {
        description: error.description,
        errorCode: error.errorCode,
        responseBody: error.responseBody,
      },
    });
    return event;
  };
}
