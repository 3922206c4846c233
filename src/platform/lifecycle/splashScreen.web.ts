/** The page comes with the splash drawn, so that it shows before the app has loaded. */
export const splashScreen = {
  keep: (): void => {},
  hide: (): void => document.getElementById('splash')?.remove(),
};
