/*
 * Keeps the filters of the history search and the sheet that edits them. Opening the sheet takes
 * the applied filters as a draft, edits replace that draft, and only confirming hands it to the
 * owner through a callback. Closing just hides the sheet, and the next opening overwrites what was
 * left. The date wheels edit one end of the custom period at a time, each end bounding the other.
 */
import { action, computedStruct, makeObservable, observable, observableRef } from 'mobx';
import {
  HISTORY_FILTER_ALL,
  type HistoryOrderStatus,
  type HistoryOrderType,
  type HistoryPositionStatus,
  type HistoryTimePeriod,
  type HistoryType,
} from '../logic/historyFilters';
import {
  type ChosenDates,
  chooseDay,
  getDates,
  getHistoryStart,
  type HistoryDates,
} from '../logic/historyPeriods';

export type SearchHistoryFilters = {
  readonly timePeriod: HistoryTimePeriod;
  /** They count for the period "Custom". */
  readonly dates: ChosenDates;
  readonly type: HistoryType;
  readonly orderStatus: HistoryOrderStatus;
  readonly orderType: HistoryOrderType;
  readonly positionStatus: HistoryPositionStatus;
};

export const getNoFilters = (): SearchHistoryFilters => ({
  timePeriod: HISTORY_FILTER_ALL,
  dates: {},
  type: HISTORY_FILTER_ALL,
  orderStatus: HISTORY_FILTER_ALL,
  orderType: HISTORY_FILTER_ALL,
  positionStatus: HISTORY_FILTER_ALL,
});

/**
 * Dates are taken out first, since an object never equals the "all" value and would make every set
 * of filters count. Chosen dates alone therefore filter nothing.
 */
export const isFiltering = ({ dates: _dates, ...filters }: SearchHistoryFilters): boolean =>
  Object.values(filters).some((value) => value !== HISTORY_FILTER_ALL);

/** Tells what is filtered within a period. */
export const getFilterKey = ({
  type,
  orderStatus,
  orderType,
  positionStatus,
}: SearchHistoryFilters): string => [type, orderStatus, orderType, positionStatus].join(':');

/** The sheet in which a draft of filters is edited. The search offers all of them, and a tab those of its records. */
export class SearchHistoryFilterViewModel {
  isVisible = false;
  draft = getNoFilters();
  /** The end of the custom dates that the wheels show. */
  editingDateField: keyof HistoryDates = 'start';

  private readonly getApplied: () => SearchHistoryFilters;
  private readonly onApply: (filters: SearchHistoryFilters) => void;

  constructor(getApplied: () => SearchHistoryFilters, onApply: (filters: SearchHistoryFilters) => void) {
    this.getApplied = getApplied;
    this.onApply = onApply;
    // The draft is observed by reference: MobX notices a new object but no change inside the old
    // one. The dates are compared by structure, so a recomputed but equal pair wakes no observer.
    makeObservable(this, {
      isVisible: observable,
      draft: observableRef,
      editingDateField: observable,
      dates: computedStruct,
      onOpen: action,
      onClose: action,
      onReset: action,
      onConfirm: action,
      onDraftChange: action,
      onDateFieldPress: action,
      onPickerDateChange: action,
    });
  }

  get dates(): HistoryDates {
    return getDates(this.draft.dates);
  }

  get pickerDate(): Date {
    return this.dates[this.editingDateField];
  }

  get minimumDate(): Date {
    return this.editingDateField === 'end' ? this.dates.start : getHistoryStart();
  }

  get maximumDate(): Date {
    return this.editingDateField === 'start' ? this.dates.end : new Date();
  }

  readonly onOpen = (): void => {
    // The draft starts as the applied object itself, not a copy. Edits must replace it, or they
    // would take effect without being confirmed.
    this.draft = this.getApplied();
    this.editingDateField = 'start';
    this.isVisible = true;
  };

  readonly onClose = (): void => {
    this.isVisible = false;
  };

  readonly onReset = (): void => {
    this.draft = getNoFilters();
  };

  readonly onConfirm = (): void => {
    this.onApply(this.draft);
    this.isVisible = false;
  };

  readonly onDraftChange = (changes: Partial<SearchHistoryFilters>): void => {
    const { timePeriod, dates, type } = this.draft;
    // The other filters mean something for one type only.
    const isOtherType = changes.type !== undefined && changes.type !== type;
    const kept = isOtherType ? { ...getNoFilters(), timePeriod, dates } : this.draft;
    // The changes are spread last and win over the reset. From orders with status "Filled", a
    // change to "Positions" gives status "All" but keeps the period and its dates.
    this.draft = { ...kept, ...changes };
    if (changes.timePeriod) this.editingDateField = 'start';
  };

  readonly onDateFieldPress = (field: keyof HistoryDates): void => {
    this.editingDateField = field;
  };

  readonly onPickerDateChange = (day: Date): void => {
    // This passes on the dates as chosen, not the completed pair from the getter, so chooseDay can
    // tell which ends were set.
    this.draft = { ...this.draft, dates: chooseDay(this.draft.dates, this.editingDateField, day) };
  };
}
