/*
 * Draws the bar below the main tabs and turns a press into a change of tab. The navigator's state
 * decides which buttons there are and which is selected, while the stores supply the texts and the
 * number of open trades. A press comes back from `Tab` with the tab's id, goes out as an event
 * that listeners may cancel, and only then leads to navigation and analytics.
 */
import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { observer } from 'mobx-react-lite';
import { useCallback } from 'react';
import { View } from 'react-native';
import { useStores } from '#/root/useStores';
import { useTestIds } from '#/test-ids/testIds';
import { KeepFreeView } from '#/ui-kit/components/layout/KeepFreeView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import type { MainTab } from '../routeParams';
import { Tab } from './Tab';
import { TAB_BUTTONS } from './tabButtons';

type BottomTabNavigationBarProps = Pick<BottomTabBarProps, 'navigation' | 'state'>;

export const BottomTabNavigationBar = observer(({ navigation, state }: BottomTabNavigationBarProps) => {
  const { analyticsStore, localeStore, portfolioStore } = useStores();
  const { buttons } = useTestIds().bottomNavigation;
  const { colors } = useUIKitTheme();
  const styles = useStyles();
  const texts = localeStore.strings.bottomTabs;
  // Three positions and two orders give a badge of 5. With no trades it is 0, not undefined, so
  // `Tab` still mounts the badge.
  const openTrades = portfolioStore.positions.length + portfolioStore.orders.length;

  // What it needs is read when it is called, so it stays the same and the buttons need not draw again.
  const onTabPress = useCallback(
    (id: MainTab) => {
      const { index, routes } = navigation.getState();
      const route = routes.find(({ name }) => name === id);
      // The navigator may lack a tab, as it does Watchlist while its feature flag is off.
      if (!route) return;
      const { defaultPrevented } = navigation.emit({
        type: 'tabPress',
        target: route.key,
        canPreventDefault: true,
      });
      // The event has to go out before this check: a press on the tab in front changes no tab, but
      // React Navigation's stacks listen for it to return to their first screen.
      if (defaultPrevented || route === routes[index]) return;
      navigation.navigate(route.name, route.params);
      // Looked up at the time of the press, so it follows the current language; `location` carries
      // the untranslated id.
      const label = localeStore.strings.bottomTabs[TAB_BUTTONS[id].text];
      analyticsStore.track('Menu Clicked', {
        type: 'Bottom Navigation',
        link_text: label,
        link_url: label,
        location: id,
      });
    },
    [analyticsStore, localeStore, navigation],
  );

  return (
    <View accessibilityRole="tablist" style={styles.bar}>
      {state.routes.map(({ key, name }, index) => {
        // The cast holds because `MainTabNavigation` takes its route names from `MAIN_TABS`.
        const id = name as MainTab;
        const { Icon, text, testId } = TAB_BUTTONS[id];
        const isFocused = index === state.index;
        return (
          <Tab
            key={key}
            id={id}
            name={texts[text]}
            Icon={Icon}
            isFocused={isFocused}
            activeColor={isFocused ? colors.text.selected : colors.text.primary}
            badgeCount={id === 'Portfolio' ? openTrades : undefined}
            onTabPress={onTabPress}
            testID={buttons[testId]}
          />
        );
      })}
      <KeepFreeView />
    </View>
  );
});

const useStyles = makeStyles(({ theme: { colors, dark }, safePaddings }) => ({
  bar: {
    flexDirection: 'row',
    paddingTop: 10,
    paddingBottom: 10 + safePaddings.paddingBottom,
    borderTopWidth: 1,
    borderTopColor: colors.stroke.primary,
    backgroundColor: dark ? colors.surface.primary : colors.surface.secondary,
  },
}));
