import { logger } from '#/logging/logger';
import type { KeyValueStore } from '#/platform/storage/KeyValueStore';

/** What `read` makes of the stored value. A record that cannot be read counts as absent. */
export const readRecord = <Value>(
  instance: KeyValueStore,
  key: string,
  read: (stored: unknown) => Value | undefined,
): Value | undefined => {
  try {
    const text = instance.get(key);
    return text ? read(JSON.parse(text)) : undefined;
  } catch {
    // The parser's own message would quote the record. Not at once, for the log itself looks into such a record.
    queueMicrotask(() => logger.error(`[readRecord] "${instance.name}/${key}" cannot be read`));
    return undefined;
  }
};
