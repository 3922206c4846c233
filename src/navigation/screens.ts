import {
  type ComponentType,
  createContext,
  type PropsWithChildren,
  type ReactElement,
  useContext,
} from 'react';
import type { RouteName, ScreenHeaderName } from './routeParams';

/** The routes that hold others. Navigation has their navigators itself. */
type OwnRoute = 'MainStackTabs' | 'ModalStack';

/** The screen of each route. The app hands them in, because navigation imports none. */
export type Screens = { readonly [Name in Exclude<RouteName, OwnRoute>]: ComponentType };

export type RouteLayoutProps = { options: { presentation?: string }; children: ReactElement };

/** What else the app hands to navigation. */
export type NavigationParts = {
  screens: Screens;
  screenHeaders: { readonly [Name in ScreenHeaderName]: ComponentType };
  /** Everything that lies around and over the screens. */
  Frame: ComponentType<PropsWithChildren>;
  /** Goes around the screen of each route. */
  RouteLayout: ComponentType<RouteLayoutProps>;
  /** Goes around the stack of each main tab. */
  TabLayout: ComponentType<PropsWithChildren>;
  /** Stands once beside the main tabs, for a sheet that several of them open. */
  BesideTabs: ComponentType;
  /** The older profile menu, in a drawer of its own. */
  ProfileMenuDrawer: ComponentType;
  /** The developers' menu, what opens it, and the catalogue of components. */
  DebugSettingsDrawer?: ComponentType;
  PannableSettingsToggle?: ComponentType;
  StorybookScreen?: ComponentType;
};

export const NavigationPartsContext = createContext({} as NavigationParts);

export const useNavigationParts = (): NavigationParts => useContext(NavigationPartsContext);

export const useScreens = (): Screens => useNavigationParts().screens;
