/*
 * Replaces push messaging in Node with functions that do nothing and four events that a test can
 * fire. Listeners subscribe through `pushMessaging`, and `pushes` reports to the same events, so a
 * reported message reaches them without a device or a server. Permission stays unavailable and
 * both tokens absent, even after a token has been reported, unless a test puts in functions of its
 * own.
 */
import { createEvent } from '#/platform/events/createEvent';
import type { PushPermission, RemoteMessage } from './pushMessaging';

const token = createEvent<string>();
const foreground = createEvent<RemoteMessage>();
const background = createEvent<RemoteMessage>();
const opened = createEvent<RemoteMessage>();

/** A test may put other functions here. */
export const pushMessaging = {
  platform: 'node',
  configure: (_streamAddress: string | undefined): void => {},
  receiveInApp: (): void => {},
  getPermission: async (): Promise<PushPermission> => 'unavailable',
  requestPermission: async (): Promise<PushPermission> => 'unavailable',
  openSettings: async (): Promise<void> => {},
  getToken: async (): Promise<string | undefined> => undefined,
  onTokenRefresh: token.subscribe,
  getSystemToken: async (): Promise<string | undefined> => undefined,
  onForegroundMessage: foreground.subscribe,
  onBackgroundMessage: background.subscribe,
  onOpenedMessage: opened.subscribe,
  getInitialMessage: async (): Promise<RemoteMessage | undefined> => undefined,
};

/** What the service would report by itself. */
export const pushes = {
  token: token.report,
  foreground: foreground.report,
  background: background.report,
  opened: opened.report,
};
