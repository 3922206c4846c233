import { RegisterRoute } from '#/features/registration/screens/register/RegisterRoute';
import { RegisterFormStore, type RegistrationDraft } from '#/features/registration/stores/RegisterFormStore';
import { ScaRegistrationValidationService } from '#/features/registration/stores/ScaRegistrationValidationService';
import { logger } from '#/logging/logger';
import { openEncryptedStore } from '#/platform/storage/openEncryptedStore';
import { getRootStore } from '#/root/getRootStore';
import { MmkvStorage } from '#/state/MmkvStorage';

/** Nobody is kept from registering by a vault that does not open. */
const openDraft = async (): Promise<MmkvStorage<RegistrationDraft> | undefined> => {
  try {
    return new MmkvStorage({ instance: await openEncryptedStore('registration'), key: 'answers' });
  } catch (error) {
    logger.warn('[registrationParts] Answers cannot be kept', error);
    return undefined;
  }
};

/** Gives the registration's route, once the stores of its steps are there. */
export const prepareRegistration = async () => {
  const stores = getRootStore();
  stores.registerFormStore = new RegisterFormStore(stores, await openDraft());
  stores.scaRegistrationValidationService = new ScaRegistrationValidationService(stores);
  return RegisterRoute;
};
