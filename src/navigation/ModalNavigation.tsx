/*
 * Lays full-screen modals over each other in a stack of their own. The memo keeps a render of the
 * parent from drawing the whole stack again.
 */
import { memo } from 'react';
import { createStack, renderRoutes, toEntries } from './renderRoutes';
import { MODAL_ROUTES } from './routeOptions';
import { useScreens } from './screens';

const Stack = createStack();
const routes = toEntries(MODAL_ROUTES);

/** Screens over everything, one over the other. */
export const ModalNavigation = memo(() => (
  <Stack.Navigator screenOptions={{ headerShown: false, presentation: 'fullScreenModal' }}>
    {renderRoutes(Stack, routes, useScreens())}
  </Stack.Navigator>
));
ModalNavigation.displayName = 'ModalNavigation';
