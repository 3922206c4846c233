/**
 * Takes the browser's platform and user agent, read once on loading.
 */
export const deviceBuild = { model: navigator.platform, id: navigator.userAgent };
