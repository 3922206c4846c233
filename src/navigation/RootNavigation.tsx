import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { isNativeOnboardingEnabled } from '#/network/feature-flags/isNativeOnboardingEnabled';
import { useStores } from '#/root/useStores';
import { KeyboardToolbarHost } from './KeyboardToolbarHost';
import { MainAppNavigation } from './MainAppNavigation';
import { MainNavigation } from './MainNavigation';
import { createStack } from './renderRoutes';
import { getHorizontalStackAnimation } from './routeOptions';
import { useNavigationParts } from './screens';

const Stack = createStack();

/** One route that holds the whole app. Another copy of it can be laid over the first. */
export const RootNavigation = observer(() => {
  const { featureFlagsStore, toastStore } = useStores();
  const { PannableSettingsToggle, StorybookScreen } = useNavigationParts();
  const isNewer = isNativeOnboardingEnabled(featureFlagsStore);
  // Decided once: flags that arrive later must not take the screen away from under the user.
  const [wasNewer] = useState(isNewer);
  const Main = (featureFlagsStore.isSwitchedByHand ? isNewer : wasNewer) ? MainAppNavigation : MainNavigation;
  return (
    <>
      <Stack.Navigator
        screenOptions={{ headerShown: false, animation: getHorizontalStackAnimation() }}
        screenListeners={{ state: toastStore.clearOnNavigation }}
      >
        <Stack.Screen name="Main" component={Main} />
        {StorybookScreen && <Stack.Screen name="Storybook" component={StorybookScreen} />}
      </Stack.Navigator>
      {PannableSettingsToggle && <PannableSettingsToggle />}
      <KeyboardToolbarHost />
    </>
  );
});
