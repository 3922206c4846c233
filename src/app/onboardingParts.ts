/** The onboarding, which most users never see. */
export { createAppStepRegistry } from '#/features/onboarding/screens/onboarding/createAppStepRegistry';
export { OnboardingStore } from '#/features/onboarding/stores/OnboardingStore';
