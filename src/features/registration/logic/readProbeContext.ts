import { logger } from '#/logging/logger';
import type { RegisterFormStore } from '../stores/RegisterFormStore';
import type { RegistrationProbeContext } from '../stores/ScaRegistrationValidationService';

type Form = Pick<RegisterFormStore, 'country'> & {
  readonly licenceConfig: Pick<RegisterFormStore['licenceConfig'], 'value'>;
};

/** Nothing while the rules are not known. Then a step is not checked, and the registration itself meets the fault. */
export const readProbeContext = (
  { country, licenceConfig }: Form,
  step: string,
): RegistrationProbeContext | undefined => {
  const licence = licenceConfig.value?.defaultLicence;
  if (country && licence) return { country, licence };
  logger.warn(`[${step}] No country or licence, so nothing is checked`);
  return undefined;
};
