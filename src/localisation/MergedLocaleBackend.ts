import { observable, runInAction } from 'mobx';
import { logger } from '#/logging/logger';
import type { PersistStorage } from '#/state/MmkvStorage';
import { loadBundledLocale } from './loadBundledLocale';
import type { AppLocale } from './logic/localeCodes';
import type { Messages } from './logic/messageTypes';
import { pickKnownMessages } from './logic/pickKnownMessages';

export type MessageDelivery = {
  /** The messages of a language as the service has them now. */
  fetchMessages: (language: AppLocale) => Promise<unknown>;
  /** Keeps them until the next start. */
  openStorage: (language: AppLocale) => PersistStorage<unknown>;
  /** Whether a built-in message wins over a delivered one. */
  preferBundledResources: () => boolean;
};

const findText = (messages: Messages | undefined, key: string): string[] => {
  let node: string | Messages | undefined = messages;
  for (const name of key.split('.')) {
    node = typeof node === 'object' && Object.hasOwn(node, name) ? node[name] : undefined;
  }
  return typeof node === 'string' ? [node] : [];
};

/** The messages of two sources: those built into the app, and those that a service delivers over the air. */
export class MergedLocaleBackend {
  private readonly delivery: MessageDelivery | undefined;
  private readonly delivered = observable.map<AppLocale, Messages>({}, { deep: false });
  private readonly requested = new Set<AppLocale>();

  constructor(delivery?: MessageDelivery) {
    this.delivery = delivery;
  }

  /** The texts under a key, the preferred one first. Observable. */
  find(language: AppLocale, key: string): string[] {
    const sources = [this.delivered.get(language), loadBundledLocale(language)];
    if (this.delivery?.preferBundledResources()) sources.reverse();
    return sources.flatMap((messages) => findText(messages, key));
  }

  /** Takes what was delivered last time, then what the service has now. Without either the built-in texts serve. */
  async load(language: AppLocale): Promise<void> {
    if (!this.delivery || this.requested.has(language)) return;
    this.requested.add(language);
    try {
      const storage = this.delivery.openStorage(language);
      this.accept(language, storage.getSync());
      storage.setSync(this.accept(language, await this.delivery.fetchMessages(language)));
    } catch (error) {
      this.requested.delete(language);
      logger.warn(`[MergedLocaleBackend] There are no new texts for "${language}"`, error);
    }
  }

  private accept(language: AppLocale, received: unknown): Messages {
    const messages = pickKnownMessages(received, loadBundledLocale('en'));
    runInAction(() => this.delivered.set(language, messages));
    return messages;
  }
}
