import { applicationId } from 'expo-application';
import {
  addNotificationReceivedListener,
  addNotificationResponseReceivedListener,
  clearLastNotificationResponse,
  getDevicePushTokenAsync,
  getLastNotificationResponse,
  getPermissionsAsync,
  IosAuthorizationStatus,
  type Notification,
  type NotificationPermissionsStatus,
  type NotificationResponse,
  requestPermissionsAsync,
  setNotificationHandler,
} from 'expo-notifications';
import { Linking, Platform } from 'react-native';
import { registrationToken } from './registrationToken';

export type PushPermission =
  | 'granted'
  /** Granted for a while, or for quiet notifications only. */
  | 'limited'
  | 'denied'
  /** The system does not ask again. Only its settings can change that. */
  | 'blocked'
  /** The system shows nothing, and cannot be asked to. */
  | 'unavailable';

/** A message as it came. Nobody has checked what is in it. */
export type RemoteMessage = { readonly [Part in 'id' | 'title' | 'body' | 'data']?: unknown };

type MessageListener = (message: RemoteMessage) => void;

const IOS_PERMISSIONS: Partial<Record<IosAuthorizationStatus, PushPermission>> = {
  [IosAuthorizationStatus.DENIED]: 'blocked',
  [IosAuthorizationStatus.PROVISIONAL]: 'limited',
  [IosAuthorizationStatus.EPHEMERAL]: 'limited',
};

const toPermission = ({
  status,
  granted,
  canAskAgain,
  ios,
}: NotificationPermissionsStatus): PushPermission => {
  const iosPermission = ios && IOS_PERMISSIONS[ios.status];
  if (iosPermission) return iosPermission;
  if (status === 'granted') return 'granted';
  // Android may have allowed the app to notify, and the user turned its notifications off all the same.
  return granted || !canAskAgain ? 'blocked' : 'denied';
};

const toMessage = ({ request: { identifier, content, trigger } }: Notification): RemoteMessage => ({
  id: identifier,
  title: content.title,
  body: content.body,
  // An iPhone keeps what the server has added beside the texts in the payload.
  data: { ...(trigger && 'payload' in trigger && trigger.payload), ...content.data },
});

const isSameTap = (one: NotificationResponse, other: NotificationResponse | null): boolean =>
  one.notification.request.identifier === other?.notification.request.identifier &&
  one.notification.date === other.notification.date;

// The app shows by itself what arrives while somebody uses it.
setNotificationHandler(null);

/** The tap that has started the app. The phone must forget it, or a restart of the app would follow it again. */
const launch = getLastNotificationResponse();
clearLastNotificationResponse();

/** Notifications that a server sends to the device. */
export const pushMessaging = {
  platform: Platform.OS as string,
  /** Names the stream by which messages reach a browser. Phones have a service of their own. */
  configure: (_streamAddress: string | undefined): void => {},

  /** From now on messages come to the open page, although its browser shows none. */
  receiveInApp: (): void => {},

  getPermission: async (): Promise<PushPermission> => toPermission(await getPermissionsAsync()),
  requestPermission: async (): Promise<PushPermission> => toPermission(await requestPermissionsAsync()),
  /** Opens the page on which the user can allow this app's notifications. */
  openSettings: async (): Promise<void> => {
    if (Platform.OS !== 'android' || !applicationId) return Linking.openSettings();
    const extras = [{ key: 'android.provider.extra.APP_PACKAGE', value: applicationId }];
    return Linking.sendIntent('android.settings.APP_NOTIFICATION_SETTINGS', extras);
  },

  /** The address of this device. Absent where no message can reach it. */
  getToken: registrationToken.get,
  onTokenRefresh: registrationToken.onChange,
  /** The same, but on iPhones the address that Apple itself has given. */
  getSystemToken: async (): Promise<string | undefined> => (await getDevicePushTokenAsync()).data,

  onForegroundMessage: (listener: MessageListener): (() => void) => {
    const subscription = addNotificationReceivedListener((notification) => listener(toMessage(notification)));
    return () => subscription.remove();
  },
  /** The phones show these by themselves, and do not wake the app for them. */
  onBackgroundMessage:
    (_listener: MessageListener): (() => void) =>
    () => {},
  /** The user has tapped on a message that the phone shows. */
  onOpenedMessage: (listener: MessageListener): (() => void) => {
    const subscription = addNotificationResponseReceivedListener((response) => {
      clearLastNotificationResponse();
      if (!isSameTap(response, launch)) listener(toMessage(response.notification));
    });
    return () => subscription.remove();
  },
  /** The message whose tap has started the app. */
  getInitialMessage: async (): Promise<RemoteMessage | undefined> =>
    launch ? toMessage(launch.notification) : undefined,
};
