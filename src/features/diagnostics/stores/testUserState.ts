import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { proxyWithStorage } from '#/state/persisted/proxyWithStorage';

const TEST_USER_KEY = 'test-user-key';

/** Set by hand on the devices of people who test the released app. */
export const testUserState = proxyWithStorage({
  instance: openKeyValueStore('test-user-store'),
  key: TEST_USER_KEY,
  defaultState: { isTestUser: false },
});
