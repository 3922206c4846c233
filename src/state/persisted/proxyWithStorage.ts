import { autorun, observable, runInAction } from 'mobx';
import { logger } from '#/logging/logger';
import type { KeyValueStore } from '#/platform/storage/KeyValueStore';
import { type Example, fitTo } from '../fitTo';
import { type Migrations, migrateSchema } from './migrateSchema';
import { readRecord } from './readRecord';
import { onUserChange, userStore } from './userStore';

type Container<State> = {
  /** `userStore` for what says something about a user, or was agreed to by one. */
  instance: KeyValueStore;
  key: string;
  /** Taken as it is when nothing is stored: it is migrated at the next start, like any stored state. */
  defaultState: State;
  /** Where the default does not show all that is read of the record. */
  example?: Example<State>;
  migrations?: Migrations;
  currentVersion?: number;
};

const usedKeys = new Set<string>();
const usedInstances = new Set<string>();

/** The stored record at the current version. Lists and records that it lacks are those of the default. */
const readState = <State extends object>(container: Container<State>, stored: unknown): State | undefined => {
  const { defaultState, example = defaultState, migrations, currentVersion } = container;
  const record = fitTo<object>({}, stored);
  if (!record) return undefined;
  const isMigrated = migrations && currentVersion !== undefined;
  const current = isMigrated ? migrateSchema<State>(record, migrations, currentVersion) : record;
  const state = fitTo<State>(example as Example<State>, current)!;
  const missing = Object.entries(defaultState).filter(
    ([name, value]) => typeof value === 'object' && state[name as keyof State] === undefined,
  );
  return { ...state, ...Object.fromEntries(missing) };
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
  const { instance, key, defaultState } = container;
  if (usedKeys.has(key)) throw new Error(`[proxyWithStorage] The key "${key}" has already been used`);
  if (usedInstances.has(instance.name)) {
    throw new Error(`[proxyWithStorage] The instance "${instance.name}" has already been used`);
  }
  const read = () => readRecord(instance, key, (stored) => readState(container, stored)) ?? defaultState;
  const state = observable(read());
  autorun(() => {
    const text = JSON.stringify(state);
    try {
      instance.set(key, text);
    } catch (error) {
      // Not at once, for the log itself looks into such a record.
      queueMicrotask(() => logger.error(`[proxyWithStorage] "${key}" cannot be stored`, error));
    }
  });
  usedKeys.add(key);
  if (instance === userStore) onUserChange(() => replaceState(state, read()));
  else usedInstances.add(instance.name);
  return state;
};
