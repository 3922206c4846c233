import type { PushPermission } from './pushMessaging';

/** A page can neither ask again after a refusal nor open the browser's settings. */
const PERMISSIONS: Record<NotificationPermission, PushPermission> = {
  granted: 'granted',
  default: 'denied',
  denied: 'unavailable',
};

const getPermission = async (): Promise<PushPermission> =>
  'Notification' in globalThis ? PERMISSIONS[Notification.permission] : 'unavailable';

export const pushMessaging = {
  getPermission,
  /** Browsers hold it against a page when it asks without a tap. */
  requestPermission: async (): Promise<PushPermission> => {
    if ('Notification' in globalThis && navigator.userActivation?.isActive !== false) {
      await Notification.requestPermission();
    }
    return getPermission();
  },
  openSettings: async (): Promise<void> => {},
  onToken:
    (_listener: (token: string) => void): (() => void) =>
    () => {},
};
