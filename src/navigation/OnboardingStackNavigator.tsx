/*
 * Shows the onboarding routes in a stack without headers, where by default no swipe leads back to
 * the step before.
 */
import { createStack, renderRoutes, toEntries } from './renderRoutes';
import { ONBOARDING_ROUTES } from './routeOptions';
import { useScreens } from './screens';

const Stack = createStack();
const routes = toEntries(ONBOARDING_ROUTES);

export const OnboardingStackNavigator = () => (
  <Stack.Navigator screenOptions={{ headerShown: false, gestureEnabled: false }}>
    {renderRoutes(Stack, routes, useScreens())}
  </Stack.Navigator>
);
