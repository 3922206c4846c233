/** How the app's own links begin. */
export const APP_DEEPLINK_PREFIX = 'zelvarin://';
