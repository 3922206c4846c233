/*
 * Draws the size and the price of an order side by side, with their messages below and a sheet
 * that offers sizes. The fields and the sheet write to the stepper view models of `model`, so a
 * size typed and a size picked end in the same place, and both are followed by `trackLotEntry`. An
 * existing order and a new ticket share this code and differ in the title of the price.
 */
import { observer } from 'mobx-react-lite';
import { Keyboard, View } from 'react-native';
import { TooltipRoute } from '#/features/glossary/logic/TooltipRoute';
import { FieldMessageView } from '#/features/order-entry/components/FieldMessageView';
import { getFieldMessage } from '#/features/order-entry/components/getFieldMessage';
import { getLotsTexts } from '#/features/trading/logic/getLotsTexts';
import { PlusIconRoundedSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { useModal } from '#/legacy-ui/components/modals/useModal';
import { useStrings } from '#/localisation/useStrings';
import { spacing } from '#/ui-kit/tokens/layout';
import type { EditableOrder } from './EditableOrder';
import { fieldTestIds } from './fieldTestIds';
import { OrderField } from './OrderField';
import { type TrackedOrder, trackLotEntry } from './trackLotEntry';
import { UnitsPickerModal } from './UnitsPickerModal';
import { groupedSpinnerOptions } from './unitsOptions';

type OrderQuantityPriceProps = {
  model: TrackedOrder &
    EditableOrder<
      | 'isLimitOrder'
      | 'isMarketOrderDisplayed'
      | 'isSpreadBetAccount'
      | 'numericFormatterStore'
      | 'priceInput'
      | 'symbol'
    >;
  /** Which line of the chart is being dragged. Its field looks focused meanwhile. */
  activeDragLine?: 'price' | 'sl' | 'tp';
  /** Opens the trading terms. */
  onTooltipPress: (screen: string) => void;
};

const testIds = fieldTestIds.orderQuantityPrice;

/** How much a limit or stop order trades, and at which price. */
export const OrderQuantityPrice = observer(
  ({ model, activeDragLine, onTooltipPress }: OrderQuantityPriceProps) => {
    const { isShowing, openModal, closeModal } = useModal();
    const strings = useStrings();
    const { validationErrorMessages: messages, price: priceTexts } = strings.tradingScreen.orderEntry;
    const { limitPrice, stopPrice } = strings.managePendingOrderScreen.manageOrderTab;
    const { isMarketOrderDisplayed, isSpreadBetAccount, lotsInput, numericFormatterStore, symbol } = model;
    // Undefined leaves out the price field along with its message. That is so for a market order
    // and when the model has no price input, where null is turned into undefined.
    const priceInput = isMarketOrderDisplayed ? undefined : (model.priceInput ?? undefined);
    // This exit has to follow the hooks above, because React needs the same hooks in each render.
    // The code below can rely on both values.
    if (!lotsInput || !symbol) return null;

    const { label, placeholder } = getLotsTexts(strings, model);
    // Worked out in each render from the symbol and the current size. If the list is empty, the
    // icon that opens the sheet is not shown.
    const sizes = groupedSpinnerOptions(symbol, lotsInput.value);
    // In a spread bet account the size is a stake, so a missing one is worded differently.
    const lotsMessage = getFieldMessage(
      lotsInput,
      isSpreadBetAccount ? messages.missingStake : messages.missingLot,
    );
    // The first message row takes the size's message or, failing that, the price's. The second row
    // appears only if both exist: with just the price wrong, its message moves up into the first
    // row and is not shown twice.
    const priceMessage = priceInput && getFieldMessage(priceInput, messages.missingPrice);
    // Only an existing order names its price by its kind. A ticket uses the general title.
    const pendingTitle = model.isLimitOrder ? limitPrice : stopPrice;
    return (
      <View style={styles.block}>
        <View style={styles.fields}>
          <OrderField
            testIds={testIds.quantity}
            title={label}
            placeholder={placeholder}
            vm={lotsInput}
            message={lotsMessage}
            onBlur={() => trackLotEntry(model)}
            onTooltipPress={() => onTooltipPress(TooltipRoute.Lots)}
            RightIcon={PlusIconRoundedSVG}
            showRightIcon={sizes.length > 0}
            onRightIconPress={() => {
              Keyboard.dismiss();
              openModal();
            }}
          />
          {priceInput && (
            <OrderField
              testIds={testIds.price}
              title={'shownOrder' in model ? pendingTitle : priceTexts.title}
              placeholder={priceTexts.placeholder}
              vm={priceInput}
              message={priceMessage}
              isDragged={activeDragLine === 'price'}
            />
          )}
        </View>
        <FieldMessageView testID={testIds.error} message={lotsMessage ?? priceMessage} />
        {lotsMessage && priceMessage && <FieldMessageView testID={testIds.error} message={priceMessage} />}
        <UnitsPickerModal
          isShowing={isShowing}
          closeModal={closeModal}
          title={label}
          options={sizes}
          units={lotsInput.value}
          formatUnits={(units) => numericFormatterStore.formatNumber({ value: String(units) })}
          onUnitsChange={(units) => {
            // The size is set before it is tracked, so that `trackLotEntry` reads the model with
            // the new size. Nothing is blurred here, so the tracking done on blur has to be called
            // by hand.
            lotsInput.onValueChange(units);
            trackLotEntry(model);
            closeModal();
          }}
        />
      </View>
    );
  },
);

const styles = {
  // The room for a message is enough of a gap.
  block: { gap: spacing[4], marginBottom: -spacing[8] },
  fields: { flexDirection: 'row', gap: spacing[8] },
} as const;
