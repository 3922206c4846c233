import { logger } from '#/logging/logger';
import { answerInTime } from '#/platform/storage/answerInTime';
import { openSessionStore } from '#/platform/storage/openSessionStore';
import { secureStore } from '#/platform/storage/secureStore';
import type { AuthCredentials } from '../logic/AuthService';

const KEY = 'credentials';
const MARK = 'isKept';
/** Whoever is signed in sees only the logo until then, and afterwards the app of a guest, until the next start. */
const LONGEST_WAIT_MS = 15_000;

/** iPhones keep their vault when the app is deleted. This goes with the app, and without it nothing counts. */
const marks = openSessionStore('credentials-vault');

const read = async (): Promise<AuthCredentials | undefined> => {
  if (!marks.get(MARK)) return undefined;
  try {
    const text = await answerInTime(secureStore.read(KEY), LONGEST_WAIT_MS);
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
  private latestWrite: Promise<void> = Promise.resolve();

  get(): Promise<AuthCredentials | undefined> {
    this.loading ??= read();
    return this.loading;
  }

  /** They count from now on, even when the phone cannot keep them beyond this run. */
  async set(credentials: AuthCredentials): Promise<void> {
    this.loading = Promise.resolve(credentials);
    await this.writeInTurn(async () => {
      try {
        await secureStore.write(KEY, JSON.stringify(credentials));
        marks.set(MARK, 'yes');
      } catch (error) {
        logger.warn('[CredentialsVault] The credentials cannot be kept', error);
        // Those of before may be another user's, and would be back after a restart.
        marks.delete(MARK);
      }
    });
  }

  async clear(): Promise<void> {
    this.loading = Promise.resolve(undefined);
    await this.writeInTurn(() => {
      marks.delete(MARK);
      return secureStore.delete(KEY);
    });
  }

  /** Phones may finish a later write first, and a session that has ended would come back with the other one. */
  private writeInTurn(write: () => Promise<void>): Promise<void> {
    const written = this.latestWrite.then(write);
    this.latestWrite = written.catch(() => {});
    return written;
  }
}
