import { isIos } from '../host.ts';

const TOKEN = `${'c'.repeat(22)}:APA91b${'d'.repeat(134)}`;

/** What the phone's own system gives. An iPhone's is Apple's, by which the messaging service reaches nobody. */
export const SYSTEM_TOKEN = isIos ? 'a1'.repeat(32) : TOKEN;

const app = { appConfig: { name: '[DEFAULT]' }, options: { messagingSenderId: '7' } };

/** An iPhone's library of the messaging service. */
export const messagingModules = {
  NativeRNFBTurboApp: { getConstants: () => ({ NATIVE_FIREBASE_APPS: [app], FIREBASE_RAW_JSON: '{}' }) },
  NativeRNFBTurboMessaging: { getConstants: () => ({}), getToken: async () => TOKEN },
};
