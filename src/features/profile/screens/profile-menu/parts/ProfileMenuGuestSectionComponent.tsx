/*
 * Draws a picture with a sign-up and a login button below it. The press handlers and the loading
 * state come from a shared profile drawer hook, the texts from the locale store. The theme reaches
 * the component through its styles and decides which picture is used.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { useStores } from '#/root/useStores';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { MenuActionGroupView } from '../../../components/MenuActionGroupView';
import { useProfileDrawerModalHooks } from '../../../hooks/useProfileDrawerModalHooks';
import { profileMenuScreenTestIds } from '../profileMenuScreenTestIds';

const ids = profileMenuScreenTestIds.guest;
const PICTURE_SIZE = 120;

/** What a guest has in place of the account's rows. */
export const ProfileMenuGuestSectionComponent = observer(() => {
  const styles = useStyles();
  const { joinNow, login } = useStores().localeStore.strings.profileDrawerMenu.guest.buttons;
  // The loading state is shown on the login button alone. Signup is wrapped in a function because
  // it takes an argument of its own, not the press event.
  const { handleLogin, handleSignup, loading } = useProfileDrawerModalHooks();
  // Chosen during render, so a change of theme swaps the picture: dark gives 'EmptyTradeDark',
  // otherwise 'EmptyTradeLight'. The capital letter matters, as JSX would take a lower-case name
  // for a built-in element.
  const Picture = illustrationRegistry[styles.isDark ? 'EmptyTradeDark' : 'EmptyTradeLight'];
  return (
    <MenuActionGroupView>
      <View style={styles.content}>
        <Picture width={PICTURE_SIZE} height={PICTURE_SIZE} style={styles.picture} />
        <ButtonView
          testID={ids.joinNow}
          isFullWidth
          size="lg"
          text={joinNow}
          onPress={() => handleSignup('zv-mobile')}
        />
        <ButtonView
          testID={ids.login}
          isFullWidth
          size="lg"
          variant="outline"
          text={login}
          loading={loading}
          onPress={handleLogin}
        />
      </View>
    </MenuActionGroupView>
  );
});

/**
 * Not a style but the theme's flag, carried along so that the component need not read the theme a
 * second time. It must not be passed to a view as a style.
 */
const useStyles = makeStyles(({ theme: { dark, spacing } }) => ({
  isDark: dark,
  picture: { alignSelf: 'center', marginBottom: spacing[12] },
  content: { gap: spacing[8], paddingVertical: spacing[12], paddingHorizontal: spacing[20] },
}));
