/*
 * Shows a card with how long the order stands, further facts and the fees. It serves an order that
 * exists as well as a new one on its ticket, and picks the rows by whether the model has the key
 * `shownOrder`. The lifetime row opens two sheets: the list of kinds, whose visibility is local
 * state, and the calendar, which is run by a view model of its own. The kind chosen goes back to
 * the lifetime view model, from which the observers take the text to show.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { FeesDetail } from '#/features/fees/components/FeesDetail';
import { TooltipRoute } from '#/features/glossary/logic/TooltipRoute';
import { CalendarModal } from '#/features/order-entry/components/pending/CalendarModal';
import type { OrderLifetimeViewModel } from '#/features/trading/view-models/OrderLifetimeViewModel';
import { useModal } from '#/legacy-ui/components/modals/useModal';
import { Section } from '#/legacy-ui/components/sections/Section';
import { formatDateTime } from '#/localisation/logic/timeFormats';
import { useStrings } from '#/localisation/useStrings';
import { Pressable } from '#/platform/controls/Pressable';
import { ProtoOrvoTimeInForce } from '#/protocol/generated/enums';
import { IconButtonView } from '#/ui-kit/components/inputs/IconButtonView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { EditableOrder } from '../fields/EditableOrder';
import { DetailRow } from './DetailRow';
import { detailsTestIds as testIds } from './detailsTestIds';
import { OrderLifetimeModal } from './OrderLifetimeModal';

type OrderDetailsProps = {
  /**
   * Names only keys that both view models have, so either can be passed without a cast.
   * `dateLocale` and `isRTL` are not read directly below, where the whole model is handed to
   * `formatDateTime`.
   */
  model: EditableOrder<
    'dateLocale' | 'isMarketOrderDisplayed' | 'isRTL' | 'orderDetails' | 'orderLifetimeViewModel'
  >;
  /** Opens the trading terms. */
  onTooltipPress: (screen: string) => void;
};

/** Until when the order stands, and the two sheets in which that is chosen. */
const OrderLifetime = observer(({ lifetime }: { lifetime: OrderLifetimeViewModel }) => {
  const styles = useStyles();
  // Concerns the list of kinds alone. The calendar gets no such flag, only
  // `calendarModalViewModel`.
  const { isShowing, openModal, closeModal } = useModal();
  const { labels, options } = useStrings().tradingScreen.orderEntry.orderDetails;
  const { orderLifeTime, orderLifetimeType } = lifetime;
  const isForDay = orderLifetimeType === ProtoOrvoTimeInForce.TIME_IN_FORCE_DAY;
  // A text from the view model wins. If it is empty, the title of the kind stands in, which is
  // `goodTillDay` for a day order and `goodTillCancel` for the others.
  const text = orderLifeTime || (isForDay ? options.goodTillDay : options.goodTillCancel).title;
  // Built once for the two branches below. With an expiry date it is wrapped in a button that
  // leads to `onExpiryDatePress`. The other kinds have no date to pick, so there it is plain text,
  // and the edit icon beside it changes the kind in both cases.
  const value = (
    <TextView testID={`${testIds.orderLifetime}.value`} preset="Body/SM" align="right" style={styles.value}>
      {text}
    </TextView>
  );
  return (
    <View style={styles.lifetime}>
      {orderLifetimeType === ProtoOrvoTimeInForce.TIME_IN_FORCE_GTD ? (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`${options.goodTillDate.title}: ${text}`}
          hitSlop={TOUCH_MARGIN}
          onPress={lifetime.onExpiryDatePress}
          style={({ pressed }) => [styles.value, pressed && styles.pressed]}
        >
          {value}
        </Pressable>
      ) : (
        value
      )}
      <IconButtonView
        testID={testIds.buttons.edit}
        accessibilityLabel={`${labels.orderLifetime}: ${text}`}
        icon="Edit"
        size={16}
        hitSlop={TOUCH_MARGIN}
        onPress={openModal}
      />
      <OrderLifetimeModal
        isShowing={isShowing}
        closeModal={closeModal}
        tif={orderLifetimeType}
        handleOptionSelection={lifetime.onSelectOrderLifetimeType}
      />
      <CalendarModal
        testId={testIds.goodTillDatePickerModal}
        title={options.goodTillDate.title}
        model={lifetime.calendarModalViewModel}
      />
    </View>
  );
});

/** How long the order lives, and what else is worth knowing about it. */
export const OrderDetails = observer(({ model, onTooltipPress }: OrderDetailsProps) => {
  const styles = useStyles();
  const { labels, name } = useStrings().tradingScreen.orderEntry.orderDetails;
  // The lifetime row needs its view model and is left out for a market order. The rows after it
  // depend on the key `shownOrder`, not on its value: while an existing order is not there yet,
  // the row for its opening time stays with an empty value, instead of giving way to the contract
  // size and account of a ticket.
  const { isMarketOrderDisplayed, orderDetails, orderLifetimeViewModel } = model;
  return (
    <Section testID={testIds.name} title={name} containerStyle={styles.card}>
      {orderLifetimeViewModel && !isMarketOrderDisplayed && (
        <DetailRow
          testID={testIds.orderLifetime}
          label={labels.orderLifetime}
          onTooltipPress={() => onTooltipPress(TooltipRoute.OrderLifetime)}
          right={<OrderLifetime lifetime={orderLifetimeViewModel} />}
        />
      )}
      {'shownOrder' in model ? (
        <DetailRow
          testID={testIds.timeOpen}
          label={labels.timeOpen}
          right={model.shownOrder && formatDateTime(model.shownOrder.time, model)}
        />
      ) : (
        <>
          <DetailRow
            testID={testIds.contractSize}
            label={labels.contractSize}
            right={orderDetails?.orderSizeInfo}
          />
          <DetailRow
            testID={testIds.accountId}
            label={labels.accountId}
            right={orderDetails?.tradingAccountInfo}
          />
        </>
      )}
      <FeesDetail testID={testIds.name} containerStyle={styles.fees} />
    </Section>
  );
});

/**
 * Widens the area that reacts to a finger. An icon of 16 gets 16 + 14 + 14 = 44 in height and 16 +
 * 6 + 6 = 28 in width. The sides are narrower because the date and the icon are neighbours, and
 * larger margins could overlap. The constant can stand below the components because they read it
 * only when they render, after the module has run.
 */
const TOUCH_MARGIN = { top: 14, bottom: 14, left: 6, right: 6 };

/**
 * `flexShrink` on both the lifetime and its value lets a long text give way, so that the edit icon
 * keeps its place.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, stroke } }) => ({
  card: {
    width: '100%',
    padding: spacing[16],
    paddingBottom: 0,
    borderWidth: stroke.xs,
    borderColor: colors.stroke.primary,
    borderRadius: radius.sm,
  },
  lifetime: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: spacing[12] },
  value: { flexShrink: 1 },
  pressed: { opacity: 0.5 },
  fees: { paddingHorizontal: 0, borderBottomWidth: 0 },
}));
