/*
 * Lays out the app bar of the home screen: a search field on the left that is really a button, and
 * the bell and the profile button on the right. What the presses do comes from a hook that the
 * legacy bar uses too, so both lead to the same places. The bell decides for itself whether it
 * shows, so nothing here asks for its flag.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { DiscoverSearchInputView } from '#/features/discovery/components/DiscoverSearchInputView';
import { useStores } from '#/root/useStores';
import { IconButtonView } from '#/ui-kit/components/inputs/IconButtonView';
import { AppBarView } from '#/ui-kit/components/layout/AppBarView';
import { HeaderIconGroupView } from '#/ui-kit/components/layout/HeaderIconGroupView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { homeScreenTestIds } from '../homeScreenTestIds';
import { AppBarNotificationsComponent } from './AppBarNotificationsComponent';
import { useAppBarActions } from './useAppBarActions';

const testIds = homeScreenTestIds.appBar;

/** The search, the notifications and the profile menu. */
export const HomeAppBarComponent = observer(() => {
  const { strings, t } = useStores().localeStore;
  const { openProfile, openSearch } = useAppBarActions();
  const styles = useStyles();
  return (
    <View style={styles.bar}>
      <AppBarView
        leftComponent={
          <DiscoverSearchInputView
            text={strings.homeScreen.searchLabel}
            onPress={openSearch}
            testID={testIds.searchInput}
          />
        }
        rightComponent={
          <HeaderIconGroupView>
            <AppBarNotificationsComponent />
            <IconButtonView
              testID={testIds.profileButton}
              icon="Grid"
              strokeWidth={1.5}
              accessibilityLabel={t('discoverScreen.profileButton.accessibilityLabel')}
              hitSlop={10}
              onPress={openProfile}
            />
          </HeaderIconGroupView>
        }
      />
    </View>
  );
});

/**
 * The bar adds the safe area at the top itself, so whoever places it must not add that again. With
 * an inset of 47 and a spacing of 4 its content begins at 51.
 */
const useStyles = makeStyles(({ theme: { spacing }, safePaddings }) => ({
  bar: { paddingTop: safePaddings.paddingTop + spacing[4], paddingBottom: spacing[4] },
}));
