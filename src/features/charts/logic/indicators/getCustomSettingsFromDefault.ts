/*
 * Builds the settings record of an indicator from its definition. Inputs keep their names, while
 * parameters are renamed through `customParameterKeys` and split into zone values and those of
 * panel and axis. Given both a theme and a type, `applyIndicatorsTheme` then adds the colours.
 */
import type {
  ChartIndicatorType,
  IndicatorCustomSettings,
  IndicatorDefaultSettings,
  IndicatorField,
} from '#/chart-page/messages/ChartIndicatorSetting';
import { applyIndicatorsTheme } from './applyIndicatorsTheme';
import { customParameterKeys } from './customParameterKeys';
import type { IndicatorsTheme } from './getIndicatorsTheme';

type Fields = readonly IndicatorField[] | undefined;

/** The defaults of the named parameters under their stored members, in the order of the names. */
const getDefaults = (fields: Fields, names: (keyof typeof customParameterKeys)[]) =>
  Object.fromEntries(
    names.flatMap((name) => {
      const value = fields?.find((field) => field.name === name)?.defaultValue;
      // Only an absent default is skipped; false, 0 and an empty text are stored. This matters
      // later, as `withCustomValue` replaces members but never adds one.
      return value === undefined || value === null ? [] : [[customParameterKeys[name], value]];
    }),
  );

const getIndicatorInputs = (fields: Fields): IndicatorCustomSettings['inputs'] =>
  Object.fromEntries(fields?.map(({ name, defaultInput }) => [name, defaultInput]) ?? []);

const getIndicatorParameters = (fields: Fields): IndicatorCustomSettings['parameters'] => {
  const zones = getDefaults(fields, ['studyOverZones', 'studyOverBought', 'studyOverSold']);
  // The zone switch decides for the group: without a default for `studyOverZones`, the two bounds
  // are dropped as well.
  return customParameterKeys.studyOverZones in zones ? zones : undefined;
};

const getIndicatorPanelAxisParameters = (fields: Fields): IndicatorCustomSettings['otherParameters'] =>
  getDefaults(fields, ['panelName', 'underlay', 'yaxisDisplay', 'flipped']);

/** The values that an indicator starts with. Such records are compared as JSON texts, so their order matters. */
export const getCustomSettingsFromDefault = (
  definition: IndicatorDefaultSettings,
  theme?: IndicatorsTheme,
  type?: ChartIndicatorType,
): IndicatorCustomSettings => {
  const parameters = getIndicatorParameters(definition.parameters);
  // For 'vol undr' the axis value is 'none' whatever the definition says. Where it overrides a
  // default, the member keeps its place in the order.
  const custom = {
    inputs: getIndicatorInputs(definition.inputs),
    ...(parameters && { parameters }),
    otherParameters: {
      ...getIndicatorPanelAxisParameters(definition.parameters),
      ...(type === 'vol undr' && { yaxisDisplayValue: 'none' }),
    },
  };
  // Without a theme or a type the record has no `outputs`.
  return theme && type ? applyIndicatorsTheme(custom, theme, type) : custom;
};
