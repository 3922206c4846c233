import { logger } from '#/logging/logger';
import { secureStore } from '#/platform/secureStore';
import type { AuthCredentials } from '../logic/AuthService';

const KEY = 'credentials';

const read = async (): Promise<AuthCredentials | undefined> => {
  try {
    const text = await secureStore.read(KEY);
    return text ? (JSON.parse(text) as AuthCredentials) : undefined;
  } catch (error) {
    // A restored phone, for one, cannot open what another one has locked.
    logger.warn('[CredentialsVault] The kept credentials cannot be read', error);
    return undefined;
  }
};

/** The credentials of the one session, in memory and in the phone's vault. */
export class CredentialsVault {
  private loading: Promise<AuthCredentials | undefined> | undefined;

  get(): Promise<AuthCredentials | undefined> {
    this.loading ??= read();
    return this.loading;
  }

  /** They count from now on, even when the phone cannot keep them beyond this run. */
  async set(credentials: AuthCredentials): Promise<void> {
    this.loading = Promise.resolve(credentials);
    try {
      await secureStore.write(KEY, JSON.stringify(credentials));
    } catch (error) {
      logger.warn('[CredentialsVault] The credentials cannot be kept', error);
    }
  }

  async clear(): Promise<void> {
    this.loading = Promise.resolve(undefined);
    await secureStore.delete(KEY);
  }
}
