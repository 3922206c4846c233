/*
 * Lays out a badge with the account type, then the product and the account's name where the view
 * model has them. The badge is also the control for switching accounts. All texts come ready-made
 * from the header view model, apart from the words added for screen readers.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useStores } from '#/root/useStores';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { ProfileMenuHeaderViewModel } from '../../../view-models/ProfileMenuHeaderViewModel';
import { profileMenuScreenTestIds } from '../profileMenuScreenTestIds';
import { ProfileMenuAccountBadgeView } from './ProfileMenuAccountBadgeView';

const ids = profileMenuScreenTestIds.header;

/** The account in use, in one line. */
export const ProfileMenuAccountDetailsView = observer(({ vm }: { vm: ProfileMenuHeaderViewModel }) => {
  const styles = useStyles();
  // Spoken but not shown: with the type "Demo" and the text "Switch account", a screen reader says
  // "Demo, Switch account", while the badge shows "Demo" alone.
  const { switchAccount } = useStores().localeStore.strings.profileDrawerMenu.authenticated.complete.buttons;
  // Product and name may each be empty, and the divider needs both. The double negation keeps an
  // empty string from ending up as a bare child of the View, where React Native allows text only
  // inside a text component.
  const { accountTypeLabel, productLabel, accountName } = vm;
  return (
    <View testID={ids.accountDetails} style={styles.row}>
      <ProfileMenuAccountBadgeView
        testID={ids.switchAccount}
        label={accountTypeLabel}
        accessibilityLabel={`${accountTypeLabel}, ${switchAccount}`}
        onPress={vm.onAccountSwitchPress}
      />
      {!!productLabel && <TextView preset="Label/SM">{productLabel}</TextView>}
      {!!productLabel && !!accountName && <View style={styles.divider} />}
      {!!accountName && (
        <TextView preset="Label/SM" numberOfLines={1} style={styles.name}>
          {accountName}
        </TextView>
      )}
    </View>
  );
});

/**
 * Only the name may shrink, so a long one is cut to its single line while the badge and the
 * product keep their width.
 */
const useStyles = makeStyles(({ theme: { colors, stroke } }) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  divider: { width: stroke.xs, height: 12, backgroundColor: colors.stroke.secondary },
  name: { flexShrink: 1 },
}));
