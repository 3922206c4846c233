/*
 * Draws an icon button that opens the side menu, handing it the root stores.
 */
import { observer } from 'mobx-react-lite';
import { openSideMenu } from '#/features/profile/logic/openSideMenu';
import { useStores } from '#/root/useStores';
import { IconView } from '#/ui-kit/components/icons/IconView';

/** Opens the profile menu from the end of the portfolio's title bar. */
export const ProfileButtonComponent = observer(() => {
  const stores = useStores();
  // The flag changes only the look: the grid icon with its default stroke, or the profile icon
  // with a stroke of 1.5. The label and the action stay the same.
  const hasWidgetHeader = stores.featureFlagsStore.get('HOME_SCREEN_HEADER_WIDGET_2026_04').payload;
  return (
    <IconView
      testID="portfolio.profileButton"
      icon={hasWidgetHeader ? 'Grid' : 'Profile'}
      strokeWidth={hasWidgetHeader ? undefined : 1.5}
      hitSlop={8}
      accessibilityLabel={stores.localeStore.t('discoverScreen.profileButton.accessibilityLabel')}
      onPress={() => openSideMenu(stores)}
    />
  );
});
