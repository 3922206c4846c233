/*
 * Mounts the navigation container and connects it to the rest of the app. The handle goes both to
 * navigationRef, for code outside React, and to the navigation store, which follows the route from
 * then on. The parts travel down by context, so the drawers and stacks below can read them without
 * props.
 */
import { type NavigationAction, NavigationContainer } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useMemo } from 'react';
import { logger } from '#/logging/logger';
import { isRTL } from '#/platform/language/layoutDirection';
import { useStores } from '#/root/useStores';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { createLinking } from './createLinking';
import { createNavigationTheme } from './createNavigationTheme';
import { type NavigationHandle, navigationRef } from './navigationRef';
import { ProfileMenuNavigation } from './ProfileMenuNavigation';
import { type NavigationParts, NavigationPartsContext } from './screens';
import { useHasProfileDrawer } from './useHasProfileDrawer';

/** The parameters of a route may be private, its name is not. */
const reportDeadEnd = ({ type, payload }: NavigationAction): void =>
  logger.error(
    '[NavigatorContainer] Nothing handles',
    type,
    (payload as { name?: string } | undefined)?.name,
  );

const Screens = () => {
  const { navigationStore } = useStores();
  // The effect returns what onScreensDrawn returns, so hasScreens is true exactly while this
  // component is mounted inside the Frame.
  useEffect(navigationStore.onScreensDrawn, []);
  return <ProfileMenuNavigation />;
};

/** The root of all screens. `parts` must stay the same, or the screens would be built anew. */
export const NavigatorContainer = observer(({ parts }: { parts: NavigationParts }) => {
  const { authStore, navigationStore } = useStores();
  const theme = useUIKitTheme();
  const navigationTheme = useMemo(() => createNavigationTheme(theme), [theme]);
  // React calls a ref function with null and then the handle again whenever its identity changes,
  // which would make the store drop and renew its listener on each render.
  const setRef = useCallback(
    (navigation: NavigationHandle | null) => {
      navigationRef.current = navigation;
      navigationStore.setRef(navigation);
    },
    [navigationStore],
  );
  const { Frame } = parts;
  const hasDrawer = useHasProfileDrawer();
  // The names must match the routes that the drawers declare: with the profile drawer,
  // 'LeftDrawer' lies around 'Root', otherwise 'Root' is outermost. The visitor is asked for only
  // when an address is read, so a later sign-in counts.
  const linking = useMemo(
    () =>
      createLinking(hasDrawer ? ['LeftDrawer', 'Root'] : ['Root'], () =>
        authStore.isSignedIn ? 'user' : 'guest',
      ),
    [authStore, hasDrawer],
  );
  return (
    <NavigationContainer
      ref={setRef}
      theme={navigationTheme}
      direction={isRTL ? 'rtl' : 'ltr'}
      linking={linking}
      onReady={navigationStore.onReady}
      onUnhandledAction={reportDeadEnd}
      documentTitle={{ enabled: false }}
    >
      <NavigationPartsContext value={parts}>
        <Frame>
          <Screens />
        </Frame>
      </NavigationPartsContext>
    </NavigationContainer>
  );
});
