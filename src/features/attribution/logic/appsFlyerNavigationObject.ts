type NavigationTarget = { screen: string };

/** Where a campaign link leads on each platform. */
export type AppsFlyerNavigationObject = {
  ios?: NavigationTarget;
  android?: NavigationTarget;
  default?: NavigationTarget;
};

const PLATFORMS: readonly string[] = ['ios', 'android', 'default'];

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;

/** Whether a text is the JSON of such an object. */
export const isAppsFlyerNavigationObject = (text: string): boolean => {
  try {
    const value: unknown = JSON.parse(text);
    if (!isRecord(value)) return false;
    const targets = Object.entries(value).filter(([name]) => PLATFORMS.includes(name));
    return (
      targets.length > 0 &&
      targets.every(([, target]) => isRecord(target) && typeof target.screen === 'string')
    );
  } catch {
    return false;
  }
};
