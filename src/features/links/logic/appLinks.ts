/** How the app's own links begin. */
export const APP_DEEPLINK_PREFIX = 'zelvarin://';

/** Marks links that belong to the attribution service. */
export const APPSFLYER_TAG = 'af_deeplink=true';
