import { when } from 'mobx';
import { logger } from '#/logging/logger';
import { type LaunchArgs, launchArgs } from '#/network/config/launchArgs';
import { DevMenuFeatureFlagRepository } from '#/network/feature-flags/DevMenuFeatureFlagRepository';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { buildValues } from '#/platform/lifecycle/buildValues';
import { InitializerStore } from '#/state/InitializerStore';
import { applyFeatureFlagsLaunchArg } from './applyFeatureFlagsLaunchArg';

const AUTH_TIMEOUT_MS = 10_000;

type Dependencies = {
  featureFlagsStore: FeatureFlagsStore;
  authStore: {
    initializer: { readonly isInited: boolean };
    authenticate: (email: string, password: string) => Promise<unknown>;
  };
};

type Options = {
  isBiometricsReady: () => boolean;
  launchArgs?: LaunchArgs;
  /** The deployment as the build says it, whatever the launch arguments say. */
  appEnv?: string | undefined;
};

/** A password of digits alone arrives as a number. */
const toText = (value: unknown): string =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : '';

/** Does at start-up what an automated run asks for in its launch arguments. */
export class AppLaunchStore {
  private readonly dependencies: Dependencies;
  private readonly options: Options;

  constructor(dependencies: Dependencies, options: Options) {
    this.dependencies = dependencies;
    this.options = { launchArgs, appEnv: buildValues.APP_ENV, ...options };
  }

  readonly initializer = new InitializerStore(() => this.followLaunchArguments(), { name: 'AppLaunchStore' });

  /** Keeps the splash over the app. */
  get showLoadingScreen(): boolean {
    return this.options.isBiometricsReady();
  }

  private async followLaunchArguments(): Promise<void> {
    const { authStore, featureFlagsStore } = this.dependencies;
    const { appEnv } = this.options;
    const { featureFlags, email, password } = this.options.launchArgs ?? {};
    applyFeatureFlagsLaunchArg(featureFlags, appEnv, {
      featureFlagsStore,
      overrideRepository: DevMenuFeatureFlagRepository.shared,
    });
    await when(() => authStore.initializer.isInited, { timeout: AUTH_TIMEOUT_MS });
    if (appEnv !== 'prod') await this.signIn(toText(email), toText(password));
  }

  private async signIn(email: string, password: string): Promise<void> {
    const { authStore } = this.dependencies;
    if (!email || !password) return;
    logger.info('[AppLaunchStore] authenticating via launch arguments');
    try {
      await authStore.authenticate(email, password);
    } catch (error) {
      logger.warn('[AppLaunchStore] launch-argument authentication failed', error);
    }
  }
}
