import { useState } from 'react';
import { isNativeOnboardingEnabled } from '#/network/feature-flags/isNativeOnboardingEnabled';
import { useStores } from '#/root/useStores';
import { KeyboardToolbarHost } from './KeyboardToolbarHost';
import { MainAppNavigation } from './MainAppNavigation';
import { MainNavigation } from './MainNavigation';
import { createStack } from './renderRoutes';
import { getHorizontalStackAnimation } from './routeOptions';

const Stack = createStack();

/** One route that holds the whole app. Another copy of it can be laid over the first. */
export const RootNavigation = () => {
  const { featureFlagsStore, toastStore } = useStores();
  // Decided once: flags that arrive later must not take the screen away from under the user.
  const [Main] = useState(() =>
    isNativeOnboardingEnabled(featureFlagsStore) ? MainAppNavigation : MainNavigation,
  );
  return (
    <>
      <Stack.Navigator
        screenOptions={{ headerShown: false, animation: getHorizontalStackAnimation() }}
        screenListeners={{ state: toastStore.clearOnNavigation }}
      >
        <Stack.Screen name="Main" component={Main} />
      </Stack.Navigator>
      <KeyboardToolbarHost />
    </>
  );
};
