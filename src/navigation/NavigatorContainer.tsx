import { type NavigationAction, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { type ComponentType, type PropsWithChildren, useMemo } from 'react';
import { logger } from '#/logging/logger';
import { useStores } from '#/root/useStores';
import { OverlayHost } from '#/ui-kit/OverlayHost';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { createNavigationTheme } from './createNavigationTheme';

/** The components of the routes. They are handed in, because navigation imports no screen. */
export type RouteScreens = { Markets: ComponentType };

const RootStack = createNativeStackNavigator<{ [Route in keyof RouteScreens]: undefined }>();

/** The parameters of a route may be private, its name is not. */
const reportDeadEnd = ({ type, payload }: NavigationAction): void =>
  logger.error(
    '[NavigatorContainer] Nothing handles',
    type,
    (payload as { name?: string } | undefined)?.name,
  );

type NavigatorContainerProps = {
  screens: RouteScreens;
  /** Shows toasts, over all else. */
  ToastHost: ComponentType;
  /** Stands before all screens, and below whatever lies over them. */
  Gate: ComponentType<PropsWithChildren>;
};

export const NavigatorContainer = ({ screens, ToastHost, Gate }: NavigatorContainerProps) => {
  const { navigationStore, toastStore } = useStores();
  const theme = useUIKitTheme();
  const navigationTheme = useMemo(() => createNavigationTheme(theme), [theme]);
  return (
    <NavigationContainer
      ref={navigationStore.setRef}
      theme={navigationTheme}
      onReady={navigationStore.onReady}
      onStateChange={toastStore.clearOnNavigation}
      onUnhandledAction={reportDeadEnd}
      documentTitle={{ enabled: false }}
    >
      <OverlayHost>
        <Gate>
          <RootStack.Navigator screenOptions={{ headerShown: false }}>
            <RootStack.Screen name="Markets" component={screens.Markets} />
          </RootStack.Navigator>
        </Gate>
      </OverlayHost>
      <ToastHost />
    </NavigationContainer>
  );
};
