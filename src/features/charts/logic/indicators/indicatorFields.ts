import type {
  IndicatorCustomSettings,
  IndicatorDefaultSettings,
  IndicatorField,
  IndicatorFieldAttributes,
  IndicatorValue,
} from '#/chart-page/messages/ChartIndicatorSetting';
import { customParameterKeys } from './customParameterKeys';

export type SettingKey = 'inputs' | 'parameters';

/** An input or a parameter, with all that the definition says about it. */
export type Field = IndicatorField & {
  settingKey: SettingKey;
  /** What its value and its attributes are kept under. */
  key: string;
  attributes: IndicatorFieldAttributes;
};

type Values = Record<string, IndicatorValue | undefined>;

const parameterKeys = new Map<string, string>(Object.entries(customParameterKeys));

/** The inputs and then the parameters of a definition. */
export const getFields = (settings: IndicatorDefaultSettings | undefined): Field[] =>
  (['inputs', 'parameters'] as const).flatMap((settingKey) =>
    (settings?.[settingKey] ?? []).map((field) => {
      const key = (settingKey === 'parameters' && parameterKeys.get(field.name)) || field.name;
      return { ...field, settingKey, key, attributes: settings?.attributes?.[key] ?? {} };
    }),
  );

export const isHidden = ({ key, attributes }: Field): boolean =>
  key !== 'flippedEnabled' && Boolean(attributes.hidden);

/** A parameter may be a text that holds a number. */
export const isNumeric = ({ type, defaultValue }: Field): boolean =>
  type === 'number' || (type === 'text' && Number.isFinite(Number(defaultValue)) && defaultValue !== '');

const findGroup = (custom: IndicatorCustomSettings | undefined, { settingKey, key }: Field) =>
  (settingKey === 'inputs' ? (['inputs'] as const) : (['otherParameters', 'parameters'] as const)).find(
    (group) => (custom?.[group] as Values | undefined)?.[key] !== undefined,
  );

/** The user's value for a field, if the record has one. */
export const getCustomValue = (
  custom: IndicatorCustomSettings | undefined,
  field: Field,
): IndicatorValue | undefined => {
  const group = findGroup(custom, field);
  return group && (custom?.[group] as Values | undefined)?.[field.key];
};

/** Replaces a value and never adds one, so that the members keep their order. */
export const withCustomValue = (
  custom: IndicatorCustomSettings,
  field: Field,
  value: IndicatorValue,
): IndicatorCustomSettings => {
  const group = findGroup(custom, field);
  return group ? { ...custom, [group]: { ...custom[group], [field.key]: value } } : custom;
};

export const getColor = (color: string, defaultColor: string): string =>
  color === 'auto' ? defaultColor : color;
