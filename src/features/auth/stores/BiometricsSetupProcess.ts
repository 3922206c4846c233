/*
 * Once started, waits until a user is authorized, the phone supports biometrics and no status is
 * stored, then has the biometrics store ask for permission.
 */
import { reaction } from 'mobx';
import { logger } from '#/logging/logger';
import { InitializerStore } from '#/state/InitializerStore';
import type { BiometricsStore } from './BiometricsStore';

type Dependencies = {
  readonly authStore: { readonly isAuthorized: boolean };
  readonly biometricsStore: Pick<
    BiometricsStore,
    'isBiometricsSupported' | 'status' | 'requestBiometricsPermission'
  >;
};

/** Offers a user who has just signed in to guard the app. Nobody is asked twice. */
export class BiometricsSetupProcess {
  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
  }

  readonly initializer = new InitializerStore(
    () => {
      const { authStore, biometricsStore } = this.dependencies;
      // Every stored status is a non-empty string, so even 'OFF' or 'UNDETERMINED' keeps the
      // question away. Firing immediately covers a user who is already authorized at the start.
      return reaction(
        () => authStore.isAuthorized && biometricsStore.isBiometricsSupported && !biometricsStore.status,
        (shouldAsk) => {
          if (!shouldAsk) return;
          // A rejected request is only logged and does not stop the reaction.
          biometricsStore
            .requestBiometricsPermission()
            .catch((error) => logger.warn('[BiometricsSetupProcess] The phone could not ask', error));
        },
        { fireImmediately: true },
      );
    },
    { name: 'BiometricsSetupProcess' },
  );
}
