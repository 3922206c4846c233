/*
 * Runs `openModal` against real navigators in a test DOM and checks when its route appears, is
 * covered by another and goes away. Before each test the whole tree of providers is drawn, with
 * one stack inside another, and afterwards it is unmounted, so no test starts with another's
 * screens. `open` adds a modal and gives back the navigation object that its render function
 * received; the tests close the modal or move on through it. `getRoutes` then tells what is left
 * in the inner stack.
 */
import { NavigationContainer, type ParamListBase } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { type NavigationHandle, navigationRef } from '#/navigation/navigationRef';
import { useModalHost } from '#/navigation/useModalHost';
import { Text } from '#/platform/text/Text';
import { KitProvider } from '#/ui-kit/KitProvider';
import { OverlayHost } from '#/ui-kit/OverlayHost';
import { lightTheme } from '#/ui-kit/theme/UIKitTheme';
import { openModal } from './logic/openModal';
import { GlobalModal } from './screens/global-modal/GlobalModal';
import { globalModalRegistry } from './stores/globalModalRegistry';
// It loads with its first use, on a cold and busy machine for longer than a hook may take.
import '#/legacy-ui/components/modals/BottomSheetModalView';

const Root = createNativeStackNavigator<ParamListBase>();
const Stack = createNativeStackNavigator<ParamListBase>();

const Home = () => <Text>Home</Text>;
const Help = () => <Text>Help</Text>;

/**
 * `getId` tells the modal routes apart by their key: another key gets a route of its own, while
 * opening the same key again reuses the one on top.
 */
const Main = () => {
  useModalHost();
  return (
    <Stack.Navigator>
      <Stack.Screen name="Home" component={Home} />
      <Stack.Screen name="Help" component={Help} />
      <Stack.Screen
        name="GlobalModal"
        component={GlobalModal}
        getId={({ params }) => (params as { key?: string }).key}
        options={{ presentation: 'transparentModal' }}
      />
    </Stack.Navigator>
  );
};

/**
 * `SafeAreaProvider` holds its children back until it knows the insets, so they are given here
 * instead of measured.
 */
const initialMetrics = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, bottom: 0, left: 0, right: 0 },
};

/**
 * React calls this with null on unmounting, so the shared ref does not keep the container of a
 * finished test.
 */
const setRef = (navigation: NavigationHandle | null) => {
  navigationRef.current = navigation;
};

/**
 * Looks one level down, into the last route of the root: with a modal over Home, the root holds
 * only `Main`, and the result is `['Home', 'GlobalModal']`. It is undefined until the inner stack
 * has a state.
 */
const getRoutes = () =>
  navigationRef.current
    ?.getRootState()
    ?.routes.at(-1)
    ?.state?.routes.map(({ name }) => name);

beforeEach(() => {
  render(
    <SafeAreaProvider initialMetrics={initialMetrics}>
      <KitProvider theme={lightTheme}>
        <NavigationContainer ref={setRef}>
          <OverlayHost>
            <Root.Navigator>
              <Root.Screen name="Main" component={Main} />
            </Root.Navigator>
          </OverlayHost>
        </NavigationContainer>
      </KitProvider>
    </SafeAreaProvider>,
  );
});
afterEach(cleanup);

/** Opens a modal with one text, and gives back what it was handed. */
const open = async (text: string, options?: Parameters<typeof openModal>[1]) => {
  // Filled when the render function runs. The text awaited below comes from that same call, so the
  // assertion on return holds as long as the text was not on the screen before.
  let handed: Parameters<Parameters<typeof openModal>[0]>[0] | undefined;
  act(() =>
    openModal((navigation) => {
      handed = navigation;
      return <Text>{text}</Text>;
    }, options),
  );
  await screen.findByText(text);
  return handed!;
};

it('shows a sheet until it is closed from inside, by a tap beside it or with Escape', async () => {
  // The key grows on its way: `terms` is kept as `terms.modal`, the sheet's test id adds another
  // `.modal`, and the area beside it ends in `.pressable`.
  const closings = [
    (close: () => void) => close(),
    () => fireEvent.click(screen.getByTestId('terms.modal.modal.pressable')),
    () => fireEvent.keyDown(document, { key: 'Escape' }),
  ];
  for (const closeIt of closings) {
    const { closeModal } = await open('Terms', { key: 'terms' });
    expect(getRoutes()).toEqual(['Home', 'GlobalModal']);
    act(() => closeIt(closeModal));
    // It is on its way out.
    expect(getRoutes()).toHaveLength(2);
    await waitFor(() => expect(getRoutes()).toEqual(['Home']));
    await waitFor(() => expect(screen.queryByText('Terms')).toBeNull());
    expect(globalModalRegistry.getModal('terms.modal')).toBeUndefined();
    // A call after the modal is gone must neither throw nor take a screen away, or the next round
    // would not find Home beneath its modal.
    closeModal();
  }
});

it('closes no other screen than its own', async () => {
  const { closeModal, navigate } = await open('Terms');
  // Both in one step: the sheet is still closing when Help comes to lie on top, so its route has
  // to be removed from beneath another.
  act(() => {
    closeModal();
    navigate('Main', { screen: 'Help' });
  });
  await waitFor(() => expect(getRoutes()).toEqual(['Home', 'Help']));

  const first = await open('First');
  act(first.closeModal);
  await open('Second');
  await waitFor(() => expect(getRoutes()).toEqual(['Home', 'Help', 'GlobalModal']));
  // The way back is faster than the sheet.
  act(() => {
    fireEvent.keyDown(document, { key: 'Escape' });
  });
  act(() => navigationRef.current?.goBack());
  // A fixed wait, because the routes are right already: what is tested is that the sheet's late
  // closing does not take Help away as well.
  await new Promise((resolve) => setTimeout(resolve, 400));
  expect(getRoutes()).toEqual(['Home', 'Help']);
});

it('makes room for a screen on top of it, and is there again afterwards', async () => {
  const { navigate } = await open('Terms');
  act(() => navigate('Main', { screen: 'Help' }));
  // Only the sheet is gone, as it is drawn while its route has the focus. The route stays mounted
  // and keeps its content for the way back.
  await waitFor(() => expect(screen.queryByText('Terms')).toBeNull());
  act(() => navigationRef.current?.goBack());
  await screen.findByText('Terms');
});

it('takes new content under the same key, and fills the screen if it is asked to', async () => {
  await open('Step 1', { key: 'tour', isFullscreen: true });
  const { closeModal } = await open('Step 2', { key: 'tour', isFullscreen: true });
  expect(screen.queryByText('Step 1')).toBeNull();
  expect(screen.queryByRole('dialog')).toBeNull();
  expect(getRoutes()).toEqual(['Home', 'GlobalModal']);
  // Without a sheet there is no closing to wait for, so the route is gone as soon as `act`
  // returns.
  act(closeModal);
  expect(getRoutes()).toEqual(['Home']);
});

it('does not stay where there is nothing left to show', async () => {
  // Nothing was registered under this key, so the screen finds no content when it mounts and
  // closes its own route.
  const params = { key: 'gone.modal', isFullscreen: true };
  act(() => navigationRef.current?.navigate('Main', { screen: 'GlobalModal', params }));
  await waitFor(() => expect(getRoutes()).toEqual(['Home']));
});
