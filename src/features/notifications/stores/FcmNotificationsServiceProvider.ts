/*
 * Takes messages from `pushMessaging`, turns them into records of plain texts and passes these on
 * by the way they came: in the foreground, in the background or through a tap. The constructor
 * ties one set of subscribers to each of the three ways; the subscribe functions add to the same
 * sets and return what removes the callback again. The token has a path of its own, where one
 * request for the current token is joined with the later changes.
 */
import { logger } from '#/logging/logger';
import { env } from '#/network/config/env';
import { pushMessaging, type RemoteMessage } from '#/platform/services/pushMessaging';
import type { PushNotification } from '../logic/PushNotification';

const TAG = '[FcmNotificationsServiceProvider]';

type Subscriber = (notification: PushNotification) => void;
type Unsubscribe = () => void;

const toText = (value: unknown): string | undefined => (typeof value === 'string' ? value : undefined);

/**
 * Entries that are not texts are dropped one by one: `{ alert_id: '7', n: 5 }` becomes `{
 * alert_id: '7' }`. Null and plain values give undefined.
 */
const toTexts = (value: unknown): PushNotification['data'] =>
  typeof value === 'object' && value
    ? Object.fromEntries(Object.entries(value).filter(([, entry]) => typeof entry === 'string'))
    : undefined;

/**
 * A set holds the same callback once, so whoever adds it twice is still called once, and the first
 * removal ends both.
 */
const adder = (subscribers: Set<Subscriber>) => (callback: Subscriber) => {
  subscribers.add(callback);
  return () => {
    subscribers.delete(callback);
  };
};

/** Hands the messages that reach this device, and its address, to whoever has subscribed. */
export class FcmNotificationsServiceProvider {
  private readonly foregroundSubscribers = new Set<Subscriber>();
  private readonly backgroundSubscribers = new Set<Subscriber>();
  private readonly notificationOpenedSubscribers = new Set<Subscriber>();

  /** It listens from the start: a message may come before the first screen. */
  constructor() {
    pushMessaging.configure(env.PUSH_STREAM_ADDRESS);
    pushMessaging.onForegroundMessage(this.share(this.foregroundSubscribers, 'foreground notifications'));
    pushMessaging.onBackgroundMessage(this.share(this.backgroundSubscribers, 'background notifications'));
    pushMessaging.onOpenedMessage(
      this.share(this.notificationOpenedSubscribers, 'notification pressed events'),
    );
  }

  /**
   * Class fields are set in the order they are written, so the three sets must stay declared above
   * these lines.
   */
  readonly subscribeForegroundNotifications = adder(this.foregroundSubscribers);
  readonly subscribeBackgroundNotifications = adder(this.backgroundSubscribers);
  readonly subscribeNotificationPressed = adder(this.notificationOpenedSubscribers);

  /** It comes from outside, so only what is a text is taken for one. */
  createNotification({ id, title, body, data }: RemoteMessage): PushNotification {
    return { id: toText(id) ?? '', title: toText(title), body: toText(body), data: toTexts(data) };
  }

  async getRegistrationToken(): Promise<string> {
    // An empty text stands for "no token yet"; `subscribeForTokenChanges` does not pass it on.
    return (await pushMessaging.getToken()) ?? '';
  }

  /**
   * A failed read gives null as well, so a caller cannot tell it from a start without a message.
   */
  async getInitialNotification(): Promise<PushNotification | null> {
    try {
      const message = await pushMessaging.getInitialMessage();
      return message ? this.createNotification(message) : null;
    } catch (error) {
      logger.error(`${TAG} error retrieving initial notification`, error);
      return null;
    }
  }

  /** Gives the current token as soon as it is known, and each later one. */
  subscribeForTokenChanges(callback: (token: string) => void): Unsubscribe {
    let isActive = true;
    let isRefreshed = false;
    this.getRegistrationToken().then(
      (token) => {
        // One that has come meanwhile is newer.
        if (isActive && !isRefreshed && token) callback(token);
      },
      (error) => logger.error(`${TAG} error retrieving registration token`, error),
    );
    // Promise callbacks wait until the running code has ended, so this listener is in place before
    // the answer to the request above can be handled.
    const stop = pushMessaging.onTokenRefresh((token) => {
      isRefreshed = true;
      if (isActive) callback(token);
    });
    return () => {
      isActive = false;
      stop();
    };
  }

  private share(subscribers: ReadonlySet<Subscriber>, name: string) {
    return (message: RemoteMessage): void => {
      if (subscribers.size === 0) logger.debug(`${TAG} no subscribers for ${name}`);
      // The copy fixes who gets this message: a callback added meanwhile waits for the next one,
      // and one removed meanwhile is still called.
      for (const subscriber of [...subscribers]) {
        try {
          // Built anew for each subscriber, so that a change one makes to its record does not
          // reach the next.
          subscriber(this.createNotification(message));
        } catch (error) {
          logger.error(`${TAG} a subscriber for ${name} failed`, error);
        }
      }
    };
  }
}
