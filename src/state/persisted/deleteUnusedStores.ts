import type { KeyValueStore } from '#/platform/storage/KeyValueStore';

/** Deletes each key from the instance that holds it, where there is anything under it. */
export const deleteUnusedStores = (stores: Readonly<Record<string, KeyValueStore>>): void => {
  for (const [key, instance] of Object.entries(stores)) {
    if (instance.get(key)) instance.delete(key);
  }
};
