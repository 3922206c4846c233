/*
 * Shows a bottom sheet with a calendar, a time field with its wheels, and buttons to confirm or
 * reset. The chosen date, the visibility of the sheet and that of the wheels live in the view
 * model; only measured heights and a jump counter are kept here. Confirming asks the model first
 * and shows an error toast if it refuses. Closing and confirming both hide that toast first, so an
 * old error does not outlive the attempt it belongs to.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { type ScrollViewInstance, useWindowDimensions, View } from 'react-native';
import type { CalendarModalViewModel } from '#/features/trading/view-models/CalendarModalViewModel';
import { useStores } from '#/root/useStores';
import { ToastType, VALIDATION_TOAST_VISIBILITY_DURATION } from '#/toasts/logic/toastOptions';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { buildDatePickerMarkedDates } from '#/ui-kit/components/dates/buildDatePickerMarkedDates';
import { FIRST_DAY_SUNDAY, getToday } from '#/ui-kit/components/dates/calendarDates';
import { DatePickerView } from '#/ui-kit/components/dates/DatePickerView';
import { useMeasuredHeight } from '#/ui-kit/components/layout/useComponentSize';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { SheetScrollView } from '#/ui-kit/components/sheets/SheetParts';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { CalendarTimeInputComponent } from './CalendarTimeInputComponent';
import { calendarTestIds } from './calendarTestIds';

type CalendarModalProps = { title: string; testId: string; model: CalendarModalViewModel };

/** By then the sheet has grown to hold the wheels. */
const GROWTH_MS = 500;
/** Of a phone that lies on its side. Its buttons stand side by side, to leave room for the calendar. */
const LOW_WINDOW = 480;

/** The sheet in which a day and a time are chosen for an order to expire at. */
export const CalendarModal = observer(({ title, testId, model }: CalendarModalProps) => {
  const styles = useStyles();
  const { localeStore, toastStore } = useStores();
  const texts = localeStore.strings.calendar;
  // The footer is laid over the scrolled content, and the header's height is measured as well.
  // Both heights become padding of the scroll view, so that the first and last lines can be
  // scrolled clear of them.
  const [headerHeight, onHeaderLayout] = useMeasuredHeight();
  const [footerHeight, onFooterLayout] = useMeasuredHeight();
  // Counts the resets. A new number reaches the date picker even when the reset leaves the
  // selected date as it was, which the date alone could not signal.
  const [jumpToken, setJumpToken] = useState(0);
  // The hook draws the sheet again when the window turns. A height of 390 puts the buttons in one
  // row; at exactly 480 they are still stacked.
  const isLow = useWindowDimensions().height < LOW_WINDOW;
  const { calendarModalVisible, formattedSelectedDate, showTimePicker } = model;

  const body = useRef<ScrollViewInstance>(null);
  // Opening the wheels adds them at the bottom of the content, so the sheet scrolls down to them
  // once it has grown. If they close or the sheet unmounts within the 500 ms, the cleanup cancels
  // the scroll.
  useEffect(() => {
    if (!showTimePicker) return undefined;
    const scrolling = setTimeout(() => body.current?.scrollToEnd(), GROWTH_MS);
    return () => clearTimeout(scrolling);
  }, [showTimePicker]);

  // A fixed id lets hide find the toast that confirm showed. It carries testId, so calendars with
  // different test ids do not hide each other's toasts.
  const id = `${testId}.wrongDateValidationToast`;
  const close = () => {
    // On the ticket it would speak of the order.
    toastStore.hide(id);
    model.onCalendarClose();
  };
  const confirm = () => {
    toastStore.hide(id);
    // A truthy answer means that the model took the date, and nothing more is done here. Closing
    // the sheet is left to the model, as its visibility is read from there.
    if (model.onCalendarConfirm()) return;
    toastStore.show({
      id,
      type: ToastType.Error,
      title: texts.validationDateError,
      description: texts.validationDateInPast,
      visibilityDuration: VALIDATION_TOAST_VISIBILITY_DURATION,
      // Another toast on screen must not keep this one away, or the button would seem dead.
      fromWs: true,
      props: { testID: id },
    });
  };
  // The counter only has to differ from its last value, so it goes from 0 to 1 to 2 and is never
  // set back.
  const reset = () => {
    setJumpToken(jumpToken + 1);
    model.onCalendarReset();
  };

  return (
    <BottomSheetView
      testID={`${testId}.${calendarTestIds.screen}`}
      visible={calendarModalVisible}
      onClose={close}
      headerTitle={title}
      onHeaderLayout={onHeaderLayout}
      scrollable
      enableOverDrag={false}
      // A drag on the wheels turns them, and would otherwise pull the sheet.
      enableContentPanningGesture={!showTimePicker}
      bottomInset={0}
    >
      <SheetScrollView
        ref={body}
        showsVerticalScrollIndicator={false}
        bounces={false}
        contentContainerStyle={{ paddingTop: headerHeight, paddingBottom: footerHeight }}
      >
        <DatePickerView
          key={localeStore.locale}
          testID={`${testId}.${calendarTestIds.dateSelection}`}
          selectedDate={formattedSelectedDate}
          jumpToken={jumpToken}
          minDateFormatted={getToday()}
          firstDay={FIRST_DAY_SUNDAY}
          showSixWeeks={false}
          hideExtraDays
          markedDates={(color) => buildDatePickerMarkedDates(color, formattedSelectedDate)}
          onDayPress={model.onDayPress}
        />
        <CalendarTimeInputComponent testId={`${testId}.${calendarTestIds.timeInput}`} model={model} />
      </SheetScrollView>
      <View onLayout={onFooterLayout} style={[styles.footer, isLow && styles.line]}>
        <ButtonView
          testID={`${testId}.${calendarTestIds.confirmButton}`}
          text={texts.confirm}
          onPress={confirm}
          style={isLow && styles.half}
        />
        <ButtonView
          testID={`${testId}.${calendarTestIds.resetButton}`}
          variant="outline"
          text={texts.reset}
          onPress={reset}
          style={isLow && styles.half}
        />
      </View>
    </BottomSheetView>
  );
});

/**
 * The sheet is given a bottomInset of 0, so the footer adds the device's safe area itself.
 * paddingBottom overrides padding for that one side. The footer needs its own background because
 * the content scrolls beneath it.
 */
const useStyles = makeStyles(({ theme: { colors, spacing }, safePaddings }) => ({
  footer: {
    position: 'absolute',
    bottom: 0,
    start: 0,
    end: 0,
    gap: spacing[8],
    padding: spacing[16],
    paddingBottom: spacing[16] + safePaddings.paddingBottom,
    backgroundColor: colors.surface.primary,
  },
  line: { flexDirection: 'row' },
  half: { flex: 1 },
}));
