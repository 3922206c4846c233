/*
 * Builds real nested navigators, a stack around tabs that each hold a stack, and checks what the
 * hook answers in each tab. The screens print the answer under their route's name, and the test
 * reads it back after visiting the tabs one by one.
 */
import {
  createNavigatorFactory,
  NavigationContainer,
  StackRouter,
  TabRouter,
  useNavigationBuilder,
  useRoute,
} from '@react-navigation/native';
import { act, cleanup, render, screen } from '@testing-library/react';
import { afterEach, expect, it } from 'vitest';
import { NavigationStore } from '#/navigation/NavigationStore';
import { setRootStore } from '#/root/getRootStore';
import { useIsAccountSummaryBarActiveOnFocusedScreen } from './useIsAccountSummaryBarActiveOnFocusedScreen';

afterEach(cleanup);

/** Keeps all its screens mounted, and draws nothing of its own. */
const createNavigator = (router: unknown) =>
  createNavigatorFactory((props: Parameters<typeof useNavigationBuilder>[1]) => {
    // Renders all routes rather than the focused one, so that answers in tabs left behind can
    // still be read.
    const { state, descriptors, NavigationContent } = useNavigationBuilder(router as never, props);
    return <NavigationContent>{state.routes.map(({ key }) => descriptors[key]?.render())}</NavigationContent>;
  })();

const Stack = createNavigator(StackRouter);
const Tabs = createNavigator(TabRouter);

/**
 * The expected arrays below follow this order.
 */
const TABS = ['Discover', 'Home', 'Watchlist', 'Portfolio'];

const Answer = () => (
  <p data-testid={useRoute().name}>{String(useIsAccountSummaryBarActiveOnFocusedScreen())}</p>
);

/**
 * Puts the tab's name into the screens' names, which keeps the test IDs unique.
 */
const TabStack = () => {
  const { name } = useRoute();
  return (
    <Stack.Navigator>
      <Stack.Screen name={`first in ${name}`} component={Answer} />
      <Stack.Screen name={`second in ${name}`} component={Answer} />
    </Stack.Navigator>
  );
};

const MainTabs = () => (
  <Tabs.Navigator>
    {TABS.map((name) => (
      <Tabs.Screen key={name} name={name} component={TabStack} />
    ))}
  </Tabs.Navigator>
);

it('tells a screen whether its tab has the bar once it has the focus, also if it appears with the tabs', async () => {
  const navigationStore = new NavigationStore();
  setRootStore({ foregroundStore: { navigationStore } } as never);
  // The asynchronous `act` also lets the hook's microtask run before anything is read.
  await act(async () =>
    render(
      <NavigationContainer ref={navigationStore.setRef as never}>
        <Stack.Navigator>
          <Stack.Screen name="MainStackTabs" component={MainTabs} />
        </Stack.Navigator>
      </NavigationContainer>,
    ),
  );
  const read = (place: string) => TABS.map((tab) => screen.getByTestId(`${place} in ${tab}`).textContent);
  // Only Discover has had the focus so far. Watchlist has the bar too, but its screen still gives
  // the initial false.
  expect(read('first')).toEqual(['true', 'false', 'false', 'false']);

  for (const tab of TABS) {
    const params = { screen: `second in ${tab}` };
    await act(async () => navigationStore.navigate('MainStackTabs', { screen: tab, params }));
  }
  // By now each second screen has had the focus once, and keeps its answer after the next tab
  // takes over.
  expect(read('second')).toEqual(['true', 'false', 'true', 'false']);
});
