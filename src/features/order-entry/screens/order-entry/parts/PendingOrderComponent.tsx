/*
 * Draws the price and the expiry of an order that is not a market order, and nothing for one that
 * is. It observes the view model, so a change of the order type adds or removes the block.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { OrderExpiryDateComponent } from '../../../components/pending/OrderExpiryDateComponent';
import { PriceComponent } from '../../../components/pending/PriceComponent';
import type { OrderEntryScreenViewModel } from '../../../view-models/OrderEntryScreenViewModel';
import { orderEntryTestIds } from '../orderEntryTestIds';

/** At which price a limit or stop order waits, and how long. */
export const PendingOrderComponent = observer(({ viewModel }: { viewModel: OrderEntryScreenViewModel }) => {
  const styles = useStyles();
  const { addDate, goodTill, modal } = useStrings().orderEntryScreen.lifetime;
  // This return has to stay below the hooks: React needs the same hooks on each render, and the
  // order type can change while this is mounted.
  if (viewModel.isMarketOrderDisplayed) return null;
  return (
    <View style={styles.block}>
      <PriceComponent vm={viewModel.priceInput} testId={orderEntryTestIds.limitStop.price} />
      <OrderExpiryDateComponent
        model={viewModel.orderLifetimeViewModel}
        goodTillLabel={goodTill}
        addDateLabel={addDate}
        calendarTitle={modal.calendarTitle}
        testId={orderEntryTestIds.calendar}
      />
    </View>
  );
});

const useStyles = makeStyles(({ theme: { spacing } }) => ({ block: { gap: spacing[8] } }));
