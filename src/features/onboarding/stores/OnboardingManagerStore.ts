import { computed, makeObservable, observable, observableRef, reaction, runInAction } from 'mobx';
import type { UserProfileStore } from '#/features/auth/stores/UserProfileStore';
import type { RegistrationStatusStore } from '#/features/registration/stores/RegistrationStatusStore';
import { logger } from '#/logging/logger';
import type { OnboardingRouting } from '#/navigation/mainNavigationState';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { isNativeOnboardingEnabled } from '#/network/feature-flags/isNativeOnboardingEnabled';
import { InitializerStore } from '#/state/InitializerStore';
import { getOnboardingStatus, NATIVE_ONBOARDING_LICENCE } from '../logic/onboardingStatus';
import type { OnboardingStore } from './OnboardingStore';

type Dependencies = {
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
  readonly registrationStatusStore: Pick<
    RegistrationStatusStore,
    'isRegisteringThisRun' | 'isRelaunchedForLanguageChange'
  >;
  readonly userProfileStore: Pick<UserProfileStore, 'sessionScaUserId' | 'userProfile'>;
};

/** So long a new client waits for the onboarding. After that it is one press away in the app. */
const PATIENCE_MS = 20_000;

type Options = {
  /** Loads the onboarding, which most users never see, for the user who is signed in. */
  createRun: () => Promise<OnboardingStore>;
};

/** Whether the user is led through the application before the app, and the way back to it. */
export class OnboardingManagerStore {
  onboardingStore: OnboardingStore | undefined = undefined;

  private readonly dependencies: Dependencies;
  private readonly createRun: Options['createRun'];
  private opening: Promise<OnboardingStore> | undefined;
  private patience: ReturnType<typeof setTimeout> | undefined;
  /** It could not begin, or not soon enough. Nothing holds the user back from the app then. */
  private hasFailed = false;

  constructor(dependencies: Dependencies, { createRun }: Options) {
    this.dependencies = dependencies;
    this.createRun = createRun;
    makeObservable<this, 'hasFailed' | 'isBeginning'>(this, {
      onboardingStore: observableRef,
      hasFailed: observable,
      canResume: computed,
      isBeginning: computed,
      routing: computed,
    });
  }

  readonly initializer = new InitializerStore(
    () => [
      reaction(
        () => this.dependencies.userProfileStore.sessionScaUserId,
        () => this.forget(),
      ),
      reaction(
        () => this.isBeginning && this.canResume,
        (isCalledFor) => {
          if (isCalledFor) this.begin();
        },
        { fireImmediately: true },
      ),
      reaction(
        () => this.routing === 'loading',
        (isWaiting) => {
          clearTimeout(this.patience);
          if (isWaiting) this.patience = setTimeout(() => this.giveUp(), PATIENCE_MS);
        },
        { fireImmediately: true },
      ),
      () => clearTimeout(this.patience),
    ],
    { name: 'OnboardingManagerStore' },
  );

  get routing(): OnboardingRouting {
    const isShown = this.onboardingStore?.isShown;
    if (isShown !== undefined) return isShown ? 'onboarding' : 'app';
    const { featureFlagsStore, userProfileStore } = this.dependencies;
    const isWanted = isNativeOnboardingEnabled(featureFlagsStore) && this.isBeginning && !this.hasFailed;
    return isWanted && (!userProfileStore.userProfile || this.canResume) ? 'loading' : 'app';
  }

  /** Whether the user can apply within the app. Everybody else does on the client area's pages. */
  get canResume(): boolean {
    const { featureFlagsStore, userProfileStore } = this.dependencies;
    const { userProfile } = userProfileStore;
    return (
      isNativeOnboardingEnabled(featureFlagsStore) &&
      userProfile?.licence === NATIVE_ONBOARDING_LICENCE &&
      getOnboardingStatus(userProfile) !== 'shouldCompleteOnboardingOnWeb'
    );
  }

  async resumeMobileOnboarding(): Promise<void> {
    const run = await this.open();
    await run.resumeMobileOnboarding();
  }

  /** The onboarding of the user who is signed in. It is made at the first call. */
  async open(): Promise<OnboardingStore> {
    this.opening ??= this.createRun();
    const { opening } = this;
    try {
      const run = await opening;
      if (opening !== this.opening) throw new Error('[OnboardingManagerStore] The user has changed');
      runInAction(() => {
        this.onboardingStore = run;
      });
      return run;
    } catch (error) {
      if (opening === this.opening) this.opening = undefined;
      throw error;
    }
  }

  /** The user has just registered, or the app has started anew in the middle of it. Others begin in the app. */
  private get isBeginning(): boolean {
    const { isRegisteringThisRun, isRelaunchedForLanguageChange } = this.dependencies.registrationStatusStore;
    return isRegisteringThisRun || isRelaunchedForLanguageChange;
  }

  private async begin(): Promise<void> {
    try {
      const run = await this.open();
      if (!this.hasFailed) await run.begin();
    } catch (error) {
      logger.error('[OnboardingManagerStore] Failed to begin the onboarding', error);
      this.giveUp();
    }
  }

  /** What comes later must not take the user out of the app. */
  private giveUp(): void {
    runInAction(() => {
      this.hasFailed = true;
    });
    this.onboardingStore?.exitOnboarding();
  }

  private forget(): void {
    this.opening = undefined;
    runInAction(() => {
      this.onboardingStore = undefined;
      this.hasFailed = false;
    });
  }
}
