import { action, computedStruct, makeObservable, observable, observableRef } from 'mobx';
import type { HistoryTimePeriod, HistoryType } from '../../logic/historyFilters';
import { chooseDay, getDates, type HistoryDates } from '../../logic/historyPeriods';
import type { HistoryOrderStatusLegacy } from '../../logic/legacy/endedRecords';
import { getWidestChoice, type SearchChoice } from '../../stores/legacy/SearchFiltersLegacy';

type Sheet = 'filter' | 'date';

/**
 * The draft of the older search's filters, and the two sheets in which it is edited. One opens when the other has gone,
 * so that they are never on screen together.
 */
export class SearchHistoryFilterViewModelLegacy {
  draft = getWidestChoice();
  /** Which end of the custom dates is being chosen. */
  editedEnd: keyof HistoryDates = 'start';
  /** To which the wheels have been turned. */
  private day: Date | undefined = undefined;

  private wantedSheet: Sheet | undefined = undefined;
  /** It may be on its way out. */
  private sheetOnScreen: Sheet | undefined = undefined;

  private readonly getApplied: () => SearchChoice;
  private readonly onApply: (choice: SearchChoice) => void;

  constructor(getApplied: () => SearchChoice, onApply: (choice: SearchChoice) => void) {
    this.getApplied = getApplied;
    this.onApply = onApply;
    makeObservable<this, 'day' | 'wantedSheet' | 'sheetOnScreen' | 'change'>(this, {
      draft: observableRef,
      editedEnd: observable,
      day: observableRef,
      dates: computedStruct,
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

  get dates(): HistoryDates {
    return getDates(this.draft.dates);
  }

  /** On the wheels. */
  get date(): Date {
    return this.day ?? this.dates[this.editedEnd];
  }

  readonly onFilterOpen = (): void => {
    // A date that was just chosen may be on its way into the draft's sheet.
    if (!this.wantedSheet) {
      const applied = this.getApplied();
      this.draft = applied.timePeriod === 'Custom' ? applied : { ...applied, dates: {} };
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
    this.day = undefined;
    this.open('date');
  };

  readonly onDateChange = (day: Date): void => {
    this.day = day;
  };

  /** False when the end would lie before the start. The sheet then stays open. */
  readonly onDateConfirm = (): boolean => {
    const held = this.draft.dates;
    const dates = this.day ? chooseDay(held, this.editedEnd, this.day) : held;
    const { start, end } = getDates(dates);
    if (start > end) return false;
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
