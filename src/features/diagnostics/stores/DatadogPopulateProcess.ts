/*
 * Mirrors app state into monitoring through MobX reactions. `initializer` first follows the switch
 * for interaction tracking, then waits until monitoring is initialized, and only then follows the
 * context and the people, whose reactions run at once with the present values and again at each
 * change. The disposers of all the reactions are returned to the initializer. Reports are not
 * awaited, and one that fails ends up in the log.
 */
import { compareShallow, reaction, when } from 'mobx';
import { logger } from '#/logging/logger';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { configActions } from '#/network/regions/configActions';
import type { MonitoringAttributes } from '#/platform/services/MonitoringService';
import { monitoring } from '#/platform/services/monitoring';
import { type Disposer, InitializerStore } from '#/state/InitializerStore';
import { getOtaMetaData } from '../logic/getOtaMetaData';
import { syncDatadogInteractionTracking } from '../logic/syncDatadogInteractionTracking';
import type { AnalyticsClient } from './AnalyticsClient';
import type { DatadogStore } from './DatadogStore';

const START_TIMEOUT_MS = 10_000;

type UserProfile = { id?: number | string; firstName?: string; email?: string };

type Dependencies = {
  datadogStore: Pick<DatadogStore, 'isInitialized'>;
  featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
  networkInfoStore: { readonly isNetworkReachable: boolean | undefined };
  authStore: { readonly isAuthorized: boolean };
  userProfileStore: { readonly userProfile?: UserProfile | null };
  activeTradingAccountStore: { readonly requestAccountId: string };
  websocketConnectorContext: { readonly context: object };
};

type Options = { segmentClient: Pick<AnalyticsClient, 'anonymousId'> };

/**
 * Takes a report that is already under way, so the caller goes on at once and a rejection is
 * handled here.
 */
const logFailure = (message: string, report: Promise<void>, details?: object): void => {
  report.catch((error) => {
    logger.error(`[DatadogPopulateProcess] ${message}`, details ? { error, ...details } : error);
  });
};

/**
 * The attributes go into the log entry as well, to tell which of the many reports failed.
 */
const sendAttributes = (attributes: MonitoringAttributes): void =>
  logFailure('Failed to set Datadog attributes', monitoring.addAttributes(attributes), { attributes });

/** Keeps monitoring informed about who uses the app, with which account and over what connection. */
export class DatadogPopulateProcess {
  private readonly dependencies: Dependencies;
  private readonly options: Options;

  constructor(dependencies: Dependencies, options: Options) {
    this.dependencies = dependencies;
    this.options = options;
  }

  readonly initializer = new InitializerStore(
    async () => {
      const { datadogStore } = this.dependencies;
      const stopFollowingSwitch = this.followInteractionTracking();
      // Rejects when the ten seconds are over; the start then fails, and nothing below this line
      // is sent or followed.
      await when(() => datadogStore.isInitialized, { timeout: START_TIMEOUT_MS });
      sendAttributes({ otaMetaData: getOtaMetaData() });
      return [stopFollowingSwitch, ...this.followContext(), ...this.followPeople()];
    },
    { name: 'DatadogPopulateProcess' },
  );

  /** Goes on even when monitoring takes too long to start for the rest. */
  private followInteractionTracking(): Disposer {
    const { datadogStore, featureFlagsStore } = this.dependencies;
    // Both values are tracked, so the switch is applied when monitoring becomes ready as well as
    // when the flag changes. The pair is a new array at each run, and the shallow comparison keeps
    // equal contents from firing again.
    return reaction(
      () =>
        [
          featureFlagsStore.get('DATADOG_INTERACTION_TRACKING_2026_08').payload,
          datadogStore.isInitialized,
        ] as const,
      ([isOn, isInitialized]) => {
        // A change that comes too early is not lost: the effect runs again once monitoring is
        // ready, with the flag as it is then.
        if (isInitialized) syncDatadogInteractionTracking(isOn);
      },
      { fireImmediately: true, equals: compareShallow },
    );
  }

  /**
   * Separate reactions, so a change of the network does not send the domain or the connection
   * again.
   */
  private followContext(): Disposer[] {
    const { featureFlagsStore, networkInfoStore, websocketConnectorContext } = this.dependencies;
    return [
      reaction(
        () => configActions.getDomainInUse(),
        (currentDomain) => sendAttributes({ currentDomain }),
        { fireImmediately: true },
      ),
      reaction(
        () => networkInfoStore.isNetworkReachable ?? false,
        (isNetworkReachable) => sendAttributes({ isNetworkReachable }),
        { fireImmediately: true },
      ),
      reaction(
        () => websocketConnectorContext.context,
        (websocketContext) => {
          // Read in the effect, where MobX does not track it: turning the flag on sends nothing,
          // and the next changed context is the first to be reported. A new object with the same
          // contents is no change, by the shallow comparison.
          if (featureFlagsStore.get('WS_MONITORING_TRACKING_2026_02').payload) {
            sendAttributes({ websocketContext });
          }
        },
        { fireImmediately: true, equals: compareShallow },
      ),
    ];
  }

  private followPeople(): Disposer[] {
    const { activeTradingAccountStore, authStore, userProfileStore } = this.dependencies;
    const { anonymousId } = this.options.segmentClient;
    // The trading account is followed twice: 'default:1001' goes into the extra info of the user
    // and is also set as the account on its own.
    return [
      reaction(
        () =>
          [
            authStore.isAuthorized,
            userProfileStore.userProfile,
            activeTradingAccountStore.requestAccountId,
          ] as const,
        ([isLoggedIn, profile, tradingAccountId]) => {
          // Without a profile or an id in it, monitoring is given `undefined` as the user, for
          // instance before anybody has logged in.
          const user = profile?.id
            ? {
                id: String(profile.id),
                name: profile.firstName,
                email: profile.email,
                extraInfo: { tradingAccountId },
              }
            : undefined;
          logFailure('Failed to set user in Datadog', monitoring.setUser(user));
          // Goes out at a change of any of the three values, so also when only the account is
          // another.
          sendAttributes({ anonymousId, isLoggedIn });
        },
        { fireImmediately: true, equals: compareShallow },
      ),
      reaction(
        () => activeTradingAccountStore.requestAccountId,
        (id) => logFailure('Failed to set account in Datadog', monitoring.setAccount(id || undefined)),
        { fireImmediately: true },
      ),
    ];
  }
}
