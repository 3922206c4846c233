/** For what belongs to a signed-in user. On phones it lies with everything else. */
export { openKeyValueStore as openSessionStore } from './openKeyValueStore';
