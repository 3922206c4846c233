/*
 * Draws the rows between the order's fields and its protections: expiry, market price, and the
 * margin needed and available, with a banner when the margin falls short. Values that change often
 * are handed to the rows as functions, so this component does not read them while it draws. The
 * warning colour of both margin rows and the banner follow the same isLowMargin flag, so they
 * agree with each other.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { OrderExpiryDateComponent } from '#/features/order-entry/components/pending/OrderExpiryDateComponent';
import { DEFAULT_VALUE } from '#/features/trading/view-models/MarginDetailsViewModel';
import { Appearing } from '#/platform/animation/Appearing';
import { NotEnoughMarginErrorView } from '#/ui-kit/components/banners/NotEnoughMarginErrorView';
import { spacing } from '#/ui-kit/tokens/layout';
import { DetailRowView } from '../../../components/details/DetailRowView';
import { InfoTabRowView } from '../../../components/info/InfoTabRowView';
import { pendingOrderTestIds as testIds } from '../pendingOrderTestIds';
import type { ManageOrderTabProps } from './ManageOrderTabComponent';
import { OrderSectionComponent } from './OrderSectionComponent';

/**
 * An observer of its own, so that a change of isLowMargin redraws the banner and not the rows
 * above it. The banner stays mounted inside Appearing, which is told by isShown whether to show
 * it.
 */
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
  const { model } = props;
  // The expiry row is left out when there is no orderLifetimeViewModel; the other rows stand
  // without it. The tooltip press goes to the same marginDetails that the margin modal beside the
  // tabs is given.
  const { marginDetails, orderLifetimeViewModel } = model;
  const texts = model.strings.managePendingOrderScreen.manageOrderTab;
  // A function and not a colour: reading isLowMargin here would make this component redraw with
  // it.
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
      <InfoTabRowView
        testID={testIds.marginRequired}
        label={texts.marginRequired}
        value={() => model.marginRequiredValue}
        valueColor={getColor}
        onPress={marginDetails.onTooltipPress}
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

/**
 * A plain object is enough, as the spacing comes from fixed tokens and no colour of the theme is
 * used.
 */
const styles = { rows: { gap: spacing[8] } };
