import { RegisterRoute } from '#/features/registration/screens/register/RegisterRoute';
import { takeAnswers } from '#/features/registration/stores/answersOverRestart';
import { RegisterFormStore } from '#/features/registration/stores/RegisterFormStore';
import { ScaRegistrationValidationService } from '#/features/registration/stores/ScaRegistrationValidationService';
import { getRootStore } from '#/root/getRootStore';

/** Gives the registration's route, once the stores of its steps are there. */
export const prepareRegistration = () => {
  const stores = getRootStore();
  stores.registerFormStore = new RegisterFormStore(stores, takeAnswers());
  stores.scaRegistrationValidationService = new ScaRegistrationValidationService(stores);
  return RegisterRoute;
};
