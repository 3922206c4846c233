/*
 * Wraps the root navigation in one drawer or two, depending on useHasProfileDrawer. The debug
 * drawer is there in both cases; the profile menu drawer, if needed, goes around it and opens from
 * the opposite side.
 */
import { observer } from 'mobx-react-lite';
import { isIOS } from '#/platform/device/isIOS';
import { DrawerNavigation } from './DrawerNavigation';
import { RootNavigation } from './RootNavigation';
import { useNavigationParts } from './screens';
import { useHasProfileDrawer } from './useHasProfileDrawer';

/**
 * Its single route is named 'Root', a name that NavigatorContainer repeats when it creates the
 * linking.
 */
const DebugDrawerNavigation = () => (
  <DrawerNavigation
    id="LeftDrawer"
    route="Root"
    component={RootNavigation}
    Content={useNavigationParts().DebugSettingsDrawer}
    side="start"
  />
);

/** The drawers, one around the other. The newer profile menu is a screen and needs none. */
export const ProfileMenuNavigation = observer(() => {
  const { ProfileMenuDrawer } = useNavigationParts();
  if (!useHasProfileDrawer()) return <DebugDrawerNavigation />;
  return (
    <DrawerNavigation
      id="RightDrawer"
      route="LeftDrawer"
      component={DebugDrawerNavigation}
      Content={ProfileMenuDrawer}
      side="end"
      width={isIOS() ? '90%' : '85%'}
    />
  );
});
