import { logger } from '#/logging/logger';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { identityCheck } from '#/platform/services/identityCheck';
import { launchIdentityPage } from '../logic/launchIdentityPage';
import type { OnboardingVerificationInfo } from '../logic/verificationInfo';
import { SUMSUB_PENDING_STATUS, SumsubMobileSdkService, type SumsubStores } from './SumsubMobileSdkService';

export type VerifyIdentityLaunchResult = {
  /** "fallback-to-web": the user has been through the web page. */
  status: 'bypassed' | 'completed' | 'cancelled' | 'failed' | 'fallback-to-web';
  /** The documents are handed in, and the client area may not know it yet. */
  isProvisional?: boolean;
  /** What the identity provider says to the user. */
  message?: string;
};

export type VerifyIdentityStores = SumsubStores & {
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
};

/** Has the user's identity checked, on the identity provider's screens or on a web page. */
export class ScaVerifyIdentityService {
  private readonly featureFlagsStore: VerifyIdentityStores['featureFlagsStore'];
  private readonly sumsubSdkService: SumsubMobileSdkService;

  constructor(stores: VerifyIdentityStores) {
    this.featureFlagsStore = stores.featureFlagsStore;
    this.sumsubSdkService = new SumsubMobileSdkService(stores);
  }

  async launch({
    identityVerification: { fallbackPath, provider },
    user,
  }: OnboardingVerificationInfo): Promise<VerifyIdentityLaunchResult> {
    if (this.featureFlagsStore.get('SKIP_IDV_FOR_TESTING_2026_08')?.payload) return { status: 'bypassed' };
    const isSdkOn = this.featureFlagsStore.get('SUMSUB_MOBILE_SDK_2026_04').payload;
    if (identityCheck && isSdkOn && provider === 'sumsub') {
      try {
        const { success, status, errorMsg } = await this.sumsubSdkService.launch(identityCheck, user);
        if (success) return { status: 'completed', isProvisional: status === SUMSUB_PENDING_STATUS };
        const isCancelled = status.toLowerCase().includes('cancel');
        return { status: isCancelled ? 'cancelled' : 'failed', message: errorMsg || undefined };
      } catch (error) {
        logger.warn('[ScaVerifyIdentityService] Sumsub launch failed', error);
      }
    }
    if (!fallbackPath) return { status: 'failed' };
    return { status: (await launchIdentityPage(fallbackPath)) ? 'fallback-to-web' : 'cancelled' };
  }
}
