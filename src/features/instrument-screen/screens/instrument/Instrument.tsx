import { createStack } from '#/navigation/renderRoutes';
import { getHorizontalStackAnimation } from '#/navigation/routeOptions';
import { loadLater } from '#/platform/loading/loadLater';
import { loadPersistently } from '#/platform/loading/loadPersistently';
import { loadTradingParts } from './overview/loadTradingParts';

const Stack = createStack();

const Screen = loadLater(
  async () => (await import('./InstrumentScreenRefactored')).InstrumentScreenRefactored,
);

const InstrumentStack = () => (
  <Stack.Navigator screenOptions={{ headerShown: false, animation: getHorizontalStackAnimation() }}>
    <Stack.Screen name="InstrumentTabs" component={Screen} />
  </Stack.Navigator>
);

const preload = async (): Promise<void> => {
  await Screen.preload();
  await loadPersistently(loadTradingParts);
};

/** The stack is there at once and only its screen loads late: the address is made of the stack's state. */
export const Instrument = Object.assign(InstrumentStack, { preload });
