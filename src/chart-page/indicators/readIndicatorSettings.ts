/*
 * Turns an indicator's stored settings into a complete, typed set that follows its definition. The
 * definition decides which inputs exist, and each stored value passes through one reader that
 * converts it, limits it or replaces it with the default. The flags read that way then settle
 * where the indicator is drawn.
 */
import type {
  ChartIndicatorType,
  IndicatorCustomSettings,
  IndicatorField,
  IndicatorFieldAttributes,
  IndicatorValue,
} from '../messages/ChartIndicatorSetting';
import { type AxisSide, indicatorDefinitions } from './indicatorDefinitions';

export type IndicatorInputs = Record<string, IndicatorValue>;

export type IndicatorSettings = {
  /** Every input of the definition, of its kind and within its limits. */
  inputs: IndicatorInputs;
  zones?: { overBought: number; overSold: number };
  /** A panel of its own, a strip along the edge of the price pane, or all of that pane. */
  place: 'panel' | 'strip' | 'chart';
  /** It lies behind the candles. */
  isUnderlay: boolean;
  isFlipped: boolean;
  axis: AxisSide;
  colors: Record<string, string | undefined>;
};

/**
 * Texts that hold no number, values of the wrong type and non-finite numbers all give the field's
 * default, while a number out of range is moved to the nearest limit.
 */
function readValue(
  field: IndicatorField,
  stored: unknown,
  limits?: IndicatorFieldAttributes,
): IndicatorValue {
  const fallback = field.value!;
  // Comparing with the object's own keys keeps inherited names such as 'constructor' from passing
  // as options.
  if (field.options) return Object.keys(field.options).find((key) => key === stored) ?? fallback;
  if (field.type === 'checkbox') return typeof stored === 'boolean' ? stored : fallback;

  // Number('') is 0, so a blank text is left as text and falls back to the default instead of
  // being raised to the minimum.
  const number = typeof stored === 'string' && stored.trim() !== '' ? Number(stored) : stored;
  if (typeof number !== 'number' || !Number.isFinite(number)) return fallback;
  const { min = -Infinity, max = Infinity, step } = limits ?? {};
  return Math.min(max, Math.max(min, step === 1 ? Math.round(number) : number));
}

/** The stored values may be missing, typed as texts, or left by another version of the page. */
export function readIndicatorSettings(
  type: ChartIndicatorType,
  custom?: IndicatorCustomSettings,
): IndicatorSettings {
  const { inputs, parameters, attributes } = indicatorDefinitions[type];
  // Where both records hold the same key, the one in `otherParameters` wins.
  const stored: Record<string, unknown> = { ...custom?.parameters, ...custom?.otherParameters };
  // The name in the definition and the key in storage can differ. A parameter that the definition
  // lacks reads as undefined, whatever is stored for it.
  const read = (name: string, member: string) => {
    const field = parameters.find((parameter) => parameter.name === name);
    return field && readValue(field, stored[member], attributes[member]);
  };
  const isVolume = type === 'vol undr';
  const hasOwnPanel = read('panelName', 'panelName') === 'own';
  const isUnderlay = isVolume ? !hasOwnPanel : read('underlay', 'underlayEnabled') === true;
  const ownPlace = isUnderlay ? 'strip' : 'panel';

  return {
    inputs: Object.fromEntries(
      inputs.map((field) => [
        field.name,
        readValue(field, custom?.inputs?.[field.name], attributes[field.name]),
      ]),
    ),
    zones: read('studyOverZones', 'studyOverZonesEnabled')
      ? {
          overBought: Number(read('studyOverBought', 'studyOverBoughtValue')),
          overSold: Number(read('studyOverSold', 'studyOverSoldValue')),
        }
      : undefined,
    place: hasOwnPanel || isVolume ? ownPlace : 'chart',
    isUnderlay,
    isFlipped: read('flipped', 'flippedEnabled') === true,
    axis: (read('yaxisDisplay', 'yaxisDisplayValue') ?? 'none') as AxisSide,
    colors: {
      ...custom?.outputs,
      overBought: custom?.parameters?.studyOverBoughtColor,
      overSold: custom?.parameters?.studyOverSoldColor,
    },
  };
}
