import type { OpenKeyValueStore } from './KeyValueStore';

const instances = new Map<string, Map<string, string>>();

/** As if the app were installed anew. */
export const clearKeyValueStores = () => {
  for (const values of instances.values()) values.clear();
};

/** Keeps everything in memory; two stores of one name share their values, as on the phone. */
export const openKeyValueStore: OpenKeyValueStore = (name) => {
  const values = instances.get(name) ?? new Map<string, string>();
  instances.set(name, values);
  return {
    name,
    get: (key) => values.get(key),
    set: (key, value) => {
      values.set(key, value);
    },
    delete: (key) => {
      values.delete(key);
    },
  };
};
