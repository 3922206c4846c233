/*
 * Draws the inside of the older profile drawer: a header with a greeting and a close button, the
 * scrolling menu, and the debug switch beneath it. The signed-in state comes from the auth store
 * and the account flags from the drawer's hook, and both go down to ProfileMenuContent, which
 * picks the menu.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { isSignedIn } from '#/features/auth/logic/isSignedIn';
import { Screen } from '#/legacy-ui/components/screens/Screen';
import { useStores } from '#/root/useStores';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { useKit } from '#/ui-kit/KitProvider';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { useProfileDrawerModalHooks } from '../../../hooks/useProfileDrawerModalHooks';
import { getGreetingName } from '../../../logic/getGreetingName';
import { profileDrawerState } from '../../../stores/profileDrawerState';
import { DebugMenuSwitch } from './parts/DebugMenuSwitch';
import { ProfileMenuContent } from './parts/ProfileMenuContent';
import { profileDrawerMenuTestIds as ids } from './profileDrawerMenuTestIds';

/**
 * Widens the close icon's touch area by 10 on each side without changing its looks.
 */
const REACH = 10;

/** What the drawer shows. */
export const ProfileMenuPanel = observer(() => {
  const styles = useStyles();
  const { texts } = useKit();
  const { authStore, localeStore, userProfileStore } = useStores();
  const { closeSideMenu, hasLiveAccounts, hasTradingAccounts } = useProfileDrawerModalHooks();
  const { greeting, welcome } = localeStore.strings.profileDrawerMenu.authenticated;
  // Can turn out empty, and the title is then the plain welcome text. With a name, the title is
  // what the greeting function makes of it.
  const name = getGreetingName(userProfileStore.userProfile);
  const isLoggedIn = isSignedIn(authStore);
  // ProfileMenuDrawer keeps the panel mounted after its first opening. The light system bar is
  // therefore tied to the open state, or a closed drawer would go on asking for it.
  return (
    <Screen testID={ids.panel} isModal systemBarStyle={profileDrawerState.isOpen ? 'light' : undefined}>
      <View style={styles.header}>
        {isLoggedIn && (
          <TextView
            testID={ids.title}
            preset="Heading/LG"
            accessibilityRole="header"
            numberOfLines={2}
            style={styles.title}
          >
            {name ? greeting(name) : welcome}
          </TextView>
        )}
        <IconView
          testID={ids.buttons.closeButton}
          icon="Close"
          hitSlop={REACH}
          accessibilityLabel={texts.close}
          onPress={closeSideMenu}
        />
      </View>
      <ProfileMenuContent
        isLoggedIn={isLoggedIn}
        hasLiveAccounts={hasLiveAccounts}
        hasTradingAccounts={hasTradingAccounts}
      />
      <DebugMenuSwitch />
    </Screen>
  );
});

/**
 * The title's flex takes up the free width and pushes the close button to the end. A guest has no
 * title, and then flex-end keeps the button in the same place.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: spacing[16],
    minHeight: spacing[56],
    paddingTop: spacing[8],
    paddingHorizontal: spacing[20],
  },
  title: { flex: 1 },
}));
