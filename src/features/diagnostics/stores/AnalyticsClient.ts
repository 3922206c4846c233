/*
 * Turns what happens in the app into messages that carry the current user, and hands them to a
 * batcher for sending. Construction begins a restore from storage, and the public async methods
 * wait for it, so the events of the start come ahead of those of a caller. The user is held in
 * memory and written to storage at each change, while unsent messages are stored when the batcher
 * reports a change. Without a write key there is no batcher, yet the user is still kept. `cleanup`
 * ends the subscription to the app state and stops the batcher.
 */
import { logger } from '#/logging/logger';
import { appState } from '#/platform/lifecycle/appState';
import { randomUuid } from '#/platform/security/randomUuid';
import type { PersistStorage } from '#/state/MmkvStorage';
import { AnalyticsBatcher, type AnalyticsMessage } from './AnalyticsBatcher';

const DEFAULT_ENDPOINT = 'https://api.segment.io/v1/batch';

export type AnalyticsProperties = Readonly<Record<string, unknown>>;

/** Who the events are of. The anonymous id stays with the device until somebody logs out. */
type UserInfo = { anonymousId?: string; userId?: string; traits?: AnalyticsProperties };

/** What the client remembers from start to start, by key. */
export type AnalyticsStorage = {
  get: (key: string) => Promise<unknown>;
  set: (key: string, value: unknown) => Promise<void>;
};

type InstalledApp = { version: string; build: string };

type AnalyticsClientOptions = {
  /** Without one, nothing is sent. */
  writeKey: string | undefined;
  endpoint?: string;
  flushIntervalMs: number;
  storage: AnalyticsStorage;
  app: InstalledApp;
  /** The app as it was at the last start. Unlike `storage` it survives the end of a session. */
  installation: Pick<PersistStorage<InstalledApp>, 'getSync' | 'setSync'>;
  /**
   * Writes each message to the debug log, even where there is no key to send it with.
   */
  isLogging?: boolean;
};

/** The client of the analytics service, over the service's public HTTP interface. */
export class AnalyticsClient {
  /**
   * Empty until the restore has read storage, so `anonymousId` can be `undefined` early on.
   */
  private user: UserInfo = {};
  private isBackgrounded = false;
  private readonly options: AnalyticsClientOptions;
  private readonly batcher: AnalyticsBatcher | undefined;
  private readonly stopFollowing: () => void;
  /**
   * Resolves once the events of the start are enqueued.
   */
  private readonly restored: Promise<void>;

  /**
   * A function, so that each call reads the present user and not the one at construction.
   */
  readonly userInfo = { get: (): UserInfo => this.user };

  constructor(options: AnalyticsClientOptions) {
    this.options = options;
    const { endpoint = DEFAULT_ENDPOINT, flushIntervalMs: intervalMs, storage, writeKey } = options;
    const onUnsentChange = (unsent: readonly AnalyticsMessage[]) => {
      storage.set('unsent', unsent);
    };
    this.batcher = writeKey
      ? new AnalyticsBatcher({ endpoint, writeKey, intervalMs, onUnsentChange })
      : undefined;
    // The restore reads `this.options` before its first `await`, so the options have to be set by
    // now.
    this.restored = this.restore();
    this.stopFollowing = appState.subscribe((status) => this.onAppState(status));
  }

  get anonymousId(): string | undefined {
    return this.user.anonymousId;
  }

  async track(event: string, properties: AnalyticsProperties = {}): Promise<void> {
    // Taken before the wait, so the event keeps the time it happened at and not the time the
    // restore ended.
    const timestamp = new Date();
    await this.restored;
    this.enqueue(event, properties, timestamp);
  }

  async identify(userId: string, traits: AnalyticsProperties = {}): Promise<void> {
    await this.restored;
    // The anonymous id stays, which ties the earlier events to the user; the old traits are
    // replaced as a whole, not merged.
    await this.setUser({ ...this.user, userId, traits });
    this.send({ type: 'identify', traits }, new Date());
  }

  /** Sends at once what is waiting. */
  async flush(): Promise<void> {
    await this.restored;
    await this.batcher?.flush();
  }

  /** Forgets the user: what comes next is of a new, unknown one. */
  async reset(): Promise<void> {
    await this.restored;
    await this.setUser({ anonymousId: randomUuid() });
  }

  /** Nobody is signed in. The record still names a user where their log-out was cut short. */
  async becomeGuest(): Promise<void> {
    await this.restored;
    // Without a user id the record is left as it is, so a guest keeps the same anonymous id.
    if (this.user.userId) await this.reset();
  }

  cleanup(): void {
    this.stopFollowing();
    this.batcher?.stop();
  }

  private async restore(): Promise<void> {
    const { storage } = this.options;
    const user = (await storage.get('userInfo')) as UserInfo | undefined;
    // A record without an anonymous id counts as none, and a fresh id is made and stored.
    if (user?.anonymousId) this.user = user;
    else await this.setUser({ anonymousId: randomUuid() });
    const unsent = await storage.get('unsent');
    // Messages of the last run are handed over before this start adds its own. Storage gives back
    // `unknown`, so anything but a filled array is passed over.
    if (Array.isArray(unsent) && unsent.length > 0) this.batcher?.resume(unsent);
    this.reportStart();
  }

  private reportStart(): void {
    const { app, installation } = this.options;
    // Has to be read before `setSync` below overwrites it with the present app, or an update would
    // never show.
    const previous = this.readPreviousApp();
    if (!previous) this.enqueue('Application Installed', app);
    else if (previous.version !== app.version || previous.build !== app.build) {
      // From 1.0 to 1.1 with build '1' both times, the event says version '1.1', build '1',
      // previous_version '1.0' and previous_build '1'.
      const { version: previous_version, build: previous_build } = previous;
      this.enqueue('Application Updated', { ...app, previous_version, previous_build });
    }
    this.enqueue('Application Opened', { ...app, from_background: false });
    installation.setSync(app);
  }

  /**
   * A record that cannot be read counts as none, so that start is reported as an installation.
   */
  private readPreviousApp(): InstalledApp | undefined {
    try {
      return this.options.installation.getSync();
    } catch (error) {
      logger.warn('[AnalyticsClient] The last version of the app is not known', error);
      return undefined;
    }
  }

  private async setUser(user: UserInfo): Promise<void> {
    // Memory goes first, so a message sent while storage is still writing already carries the new
    // user.
    this.user = user;
    await this.options.storage.set('userInfo', user);
  }

  private enqueue(event: string, properties: AnalyticsProperties, timestamp = new Date()): void {
    this.send({ type: 'track', event, properties }, timestamp);
  }

  private send(message: AnalyticsMessage, timestamp: Date): void {
    if (this.options.isLogging) logger.debug('[AnalyticsClient]', message);
    // Read at sending and not at the call: an event tracked during the restore gets the restored
    // user.
    const { anonymousId, userId } = this.user;
    this.batcher?.add({ ...message, anonymousId, userId, timestamp, messageId: randomUuid() });
  }

  private onAppState(status: string): void {
    // The mark makes a repeated status report nothing, and statuses other than these two leave it
    // alone.
    if (status === 'background' && !this.isBackgrounded) {
      this.isBackgrounded = true;
      // Both calls wait for the same promise and resume in the order they were made, so the event
      // is in the batcher when the flush begins.
      this.track('Application Backgrounded');
      this.flush();
    } else if (status === 'active' && this.isBackgrounded) {
      this.isBackgrounded = false;
      this.track('Application Opened', { ...this.options.app, from_background: true });
    }
  }
}
