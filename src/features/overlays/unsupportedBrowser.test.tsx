/*
 * Runs the screen for unsupported browsers in real navigators, with the hook that opens it, and
 * leaves it in three different ways. After each way the route must be gone and the shared state
 * reset, so that another failure can open it again.
 */
import { NavigationContainer, type ParamListBase } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { afterEach, expect, it } from 'vitest';
import { type NavigationHandle, navigationRef } from '#/navigation/navigationRef';
import { useUnsupportedBrowserModal } from '#/navigation/useUnsupportedBrowserModal';
import { unsupportedBrowserActions, unsupportedBrowserState } from '#/network/status/unsupportedBrowserState';
import { Text } from '#/platform/text/Text';
import { KitProvider } from '#/ui-kit/KitProvider';
import { OverlayHost } from '#/ui-kit/OverlayHost';
import { lightTheme } from '#/ui-kit/theme/UIKitTheme';
import { UnsupportedBrowserModal } from './screens/unsupported-browser/UnsupportedBrowserModal';
// It loads with its first use, on a cold and busy machine for longer than a hook may take.
import '#/legacy-ui/components/modals/BottomSheetModalView';

/**
 * Two navigators, one inside the other: the root holds Main, and Main holds the landing page and
 * the modal.
 */
const Root = createNativeStackNavigator<ParamListBase>();
const Stack = createNativeStackNavigator<ParamListBase>();

const Landing = () => <Text>Welcome</Text>;

const Main = () => {
  // Called in Main, so the hook is at work whichever of the two screens is in front.
  useUnsupportedBrowserModal();
  return (
    <Stack.Navigator>
      <Stack.Screen name="Landing" component={Landing} />
      <Stack.Screen
        name="UnsupportedBrowserModal"
        component={UnsupportedBrowserModal}
        options={{ presentation: 'transparentModal' }}
      />
    </Stack.Navigator>
  );
};

/**
 * Without initial metrics SafeAreaProvider waits for a measurement before it renders its children.
 */
const initialMetrics = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, bottom: 0, left: 0, right: 0 },
};

/**
 * Lets the test ask for the current route and go back through the same handle as the app.
 */
const setRef = (navigation: NavigationHandle | null) => {
  navigationRef.current = navigation;
};

const TITLE = 'Your current browser is not supported';
/**
 * void drops what the action returns, so act stays synchronous.
 */
const fail = () => act(() => void unsupportedBrowserActions.setIsBrowserUnsupported(true));

afterEach(cleanup);

it('comes up with each failure, also one from before the start, however it was left', async () => {
  // Raised before anything is rendered: the first pass of the loop depends on this failure being
  // picked up at the start.
  fail();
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
  // The button of the sheet, a press on its pressable, and going back in the navigator without
  // touching the sheet.
  const ways = [
    () => screen.getByRole('button', { name: 'Ok' }).click(),
    () => fireEvent.click(screen.getByTestId('unsupported.browser.modal.modal.pressable')),
    () => navigationRef.current?.goBack(),
  ];
  for (const leave of ways) {
    await screen.findByText(TITLE);
    act(leave);
    await waitFor(() => expect(screen.queryByText(TITLE)).toBeNull());
    // The missing title is not proof enough, since the screen also renders nothing when it merely
    // lacks focus. The route itself must have been left.
    await waitFor(() => expect(navigationRef.current?.getCurrentRoute()?.name).toBe('Landing'));
    expect(unsupportedBrowserState).toEqual({
      isUnsupported: false,
      isModalShown: false,
      shouldModalShow: false,
    });
    // Brings up the sheet that the next pass waits for.
    fail();
  }
});
