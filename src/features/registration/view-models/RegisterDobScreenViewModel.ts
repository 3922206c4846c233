import { addYears, format, min, subYears } from 'date-fns';
import { actionBound, computed, makeObservable, observable } from 'mobx';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { DateOfBirthValidator } from '../logic/DateOfBirthValidator';
import type { RegisterNavigation } from '../screens/register/useRegisterNavigation';
import type { RegisterFormStore } from '../stores/RegisterFormStore';

type Dependencies = {
  readonly localeStore: Pick<LocaleStore, 't'>;
  readonly registerFormStore: Pick<RegisterFormStore, 'dateOfBirth' | 'setDateOfBirth'>;
  readonly registerNavigation: Pick<RegisterNavigation, 'navigate'>;
};

type CalendarDay = { dateString: string };

const OLDEST_YEARS = 100;
const YEARS_IN_ROW = 4;

/** As the calendar and the form write a day: "1990-03-31". In this form days sort as texts. */
const toDay = (date: Date): string => format(date, 'yyyy-MM-dd');

const getYear = (day: string): number => Number(day.slice(0, 4));

/** The step that asks for the date of birth, typed or picked in a calendar. */
export class RegisterDobScreenViewModel {
  /** "31-03-1990", or as much of it as has been typed. */
  dateInput: string;
  /** Picked in the open calendar, and not confirmed yet. */
  pickerSelectedDate: string;
  /** A day of the month that the calendar shows. */
  visibleDate: string;
  /** A change leads the calendar to the month of `visibleDate`. */
  jumpToken = 0;
  isPickerVisible = false;
  isYearGridVisible = false;
  /** Tapped in the grid of years, and not confirmed yet. */
  stagedYear: number | undefined = undefined;
  isUnder18SheetVisible = false;
  /** The user has left the field, so it may be called wrong. */
  hasBlurred = false;

  private readonly dependencies: Dependencies;
  private readonly today: Date;

  constructor(dependencies: Dependencies, today = new Date()) {
    this.dependencies = dependencies;
    this.today = today;
    const { dateOfBirth } = dependencies.registerFormStore;
    this.dateInput = DateOfBirthValidator.fromStorageDate(dateOfBirth);
    this.pickerSelectedDate = dateOfBirth;
    this.visibleDate = dateOfBirth || this.maxDateFormatted;
    makeObservable(this, {
      dateInput: observable,
      pickerSelectedDate: observable,
      visibleDate: observable,
      jumpToken: observable,
      isPickerVisible: observable,
      isYearGridVisible: observable,
      stagedYear: observable,
      isUnder18SheetVisible: observable,
      hasBlurred: observable,
      pickerYears: computed,
      onDateChange: actionBound,
      onDateBlur: actionBound,
      onCalendarPress: actionBound,
      onYearToggle: actionBound,
      onYearStage: actionBound,
      onPickerDayPress: actionBound,
      onPickerMonthChange: actionBound,
      onPickerConfirm: actionBound,
      onPickerClear: actionBound,
      onPickerCancel: actionBound,
      onContinuePress: actionBound,
      onUnder18SheetClose: actionBound,
    });
  }

  get isFormValid(): boolean {
    return DateOfBirthValidator.isValid(this.dateInput, this.today);
  }

  get dobError(): string {
    const { t } = this.dependencies.localeStore;
    if (!this.hasBlurred || this.isFormValid) return '';
    if (!this.dateInput) return t('registerDobScreen.dobInput.errorRequired');
    const isDate = DateOfBirthValidator.parse(this.dateInput);
    return t(`registerDobScreen.dobInput.${isDate ? 'errorFuture' : 'errorInvalid'}`);
  }

  get maxDateFormatted(): string {
    return toDay(this.today);
  }

  get minDateFormatted(): string {
    return toDay(subYears(this.today, OLDEST_YEARS));
  }

  /** The latest first. */
  get pickerYears(): number[] {
    return Array.from({ length: OLDEST_YEARS + 1 }, (_year, index) => this.today.getFullYear() - index);
  }

  get selectedPickerYear(): number {
    return this.stagedYear ?? getYear(this.visibleDate);
  }

  get selectedYearRow(): number {
    return Math.max(0, Math.floor(this.pickerYears.indexOf(this.selectedPickerYear) / YEARS_IN_ROW));
  }

  onDateChange(text: string): void {
    this.dateInput = text;
    const date = DateOfBirthValidator.toStorageDate(text);
    if (date && this.isFormValid) this.dependencies.registerFormStore.setDateOfBirth(date);
  }

  onDateBlur(): void {
    // The calendar takes the focus for a while.
    if (!this.isPickerVisible) this.hasBlurred = true;
  }

  onCalendarPress(): void {
    const typed = this.isFormValid ? DateOfBirthValidator.toStorageDate(this.dateInput) : undefined;
    this.hasBlurred = false;
    this.pickerSelectedDate = typed ?? this.maxDateFormatted;
    this.showMonthOf(this.pickerSelectedDate);
    this.isPickerVisible = true;
  }

  onYearToggle(): void {
    this.stagedYear = undefined;
    this.isYearGridVisible = !this.isYearGridVisible;
  }

  onYearStage(year: number): void {
    this.stagedYear = year;
  }

  onPickerDayPress({ dateString }: CalendarDay): void {
    this.pickerSelectedDate = dateString;
  }

  onPickerMonthChange({ dateString }: CalendarDay): void {
    this.visibleDate = dateString;
  }

  /** From the years it leads to the days, and from there into the field. */
  onPickerConfirm(): void {
    if (this.isYearGridVisible) {
      const years = this.selectedPickerYear - getYear(this.pickerSelectedDate);
      // The 29 February becomes the 28th where there is none.
      const date = addYears(new Date(`${this.pickerSelectedDate}T00:00`), years);
      this.pickerSelectedDate = toDay(min([date, this.today]));
      this.showMonthOf(this.pickerSelectedDate);
      return;
    }
    this.onDateChange(DateOfBirthValidator.fromStorageDate(this.pickerSelectedDate));
    this.onPickerCancel();
  }

  onPickerClear(): void {
    this.dateInput = '';
    this.dependencies.registerFormStore.setDateOfBirth('');
    this.onPickerCancel();
  }

  onPickerCancel(): void {
    this.isPickerVisible = false;
  }

  onContinuePress(): void {
    this.hasBlurred = true;
    if (!this.isFormValid) return;
    if (DateOfBirthValidator.isUnderage(this.dateInput, this.today)) this.isUnder18SheetVisible = true;
    else this.dependencies.registerNavigation.navigate('PhoneNumber');
  }

  onUnder18SheetClose(): void {
    this.isUnder18SheetVisible = false;
  }

  private showMonthOf(day: string): void {
    this.visibleDate = day;
    this.jumpToken += 1;
    this.isYearGridVisible = false;
    this.stagedYear = undefined;
  }
}
