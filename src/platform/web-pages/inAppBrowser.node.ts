import type { AuthSessionResult } from './inAppBrowser';

type Visit = (address: string, returnPrefix: string) => Promise<AuthSessionResult>;

let visit: Visit | undefined;

/** Puts somebody in front of the browser; nobody, and there is no browser. */
export const setBrowserUser = (user: Visit | undefined): void => {
  visit = user;
};

export const inAppBrowser = {
  signInReturn: 'zelvarin://signed-in',
  isAvailable: async (): Promise<boolean> => visit !== undefined,
  openAuthSession: async (address: string, returnPrefix: string): Promise<AuthSessionResult> =>
    visit ? visit(address, returnPrefix) : { type: 'cancel' },
  closeAuthSession: (): void => {},
};
