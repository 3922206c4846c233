import { computed, makeObservable } from 'mobx';
import { logger } from '#/logging/logger';
import { InitializerStore } from '#/state/InitializerStore';

/** Why a session ended, as logs and monitoring name it. */
export const LogoutReason = { USER_INITIATED: 'user initiated' } as const;

type LogoutArguments = { reason: (typeof LogoutReason)[keyof typeof LogoutReason] };

/** Nobody is signed in, so there is nothing to renew. */
class NoCredentialsError extends Error {
  readonly code = 'NO_CREDENTIALS';
}

/** The session. So far everybody is a guest. */
export class MobileAuthStore {
  readonly userId: string | undefined = undefined;
  readonly isAuthorized = false;
  readonly initializer = new InitializerStore(() => {}, { name: 'AuthStore' });

  private readonly logoutListeners = new Set<() => void>();
  private readonly reloadApp: () => void;

  constructor({ reloadApp }: { reloadApp: () => void }) {
    this.reloadApp = reloadApp;
    makeObservable(this, { isLoading: computed });
  }

  get isLoading(): boolean {
    return !this.initializer.isInited;
  }

  async tryToRefreshTokens(): Promise<never> {
    throw new NoCredentialsError('Nobody is signed in');
  }

  readonly onLogoutSuccess = (listener: () => void): (() => void) => {
    this.logoutListeners.add(listener);
    return () => this.logoutListeners.delete(listener);
  };

  /** Ends with a start of the whole app, whatever fails on the way. */
  async logout({ reason }: LogoutArguments): Promise<void> {
    logger.info(`[MobileAuthStore] logout: ${reason}`);
    for (const listener of this.logoutListeners) {
      try {
        listener();
      } catch (error) {
        logger.warn('[MobileAuthStore] A logout listener failed', error);
      }
    }
    this.reloadApp();
  }
}
