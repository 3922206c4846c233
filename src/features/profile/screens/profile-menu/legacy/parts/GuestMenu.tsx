/*
 * Builds the drawer menu for somebody who is not signed in: two large buttons, to join and to log
 * in, above a group of plain rows. The buttons and rows act through the shared drawer hook, and
 * SubmitIssueLink calls that hook by itself.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { useStores } from '#/root/useStores';
import { spacing } from '#/ui-kit/tokens/layout';
import { useProfileDrawerModalHooks } from '../../../../hooks/useProfileDrawerModalHooks';
import { profileDrawerMenuTestIds as ids } from '../profileDrawerMenuTestIds';
import { MenuGroupView } from './MenuGroupView';
import { MenuLinkView } from './MenuLinkView';
import { SubmitIssueLink } from './SubmitIssueLink';

/**
 * Depends on fixed tokens and not on the theme, so it can live outside the component.
 */
const buttons = { gap: spacing[8], paddingTop: spacing[8], paddingBottom: spacing[16] };

export const GuestMenu = observer(() => {
  const { profileDrawerMenu, support } = useStores().localeStore.strings;
  const texts = profileDrawerMenu.guest.buttons;
  const feedback = support.leaveFeedback.title;
  // Its loading flag goes to the log-in button alone; the join button does not change with it.
  const menu = useProfileDrawerModalHooks();
  return (
    <>
      <View style={buttons}>
        <BaseButton
          buttonSize="Large"
          allowFontScaling={false}
          text={texts.joinNow}
          onPress={() => menu.handleSignup('zv-mobile')}
        />
        <BaseButton
          buttonSize="Large"
          buttonType="Secondary"
          allowFontScaling={false}
          text={texts.login}
          loading={menu.loading}
          onPress={menu.handleLogin}
        />
      </View>
      <MenuGroupView>
        <MenuLinkView testID={ids.settings} text={texts.settings} onPress={menu.onSettingsPress} />
        <MenuLinkView text={feedback} onPress={() => menu.onLinkPressed(feedback)} />
        <SubmitIssueLink />
      </MenuGroupView>
    </>
  );
});
