import { autorun, observable, runInAction } from 'mobx';
import { logger } from '#/logging/logger';
import type { KeyValueStore } from '#/platform/storage/KeyValueStore';
import { type Migrations, migrateSchema } from './migrateSchema';
import { onUserChange, userStore } from './userStore';

type Container<State> = {
  /** `userStore` for what says something about a user, or was agreed to by one. */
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

const replaceState = <State extends object>(state: State, next: State): void =>
  runInAction(() => {
    for (const name of Object.keys(state)) delete state[name as keyof State];
    Object.assign(state, next);
  });

/**
 * An observable record that survives a restart. Every change, at any depth, is stored before the action that
 * made it returns. A key and an instance belong to one record only, but the records of a user share theirs.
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
  if (instance === userStore) onUserChange(() => replaceState(state, readState(container)));
  else usedInstances.add(instance.name);
  return state;
};
