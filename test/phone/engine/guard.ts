import { host } from './host.ts';

type Errors = { reportFatalError(error: unknown): void };

/** Runs the app's own code. React Native reports what it throws. */
export const guard = <Result>(run: () => Result): Result | undefined => {
  try {
    return run();
  } catch (error) {
    host.fail('fatal error', error);
    (globalThis as { ErrorUtils?: Errors }).ErrorUtils?.reportFatalError(error);
    return undefined;
  }
};
