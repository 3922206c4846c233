/*
 * Draws the row in which a pending order gets, changes or loses its expiry date, together with the
 * calendar sheet for choosing it. Presses go to the model, and the row redraws from the model's
 * selectedExpiryDate: without a date it offers to add one, with a date it shows the date, a delete
 * button and room for an error. The calendar stays mounted beside the row and opens by its own
 * view model. The lapse of the date is watched by a separate small observer.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import type { CalendarModalViewModel } from '#/features/trading/view-models/CalendarModalViewModel';
import { useStrings } from '#/localisation/useStrings';
import { Pressable } from '#/platform/controls/Pressable';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { IconButtonView } from '#/ui-kit/components/inputs/IconButtonView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { FieldMessageView } from '../FieldMessageView';
import { CalendarModal } from './CalendarModal';

/**
 * Only the fields that the row uses, so any model with this shape fits.
 */
type OrderExpiryDateModel = {
  /**
   * While this is undefined the entire row is left out, label included.
   */
  readonly calendarModalViewModel: CalendarModalViewModel | undefined;
  /** Nothing for an order without an expiry. */
  readonly selectedExpiryDate: string | undefined;
  /**
   * Read in ExpiryMessage alone. Reading it in OrderExpiryDateComponent, even by destructuring,
   * would make the row and its calendar redraw with it.
   */
  readonly hasLapsed: boolean;
  readonly onExpiryDatePress: () => void;
  readonly onDeleteExpiryDatePress: () => void;
};

type OrderExpiryDateComponentProps = {
  model: OrderExpiryDateModel;
  /**
   * Also opens the spoken label of the button, as in "Good till: " followed by the date, or by
   * addDateLabel when there is none.
   */
  goodTillLabel: string;
  addDateLabel: string;
  calendarTitle: string;
  /**
   * The prefix of the ids in this row. The main button's id ends in editButton or addDateButton
   * depending on whether a date is set, so a test must look for the one that fits the state.
   */
  testId: string;
};

const ICON_SIZE = 16;

/** Follows the clock every second, and nothing else draws again with it. */
const ExpiryMessage = observer(
  ({ model, testId }: Pick<OrderExpiryDateComponentProps, 'model' | 'testId'>) => {
    // The text is passed on only once the date has lapsed. Before that the message is undefined,
    // though the field for it is already in place.
    const { orderLifetimeInvalid } = useStrings().portfolioScreen.orders.modifyOrderModal.toast;
    return (
      <View style={WHOLE_LINE}>
        <FieldMessageView
          testID={`${testId}.errorMessage`}
          message={model.hasLapsed ? orderLifetimeInvalid : undefined}
        />
      </View>
    );
  },
);

/** Until when a pending order stands, and the calendar in which that is chosen. */
export const OrderExpiryDateComponent = observer(
  ({ model, goodTillLabel, addDateLabel, calendarTitle, testId }: OrderExpiryDateComponentProps) => {
    // The hooks stand above the early return, because React needs them called in the same order on
    // every draw, also when there is no calendar model yet.
    const styles = useStyles();
    const deleteLabel = useStrings().watchlistsScreen.watchlistDetailScreen.options.manage.delete;
    const { calendarModalViewModel, selectedExpiryDate } = model;
    if (!calendarModalViewModel) return null;
    return (
      <View style={styles.row}>
        <TextView preset="Body/SM" style={styles.label}>
          {goodTillLabel}
        </TextView>
        <View style={styles.buttons}>
          {/* One button in both states, so that the calendar can hand the focus back to it. */}
          <Pressable
            testID={`${testId}.${selectedExpiryDate ? 'editButton' : 'addDateButton'}`}
            accessibilityRole="button"
            accessibilityLabel={`${goodTillLabel}: ${selectedExpiryDate ?? addDateLabel}`}
            hitSlop={TOUCH_MARGIN}
            onPress={model.onExpiryDatePress}
            style={({ pressed }) => [
              styles.button,
              selectedExpiryDate ? styles.outlined : styles.tonal,
              pressed && styles.pressed,
            ]}
          >
            {selectedExpiryDate ? (
              <>
                <TextView preset="Body/SM" style={styles.date}>
                  {selectedExpiryDate}
                </TextView>
                <IconView icon="Edit" size={ICON_SIZE} />
              </>
            ) : (
              <>
                <IconView icon="Clock" size={ICON_SIZE} />
                <TextView preset="Label/XS">{addDateLabel}</TextView>
              </>
            )}
          </Pressable>
          {selectedExpiryDate && (
            <IconButtonView
              testID={`${testId}.deleteButton`}
              accessibilityLabel={`${deleteLabel}: ${selectedExpiryDate}`}
              icon="Delete"
              size={ICON_SIZE}
              hitSlop={TOUCH_MARGIN}
              onPress={model.onDeleteExpiryDatePress}
              containerStyle={[styles.button, styles.tonal]}
            />
          )}
        </View>
        {selectedExpiryDate && <ExpiryMessage model={model} testId={testId} />}
        <CalendarModal
          title={calendarTitle}
          testId={`${testId}.calendarModal`}
          model={calendarModalViewModel}
        />
      </View>
    );
  },
);

/**
 * The row wraps, so a child of full width is pushed onto a line of its own below the label and the
 * buttons.
 */
const WHOLE_LINE = { width: '100%' } as const;

/** Half of the gap between the buttons, so that their areas only touch. */
const TOUCH_MARGIN = { top: 6, bottom: 6, left: 4, right: 4 };

/**
 * With a minHeight of 32 and a touch margin of 6 above and below, a button answers to presses over
 * a height of 44. The tonal and pressed styles keep a transparent border rather than none, so the
 * button does not change size between states. The pressed style is applied last and so overrides
 * the other two. A date keeps its left-to-right order in every language.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, stroke } }) => ({
  // The buttons go below the label before they squeeze it.
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: spacing[8] },
  label: { flexGrow: 1 },
  buttons: { flexDirection: 'row', alignItems: 'center', gap: spacing[8], marginStart: 'auto' },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[8],
    minHeight: 32,
    paddingHorizontal: spacing[8],
    borderWidth: stroke.xs,
    borderRadius: radius.sm,
  },
  tonal: { borderColor: colors.surface.transparent, backgroundColor: colors.surface.tonal.default },
  outlined: { borderColor: colors.stroke.primary },
  pressed: { borderColor: colors.surface.transparent, backgroundColor: colors.surface.tonal.bold },
  date: { fontVariant: ['tabular-nums'], writingDirection: 'ltr' },
}));
