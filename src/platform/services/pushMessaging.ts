import { Linking } from 'react-native';

export type PushPermission =
  | 'granted'
  /** Granted for a while, or for quiet notifications only. */
  | 'limited'
  | 'denied'
  /** The system does not ask again. Only its settings can change that. */
  | 'blocked'
  /** Nothing can be asked for here. */
  | 'unavailable';

/** Notifications that a server sends to the device. No service that brings them to phones is part of the app yet. */
export const pushMessaging = {
  getPermission: async (): Promise<PushPermission> => 'unavailable',
  requestPermission: async (): Promise<PushPermission> => 'unavailable',
  openSettings: (): Promise<void> => Linking.openSettings(),
  /** Gives the address of this device, and each later one. */
  onToken:
    (_listener: (token: string) => void): (() => void) =>
    () => {},
};
