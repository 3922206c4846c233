/*
 * Turns a table of routes into the screens of a native stack. toEntries makes a list of the table,
 * and renderRoutes joins each entry with its component, its id and a layout. The layout puts a
 * failure boundary around the screen, so an error while drawing stays within its route.
 */
import type { ParamListBase } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import { FaultViewContext } from '#/platform/loading/loadLater';
import { FailureBoundary } from '#/ui-kit/components/failures/FailureBoundary';
import { FailedScreenView, UnloadedScreenView } from './FailedScreenView';
import type { RouteOptions, RouteTable } from './routeOptions';
import type { RouteName } from './routeParams';
import { type RouteLayoutProps, useNavigationParts } from './screens';

export type Stack = ReturnType<typeof createNativeStackNavigator<ParamListBase>>;

export const createStack = (): Stack => createNativeStackNavigator<ParamListBase>();

/** Of the routes that open more than once, each with a key of its own. */
const getId: { [Name in RouteName]?: (route: { params?: { key?: string } }) => string | undefined } = {
  // Modals with different keys count as different routes of one name.
  GlobalModal: ({ params }) => params?.key,
};

type LayoutProps = RouteLayoutProps & { isLoadedLate: boolean };

/**
 * The boundary sits inside RouteLayout, so the frame remains when the screen in it throws. Screens
 * that load late also get a view for a failed load through the context.
 */
const Layout = ({ options, isLoadedLate, children }: LayoutProps) => {
  const { RouteLayout } = useNavigationParts();
  return (
    <RouteLayout options={options}>
      <FailureBoundary Fallback={FailedScreenView}>
        <FaultViewContext value={isLoadedLate ? UnloadedScreenView : undefined}>{children}</FaultViewContext>
      </FailureBoundary>
    </RouteLayout>
  );
};

// The navigator calls these as plain functions, where no hook may run.
const layoutOfLoaded = (props: RouteLayoutProps) => <Layout {...props} isLoadedLate={false} />;
const layoutOfLate = (props: RouteLayoutProps) => <Layout {...props} isLoadedLate />;

/**
 * A "preload" property marks a screen that loads late. The check for undefined comes first, since
 * "in" throws on it.
 */
const isLoadedLate = (screen: ComponentType | undefined): boolean => !!screen && 'preload' in screen;

type RouteEntry = { name: RouteName; options?: RouteOptions; navigationKey?: string };

/** The routes of a stack as its children. */
export const renderRoutes = (
  Stack: Stack,
  routes: readonly RouteEntry[],
  screens: { readonly [Name in RouteName]?: ComponentType },
) =>
  routes.map(({ name, ...route }) => (
    <Stack.Screen
      key={name}
      name={name}
      component={screens[name] as ComponentType<object>}
      getId={getId[name]}
      layout={isLoadedLate(screens[name]) ? layoutOfLate : layoutOfLoaded}
      {...route}
    />
  ));

/**
 * Object.entries gives keys as plain strings, hence the cast.
 */
export const toEntries = (table: RouteTable): RouteEntry[] =>
  Object.entries(table).map(([name, options]) => ({ name: name as RouteName, options }));
