/*
 * Shows the older history screen, with a header, two tabs and the body of the chosen tab. The tab
 * is local state, set first from the route, then by presses or by new route params. Each time the
 * screen gains focus the history store is asked to refresh, and the way back may also open the
 * profile menu.
 */
import { type RouteProp, useFocusEffect, useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useState } from 'react';
import { View } from 'react-native';
import { ProfileDrawerActions } from '#/features/profile/stores/profileDrawerState';
import { SearchIconSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { Screen } from '#/legacy-ui/components/screens/Screen';
import { SubHeader } from '#/legacy-ui/components/screens/SubHeader';
import type { RouteParams } from '#/navigation/routeParams';
import { useCommonScreensNavigation } from '#/navigation/useCommonScreensNavigation';
import { useStores } from '#/root/useStores';
import { TabsView } from '#/ui-kit/components/tabs/TabsView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { historyTestIdsLegacy as testIds } from '../../../components/legacy/historyTestIdsLegacy';
import { Orders } from './Orders';
import { Positions } from './Positions';

type HistoryTab = 'Positions' | 'Orders';

/**
 * Anything but 'Orders' ends up as Positions, including undefined, so the state holds one of the
 * two tabs whatever the route or the tab bar passes.
 */
const getHistoryTab = (screen: string | undefined): HistoryTab =>
  screen === 'Orders' ? 'Orders' : 'Positions';

/** The older history. */
export const History = observer(() => {
  const styles = useStyles();
  const navigation = useCommonScreensNavigation();
  const { params } = useRoute<RouteProp<RouteParams, 'History'>>();
  const { appNavigationStore, localeStore, tradeHistoryStore } = useStores();
  const { name, searchHistory, tabs } = localeStore.strings.historyScreen;
  // Reading the route in the initialiser gives the very first draw the right tab, with no flash of
  // Positions before the effect runs.
  const [tab, setTab] = useState(() => getHistoryTab(params?.screen));
  // Whoever opens the screen once more may want the other tab.
  useEffect(() => {
    // Params that name no screen leave the tab as the user last set it. The effect depends on the
    // whole object, so opening the screen again with the same name still switches back.
    if (params?.screen) setTab(getHistoryTab(params.screen));
  }, [params]);
  // useCallback is needed because useFocusEffect runs again whenever its callback changes. The
  // void drops the result of refresh, since a returned value would be taken for a cleanup.
  useFocusEffect(useCallback(() => void tradeHistoryStore.refresh(), [tradeHistoryStore]));

  const goBack = () => {
    appNavigationStore.navigateBack();
    // The flag sits one level down, in the params meant for the nested screen, as in { screen:
    // 'Positions', params: { shouldOpenProfileDrawerOnGoBack: true } }. The menu opens after the
    // navigation back has been asked for.
    if (params?.params?.shouldOpenProfileDrawerOnGoBack) ProfileDrawerActions.setProfileMenuOpen(true);
  };
  return (
    <Screen safeArea="top" style={styles.screen}>
      <SubHeader
        testID={testIds.header}
        title={name}
        onBackButtonPress={goBack}
        rightIcon={SearchIconSVG}
        rightIconAccessibilityLabel={searchHistory.name}
        onRightIconPress={() => navigation.navigate('SearchHistory')}
      />
      <TabsView
        testID={testIds.tabBar}
        options={[
          { value: 'Positions', label: tabs.positions.name },
          { value: 'Orders', label: tabs.orders.name },
        ]}
        value={tab}
        onValueChange={(value) => setTab(getHistoryTab(value))}
        variant="underline"
        size="Medium"
        withAnimation
        style={styles.tabs}
      />
      <View style={styles.content}>{tab === 'Orders' ? <Orders /> : <Positions />}</View>
    </Screen>
  );
});

/**
 * The tab bodies render into content; for Orders that is a fragment, so the gap falls between the
 * status chips and the list.
 */
const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  screen: { backgroundColor: colors.surface.primary },
  // The tabs have a margin of their own.
  tabs: { paddingHorizontal: spacing[8] },
  content: { flex: 1, gap: spacing[16], paddingTop: spacing[16], paddingHorizontal: spacing[16] },
}));
