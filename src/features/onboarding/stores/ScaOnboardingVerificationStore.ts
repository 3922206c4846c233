import { computed, makeObservable } from 'mobx';
import type { UserProfileStore } from '#/features/auth/stores/UserProfileStore';
import { logger } from '#/logging/logger';
import type { PersistStorage } from '#/state/MmkvStorage';
import { PersistStore } from '#/state/PersistStore';
import { RequestCancelledError } from '#/state/RequestStore';
import {
  isAwaitingConfirmation,
  type OnboardingLocalState,
  type OnboardingVerificationInfo,
  toVerificationInfo,
  UNKNOWN_VERIFICATION,
} from '../logic/verificationInfo';

type Dependencies = {
  readonly userProfileStore: Pick<UserProfileStore, 'refresh' | 'userProfile' | 'verification'>;
  readonly verificationLocalStorage: PersistStorage<OnboardingLocalState>;
};

const NOTES = [
  'isKycNationalityCompleted',
  'isKycResidentialAddressCompleted',
  'isKycTermsAndConditionsCompleted',
] as const;

/** How far the user's application is: the profile, and what this device remembers. */
export class ScaOnboardingVerificationStore {
  private readonly userProfileStore: Dependencies['userProfileStore'];
  private readonly localState: PersistStore<OnboardingLocalState>;

  constructor({ userProfileStore, verificationLocalStorage }: Dependencies) {
    this.userProfileStore = userProfileStore;
    this.localState = new PersistStore<OnboardingLocalState>({
      storage: verificationLocalStorage,
      initial: verificationLocalStorage.getSync(),
    });
    makeObservable(this, { verificationInfo: computed });
  }

  /** Absent until the client area has answered once. It follows every change of the local state. */
  get verificationInfo(): OnboardingVerificationInfo | undefined {
    const { userProfile, verification } = this.userProfileStore;
    if (!userProfile || !verification) return undefined;
    return { ...toVerificationInfo({ user: userProfile, verification }), ...this.local };
  }

  /** Reads it anew, also while an earlier answer is on its way: that one may not know the last step. */
  async fetchVerificationInfo(): Promise<{ info: OnboardingVerificationInfo; isFresh: boolean }> {
    let isFresh = true;
    try {
      await this.userProfileStore.refresh({ isRefresh: true }).catch((error) => {
        if (!(error instanceof RequestCancelledError)) throw error;
        // Somebody else has begun a later one.
        return this.userProfileStore.refresh();
      });
    } catch (error) {
      isFresh = false;
      logger.warn(
        '[ScaOnboardingVerificationStore] fetchVerificationInfo failed, using local snapshot',
        error,
      );
    }
    return { info: this.getVerificationInfoSnapshot(), isFresh };
  }

  getVerificationInfoSnapshot(): OnboardingVerificationInfo {
    return this.verificationInfo ?? { ...UNKNOWN_VERIFICATION, ...this.local };
  }

  /** Never fails: what cannot be kept on the device still counts until the app is closed. */
  async updateLocalState(patch: OnboardingLocalState): Promise<void> {
    try {
      const isNote = NOTES.some((name) => patch[name]);
      await this.localState.set({
        ...this.localState.value,
        ...patch,
        ...(isNote && { kycNotedAt: Date.now() }),
      });
    } catch (error) {
      logger.warn('[ScaOnboardingVerificationStore] The progress could not be kept', error);
    }
  }

  private get local(): { localState: OnboardingLocalState } {
    const localState = { ...this.localState.value };
    if (!isAwaitingConfirmation(localState.kycNotedAt)) for (const name of NOTES) delete localState[name];
    return { localState };
  }
}
