/*
 * Hands the support address from the localised texts to the navigation store. Only a full stop at
 * the very end is cut off, so those inside the address stay.
 */
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';

type Stores = {
  readonly appNavigationStore: Pick<AppNavigationStore, 'onEmailPress'>;
  readonly localeStore: Pick<LocaleStore, 'strings'>;
};

export const writeToSupport = ({ appNavigationStore, localeStore }: Stores): void => {
  const { supportEmail } = localeStore.strings.sca.onboarding.closeOnboardingModal;
  // The text ends its sentence.
  appNavigationStore.onEmailPress(supportEmail.replace(/\.$/, ''));
};
