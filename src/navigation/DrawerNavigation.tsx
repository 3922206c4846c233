import { createDrawerNavigator, useDrawerStatus } from '@react-navigation/drawer';
import type { ComponentType, PropsWithChildren, ReactElement } from 'react';
import { isRTL } from '#/platform/language/layoutDirection';
import { FailureBoundary } from '#/ui-kit/components/failures/FailureBoundary';
import { useKit } from '#/ui-kit/KitProvider';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { ReachableView } from './ReachableView';

const Drawer = createDrawerNavigator();

type DrawerNavigationProps = {
  /** By which the screens below find their drawer. */
  id: string;
  /** The one route, with all that the drawer slides over. */
  route: string;
  component: ComponentType;
  /** Built with the app, so that it can open its drawer. It should put off all else until then. */
  Content?: ComponentType;
  side: 'start' | 'end';
  /** Its share of the app's width. */
  width?: `${number}%`;
};

const Reachable = ({ when, children }: PropsWithChildren<{ when: 'open' | 'closed' }>) => (
  <ReachableView isReachable={useDrawerStatus() === when}>{children}</ReachableView>
);

const layout = ({ children }: { children: ReactElement }) => <Reachable when="closed">{children}</Reachable>;

/**
 * The library would close the drawer in the very step that opens a screen. The browser's history takes that for a
 * step back, and the next one leaves the app. So the drawer's content closes it, a step later.
 * Needed until @react-navigation/drawer can leave the drawer open when a screen opens.
 */
const stayOpen = () => ({ getStateForRouteFocus: <State,>(state: State) => state });

/** A drawer that slides in over the app. It opens by a button only. */
export const DrawerNavigation = ({
  id,
  route,
  component,
  Content,
  side,
  width = '85%',
}: DrawerNavigationProps) => {
  const { texts } = useKit();
  const { colors } = useUIKitTheme();
  return (
    <Drawer.Navigator
      id={id}
      UNSTABLE_router={stayOpen}
      drawerContent={() => (
        <Reachable when="open">
          {Content && (
            <FailureBoundary>
              <Content />
            </FailureBoundary>
          )}
        </Reachable>
      )}
      screenOptions={{
        headerShown: false,
        swipeEnabled: false,
        drawerType: 'front',
        drawerPosition: (side === 'start') === isRTL ? 'right' : 'left',
        drawerStyle: { width, backgroundColor: colors.surface.desaturated.primary },
        overlayAccessibilityLabel: texts.close,
      }}
    >
      <Drawer.Screen name={route} component={component} layout={layout} />
    </Drawer.Navigator>
  );
};
