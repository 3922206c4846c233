import { format } from 'date-fns/format';
import { actionBound, makeObservable, observable, observableRef } from 'mobx';
import { getUses24HourClock } from '#/localisation/logic/timeFormats';
import { connectorNow } from '#/network/connector/connectorTime';
import { isGtdExpiryDateValid } from '../logic/expiry';

type Options = {
  /** The expiry that the order has so far. */
  getExpiry: () => Date | undefined;
  onConfirm: (expiry: Date) => void;
};

const HOUR_MS = 3_600_000;

/** A full hour, and at least one hour from now, so that the ticket can be finished before it. */
const suggestExpiry = (): Date => {
  const expiry = new Date(connectorNow() + HOUR_MS);
  expiry.setMinutes(60, 0, 0);
  return expiry;
};

/** The sheet in which the expiry of a pending order is chosen. The order learns of it when it is confirmed. */
export class CalendarModalViewModel {
  calendarModalVisible = false;
  showTimePicker = false;
  /** A moment and not a day and a time: where the clocks change, some times do not exist, and others come twice. */
  dateFromSelection = suggestExpiry();

  private readonly options: Options;

  constructor(options: Options) {
    this.options = options;
    makeObservable(this, {
      calendarModalVisible: observable,
      showTimePicker: observable,
      dateFromSelection: observableRef,
      onCalendarOpen: actionBound,
      onCalendarClose: actionBound,
      onCalendarReset: actionBound,
      onCalendarConfirm: actionBound,
      onDayPress: actionBound,
      onTimePickerPress: actionBound,
      onTimeChange: actionBound,
    });
  }

  get formattedSelectedDate(): string {
    return format(this.dateFromSelection, 'yyyy-MM-dd');
  }

  /** By the device's clock, without AM or PM. */
  get selectedTime(): string {
    return format(this.dateFromSelection, getUses24HourClock() ? 'HH:mm' : 'hh:mm');
  }

  get isAM(): boolean {
    return this.dateFromSelection.getHours() < 12;
  }

  onCalendarOpen(): void {
    const expiry = this.options.getExpiry();
    this.dateFromSelection = expiry && isGtdExpiryDateValid(expiry) ? expiry : suggestExpiry();
    this.showTimePicker = false;
    this.calendarModalVisible = true;
  }

  onCalendarClose(): void {
    this.calendarModalVisible = false;
  }

  onCalendarReset(): void {
    this.dateFromSelection = suggestExpiry();
  }

  /** Refuses a moment that has passed, and then gives false. */
  onCalendarConfirm(): boolean {
    if (!isGtdExpiryDateValid(this.dateFromSelection)) return false;
    this.options.onConfirm(this.dateFromSelection);
    this.calendarModalVisible = false;
    return true;
  }

  onDayPress({ year, month, day }: { year: number; month: number; day: number }): void {
    const expiry = new Date(this.dateFromSelection);
    expiry.setFullYear(year, month - 1, day);
    this.dateFromSelection = expiry;
  }

  onTimePickerPress(): void {
    this.showTimePicker = !this.showTimePicker;
  }

  onTimeChange(expiry: Date): void {
    this.dateFromSelection = expiry;
  }
}
