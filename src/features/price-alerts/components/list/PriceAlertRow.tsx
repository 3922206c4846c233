/*
 * Shows one alert as a pressable part with side, price, note and date, followed by a button to set
 * a fired alert anew and one to remove it. The row keeps no state: it asks the model whether this
 * alert is being recreated and hands each press back with the whole alert. While the model says
 * yes, opening and removing are disabled and a spinner stands in for the retry button, so no
 * second action can start from the row.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { dateFormats, dateFormatter } from '#/localisation/logic/dateFormatter';
import { useStrings } from '#/localisation/useStrings';
import { Pressable } from '#/platform/controls/Pressable';
import { SpinnerView } from '#/ui-kit/components/buttons/SpinnerView';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { IconButtonView } from '#/ui-kit/components/inputs/IconButtonView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { PriceAlertListItem } from '../../logic/priceAlertItems';
import type { PriceAlertRowActions } from '../../view-models/PriceAlertRowActions';
import { priceAlertTestIds } from './priceAlertTestIds';
import { RepeatIcon } from './RepeatIcon';

/**
 * The alert is plain data, while the model brings what changes around it and what its presses do.
 */
type PriceAlertRowProps = {
  priceAlert: PriceAlertListItem;
  /**
   * Asked for the busy state during rendering, and called with the alert on a press. The methods
   * are called on the model itself, so they needn't be bound for this row.
   */
  model: PriceAlertRowActions;
  /**
   * For a list of one, where a line would divide nothing. Left out, the separator is drawn.
   */
  hideSeparator?: boolean;
};

const testIds = priceAlertTestIds.priceAlertRow;
/**
 * One size for the bell, the repeat mark, the spinner and both buttons. As the spinner is as large
 * as the retry icon and sits in the same box, the row doesn't shift when one replaces the other.
 */
const ICON_SIZE = 16;

/** One price alert. Its buttons stand beside the part that opens it, so that screen readers reach both. */
export const PriceAlertRow = observer(({ priceAlert, model, hideSeparator = false }: PriceAlertRowProps) => {
  const styles = useStyles();
  // `type` here is a group of strings, not the alert's own type, which is why that one is read as
  // `priceAlert.type` below.
  const { actions, buyPrice, dialogs, sellPrice, type } = useStrings().priceAlerts;
  const { description, id, price, repeatable, triggered, triggeredDate } = priceAlert;
  // Whatever isn't 'ASK' is shown as a sell, in wording and in colour alike.
  const isBuy = priceAlert.type === 'ASK';
  // Also ends the labels of both icon buttons, so that a screen reader tells the buttons of one
  // row from those of the next. A BID alert at 1.1 gives "Sell price: 1.1" in English.
  const title = `${isBuy ? buyPrice : sellPrice}: ${price}`;
  // Asked by id and inside the observer, so that the row can follow observable state that the
  // model reads for its answer.
  const isBusy = model.isRecreatingTriggeredAlert(id);
  // The recreate slot is there for alerts that have fired and don't repeat, since a repeatable one
  // goes on by itself. The `!!` before the note and the date matters: an empty string or a 0 left
  // as a bare child would not be drawn as nothing by React Native, but as text outside a text
  // component.
  return (
    <View style={[styles.row, !hideSeparator && styles.separated]}>
      <Pressable
        testID={testIds.container}
        accessibilityRole="button"
        // What is just being set anew will be another alert.
        disabled={isBusy}
        onPress={() => model.onPriceAlertPress(priceAlert)}
        style={({ pressed }) => [styles.main, pressed && styles.pressed]}
      >
        <View style={[styles.side, isBuy ? styles.buy : styles.sell]}>
          <IconView icon="Bell" size={ICON_SIZE} tint={isBuy ? styles.buyTint : styles.sellTint} />
        </View>
        <View style={styles.texts}>
          <View style={styles.titleLine}>
            <TextView testID={testIds.title} preset="Label/SM" style={styles.title}>
              {title}
            </TextView>
            {repeatable && (
              <View
                testID={testIds.recurringIcon}
                accessibilityRole="image"
                accessibilityLabel={type.recurring}
              >
                <RepeatIcon width={ICON_SIZE} height={ICON_SIZE} stroke={styles.iconTint} />
              </View>
            )}
          </View>
          {!!description && (
            <TextView preset="Body/XS" color="secondary" numberOfLines={1}>
              {description}
            </TextView>
          )}
          {!!triggeredDate && (
            <TextView preset="Body/XXS" color="secondary">
              {dateFormatter(new Date(triggeredDate).toISOString(), dateFormats.dayTimeNumbersDashedFull)}
            </TextView>
          )}
        </View>
      </Pressable>
      {triggered && !repeatable && (
        <View style={styles.button}>
          {isBusy ? (
            <SpinnerView size={ICON_SIZE} />
          ) : (
            <IconButtonView
              testID={testIds.retriggerButton}
              accessibilityLabel={`${actions.createAlertButtonLabel}, ${title}`}
              icon="Retry"
              size={ICON_SIZE}
              hitSlop={styles.slop}
              containerStyle={styles.button}
              onPress={() => model.onRecreatePriceAlertPress(priceAlert)}
            />
          )}
        </View>
      )}
      <IconButtonView
        testID={testIds.removeButton}
        accessibilityLabel={`${dialogs.removeButton}, ${title}`}
        icon="CloseThin"
        size={ICON_SIZE}
        strokeWidth={1}
        hitSlop={styles.slop}
        disabled={isBusy}
        containerStyle={[styles.button, styles.badge]}
        onPress={() => model.onDeletePriceAlertPress(priceAlert)}
      />
    </View>
  );
});

/**
 * Not all entries are styles: `buyTint`, `sellTint` and `iconTint` are colours for the icons, and
 * `slop` is a touch margin. The sideways slop is tied to the row's `gap`; widen one without the
 * other and the touch areas of neighbouring buttons may overlap.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, stroke } }) => {
  const { green, red } = colors.surface.accent;
  return {
    row: { flexDirection: 'row', alignItems: 'center', gap: spacing[16] },
    separated: { borderBottomWidth: stroke.xs, borderColor: colors.stroke.secondary },
    main: {
      flex: 1,
      flexDirection: 'row',
      alignItems: 'center',
      gap: spacing[12],
      paddingVertical: spacing[12],
    },
    pressed: { opacity: 0.7 },
    side: {
      width: spacing[32],
      height: spacing[32],
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: radius.pill,
    },
    buy: { backgroundColor: green.subtler },
    sell: { backgroundColor: red.subtler },
    buyTint: colors.icon.positive.default,
    sellTint: colors.icon.negative.default,
    texts: { flex: 1, gap: spacing[2] },
    titleLine: { flexDirection: 'row', alignItems: 'center', gap: spacing[8] },
    title: { flexShrink: 1 },
    iconTint: colors.icon.secondary,
    button: { width: spacing[24], height: spacing[24], alignItems: 'center', justifyContent: 'center' },
    badge: { borderRadius: radius.pill, backgroundColor: colors.surface.tonal.default },
    // As far as half the way to the next button.
    slop: { top: spacing[12], bottom: spacing[12], left: spacing[8], right: spacing[8] },
  };
});
