import { action, actionBound, makeObservable, observable, observableRef } from 'mobx';
import { formatDateTime } from '#/localisation/logic/timeFormats';
import { ProtoOrvoTimeInForce } from '#/protocol/generated/enums';
import { isGtdExpiryDateValid } from '../logic/expiry';
import { CalendarModalViewModel } from './CalendarModalViewModel';

const { TIME_IN_FORCE_DAY, TIME_IN_FORCE_GTC, TIME_IN_FORCE_GTD } = ProtoOrvoTimeInForce;

const timeHourMinuteFormat = 'HH:mm';
/** Time for the sheet that offers the kinds of lifetime to go before the calendar comes. */
const CALENDAR_DELAY_MS = 500;

type Dependencies = { readonly localeStore: Parameters<typeof formatDateTime>[1] };

export type OrderLifetimeParams = {
  initialTif?: ProtoOrvoTimeInForce;
  /** An ISO text, for an order that is good till a date. */
  initialExpireDate?: string;
};

const parseExpiry = (text: string | undefined): Date | undefined => {
  const expiry = text ? new Date(text) : undefined;
  return Number.isNaN(expiry?.getTime()) ? undefined : expiry;
};

/** How long a pending order lives: till it is cancelled, till the end of the day, or till a moment of the user's. */
export class OrderLifetimeViewModel {
  readonly calendarModalViewModel = new CalendarModalViewModel({
    getExpiry: () => this.expiry,
    onConfirm: (expiry) => this.select(TIME_IN_FORCE_GTD, expiry),
  });

  /** When the user last chose a kind of lifetime, by `performance.now()`. */
  chosenAt = Number.NEGATIVE_INFINITY;

  private _orderLifetimeType: ProtoOrvoTimeInForce = TIME_IN_FORCE_GTC;
  private expiry: Date | undefined = undefined;
  private opening: ReturnType<typeof setTimeout> | undefined;
  private readonly stores: Dependencies;

  constructor(stores: Dependencies, { initialTif, initialExpireDate }: OrderLifetimeParams = {}) {
    this.stores = stores;
    if (initialTif === TIME_IN_FORCE_DAY) this._orderLifetimeType = initialTif;
    if (initialTif === TIME_IN_FORCE_GTD) {
      this._orderLifetimeType = initialTif;
      this.expiry = parseExpiry(initialExpireDate);
    }
    makeObservable<this, '_orderLifetimeType' | 'expiry' | 'select'>(this, {
      _orderLifetimeType: observable,
      expiry: observableRef,
      select: action,
      onSelectOrderLifetimeType: actionBound,
      onExpiryDatePress: actionBound,
      onDeleteExpiryDatePress: actionBound,
    });
  }

  get orderLifetimeType(): ProtoOrvoTimeInForce {
    return this._orderLifetimeType;
  }

  /** The moment that the user has set, in the device's time zone. When the broker's day ends, it does not know. */
  get orderLifeTime(): string {
    return this.expiry
      ? formatDateTime(this.expiry.getTime() / 1000, this.stores.localeStore, timeHourMinuteFormat)
      : '';
  }

  get selectedExpiryDate(): string | undefined {
    return this.orderLifeTime || undefined;
  }

  /** What a new order is sent with. */
  get timeInForce(): ProtoOrvoTimeInForce {
    const lacksExpiry = this._orderLifetimeType === TIME_IN_FORCE_GTD && !this.expiry;
    return lacksExpiry ? TIME_IN_FORCE_GTC : this._orderLifetimeType;
  }

  get expireDateString(): string | undefined {
    return this.expiry?.toISOString();
  }

  /** Good till a moment that no longer lies ahead, or that was never set. Observed every second. */
  get hasLapsed(): boolean {
    if (this._orderLifetimeType !== TIME_IN_FORCE_GTD) return false;
    return !this.expiry || !isGtdExpiryDateValid(this.expiry);
  }

  onExpiryDatePress(): void {
    this.calendarModalViewModel.onCalendarOpen();
  }

  onDeleteExpiryDatePress(): void {
    this.onSelectOrderLifetimeType(TIME_IN_FORCE_GTC);
  }

  /** A choice of "good till a date" counts only once the date is confirmed. */
  onSelectOrderLifetimeType(type: ProtoOrvoTimeInForce): void {
    clearTimeout(this.opening);
    this.chosenAt = performance.now();
    if (type === TIME_IN_FORCE_GTC || type === TIME_IN_FORCE_DAY) this.select(type);
    if (type === TIME_IN_FORCE_GTD) this.opening = setTimeout(this.onExpiryDatePress, CALENDAR_DELAY_MS);
  }

  private select(type: ProtoOrvoTimeInForce, expiry?: Date): void {
    this._orderLifetimeType = type;
    this.expiry = expiry;
  }
}
