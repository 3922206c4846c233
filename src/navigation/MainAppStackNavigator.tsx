import { createStack, renderRoutes, toEntries } from './renderRoutes';
import { getHorizontalStackAnimation, MAIN_ROUTES } from './routeOptions';
import { useMainScreens } from './useMainScreens';
import { useModalHost } from './useModalHost';

const Stack = createStack();
const routes = toEntries(MAIN_ROUTES);

/** The app itself: the tabs, and what opens on top of them. */
export const MainAppStackNavigator = () => {
  useModalHost();
  return (
    <Stack.Navigator screenOptions={{ headerShown: false, animation: getHorizontalStackAnimation() }}>
      {renderRoutes(Stack, routes, useMainScreens())}
    </Stack.Navigator>
  );
};
