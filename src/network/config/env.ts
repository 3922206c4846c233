import { buildValues } from '#/platform/lifecycle/buildValues';
import { type LaunchArgs, launchArgs } from './launchArgs';

/** What is fixed when the app is built. Absent keys read as undefined. */
export type Environment = Record<string, string | undefined>;

/** Launch arguments that sign somebody in. They are read where they are used and kept nowhere else. */
const CREDENTIALS = ['email', 'password'];

/** Launch arguments win over the build's values, so that automated runs can point the app elsewhere. */
export const composeEnvironment = (build: Environment, args: LaunchArgs): Environment => {
  const overrides = Object.entries(args).filter(([name]) => !CREDENTIALS.includes(name));
  return { ...build, ...(Object.fromEntries(overrides) as Environment) };
};

/** The settings in force. A regional domain rewrites its addresses in place. */
export const env: Environment = composeEnvironment(buildValues, launchArgs);
