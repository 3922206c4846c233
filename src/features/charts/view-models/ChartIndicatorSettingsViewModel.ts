/*
 * Runs the form in which the user edits one indicator's values. The definition in the chart
 * settings store yields the fields, and these become rows together with the working copy, the
 * typed texts and the errors. An edit replaces parts of that state, and the rows follow because
 * they are computed from it. Save checks the editable fields, writes to the store and leaves only
 * if both succeed. Leaving waits for the keyboard, and from then on further presses on Save or
 * Back do nothing.
 */
import { actionBound, computed, makeObservable, observable, observableRef } from 'mobx';
import type {
  ChartIndicatorSetting,
  ChartIndicatorType,
  IndicatorCustomSettings,
  IndicatorValue,
} from '#/chart-page/messages/ChartIndicatorSetting';
import { type NumberField, readNumber, toLatin } from '#/features/instruments/logic/numericInput';
import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import { getDecimalPlacesFromIncrement } from '#/features/trading/logic/decimalPlaces';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { afterKeyboard } from '#/platform/keyboard/afterKeyboard';
import { InitializerStore } from '#/state/InitializerStore';
import { ToastType } from '#/toasts/logic/toastOptions';
import type { ToastStore } from '#/toasts/stores/ToastStore';
import { darkTheme, lightTheme } from '#/ui-kit/theme/UIKitTheme';
import { getChartScreenId } from '../logic/getChartScreenId';
import { applyIndicatorsTheme } from '../logic/indicators/applyIndicatorsTheme';
import { findFieldFaults } from '../logic/indicators/findFieldFaults';
import { getCustomSettingsFromDefault } from '../logic/indicators/getCustomSettingsFromDefault';
import { getIndicatorsTheme } from '../logic/indicators/getIndicatorsTheme';
import { getLocalizedHeading } from '../logic/indicators/getLocalizedHeading';
import {
  type Field,
  getCustomValue,
  getFields,
  isHidden,
  isNumeric,
  type SettingKey,
  withCustomValue,
} from '../logic/indicators/indicatorFields';
import {
  buildFieldRow,
  buildOutputRow,
  type ChartIndicatorSettingsFieldRow,
  type ChartIndicatorSettingsOutputRow,
  type ChartIndicatorSettingsSelectRow,
  type RowLook,
} from '../logic/indicators/indicatorSettingsRows';
import type { ChartSessionStore } from '../stores/ChartSessionStore';
import type { ChartSettingsStore } from '../stores/ChartSettingsStore';
import { SAVE_TOAST_ID } from './ChartIndicatorsModalViewModel';

type Dependencies = {
  chartSettingsStore: ChartSettingsStore;
  chartSessionStore: Pick<ChartSessionStore, 'currentSymbol'>;
  localeStore: Pick<LocaleStore, 'strings'>;
  themeStore: { readonly isDark: boolean };
  numericFormatterStore: Pick<NumericFormatterStore, 'separators' | 'normalizeNumericInput'>;
  toastStore: Pick<ToastStore, 'show' | 'hide'>;
  analyticsStore: { track: (event: string, properties: Record<string, string | undefined>) => void };
  appNavigationStore: Pick<AppNavigationStore, 'navigateBack'>;
};

export type ChartIndicatorSettingsParams = {
  indicatorType: ChartIndicatorType;
  location?: string;
  /** Of several rules that a value breaks, the older screen tells the last one. */
  tellsLastFault?: boolean;
};

/**
 * Compares by content, because edits and recolouring build new objects. The order of keys counts,
 * and two undefined values are equal. NaN is written as null, so a wrong entry in place of 14
 * still differs and Save stays enabled.
 */
const differ = (one: unknown, other: unknown): boolean => JSON.stringify(one) !== JSON.stringify(other);

/** Edits a working copy of one indicator's values. The chart learns of them when they are saved. */
export class ChartIndicatorSettingsViewModel {
  /**
   * The inner function looks the field up at the end, since the wait begins only when the user
   * leaves.
   */
  readonly initializer = new InitializerStore(() => () => this.stopWaitingForKeyboard?.(), {
    name: 'ChartIndicatorSettingsViewModel',
  });

  /** Stays while its sheet slides out. */
  selectRow: ChartIndicatorSettingsSelectRow | undefined = undefined;
  isSelectSheetVisible = false;

  /** Until the first edit the stored values show, also those that the chart page reports late. */
  private edited: IndicatorCustomSettings | undefined = undefined;
  /** A field shows what was typed into it, never what was made of that. */
  private typedTexts: Record<string, string> = {};
  /**
   * Kept by field key. The check on Save fills it, and an entry goes when its field is edited or
   * the form is reset.
   */
  private errors: Record<string, string | undefined> = {};
  private isLeaving = false;
  private stopWaitingForKeyboard: (() => void) | undefined = undefined;
  private readonly stores: Dependencies;
  private readonly params: ChartIndicatorSettingsParams;

  constructor(stores: Dependencies, params: ChartIndicatorSettingsParams) {
    this.stores = stores;
    this.params = params;
    // The working copy and the two maps are observed by reference, so each change has to assign a
    // new object.
    makeObservable<this, 'edited' | 'typedTexts' | 'errors' | 'fields'>(this, {
      selectRow: observableRef,
      isSelectSheetVisible: observable,
      edited: observableRef,
      typedTexts: observableRef,
      errors: observableRef,
      fields: computed,
      customSettings: computed,
      inputRows: computed,
      parameterRows: computed,
      outputRows: computed,
      onCustomSettingsChange: actionBound,
      onResetPress: actionBound,
      onSavePress: actionBound,
      onSelectPress: actionBound,
      onSelectSheetClose: actionBound,
      onSelectOptionPress: actionBound,
    });
  }

  get title(): string {
    return this.stored.name;
  }

  get settingsStrings(): RowLook['strings'] {
    return this.stores.localeStore.strings.chart.indicators.settings;
  }

  /**
   * Before an edit this is the stored object itself, or undefined while the store has no custom
   * values. The result is also what the next edit starts from and what Save hands over.
   */
  get customSettings(): IndicatorCustomSettings | undefined {
    if (!this.edited) return this.stored.custom;
    // The stored colours follow the theme, and a change of theme is no edit.
    return applyIndicatorsTheme(this.edited, getIndicatorsTheme(this.look.theme), this.params.indicatorType);
  }

  get inputRows(): ChartIndicatorSettingsFieldRow[] {
    return this.buildRows('inputs');
  }

  get parameterRows(): ChartIndicatorSettingsFieldRow[] {
    return this.buildRows('parameters');
  }

  /**
   * Built from the definition and not from the working copy, so edits do not show here. Empty
   * until there is a definition.
   */
  get outputRows(): ChartIndicatorSettingsOutputRow[] {
    return this.stored.default?.outputs.map((output) => buildOutputRow(output, this.look)) ?? [];
  }

  get showInputsOutputsDivider(): boolean {
    return this.inputRows.length > 0 && this.outputRows.length > 0;
  }

  /**
   * The divider needs something on both sides: two parameters with one output and no inputs give 2
   * > 0 and 0 + 1 > 0, so it shows, while parameters alone have none.
   */
  get showParametersDivider(): boolean {
    return this.parameterRows.length > 0 && this.inputRows.length + this.outputRows.length > 0;
  }

  get isDefaultSettingsUpdated(): boolean {
    return differ(this.customSettings, this.defaultSettings);
  }

  /**
   * Values count, not whether something was typed: 14 changed to 15 and back to 14 disables Save
   * again.
   */
  get isSaveDisabled(): boolean {
    return !differ(this.customSettings, this.stored.custom);
  }

  /** A checkbox has no value: it turns over. */
  onCustomSettingsChange(settingKey: SettingKey, name: string, text = ''): void {
    const field = this.fields.find((other) => other.settingKey === settingKey && other.name === name);
    const { customSettings } = this;
    if (!field || !customSettings || field.attributes.readonly) return;
    const current = getCustomValue(customSettings, field);
    // A field that the custom settings do not hold is left alone, not added.
    if (current === undefined) return;
    // Only this field's message goes. The others stay until their own edit, a reset or the next
    // check.
    this.errors = { ...this.errors, [field.key]: undefined };
    this.hideToast();
    if (isNumeric(field)) {
      const { separators } = this.stores.numericFormatterStore;
      this.typedTexts = { ...this.typedTexts, [field.key]: toLatin(text, separators) };
    }
    const value = field.type === 'checkbox' ? !current : this.readValue(field, text);
    this.edited = withCustomValue(customSettings, field, value);
  }

  /**
   * Puts the defaults into the working copy only, and the store keeps the old values until Save.
   * The typed texts have to go too, since they would hide the defaults in the rows.
   */
  onResetPress(): void {
    this.hideToast();
    this.errors = {};
    this.typedTexts = {};
    this.edited = this.defaultSettings;
  }

  onSavePress(): void {
    const { customSettings } = this;
    if (this.isLeaving || !customSettings) return;
    this.hideToast();
    // The check comes first, so values in which it finds a fault are not stored. A failed store
    // keeps the screen open with the edits.
    if (this.validate() && this.store(customSettings)) this.onBackPress();
  }

  readonly onBackPress = (): void => {
    // The screen takes presses while it slides out, and a second way back would close the chart's screen too.
    if (this.isLeaving) return;
    this.isLeaving = true;
    this.stopWaitingForKeyboard = afterKeyboard(this.stores.appNavigationStore.navigateBack);
  };

  /** Every way back ends here, also a swipe and the browser's own button. */
  readonly onRouteRemoved = (): void => {
    this.isLeaving = true;
    // A pending way back would otherwise run after this screen is gone and take away the one
    // beneath.
    this.stopWaitingForKeyboard?.();
    this.stores.chartSettingsStore.setIndicatorsModalVisibility(true);
  };

  onSelectPress(row: ChartIndicatorSettingsSelectRow): void {
    // It would lie over the choices.
    this.hideToast();
    this.selectRow = row;
    this.isSelectSheetVisible = true;
  }

  onSelectSheetClose(): void {
    this.isSelectSheetVisible = false;
  }

  onSelectOptionPress(value: string): void {
    // `selectRow` outlives the closing, so the flag is what stops a second choice while the sheet
    // slides out.
    if (!this.selectRow || !this.isSelectSheetVisible) return;
    this.onCustomSettingsChange(this.selectRow.settingKey, this.selectRow.name, value);
    // The row is a copy from the moment of the press and does not follow the edit, so its selected
    // value is set here as well.
    this.selectRow = { ...this.selectRow, selectedValue: value };
    this.isSelectSheetVisible = false;
  }

  private get stored(): ChartIndicatorSetting {
    return this.stores.chartSettingsStore.indicators[this.params.indicatorType];
  }

  private get fields(): Field[] {
    return getFields(this.stored.default);
  }

  private get look(): RowLook {
    return { strings: this.settingsStrings, theme: this.stores.themeStore.isDark ? darkTheme : lightTheme };
  }

  private get defaultSettings(): IndicatorCustomSettings | undefined {
    const { default: definition } = this.stored;
    const theme = getIndicatorsTheme(this.look.theme);
    return definition && getCustomSettingsFromDefault(definition, theme, this.params.indicatorType);
  }

  private buildRows(settingKey: SettingKey): ChartIndicatorSettingsFieldRow[] {
    return this.fields
      .filter((field) => field.settingKey === settingKey && !isHidden(field))
      .flatMap((field) => {
        // The custom value comes first, then the field's own value and its default, and an empty
        // text last.
        const held = getCustomValue(this.customSettings, field) ?? field.value ?? field.defaultValue ?? '';
        // `??` lets an empty typed text through, so a field that was cleared stays blank and does
        // not jump back to its number.
        const value = this.typedTexts[field.key] ?? (isNumeric(field) ? this.writeNumber(held) : held);
        return buildFieldRow(field, { value, errorText: this.errors[field.key] }, this.look) ?? [];
      });
  }

  /** Nothing is missing, and what is no number is NaN, for Save to refuse. */
  private readValue(field: Field, text: string): IndicatorValue {
    if (!isNumeric(field) || !text.trim()) return text;
    // The result may hold no digit, as with a lone "-". The test below is needed because
    // `Number('')` is 0, not NaN.
    const { plain } = readNumber(text, this.getNumberField(field));
    // Adding 0 takes the sign from "-0".
    const number = /\d/.test(plain) ? Number(plain) + 0 : Number.NaN;
    // Numeric fields of another type hold their number as text: a plain "0.50" becomes 0.5 and is
    // kept as "0.5".
    return field.type === 'number' ? number : String(number);
  }

  private getNumberField({ attributes: { step } }: Field): NumberField {
    const { separators } = this.stores.numericFormatterStore;
    return { separators, decimalPlaces: step ? getDecimalPlacesFromIncrement(step) : undefined };
  }

  /** Without grouping, which a backspace would turn into a decimal sign. */
  private writeNumber(value: IndicatorValue): string {
    const { numericFormatterStore: formatter } = this.stores;
    const plain = typeof value === 'number' ? formatter.normalizeNumericInput(value) : String(value);
    // "2.5" becomes "2,5" where the comma is the decimal sign. One replacement is enough, as a
    // plain number has one point at most.
    return plain.replace('.', formatter.separators.decimalSeparator);
  }

  private findError(field: Field): string | undefined {
    const value = getCustomValue(this.customSettings, field);
    const faults = value === undefined ? [] : findFieldFaults(field, value);
    // Of the faults [a, b] index 0 takes a and -1 takes b. On an empty list both give undefined,
    // and the field has no error.
    const fault = faults.at(this.params.tellsLastFault ? -1 : 0);
    if (!fault) return undefined;
    const { error, labels } = this.settingsStrings;
    const fieldName = getLocalizedHeading(field.heading, labels);
    if (!('limit' in fault)) return fault.rule === 'missing' ? error.missing(fieldName) : error.invalid;
    const limit = this.writeNumber(fault.limit);
    if (fault.rule === 'step') return error.step({ fieldName, step: limit });
    // The rule's name is the key of its text, so a new rule with a limit needs a text under the
    // same name.
    return error[fault.rule]({ fieldName, value: limit });
  }

  private validate(): boolean {
    // What the user cannot change must not keep them from saving.
    const editable = this.fields.filter((field) => !isHidden(field) && !field.attributes.readonly);
    // Replaces all earlier errors. Fields that pass get undefined, which the filter below removes.
    this.errors = Object.fromEntries(editable.map((field) => [field.key, this.findError(field)]));
    const messages = Object.values(this.errors).filter(Boolean);
    if (messages.length === 0) return true;
    const { saveTitle, incorrectValues } = this.settingsStrings.error;
    // One message is told in full. Two or more give way to a general text, and the rows show the
    // details.
    this.showError(saveTitle, messages.length === 1 ? messages[0] : incorrectValues);
    return false;
  }

  /**
   * Tells by its result whether the screen may close. The store's method throws when the store is
   * not open or cannot write, and then the edits stay in place.
   */
  private store(customSettings: IndicatorCustomSettings): boolean {
    const { chartSettingsStore, chartSessionStore, analyticsStore } = this.stores;
    const { indicatorType, location } = this.params;
    try {
      chartSettingsStore.saveIndicatorCustomSettings(indicatorType, customSettings);
      return true;
    } catch (error) {
      logger.error('[ChartIndicatorSettingsViewModel] The settings cannot be saved', error);
      const text = this.settingsStrings.error.settingsSaved;
      // An earlier save may have left this flag on, and success must not be told beside the error.
      chartSettingsStore.setSettingSuccessToastVisibility(false);
      this.showError(text);
      analyticsStore.track('Error Viewed', {
        screen_id: getChartScreenId(location),
        type: 'Toast',
        error_text: text,
        location,
        symbol: chartSessionStore.currentSymbol?.name,
      });
      return false;
    }
  }

  private showError(title: string, description?: string): void {
    this.stores.toastStore.show({
      id: SAVE_TOAST_ID,
      type: ToastType.Error,
      title,
      description,
      clearOnNavigation: true,
      // Another toast on screen must not keep this one away, or the button would seem dead.
      fromWs: true,
    });
  }

  private hideToast(): void {
    this.stores.toastStore.hide(SAVE_TOAST_ID);
  }
}
