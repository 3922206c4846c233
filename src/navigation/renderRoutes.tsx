import type { ParamListBase } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import { FailureBoundary } from '#/ui-kit/components/failures/FailureBoundary';
import { FailedScreenView } from './FailedScreenView';
import type { RouteOptions, RouteTable } from './routeOptions';
import type { RouteName } from './routeParams';
import { type RouteLayoutProps, useNavigationParts } from './screens';

export type Stack = ReturnType<typeof createNativeStackNavigator<ParamListBase>>;

export const createStack = (): Stack => createNativeStackNavigator<ParamListBase>();

/** Of the routes that open more than once, each with a key of its own. */
const getId: { [Name in RouteName]?: (route: { params?: { key?: string } }) => string | undefined } = {
  GlobalModal: ({ params }) => params?.key,
};

const Layout = ({ options, children }: RouteLayoutProps) => {
  const { RouteLayout } = useNavigationParts();
  return (
    <RouteLayout options={options}>
      <FailureBoundary Fallback={FailedScreenView}>{children}</FailureBoundary>
    </RouteLayout>
  );
};

// The navigator calls this as a plain function, where no hook may run.
const layout = ({ options, children }: RouteLayoutProps) => <Layout options={options}>{children}</Layout>;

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
      layout={layout}
      {...route}
    />
  ));

export const toEntries = (table: RouteTable): RouteEntry[] =>
  Object.entries(table).map(([name, options]) => ({ name: name as RouteName, options }));
