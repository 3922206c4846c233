import { type NavigationProp, StackActions, useNavigation } from '@react-navigation/native';
import { useMemo } from 'react';

/** The steps of the registration, in their order. */
export type RegisterRoutes = {
  Cor: undefined;
  Credentials: undefined;
  Name: undefined;
  Dob: undefined;
  PhoneNumber: undefined;
  NotificationsOptIn: undefined;
};

export type RegisterNavigation = {
  navigate: (route: keyof RegisterRoutes) => void;
  /** Puts a step in place of the one in front, so that no way leads back to that. */
  replace: (route: keyof RegisterRoutes) => void;
  /** From the first step it leaves the registration. */
  goBack: () => void;
};

/** Only for the steps themselves. The object stays the same for as long as the step is there. */
export const useRegisterNavigation = (): RegisterNavigation => {
  const navigation = useNavigation<NavigationProp<RegisterRoutes>>();
  return useMemo(
    () => ({
      navigate: (route) => navigation.navigate(route),
      replace: (route) => navigation.dispatch(StackActions.replace(route)),
      goBack: () => navigation.goBack(),
    }),
    [navigation],
  );
};
