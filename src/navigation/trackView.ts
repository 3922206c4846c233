import { featureFlagsActions } from '#/network/feature-flags/featureFlagsState';
import { monitoring } from '#/platform/services/monitoring';

type Route = { key: string; name: string; params?: object };

/** Their parameters hold what may sign somebody in, or say who it is. */
const PRIVATE_ROUTES = ['MfaPinEntry', 'WebView', 'ScaWebView'];

const getRumTrackedParams = ({ name, params }: Route): object | undefined =>
  featureFlagsActions.isEnabled('DATADOG_TRACK_CONTEXT_TRACKING_2026_08') && !PRIVATE_ROUTES.includes(name)
    ? params
    : undefined;

let currentKey: string | undefined;

/** Tells monitoring which screen is in front. Navigation calls it at every change of its state. */
export const trackView = (route: Route | undefined): void => {
  if (!route || route.key === currentKey) return;
  currentKey = route.key;
  monitoring.startView({ key: route.key, name: route.name, attributes: { ...getRumTrackedParams(route) } });
};
