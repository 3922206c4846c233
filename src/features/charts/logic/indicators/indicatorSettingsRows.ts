/*
 * Turns the fields and outputs of an indicator into rows for its settings, with translated labels
 * and theme colours. `buildFieldRow` gets the current value and the error text from its caller, so
 * it neither reads the settings record nor checks the value. Both builders look a colour up by
 * name in the theme first and then fall back on the definition.
 */
import type { IndicatorOutput, IndicatorValue } from '#/chart-page/messages/ChartIndicatorSetting';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';
import { getInputOptions, type InputOption } from './getInputOptions';
import { getKeyboardType, type IndicatorKeyboardType } from './getKeyboardType';
import { getLocalizedHeading } from './getLocalizedHeading';
import {
  getBollingerBandOutputs,
  getIndicatorCustomParameterColors,
  getMacdOutputs,
  getMaOutputs,
  getRSIOutputs,
  getStochasticsCustomOutput,
  getVolumeUnderlayOutputs,
  getYAxisCustomParameterColor,
} from './indicatorColors';
import { type Field, getColor, type SettingKey } from './indicatorFields';

type Row = {
  /**
   * Starts with the setting key, so that an input and a parameter of the same name stay apart.
   */
  id: string;
  label: string;
  /**
   * The untranslated heading, so it is the same in each language.
   */
  testId: string;
  isDisabled: boolean;
  settingKey: SettingKey;
  /**
   * The definition's name and not the stored key: 'underlay', not 'underlayEnabled'.
   */
  name: string;
  color?: string;
};

export type ChartIndicatorSettingsSelectRow = Row & {
  kind: 'select';
  /**
   * The label of the chosen option, or the value itself if no option matches.
   */
  displayValue: string;
  options: InputOption[];
  selectedValue: string;
};

export type ChartIndicatorSettingsFieldRow =
  | (Row & { kind: 'checkbox'; checked: boolean })
  | (Row & { kind: 'text'; value: string; errorText?: string; keyboardType: IndicatorKeyboardType })
  | ChartIndicatorSettingsSelectRow;

export type ChartIndicatorSettingsOutputRow = { id: string; label: string; testId: string; color: string };

export type RowLook = {
  strings: LocaleStore['strings']['chart']['indicators']['settings'];
  theme: UIKitTheme;
};

const getParameterColor = ({ settingKey, name, color, defaultColor }: Field, theme: UIKitTheme) => {
  // Inputs get no colour, nor does a parameter that lacks either of its two colours.
  if (settingKey !== 'parameters' || !color || !defaultColor) return undefined;
  const own: Record<string, string> = {
    ...getYAxisCustomParameterColor(theme),
    ...getIndicatorCustomParameterColors(theme),
  };
  // For names outside the theme's lookup, 'auto' becomes `defaultColor` and another colour stays
  // as it is.
  return own[name] ?? getColor(color, defaultColor);
};

/** A field of a type that is not known has no row. */
export const buildFieldRow = (
  field: Field,
  { value, errorText }: { value: IndicatorValue; errorText: string | undefined },
  { strings, theme }: RowLook,
): ChartIndicatorSettingsFieldRow | undefined => {
  const { settingKey, name, heading, type, attributes } = field;
  const row: Row = {
    id: `${settingKey}-${name}`,
    label: getLocalizedHeading(heading, strings.labels),
    testId: heading,
    isDisabled: Boolean(attributes.readonly),
    settingKey,
    name,
    color: getParameterColor(field, theme),
  };
  // Option values are object keys and therefore texts, so a number must become one before it can
  // match.
  const text = String(value);
  if (type === 'checkbox') return { ...row, kind: 'checkbox', checked: Boolean(value) };
  if (type === 'number' || type === 'text') {
    // Uses the field's own value and not the one passed in: an edited number may arrive as text,
    // which without a step would switch to the default keyboard.
    const keyboardType = getKeyboardType(field.value, attributes);
    return { ...row, kind: 'text', value: text, errorText, keyboardType };
  }
  if (type !== 'select') return undefined;
  const options = getInputOptions(field.options, strings.options);
  const displayValue = options.find((option) => option.value === text)?.label ?? text;
  return { ...row, kind: 'select', options, selectedValue: text, displayValue };
};

export const buildOutputRow = (
  { name, heading, color }: IndicatorOutput,
  { strings, theme }: RowLook,
): ChartIndicatorSettingsOutputRow => {
  // One lookup serves the outputs of all indicators, so their names must stay distinct: on a clash
  // the later spread would win.
  const own: Record<string, string> = {
    ...getBollingerBandOutputs(theme),
    ...getStochasticsCustomOutput(theme),
    ...getRSIOutputs(theme),
    ...getMacdOutputs(theme),
    ...getMaOutputs(theme),
    ...getVolumeUnderlayOutputs(theme),
  };
  const label = getLocalizedHeading(heading, strings.labels);
  return { id: `output-${name}`, label, testId: heading, color: own[name] ?? color };
};
