/*
 * Opens a named MMKV store and wraps it as a KeyValueStore, in which each value is a string.
 */
import { createMMKV } from 'react-native-mmkv';
import type { OpenKeyValueStore } from './KeyValueStore';

export const openKeyValueStore: OpenKeyValueStore = (name) => {
  const instance = createMMKV({ id: name });
  return {
    name,
    get: (key) => instance.getString(key),
    set: (key, value) => instance.set(key, value),
    delete: (key) => {
      instance.remove(key);
    },
  };
};
