import { createStack } from '#/navigation/renderRoutes';
import { getHorizontalStackAnimation } from '#/navigation/routeOptions';
import { loadLater } from '#/platform/loading/loadLater';

const Stack = createStack();

const Screen = loadLater(
  async () => (await import('./InstrumentScreenRefactored')).InstrumentScreenRefactored,
);

const InstrumentStack = () => (
  <Stack.Navigator screenOptions={{ headerShown: false, animation: getHorizontalStackAnimation() }}>
    <Stack.Screen name="InstrumentTabs" component={Screen} />
  </Stack.Navigator>
);

/** The stack is there at once and only its screen loads late: the address is made of the stack's state. */
export const Instrument = Object.assign(InstrumentStack, { preload: Screen.preload });
