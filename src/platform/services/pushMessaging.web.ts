import { logger } from '#/logging/logger';
import { createEvent } from '#/platform/events/createEvent';
import { randomUuid } from '#/platform/security/randomUuid';
import { openSessionStore } from '#/platform/storage/openSessionStore';
import type { PushPermission, RemoteMessage } from './pushMessaging';

const TOKEN_KEY = 'push-token';

/** A page can neither ask again after a refusal nor open the browser's settings. */
const PERMISSIONS: Record<NotificationPermission, PushPermission> = {
  granted: 'granted',
  default: 'denied',
  denied: 'unavailable',
};

const arrival = createEvent<RemoteMessage>();
let address: string | undefined;
let token: string | undefined;
let stream: EventSource | undefined;
/** Whether somebody who blocks notifications has asked for messages in the open page. */
let isWantedInApp = false;

const createToken = (): string => {
  const created = randomUuid();
  openSessionStore('device').set(TOKEN_KEY, created);
  return created;
};

/** Each tab has its own user, so a tab is a device: with one address for all, the last tab would get every message. */
const readToken = (): string => {
  token ??= openSessionStore('device').get(TOKEN_KEY) ?? createToken();
  return token;
};

const readMessage = (text: string): RemoteMessage | undefined => {
  try {
    const message: unknown = JSON.parse(text);
    if (typeof message === 'object' && message) return message;
  } catch {}
  logger.warn('[pushMessaging] A message cannot be read');
  return undefined;
};

const openStream = (base: string): EventSource => {
  const url = new URL(base);
  url.searchParams.set('token', readToken());
  const source = new EventSource(url);
  source.onmessage = ({ data }) => {
    const message = readMessage(data);
    if (message) arrival.report(message);
  };
  return source;
};

/** Nothing connects before the user wants messages. A stream that has broken comes back by itself. */
const followPermission = (permission: PushPermission): void => {
  if (permission !== 'granted' && !(permission === 'unavailable' && isWantedInApp)) {
    stream?.close();
    stream = undefined;
  } else if (address && (!stream || stream.readyState === EventSource.CLOSED)) {
    stream = openStream(address);
  }
};

const getPermission = async (): Promise<PushPermission> => {
  const permission = 'Notification' in globalThis ? PERMISSIONS[Notification.permission] : 'unavailable';
  followPermission(permission);
  return permission;
};

const getToken = async (): Promise<string | undefined> => (address ? readToken() : undefined);

const never = () => () => {};

export const pushMessaging = {
  platform: 'web',
  configure: (streamAddress: string | undefined): void => {
    address = streamAddress;
  },
  receiveInApp: (): void => {
    isWantedInApp = true;
    void getPermission();
  },
  getPermission,
  /** Browsers hold it against a page when it asks without a tap. */
  requestPermission: async (): Promise<PushPermission> => {
    if ('Notification' in globalThis && navigator.userActivation?.isActive !== false) {
      await Notification.requestPermission();
    }
    return getPermission();
  },
  openSettings: async (): Promise<void> => {},
  getToken,
  onTokenRefresh: never,
  getSystemToken: getToken,
  /** All of them: what arrives while the tab is covered is still there when the user returns. */
  onForegroundMessage: arrival.subscribe,
  onBackgroundMessage: never,
  onOpenedMessage: never,
  getInitialMessage: async (): Promise<RemoteMessage | undefined> => undefined,
};
