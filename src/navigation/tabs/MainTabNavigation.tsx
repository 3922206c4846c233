import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import {
  type NavigationAction,
  type ParamListBase,
  type Router,
  type TabNavigationState,
  useNavigation,
  useNavigationState,
  useRoute,
} from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { type PropsWithChildren, useEffect, useState } from 'react';
import { useStores } from '#/root/useStores';
import { OptionalPart } from '#/ui-kit/components/failures/FailureBoundary';
import { isDrawerOpen } from '../isDrawerOpen';
import { ReachableView } from '../ReachableView';
import { MAIN_TABS, type MainTab } from '../routeParams';
import { useNavigationParts } from '../screens';
import { BottomTabNavigationBar } from './BottomTabNavigationBar';
import { TAB_STACKS } from './tabStacks';

const Tabs = createBottomTabNavigator();

/** The step back from an open drawer closes it, and leaves the tab below it alone. */
const keepTabBelowDrawer = ({
  getStateForAction,
}: Router<TabNavigationState<ParamListBase>, NavigationAction>) => ({
  getStateForAction: ((state, action, options) =>
    action.type === 'GO_BACK' && isDrawerOpen()
      ? null
      : getStateForAction(state, action, options)) as typeof getStateForAction,
});

/** In a browser, the tabs that were open before lie below the one in front. */
const ReachableTab = ({ children }: PropsWithChildren) => {
  const { key } = useRoute();
  const isInFront = useNavigationState(({ index, routes }) => routes[index]?.key === key);
  return <ReachableView isReachable={isInFront}>{children}</ReachableView>;
};

/** The tabs at the bottom. Each has a stack of its own. */
export const MainTabNavigation = observer(() => {
  const { appNavigationStore, featureFlagsStore } = useStores();
  const { TabLayout, BesideTabs } = useNavigationParts();
  const hasWatchlists = featureFlagsStore.get('WATCHLISTS_PHASE_2_2026_02').payload;
  const tabs = MAIN_TABS.filter((tab) => tab !== 'Watchlist' || hasWatchlists);
  const navigation = useNavigation();
  const target = (useRoute().params as { screen?: MainTab } | undefined)?.screen;
  const [firstTab] = useState(() => {
    // Whoever comes from another screen goes back to it, and not to a tab that has never been open.
    const opened = navigation.getState()!.routes.length > 1 ? target : undefined;
    const wanted = opened ?? appNavigationStore.pendingMainTabRoute ?? 'Home';
    return tabs.includes(wanted) ? wanted : 'Discover';
  });
  useEffect(() => appNavigationStore.consumePendingMainTab(), [appNavigationStore]);
  return (
    <>
      <Tabs.Navigator
        id="MainTabStack"
        initialRouteName={firstTab}
        backBehavior="initialRoute"
        UNSTABLE_router={keepTabBelowDrawer}
        screenOptions={{ headerShown: false }}
        screenLayout={({ children }) => (
          <ReachableTab>
            <TabLayout>{children}</TabLayout>
          </ReachableTab>
        )}
        tabBar={({ navigation, state }) => <BottomTabNavigationBar navigation={navigation} state={state} />}
      >
        {tabs.map((tab) => (
          <Tabs.Screen key={tab} name={tab} component={TAB_STACKS[tab]} />
        ))}
      </Tabs.Navigator>
      <OptionalPart>
        <BesideTabs />
      </OptionalPart>
    </>
  );
});
