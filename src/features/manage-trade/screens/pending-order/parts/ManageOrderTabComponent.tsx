/*
 * Lays out the form for a pending order: size and price, then the details, then the protections.
 * Each part reads the same model, and the whole set of props goes down with it, because every
 * section needs the scroll area to bring itself into sight when it is at fault. The form keeps no
 * state of its own, so what is typed lives in the model's inputs.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { PriceComponent } from '#/features/order-entry/components/pending/PriceComponent';
import { LotsComponent } from '#/features/order-entry/components/size-field/LotsComponent';
import { getLotsTexts } from '#/features/trading/logic/getLotsTexts';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { TabArea } from '../../../components/layout/ManageTradeLayout';
import type { AppManagePendingOrderViewModel } from '../../../view-models/order/AppManagePendingOrderViewModel';
import { pendingOrderTestIds } from '../pendingOrderTestIds';
import { ManageOrderTabDetailsComponent } from './ManageOrderTabDetailsComponent';
import { ManageOrderTabSLTPComponent } from './ManageOrderTabSLTPComponent';
import { OrderSectionComponent } from './OrderSectionComponent';

export type ManageOrderTabProps = TabArea & { model: AppManagePendingOrderViewModel };

/** All that can be changed of the order. While a change is on its way, the fields stay as it was sent. */
export const ManageOrderTabComponent = observer((props: ManageOrderTabProps) => {
  const styles = useStyles();
  const { model } = props;
  // Without lotsInput both the size and the price are left out, while the details and protections
  // decide for themselves whether they have something to show.
  const { isLocked, lotsInput, strings } = model;
  // The lock works in two ways: pointerEvents stops touches, and inert, where the platform knows
  // it, also keeps the keyboard's focus out of the fields.
  return (
    <View {...({ inert: isLocked } as object)} style={isLocked && styles.locked}>
      {lotsInput && (
        <View style={styles.fields}>
          <OrderSectionComponent {...props} section="lots">
            <LotsComponent
              vm={lotsInput}
              label={model.lotsInputTitle}
              placeholder={getLotsTexts(strings, model).placeholder}
            />
          </OrderSectionComponent>
          <OrderSectionComponent {...props} section="price">
            <PriceComponent
              vm={model.priceInput}
              label={model.priceInputTitle}
              testId={pendingOrderTestIds.price}
            />
          </OrderSectionComponent>
        </View>
      )}
      <View style={styles.details}>
        <ManageOrderTabDetailsComponent {...props} />
      </View>
      <ManageOrderTabSLTPComponent {...props} />
    </View>
  );
});

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  fields: { gap: spacing[8] },
  // The line for messages above it is mostly empty.
  details: { marginTop: spacing[8], marginBottom: spacing[24] },
  locked: { pointerEvents: 'none' },
}));
