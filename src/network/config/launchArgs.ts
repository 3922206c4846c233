import { buildValues } from '#/platform/lifecycle/buildValues';
import { readLaunchArguments } from '#/platform/lifecycle/launchArguments';
import { unsupportedBrowserActions } from '../status/unsupportedBrowserState';

export type LaunchArgs = Readonly<Record<string, unknown>>;

const decode = (value: unknown): unknown => {
  if (typeof value !== 'string') return value;
  try {
    return JSON.parse(value);
  } catch {
    return value;
  }
};

/** All launch arguments, or none in a production build: nothing from outside can turn that into another one. */
export const collectLaunchArgs = (
  appEnv: string | undefined,
  read: () => Record<string, unknown>,
): LaunchArgs => {
  if (appEnv === 'prod') return {};
  try {
    return Object.fromEntries(Object.entries(read()).map(([name, value]) => [name, decode(value)]));
  } catch {
    unsupportedBrowserActions.setIsBrowserUnsupported(true);
    return {};
  }
};

/** What the process was started with, by name. */
export const launchArgs = collectLaunchArgs(buildValues.APP_ENV, readLaunchArguments);
