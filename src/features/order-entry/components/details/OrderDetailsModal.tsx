/*
 * Lists what an order comes to in a bottom sheet, and lets the size, the exposure and the
 * overnight interest unfold into a box of further lines. Visibility, open flags and figures all
 * come from the view model, and presses go back to its handlers, so nothing is stored here.
 * Figures are mostly handed down as functions and resolved inside the small observer that draws
 * them. A moving price thus redraws its own text and leaves the sheet and its rows alone.
 */
import { observer } from 'mobx-react-lite';
import type { PropsWithChildren } from 'react';
import { View } from 'react-native';
import type { OrderDetailsViewModel } from '#/features/trading/view-models/OrderDetailsViewModel';
import { useStrings } from '#/localisation/useStrings';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { OrderDetailsTitleValueView } from './OrderDetailsTitleValueView';
import { orderDetailsTestIds } from './orderDetailsTestIds';

/**
 * Rows take the whole model, not its figures, so that each observable is read as far down as
 * possible. Reading a figure in the sheet and passing it on would redraw the sheet with every
 * change.
 */
type RowProps = { vm: OrderDetailsViewModel };

const testIds = orderDetailsTestIds.modal;

/**
 * Frames the lines of an opened row. The rows create it only while their open flag is set, so a
 * closed row leaves no empty frame behind.
 */
const DetailBoxView = ({ children }: PropsWithChildren) => <View style={useStyles().box}>{children}</View>;

/**
 * While closed, this observer follows the open flag and leaves the size itself to the figure under
 * it. Once open it also reads the info text directly, so a change of that text redraws the whole
 * row.
 */
const OrderSizeInfo = observer(({ vm }: RowProps) => (
  <OrderDetailsTitleValueView
    testID={testIds.orderSize}
    title={useStrings().orderEntryScreen.orderDetails.modal.orderSize.label}
    value={() => vm.orderSize}
    isOpen={vm.isOrderSizeDetailsOpen}
    onPress={vm.onHandleOrderSizeDetails}
  >
    {vm.isOrderSizeDetailsOpen && (
      <DetailBoxView>
        <TextView preset="Body/XS" color="secondary" align="right">
          {vm.orderSizeInfo}
        </TextView>
      </DetailBoxView>
    )}
  </OrderDetailsTitleValueView>
));

/**
 * Opens into quantity, price and total trade value. A last line without a title repeats the
 * exposure of the line above the box, and is left out when the model hides the account currency.
 * The inner lines get no press handler, so they are plain text and cannot unfold further.
 */
const ExposureInfo = observer(({ vm }: RowProps) => {
  const { label, price, quantity, tradeSize } = useStrings().orderEntryScreen.orderDetails.modal.exposure;
  // The inner lines extend this id, and each line adds its own ending: the quantity is found under
  // the exposure id followed by ".quantity.value".
  const id = testIds.exposure;
  return (
    <OrderDetailsTitleValueView
      testID={id}
      title={label}
      value={() => vm.exposureValue}
      isOpen={vm.isExposureDetailsOpen}
      onPress={vm.onHandleExposureDetails}
    >
      {vm.isExposureDetailsOpen && (
        <DetailBoxView>
          <OrderDetailsTitleValueView testID={`${id}.quantity`} title={quantity} value={() => vm.orderSize} />
          <OrderDetailsTitleValueView testID={`${id}.price`} title={price} value={() => vm.priceValue} />
          <OrderDetailsTitleValueView
            testID={`${id}.totalTradeValue`}
            title={tradeSize}
            value={() => vm.totalTradeValue}
          />
          {!vm.hideAccountCurrency && (
            <OrderDetailsTitleValueView testID={`${id}.accountCurrency`} value={() => vm.exposureValue} />
          )}
        </DetailBoxView>
      )}
    </OrderDetailsTitleValueView>
  );
});

/**
 * The text is read here and not in a function, because it decides whether the row exists at all.
 * With undefined or an empty text the row is null, and the list shows no title without a figure.
 */
const CommissionsInfo = observer(({ vm }: RowProps) => {
  const title = useStrings().orderEntryScreen.orderDetails.modal.commissions;
  return vm.commissionsInfo ? (
    <OrderDetailsTitleValueView testID={testIds.commissions} title={title} value={vm.commissionsInfo} />
  ) : null;
});

/**
 * The daily rate stands beside the interest on the closed line, and once more under its own title
 * in the box. The line titled trade size shows the exposure value, not the order size.
 */
const OvernightInterestInfo = observer(({ vm }: RowProps) => {
  const styles = useStyles();
  const { orderEntryScreen, instrumentScreen } = useStrings();
  const texts = orderEntryScreen.orderDetails.modal.overnightInterest;
  // As with the exposure, this id is the stem for the ids of the lines in the box.
  const id = testIds.overnightInterest;
  return (
    <OrderDetailsTitleValueView
      testID={id}
      title={`${texts.label} ${instrumentScreen.quickTradeModal.estimated}`}
      value={() => vm.interest}
      extraValue={() => vm.dailyInterestRate}
      isOpen={vm.isOvernightInterestDetailsOpen}
      onPress={vm.onHandleOvernightInterestDetails}
    >
      {vm.isOvernightInterestDetailsOpen && (
        <DetailBoxView>
          <OrderDetailsTitleValueView
            testID={`${id}.tradeSize`}
            title={texts.tradeSize}
            value={() => vm.exposureValue}
          />
          <OrderDetailsTitleValueView
            testID={`${id}.dailyInterestRate`}
            title={texts.dailyInterestRateEstimated}
            value={() => vm.dailyInterestRate}
          />
          <View style={styles.explanation}>
            <TextView preset="Body/XS" color="secondary">
              {texts.info}
            </TextView>
          </View>
        </DetailBoxView>
      )}
    </OrderDetailsTitleValueView>
  );
});

/** What the order comes to. Some of its lines open to show how. */
export const OrderDetailsModal = observer(({ vm }: RowProps) => {
  const styles = useStyles();
  const texts = useStrings().orderEntryScreen.orderDetails.modal;
  // Apart from handlers, the visibility is all that this render reads from the model. The figures
  // wait in functions or in the observers of the rows.
  return (
    <BottomSheetView
      testID={testIds.root}
      visible={vm.orderDetailsModalVisible}
      onClose={vm.onHandleCloseModal}
      headerTitle={texts.title}
      bottomInset={0}
      contentStyle={styles.rows}
    >
      <OrderSizeInfo vm={vm} />
      <ExposureInfo vm={vm} />
      <OrderDetailsTitleValueView
        testID={testIds.leverage}
        title={texts.leverage}
        value={() => vm.leverageValue}
      />
      <OrderDetailsTitleValueView
        testID={testIds.marginRequired}
        title={texts.marginRequired}
        value={() => vm.marginValue}
      />
      <CommissionsInfo vm={vm} />
      <OvernightInterestInfo vm={vm} />
      <OrderDetailsTitleValueView
        testID={testIds.tradingAccount}
        title={texts.tradingAccount}
        value={() => vm.tradingAccountInfo}
      />
    </BottomSheetView>
  );
});

/**
 * The gap between rows belongs together with the touch margin of a pressable line, which reaches
 * half of it up and down. A smaller gap would let the touch areas of two neighbours overlap.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, stroke } }) => ({
  rows: { gap: spacing[16] },
  box: {
    gap: spacing[8],
    padding: spacing[12],
    borderWidth: stroke.xs,
    borderColor: colors.stroke.primary,
    borderRadius: radius.sm,
  },
  explanation: { padding: spacing[12], borderRadius: radius.sm, backgroundColor: colors.surface.secondary },
}));
