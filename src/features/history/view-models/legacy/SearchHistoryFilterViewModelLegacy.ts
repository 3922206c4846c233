import { endOfDay } from 'date-fns/endOfDay';
import { startOfDay } from 'date-fns/startOfDay';
import { action, makeObservable, observable, observableRef } from 'mobx';
import type { HistoryTimePeriod, HistoryType } from '../../logic/historyFilters';
import { getDefaultDates, type HistoryDates } from '../../logic/historyPeriods';
import type { HistoryOrderStatusLegacy } from '../../logic/legacy/endedRecords';
import { getWidestChoice, type SearchChoice } from '../../stores/legacy/SearchFiltersLegacy';

type Sheet = 'filter' | 'date';

/**
 * The draft of the older search's filters, and the two sheets in which it is edited. One opens when the other has gone,
 * so that they are never on screen together.
 */
export class SearchHistoryFilterViewModelLegacy {
  draft = getWidestChoice();
  /** Which end of the custom dates is being chosen, and its day on the wheels. */
  editedEnd: keyof HistoryDates = 'start';
  date = new Date();

  private wantedSheet: Sheet | undefined = undefined;
  /** It may be on its way out. */
  private sheetOnScreen: Sheet | undefined = undefined;

  private readonly getApplied: () => SearchChoice;
  private readonly onApply: (choice: SearchChoice) => void;

  constructor(getApplied: () => SearchChoice, onApply: (choice: SearchChoice) => void) {
    this.getApplied = getApplied;
    this.onApply = onApply;
    makeObservable<this, 'wantedSheet' | 'sheetOnScreen' | 'change'>(this, {
      draft: observableRef,
      editedEnd: observable,
      date: observableRef,
      wantedSheet: observable,
      sheetOnScreen: observable,
      onFilterOpen: action,
      onClose: action,
      onSheetGone: action,
      onReset: action,
      onConfirm: action,
      onDatePress: action,
      onDateChange: action,
      onDateConfirm: action,
      change: action,
    });
  }

  get isFilterVisible(): boolean {
    return this.isVisible('filter');
  }

  get isDateVisible(): boolean {
    return this.isVisible('date');
  }

  readonly onFilterOpen = (): void => {
    // A date that was just chosen may be on its way into the draft's sheet.
    if (!this.wantedSheet) {
      const applied = this.getApplied();
      this.draft = applied.timePeriod === 'Custom' ? applied : { ...applied, dates: getDefaultDates() };
    }
    this.open('filter');
  };

  /** Closes the sheet that is open. What was not applied is forgotten. */
  readonly onClose = (): void => {
    this.wantedSheet = undefined;
  };

  readonly onSheetGone = (): void => {
    this.sheetOnScreen = this.wantedSheet;
  };

  readonly onTimePeriodChange = (timePeriod: HistoryTimePeriod): void => this.change({ timePeriod });

  readonly onTypeChange = (type: HistoryType): void => this.change({ type });

  readonly onOrderStatusChange = (orderStatus: HistoryOrderStatusLegacy): void =>
    this.change({ orderStatus });

  readonly onReset = (): void => {
    this.draft = getWidestChoice();
  };

  readonly onConfirm = (): void => {
    this.onApply(this.draft);
    this.onClose();
  };

  readonly onDatePress = (end: keyof HistoryDates): void => {
    this.editedEnd = end;
    this.date = this.draft.dates[end];
    this.open('date');
  };

  /** Days count whole. */
  readonly onDateChange = (day: Date): void => {
    this.date = this.editedEnd === 'start' ? startOfDay(day) : endOfDay(day);
  };

  /** False when the end would lie before the start. The sheet then stays open. */
  readonly onDateConfirm = (): boolean => {
    const dates = { ...this.draft.dates, [this.editedEnd]: this.date };
    if (dates.start > dates.end) return false;
    this.change({ timePeriod: 'Custom', dates });
    this.open('filter');
    return true;
  };

  private open(sheet: Sheet): void {
    this.wantedSheet = sheet;
    this.sheetOnScreen ??= sheet;
  }

  private isVisible(sheet: Sheet): boolean {
    return this.wantedSheet === sheet && this.sheetOnScreen === sheet;
  }

  private change(changes: Partial<SearchChoice>): void {
    this.draft = { ...this.draft, ...changes };
  }
}
