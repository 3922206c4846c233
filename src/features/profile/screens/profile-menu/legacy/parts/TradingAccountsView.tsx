import { observer } from 'mobx-react-lite';
import { useStores } from '#/root/useStores';
import { profileDrawerMenuTestIds as ids } from '../profileDrawerMenuTestIds';
import { MenuLinkView } from './MenuLinkView';

/** Leads to the client area's accounts, for somebody who has none to switch to. */
export const TradingAccountsView = observer(
  ({ onTradeAccountPress }: { onTradeAccountPress: (type: 'live') => void }) => {
    const { buttons } = useStores().localeStore.strings.profileDrawerMenu.authenticated.complete;
    return (
      <MenuLinkView
        testID={ids.tradingAccounts}
        text={buttons.tradingAccounts}
        onPress={() => onTradeAccountPress('live')}
      />
    );
  },
);
