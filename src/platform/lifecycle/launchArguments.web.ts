import { buildValues } from './buildValues';

const PREFIX = 'launch.';

/**
 * A browser starts the app with nothing but an address, as in `?launch.featureFlags=…`. Anybody can send
 * somebody an address, so only a developer's build listens to it.
 */
export const readLaunchArguments = (): Record<string, unknown> => {
  if (buildValues.APP_ENV !== 'dev') return {};
  const parameters = [...new URLSearchParams(window.location.search)];
  return Object.fromEntries(
    parameters
      .filter(([name]) => name.startsWith(PREFIX))
      .map(([name, value]) => [name.slice(PREFIX.length), value]),
  );
};
