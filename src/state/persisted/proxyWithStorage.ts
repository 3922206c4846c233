import { autorun, observable } from 'mobx';
import { logger } from '#/logging/logger';
import type { KeyValueStore } from '#/platform/storage/KeyValueStore';
import { type Migrations, migrateSchema } from './migrateSchema';

type Container<State> = {
  instance: KeyValueStore;
  key: string;
  /** Taken as it is when nothing is stored: it is migrated at the next start, like any stored state. */
  defaultState: State;
  migrations?: Migrations;
  currentVersion?: number;
};

const usedKeys = new Set<string>();
const usedInstances = new Set<string>();

/** What is stored, at the current version; the default where nothing can be read. */
const readState = <State extends object>(container: Container<State>): State => {
  const { instance, key, defaultState, migrations, currentVersion } = container;
  try {
    const text = instance.get(key);
    if (!text) return defaultState;
    const stored: unknown = JSON.parse(text);
    if (typeof stored !== 'object' || stored === null) throw new Error('The stored value is no record');
    if (!migrations || currentVersion === undefined) return stored as State;
    return migrateSchema(stored, migrations, currentVersion);
  } catch (error) {
    logger.error(`[proxyWithStorage] "${key}" cannot be read and starts afresh`, error);
    return defaultState;
  }
};

/**
 * An observable record that survives a restart. Every change, at any depth, is stored before the action that
 * made it returns. A key and an instance belong to one record only.
 */
export const proxyWithStorage = <State extends object>(container: Container<State>): State => {
  const { instance, key } = container;
  if (usedKeys.has(key)) throw new Error(`[proxyWithStorage] The key "${key}" has already been used`);
  if (usedInstances.has(instance.name)) {
    throw new Error(`[proxyWithStorage] The instance "${instance.name}" has already been used`);
  }
  const state = observable(readState(container));
  autorun(() => {
    const text = JSON.stringify(state);
    try {
      instance.set(key, text);
    } catch (error) {
      logger.error(`[proxyWithStorage] "${key}" cannot be stored`, error);
    }
  });
  usedKeys.add(key);
  usedInstances.add(instance.name);
  return state;
};
