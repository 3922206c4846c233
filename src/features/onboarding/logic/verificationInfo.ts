import type {
  AccountStatusSCA,
  ScaCurrentUser,
  ScaUser,
  ScaVerification,
} from '#/network/client-area/clientAreaReplies';
import { deriveIdentityState, type IdentityState } from './deriveIdentityState';

/** Progress that the client area does not track, or confirms only later. What is absent counts as false. */
export type OnboardingLocalState = {
  /** The user wants a demo account first. Everything before it counts as done. */
  skippedOnboardingWithDemoAccount?: boolean;
  /** The user has gone on with the application from within the app. */
  hasBeenInApp?: boolean;
  isProAccountFlowSelected?: boolean;
  isSetupAccountCompleted?: boolean;
  isKycNationalityCompleted?: boolean;
  isKycResidentialAddressCompleted?: boolean;
  isKycTermsAndConditionsCompleted?: boolean;
  /** When the last of these three was noted, in milliseconds. */
  kycNotedAt?: number;
  isProCertificationCompleted?: boolean;
  isCreateTradingAccountScreenCompleted?: boolean;
  isTradingAccountInfoCompleted?: boolean;
  isIdvBypassed?: boolean;
  /** When the identity check was handed in, in milliseconds. */
  idvPendingSubmittedAt?: number;
};

export type IdentityVerificationInfo = {
  /** Who looks at the documents: the identity provider, or the client area on its own page. */
  provider: 'sumsub' | 'web' | 'none';
  state: IdentityState;
  /** The page on which the identity is checked, where there is one. */
  fallbackPath: string | null;
  /** The broker can confirm the identity without documents. */
  isEvEligible: boolean;
};

/** The client area has confirmed answers by then, or asks for them again. */
const LONGEST_CONFIRMATION_MS = 86_400_000;

/** Whether answers count that the client area took then and has not confirmed. The clock may have been set back since. */
export const isAwaitingConfirmation = (takenAt = 0, longestMs = LONGEST_CONFIRMATION_MS): boolean =>
  Math.abs(Date.now() - takenAt) <= longestMs;

/** How far the application is: what the client area says of it, and what this device remembers. */
export type OnboardingVerificationInfo = {
  user: ScaUser | undefined;
  isEmploymentAndIncomeVerified: boolean;
  /** Without one there is no quiz. */
  quizStatus: string | undefined;
  isPersonalDetailsVerified: boolean;
  tradingExperience: string | undefined;
  isProCertificationPassed: boolean;
  isCreateTradingAccountCompleted: boolean;
  identityVerification: IdentityVerificationInfo;
  isLegalCompleted: boolean;
  localState: OnboardingLocalState;
};

const VERIFIED = 'verified';

const deriveIdentityVerificationInfo = (
  verification: ScaVerification,
  status: AccountStatusSCA | undefined,
): IdentityVerificationInfo => ({
  provider: verification.idvRedirectUrl ? 'sumsub' : verification.webIdUrl ? 'web' : 'none',
  state: deriveIdentityState(verification, status),
  fallbackPath: verification.idvRedirectUrl || verification.webIdUrl || null,
  isEvEligible: verification.has_electronic_verification ?? false,
});

export type ServerVerificationInfo = Omit<OnboardingVerificationInfo, 'localState'>;

export const toVerificationInfo = ({ user, verification }: ScaCurrentUser): ServerVerificationInfo => ({
  user,
  isEmploymentAndIncomeVerified: verification.employmentAndIncome === VERIFIED,
  quizStatus: verification.quiz ?? undefined,
  isPersonalDetailsVerified: verification.personal === VERIFIED,
  tradingExperience: verification.tradingExperience,
  isProCertificationPassed: Boolean(user?.isZelvarinPro) && verification.tradingExperience === 'skipped',
  isCreateTradingAccountCompleted: verification.tradingAccountPreferences === VERIFIED,
  identityVerification: deriveIdentityVerificationInfo(verification, user?.status),
  isLegalCompleted: verification.legal === VERIFIED,
});

/** What is assumed while the client area has never answered. */
export const UNKNOWN_VERIFICATION: ServerVerificationInfo = {
  user: undefined,
  isEmploymentAndIncomeVerified: false,
  quizStatus: undefined,
  isPersonalDetailsVerified: false,
  tradingExperience: undefined,
  isProCertificationPassed: false,
  isCreateTradingAccountCompleted: false,
  identityVerification: { provider: 'none', state: 'not-required', fallbackPath: null, isEvEligible: false },
  isLegalCompleted: false,
};

/** Whether the user applies as a professional. Another device knows it by the certification alone. */
export const isProFlow = ({ isProCertificationPassed, localState }: OnboardingVerificationInfo): boolean =>
  localState.isProAccountFlowSelected ?? isProCertificationPassed;
