/*
 * Checks the iPhone's registration token with the native modules replaced by mocks. The shared
 * `phone` object decides whether the messaging library is there and records the calls to it.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { registrationToken } from './registrationToken.ios';

/**
 * Hoisted because the mock factories run before the rest of this module and need it.
 */
const phone = vi.hoisted(() => ({ hasLibrary: true, apple: vi.fn(), service: vi.fn(), refresh: vi.fn() }));
vi.mock('react-native', () => ({ TurboModuleRegistry: { get: () => (phone.hasLibrary ? {} : null) } }));
vi.mock('expo-notifications', () => ({ getDevicePushTokenAsync: phone.apple }));
vi.mock('@react-native-firebase/messaging', () => {
  // Makes a load of the library without its native part fail the test.
  if (!phone.hasLibrary) throw new Error('It ends the app without its native part');
  return { getMessaging: () => 'default', getToken: phone.service, onTokenRefresh: phone.refresh };
});

beforeEach(() => {
  vi.resetAllMocks();
});

it('an iPhone without the messaging service has no address, and starts', async () => {
  phone.hasLibrary = false;
  expect(await registrationToken.get()).toBeUndefined();
  registrationToken.onChange(() => {})();
  // Can be set back at once, since `onChange` has looked for the native part before it returned.
  phone.hasLibrary = true;
});

it("an iPhone's address is the one of the messaging service, which needs Apple's first", async () => {
  phone.service.mockImplementation(async () => (phone.apple.mock.calls.length ? 'service' : undefined));
  expect(await registrationToken.get()).toBe('service');

  const [listener, end] = [vi.fn(), vi.fn()];
  phone.refresh.mockReturnValue(end);
  const stop = registrationToken.onChange(listener);
  await vi.waitFor(() => expect(phone.refresh).toHaveBeenCalledWith('default', listener));
  // The listener's end is called only after a promise settles, hence the wait below.
  stop();
  await vi.waitFor(() => expect(end).toHaveBeenCalledOnce());
});
