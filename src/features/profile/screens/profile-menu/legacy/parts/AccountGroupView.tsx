/*
 * Shows the active account's card and, in a group of its own below, a single link. The card finds
 * its account in the store by itself, while the link's actions come in as props.
 */
import { profileDrawerMenuTestIds as ids } from '../profileDrawerMenuTestIds';
import { AccountDetailComponent } from './AccountDetailComponent';
import { MenuGroupView } from './MenuGroupView';
import { MenuLinkView } from './MenuLinkView';
import { TradingAccountsView } from './TradingAccountsView';

type AccountGroupViewProps = {
  /**
   * When true, the link to the client area's accounts replaces the one that switches accounts, and
   * onSwitchAccountPress goes unused.
   */
  hasTempAccountOnly: boolean;
  switchAccountText: string;
  /**
   * Receives the place the press came from, which is 'Profile Overview' here.
   */
  onSwitchAccountPress: (location: string) => void;
  onTradeAccountPress: (type: 'live') => void;
};

/** The account in use, and the way to another one. */
export const AccountGroupView = ({
  hasTempAccountOnly,
  switchAccountText,
  onSwitchAccountPress,
  onTradeAccountPress,
}: AccountGroupViewProps) => (
  <>
    <MenuGroupView>
      <AccountDetailComponent />
    </MenuGroupView>
    <MenuGroupView>
      {hasTempAccountOnly ? (
        <TradingAccountsView onTradeAccountPress={onTradeAccountPress} />
      ) : (
        <MenuLinkView
          testID={ids.switchAccount}
          text={switchAccountText}
          onPress={() => onSwitchAccountPress('Profile Overview')}
        />
      )}
    </MenuGroupView>
  </>
);
