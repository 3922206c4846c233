import { getDevicePushTokenAsync } from 'expo-notifications';
import { TurboModuleRegistry } from 'react-native';

/** Only builds with GOOGLE_SERVICES_INFO_FILE have the library's native part. To load the rest without it is fatal. */
const openMessaging = async () => {
  if (!TurboModuleRegistry.get('NativeRNFBTurboMessaging')) return undefined;
  const { getMessaging, getToken, onTokenRefresh } = await import('@react-native-firebase/messaging');
  const messaging = getMessaging();
  return {
    getToken: () => getToken(messaging),
    onTokenRefresh: (listener: (token: string) => void) => onTokenRefresh(messaging, listener),
  };
};

/** Here expo-notifications knows only Apple's token. The messaging service has one of its own for each iPhone. */
// Needed until expo-notifications gets the messaging service's token on iPhones.
export const registrationToken = {
  get: async (): Promise<string | undefined> => {
    const messaging = await openMessaging();
    if (!messaging) return undefined;
    // The service overhears Apple's token, and has none to give before.
    await getDevicePushTokenAsync();
    return messaging.getToken();
  },
  onChange: (listener: (token: string) => void): (() => void) => {
    const stop = openMessaging().then((messaging) => messaging?.onTokenRefresh(listener));
    return () => {
      stop.then((end) => end?.());
    };
  },
};
