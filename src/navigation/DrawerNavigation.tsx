import { createDrawerNavigator, useDrawerStatus } from '@react-navigation/drawer';
import { type ComponentType, useState } from 'react';
import { Dimensions } from 'react-native';
import { isRTL } from '#/platform/layoutDirection';

const Drawer = createDrawerNavigator();

type DrawerNavigationProps = {
  /** By which the screens below find their drawer. */
  id: string;
  /** The one route, with all that the drawer slides over. */
  route: string;
  component: ComponentType;
  Content?: ComponentType;
  side: 'start' | 'end';
  /** Its share of the screen's width. */
  width?: number;
};

/** Nothing of a drawer is built before it opens for the first time. */
const DrawerContent = ({ Content }: { Content?: ComponentType }) => {
  const isOpen = useDrawerStatus() === 'open';
  const [hasOpened, setHasOpened] = useState(false);
  if (isOpen && !hasOpened) setHasOpened(true);
  return Content && hasOpened ? <Content /> : null;
};

/** A drawer that slides in over the app. It opens by a button only. */
export const DrawerNavigation = ({
  id,
  route,
  component,
  Content,
  side,
  width = 0.85,
}: DrawerNavigationProps) => (
  <Drawer.Navigator
    id={id as never}
    drawerContent={() => <DrawerContent Content={Content} />}
    screenOptions={{
      headerShown: false,
      swipeEnabled: false,
      drawerType: 'front',
      drawerPosition: (side === 'start') === isRTL ? 'right' : 'left',
      drawerStyle: { width: Dimensions.get('screen').width * width },
    }}
  >
    <Drawer.Screen name={route} component={component} />
  </Drawer.Navigator>
);
