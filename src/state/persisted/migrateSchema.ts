import { logger } from '#/logging/logger';

/** From each version to the step that makes a complete object of the next one. */
export type Migrations = Readonly<Record<number, (stored: never) => { version: number }>>;

/**
 * Brings a stored object to the current version, step by step. One without a version is at version 0. Where a
 * step is missing or leads nowhere, the object stays as far as it came.
 */
export const migrateSchema = <State extends object>(
  stored: object,
  migrations: Migrations,
  currentVersion: number,
): State => {
  let state: { version: number } = { version: 0, ...stored };
  while (state.version < currentVersion) {
    const migrate = migrations[state.version] as ((stored: object) => { version: number }) | undefined;
    const next = migrate?.(state);
    if (!next || !(next.version > state.version)) {
      logger.error(`[migrateSchema] No way from version ${state.version} to version ${currentVersion}`);
      break;
    }
    state = next;
  }
  return state as unknown as State;
};
