import { addPushTokenListener, getDevicePushTokenAsync } from 'expo-notifications';

/** The address of this phone at the messaging service. */
export const registrationToken = {
  /** Absent where no message can reach the phone. */
  get: async (): Promise<string | undefined> => (await getDevicePushTokenAsync()).data,
  onChange: (listener: (token: string) => void): (() => void) => {
    const subscription = addPushTokenListener(({ data }) => listener(data));
    return () => subscription.remove();
  },
};
