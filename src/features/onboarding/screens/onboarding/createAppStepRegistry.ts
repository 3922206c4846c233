/*
 * Pairs each step id with a factory that builds the step's view model and hands it the screen to
 * be drawn with. All factories share one `deps`, but no step is built until its factory is called,
 * and each call gives a new instance with its own state. The router component later renders the
 * step's `Component` with the step's `input`, so the two in a pair belong together: a screen has
 * to accept what its step offers as input. Exchanging a screen here changes what is drawn without
 * touching the step's logic.
 */
import type { OnboardingStepRegistry } from '../../logic/OnboardingStep';
import type { OnboardingStepDeps } from '../../logic/OnboardingStepDeps';
import { InternalCreateTradingAccountStep } from '../../view-models/InternalCreateTradingAccountStep';
import { InternalEmploymentAndIncomeStepStore } from '../../view-models/InternalEmploymentAndIncomeStepStore';
import { InternalKycNationalityStep } from '../../view-models/InternalKycNationalityStep';
import { InternalKycResidentialAddressStep } from '../../view-models/InternalKycResidentialAddressStep';
import { InternalKycTermsAndConditionsStep } from '../../view-models/InternalKycTermsAndConditionsStep';
import { InternalProCertificationStepStore } from '../../view-models/InternalProCertificationStepStore';
import { InternalQuizStepStore } from '../../view-models/InternalQuizStepStore';
import { InternalSetUpAccountStepStore } from '../../view-models/InternalSetUpAccountStepStore';
import { InternalTradingAccountInfoStep } from '../../view-models/InternalTradingAccountInfoStep';
import { InternalTradingExperienceStepStore } from '../../view-models/InternalTradingExperienceStepStore';
import { InternalVerifyIdentityStep } from '../../view-models/InternalVerifyIdentityStep';
import { TradingAccountInfoComponent } from '../account-info/TradingAccountInfoComponent';
import { KycResidentialAddressComponent } from '../address/KycResidentialAddressComponent';
import { CreateTradingAccountComponent } from '../create-account/CreateTradingAccountComponent';
import { OnboardingEmploymentAndIncomeComponent } from '../employment-and-income/OnboardingEmploymentAndIncomeComponent';
import { VerifyIdentityComponent } from '../identity/VerifyIdentityComponent';
import { KycNationalityComponent } from '../nationality/KycNationalityComponent';
import { ProCertificationComponent } from '../pro-certification/ProCertificationComponent';
import { OnboardingQuizComponent } from '../quiz/OnboardingQuizComponent';
import { OnboardingSetUpAccountComponent } from '../set-up-account/OnboardingSetUpAccountComponent';
import { KycTermsAndConditionsComponent } from '../terms/KycTermsAndConditionsComponent';
import { TradingExperienceComponent } from '../trading-experience/TradingExperienceComponent';

/** Each step with its screen. */
export const createAppStepRegistry = (deps: OnboardingStepDeps): OnboardingStepRegistry => ({
  'kyc-nationality': () => new InternalKycNationalityStep(deps, { Component: KycNationalityComponent }),
  'kyc-residential-address': () =>
    new InternalKycResidentialAddressStep(deps, { Component: KycResidentialAddressComponent }),
  'set-up-account': () =>
    new InternalSetUpAccountStepStore(deps, { Component: OnboardingSetUpAccountComponent }),
  'pro-quiz': () => new InternalProCertificationStepStore(deps, { Component: ProCertificationComponent }),
  'employment-and-income': () =>
    new InternalEmploymentAndIncomeStepStore(deps, { Component: OnboardingEmploymentAndIncomeComponent }),
  'trading-experience': () =>
    new InternalTradingExperienceStepStore(deps, { Component: TradingExperienceComponent }),
  // Not to be confused with "pro-quiz" above, which builds the professional certification. Both
  // screens use the same question pager, but this one gives way to a blocked view after a failed
  // attempt, while the certification offers to go on as a retail client. Mixing up the two ids
  // would therefore lead to the wrong way out as well as to the wrong questions.
  quiz: () => new InternalQuizStepStore(deps, { Component: OnboardingQuizComponent }),
  'kyc-terms-and-conditions': () =>
    new InternalKycTermsAndConditionsStep(deps, { Component: KycTermsAndConditionsComponent }),
  'verify-identity': () => new InternalVerifyIdentityStep(deps, { Component: VerifyIdentityComponent }),
  'create-trading-account': () =>
    new InternalCreateTradingAccountStep(deps, { Component: CreateTradingAccountComponent }),
  'trading-account-info': () =>
    new InternalTradingAccountInfoStep(deps, { Component: TradingAccountInfoComponent }),
});
