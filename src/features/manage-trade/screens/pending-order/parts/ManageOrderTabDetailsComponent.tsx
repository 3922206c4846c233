import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { OrderExpiryDateComponent } from '#/features/order-entry/components/pending/OrderExpiryDateComponent';
import { DEFAULT_VALUE } from '#/features/trading/view-models/MarginDetailsViewModel';
import { Appearing } from '#/platform/animation/Appearing';
import { Pressable } from '#/platform/controls/Pressable';
import { NotEnoughMarginErrorView } from '#/ui-kit/components/banners/NotEnoughMarginErrorView';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { DetailRowView } from '../../../components/details/DetailRowView';
import { pendingOrderTestIds as testIds } from '../pendingOrderTestIds';
import type { ManageOrderTabProps } from './ManageOrderTabComponent';
import { OrderSectionComponent } from './OrderSectionComponent';

const LowMarginBanner = observer(({ model }: Pick<ManageOrderTabProps, 'model'>) => {
  const texts = model.strings.managePendingOrderScreen.manageOrderTab;
  return (
    <Appearing isShown={model.isLowMargin}>
      <NotEnoughMarginErrorView
        isCompact
        testID={testIds.lowMarginBanner}
        actionButtonTestID={testIds.addFundsButton}
        label={texts.notEnoughMargin}
        description={texts.reduceTradeSizeOrAddFunds}
        addFundsLabel={texts.addFunds}
        onAddFundsPress={model.onAddFundsPress}
      />
    </Appearing>
  );
});

/** How long the order waits, the market that it waits for, and what it takes of the account's money. */
export const ManageOrderTabDetailsComponent = observer((props: ManageOrderTabProps) => {
  const styles = useStyles();
  const { model } = props;
  const { marginDetails, orderLifetimeViewModel } = model;
  const texts = model.strings.managePendingOrderScreen.manageOrderTab;
  const getColor = () => (model.isLowMargin ? 'error' : undefined);
  return (
    <View style={styles.rows}>
      {orderLifetimeViewModel && (
        <OrderSectionComponent {...props} section="expiry">
          <OrderExpiryDateComponent
            model={orderLifetimeViewModel}
            goodTillLabel={texts.calendar.goodTill}
            addDateLabel={texts.calendar.addDate}
            calendarTitle={texts.calendar.calendarTitle}
            testId={testIds.calendar}
          />
        </OrderSectionComponent>
      )}
      <DetailRowView
        testID={testIds.currentPrice}
        label={texts.currentPrice}
        value={() => model.formattedMarketPrice ?? DEFAULT_VALUE}
      />
      <DetailRowView
        testID={testIds.marginRequired}
        label={
          <Pressable
            testID={testIds.marginRequiredLabel}
            accessibilityRole="button"
            hitSlop={styles.touchMargin}
            onPress={marginDetails.onTooltipPress}
            style={({ pressed }) => [styles.label, pressed && styles.pressed]}
          >
            <TextView preset="Body/SM" style={styles.labelText}>
              {texts.marginRequired}
            </TextView>
            <IconView icon="Information" size={12} tint={styles.iconColor} />
          </Pressable>
        }
        value={() => model.marginRequiredValue}
        valueColor={getColor}
      />
      <DetailRowView
        testID={testIds.availableMargin}
        label={texts.available}
        value={() => marginDetails.availableMargin}
        valueColor={getColor}
      />
      <LowMarginBanner model={model} />
    </View>
  );
});

const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  rows: { gap: spacing[8] },
  iconColor: colors.icon.secondary,
  touchMargin: spacing[12],
  label: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: spacing[4] },
  labelText: { flexShrink: 1 },
  pressed: { opacity: 0.5 },
}));
