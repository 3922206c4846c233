/*
 * Remembers in persistent storage which campaign brought the user, and hands it out as text
 * parameters until it expires. New attribution data is turned into parameters first and stored
 * with a fresh expiration only if some parameter has a value. Reading checks the expiration but
 * deletes nothing, so old parameters stay stored until they are replaced or reset.
 */
import { runInAction } from 'mobx';
import { logger } from '#/logging/logger';
import { proxyWithStorage } from '#/state/persisted/proxyWithStorage';
import { TRACKING_KEY, trackingStore } from '#/state/persisted/storageRegistry';
import { type AttributionData, isStoreCampaign, toClientAreaParameters } from '../logic/attribution';

/**
 * 30 days × 24 hours × 3,600 seconds × 1,000.
 */
const THIRTY_DAYS_MS = 2_592_000_000;

type TrackingState = {
  /** In milliseconds since 1970; 0 while nothing is stored. */
  expiration: number;
  params: Record<string, unknown>;
  version: number;
};

type UnversionedState = {
  params?: {
    expiration?: number;
    utmMedium?: string;
    utmSource?: string;
    utmCampaign?: string;
    utmTerm?: string;
    utmContent?: string;
  };
};

const initialState: TrackingState = { expiration: 0, params: {}, version: 1 };

/** The campaign that brought the user, for the client area's pages. */
export const trackingState = proxyWithStorage<TrackingState>({
  instance: trackingStore,
  key: TRACKING_KEY,
  defaultState: initialState,
  currentVersion: 1,
  migrations: {
    // The older shape kept the expiration among the parameters and used camel case. Without an
    // expiration it becomes 0, which counts as over.
    0: ({ params = {} }: UnversionedState) => ({
      expiration: params.expiration ?? 0,
      params: {
        utm_medium: params.utmMedium,
        utm_source: params.utmSource,
        utm_campaign: params.utmCampaign,
        utm_term: params.utmTerm,
        utm_content: params.utmContent,
      },
      version: 1,
    }),
  },
});

const setExpiration = (expiration: number): void =>
  runInAction(() => {
    trackingState.expiration = expiration;
  });

const setAppsFlyerUTMParameters = (params: Record<string, unknown>): void =>
  runInAction(() => {
    trackingState.params = params;
  });

export const trackingActions = {
  setExpiration,
  setAppsFlyerUTMParameters,
  /** Keeps a campaign for thirty days in place of the last one. Data that says nothing changes nothing. */
  setAppsFlyerUTMAndExpiration: (data: AttributionData): void => {
    logger.info('[trackingActions] @AppsFlyer UTM data:', data);
    const params = toClientAreaParameters(data);
    if (isStoreCampaign(data)) {
      logger.info('[trackingActions] @AppsFlyer store campaign detected, set utm_medium to app:', params);
    }
    // One truthy value is enough. If all are empty or undefined, the earlier campaign and its
    // expiration stay as they are.
    if (!Object.values(params).some(Boolean)) {
      logger.info(
        '[trackingActions] @AppsFlyer UTM not set due to disabled flag or empty parameters:',
        params,
      );
      return;
    }
    const expiration = Date.now() + THIRTY_DAYS_MS;
    // The outer action joins the two inner ones, so no reaction sees the new expiration with the
    // old parameters.
    runInAction(() => {
      setExpiration(expiration);
      setAppsFlyerUTMParameters(params);
    });
    logger.info('[trackingActions] @AppsFlyer set UTMs and expiration:', params, expiration);
  },
  /** Empty once the time is over. */
  getAppsFlyerUTMParameters: (): Record<string, string> => {
    // The expiration of 0 in the initial state and after a reset also ends here.
    if (trackingState.expiration <= Date.now()) return {};
    // Migrated parameters may be undefined, and String would turn them into the word 'undefined'.
    // An empty string or 0 is kept.
    const present = Object.entries(trackingState.params).filter(
      ([, value]) => value !== undefined && value !== null,
    );
    return Object.fromEntries(present.map(([name, value]) => [name, String(value)]));
  },
  reset: (): void =>
    runInAction(() => {
      trackingState.expiration = 0;
      trackingState.params = {};
    }),
};
