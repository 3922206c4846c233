/*
 * Shows the registration as a stack of steps, of which only the first is imported at once.
 * Mounting starts the form store's initializer and begins to load the later steps; unmounting ends
 * the sign-up and clears the form. A later step that is opened early shows a loading view, and one
 * that could not be loaded gets its own fault view.
 */
import { type ComponentType, type ReactElement, useEffect } from 'react';
import { logger } from '#/logging/logger';
import { UnloadedScreenView } from '#/navigation/FailedScreenView';
import { MainNavigationLoadingView } from '#/navigation/MainNavigationLoadingView';
import { createStack } from '#/navigation/renderRoutes';
import { getHorizontalStackAnimation } from '#/navigation/routeOptions';
import { FaultViewContext, loadLater } from '#/platform/loading/loadLater';
import { useStores } from '#/root/useStores';
import { RegisterCorScreen } from '../country/RegisterCorScreen';
import type { RegisterRoutes } from './useRegisterNavigation';

/**
 * Made once for the module: a new stack on each render would be a new component type, and React
 * would drop the steps' state.
 */
const Stack = createStack();

/** With a slow network a step may be wanted before it is there. */
const loadStep = (load: () => Promise<ComponentType>) => loadLater(load, MainNavigationLoadingView);

const LATER_STEPS = {
  Credentials: loadStep(
    async () => (await import('../credentials/RegisterCredentialsScreen')).RegisterCredentialsScreen,
  ),
  Name: loadStep(async () => (await import('../name/RegisterNameScreen')).RegisterNameScreen),
  Dob: loadStep(async () => (await import('../date-of-birth/RegisterDobScreen')).RegisterDobScreen),
  PhoneNumber: loadStep(async () => (await import('../phone-number/PhoneNumberScreen')).PhoneNumberScreen),
  NotificationsOptIn: loadStep(
    async () => (await import('../notifications-opt-in/NotificationsOptInScreen')).NotificationsOptInScreen,
  ),
};

/**
 * Cor stands first because the navigator opens its first screen when no initial route is named.
 * The satisfies check stops compilation if a route of RegisterRoutes has no screen here.
 */
const STEPS = Object.entries({ Cor: RegisterCorScreen, ...LATER_STEPS } satisfies Record<
  keyof RegisterRoutes,
  ComponentType
>);

const layoutOfStep = ({ children }: { children: ReactElement }) => (
  <FaultViewContext value={UnloadedScreenView}>{children}</FaultViewContext>
);

/** While the user is busy with one step, the next ones arrive. */
const preloadSteps = async () => {
  // One after another, in the order the steps are listed, so the nearest step does not share the
  // network with the later ones.
  for (const step of Object.values(LATER_STEPS)) await step.preload();
};

/** The registration in the app, step by step. Its form lasts as long as it is open. */
export const RegisterStackNavigator = () => {
  const { registerFormStore, registrationStatusStore } = useStores();
  useEffect(() => {
    const { initializer } = registerFormStore;
    initializer.start().catch((error) => logger.error('[RegisterStackNavigator] Failed to start', error));
    preloadSteps();
    return () => {
      // Clearing the form reads isPending from this same status store to decide whether the
      // answers are kept, so it sees what finishSignUp leaves there. Swapping the two calls can
      // change what survives.
      registrationStatusStore.finishSignUp();
      initializer.clear();
    };
  }, [registerFormStore, registrationStatusStore]);
  return (
    <Stack.Navigator screenOptions={{ headerShown: false, animation: getHorizontalStackAnimation() }}>
      {STEPS.map(([name, component]) => (
        <Stack.Screen
          key={name}
          name={name}
          component={component}
          layout={name in LATER_STEPS ? layoutOfStep : undefined}
        />
      ))}
    </Stack.Navigator>
  );
};
