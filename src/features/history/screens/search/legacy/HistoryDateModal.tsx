/*
 * Lets the user set the start or the end of the custom dates on wheels in a sheet. Turning the
 * wheels goes to the view model, and the header, which is one large button, asks the model to
 * confirm. When the model refuses, a toast names the date at the other end that stands in the way.
 * Closing the sheet removes that toast.
 */
import { observer } from 'mobx-react-lite';
import { EitherSheet } from '#/legacy-ui/components/modals/EitherSheet';
import { Pressable } from '#/platform/controls/Pressable';
import { useStores } from '#/root/useStores';
import { ToastType, VALIDATION_TOAST_VISIBILITY_DURATION } from '#/toasts/logic/toastOptions';
import { DateWheelsView } from '#/ui-kit/components/dates/DateWheelsView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { searchHistoryTestIds } from '../../../components/historyTestIds';
import { formatHistorySectionDate } from '../../../logic/groupByDay';
import { getHistoryStart, toSeconds } from '../../../logic/historyPeriods';
import type { SearchHistoryFilterViewModelLegacy } from '../../../view-models/legacy/SearchHistoryFilterViewModelLegacy';

const testIds = searchHistoryTestIds.date;
/**
 * One id serves both ends, so a hide always finds the refusal, whichever end it was about.
 */
const WRONG_DATE_TOAST = `${testIds.modal}.wrongDate`;

/** One end of the custom dates, on wheels. */
export const HistoryDateModal = observer(({ model }: { model: SearchHistoryFilterViewModelLegacy }) => {
  const styles = useStyles();
  const { localeStore, toastStore } = useStores();
  const texts = localeStore.strings.historyScreen.searchHistory.date;
  // These are read during the render so that the observer follows them; confirm works with the
  // values of that render.
  const { isDateVisible, editedEnd, date, dates } = model;
  const title = texts.title[editedEnd];

  const close = () => {
    // The toast lives outside the sheet and would otherwise stay behind once the sheet is closed.
    toastStore.hide(WRONG_DATE_TOAST);
    model.onClose();
  };
  const confirm = () => {
    // The old refusal goes first: a date that is accepted leaves none behind, and a second refusal
    // is shown afresh.
    toastStore.hide(WRONG_DATE_TOAST);
    if (model.onDateConfirm()) return;
    // The limit is the opposite end. With an end of 11 March, a start of 12 March is refused with
    // the start text followed by 11 March.
    const [limit, reason] =
      editedEnd === 'start'
        ? [dates.end, texts.modalToast.startDescription]
        : [dates.start, texts.modalToast.endDescription];
    const { dateFnsLocale: locale, isRTL } = localeStore;
    toastStore.show({
      id: WRONG_DATE_TOAST,
      type: ToastType.Error,
      title: texts.modalToast.title,
      description: `${reason} ${formatHistorySectionDate(toSeconds(limit), { locale, isRTL })}`,
      visibilityDuration: VALIDATION_TOAST_VISIBILITY_DURATION,
      // Another toast on screen must not keep this one away, or the button would seem dead.
      fromWs: true,
      props: { testID: WRONG_DATE_TOAST },
    });
  };

  // The latest date is taken anew at each render, so the wheels end at the present moment.
  // HistoryFilterModal reports to the same onSheetGone.
  return (
    <EitherSheet
      testID={testIds.modal}
      accessibilityLabel={title}
      visible={isDateVisible}
      onClose={close}
      onDismiss={model.onSheetGone}
      // A drag belongs to the wheels.
      enableContentPanningGesture={false}
      bottomInset={0}
      older={{ animationTiming: 200, style: styles.olderSheet }}
    >
      <Pressable
        testID={testIds.confirm}
        accessibilityRole="button"
        accessibilityLabel={`${title}, ${texts.confirm}`}
        onPress={confirm}
        style={styles.header}
      >
        <TextView testID={testIds.title} preset="Subheading/SM" style={styles.title}>
          {title}
        </TextView>
        <TextView preset="Label/MD" style={styles.confirm}>
          {texts.confirm}
        </TextView>
      </Pressable>
      <DateWheelsView
        testID={testIds.datePicker}
        date={date}
        minimumDate={getHistoryStart()}
        maximumDate={new Date()}
        locale={localeStore.locale}
        onDateChange={model.onDateChange}
      />
    </EitherSheet>
  );
});

const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  olderSheet: { padding: spacing[16], borderTopStartRadius: 0, borderTopEndRadius: 0 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: spacing[16],
    paddingBottom: spacing[16],
  },
  title: { flexShrink: 1 },
  confirm: { color: colors.text.brand.default },
}));
