/*
 * Keeps the app's key-value storage in memory, behind the interface of Nitro's hybrid objects. The
 * app asks `nitro` for a factory by name, and `MMKVFactory` opens a storage with `openFile`. The
 * values lie in `device.files` by id, so they outlive the object that was opened.
 */
import { device, host } from './host.ts';

const nothing = () => {};

type Value = string | number | boolean;

const openFile = ({ id, encryptionKey, encryptionType }: Record<string, string | undefined>) => {
  if (!id) throw new Error('Cannot create an MMKV instance without an ID!');
  // The limit is 32 characters for AES-256 and 16 otherwise: a key of 20 passes with the first and
  // throws without it.
  if (encryptionKey && encryptionKey.length > (encryptionType === 'AES-256' ? 32 : 16))
    throw new Error('The encryption key is too long');
  // Opening an id again gives the same map, so two instances with one id see each other's values.
  // A new id starts empty.
  const file = device.files.get(id) ?? new Map<string, Value>();
  device.files.set(id, file);
  const listeners = new Set<(key: string) => void>();
  // A value of another type reads as undefined, just as a missing key does: after `set('a', 1)`,
  // `getString('a')` finds nothing.
  const read = (type: string) => (key: string) => {
    const value = file.get(key);
    return typeof value === type ? value : undefined;
  };
  return {
    name: 'MMKV',
    id,
    isEncrypted: encryptionKey !== undefined,
    isReadOnly: false,
    // A getter, because the size must be counted at each reading and not once at opening.
    get length() {
      return file.size;
    },
    set: (key: string, value: Value) => {
      if (!key) throw new Error('Cannot set a value for an empty key!');
      if (!['string', 'number', 'boolean'].includes(typeof value))
        throw new Error(`MMKV cannot keep a value of the type ${typeof value}`);
      file.set(key, value);
      // Listeners run after the value is stored, so one that reads the key gets the new value.
      for (const listener of listeners) listener(key);
    },
    getString: read('string'),
    getNumber: read('number'),
    getBoolean: read('boolean'),
    contains: (key: string) => file.has(key),
    remove: (key: string) => file.delete(key),
    getAllKeys: () => [...file.keys()],
    clearAll: () => file.clear(),
    trim: nothing,
    checkContentChanged: nothing,
    addOnValueChangedListener: (listener: (key: string) => void) => {
      listeners.add(listener);
      return { remove: () => listeners.delete(listener) };
    },
  };
};

const factories: Readonly<Record<string, object>> = {
  MMKVFactory: {
    defaultMMKVInstanceId: 'mmkv.default',
    initializeMMKV: nothing,
    createMMKV: openFile,
    deleteMMKV: (id: string) => device.files.delete(id),
    existsMMKV: (id: string) => device.files.has(id),
  },
  MMKVPlatformContext: { getBaseDirectory: () => '/files', getAppGroupDirectory: () => undefined },
};

/** By which libraries of the newest kind reach their native side. The app's storage is the only one. */
export const nitro = {
  version: host.versions.nitro,
  buildType: 'debug',
  // An opened storage is known by its `name`. Null and undefined give false and do not throw.
  hasNativeState: (value: unknown) => (value as { name?: string } | null)?.name === 'MMKV',
  isHybridObject: (value: unknown) => (value as { name?: string } | null)?.name === 'MMKV',
  box: (value: unknown) => ({ unbox: () => value }),
  hasHybridObject: (name: string) => name in factories,
  createHybridObject: (name: string) => {
    // An unknown name is reported to the host with the name in it, which makes a library that
    // needs another object easy to spot.
    if (!factories[name]) host.fail('missing', `The hybrid object ${name}`);
    return factories[name];
  },
};
