/** For what belongs to a signed-in user. On phones it lies with everything else. */
export { openKeyValueStore as openSessionStore } from './openKeyValueStore';

/** A phone keeps the stores of a user and of an account for their next log-in. Nobody else's session opens them. */
export const clearSessionStores = (_isKept?: (name: string) => boolean): void => {};
