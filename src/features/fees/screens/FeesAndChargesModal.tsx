import { observer } from 'mobx-react-lite';
import { useRootNavigation } from '#/navigation/useRootNavigation';
import { useStores } from '#/root/useStores';
import { FeesPageView } from './FeesPageView';

// Automation knows the page by the control that first led here.
const TEST_ID = 'tradingScreen.orderEntry.marginRequired.addFunds';

/** Spreads, swaps and commissions, in the user's language. */
export const FeesAndChargesModal = observer(() => {
  const navigation = useRootNavigation();
  const { url } = useStores().localeStore.strings.feesAndChargesScreen;
  return <FeesPageView testID={TEST_ID} url={url} onClose={() => navigation.goBack()} />;
});
