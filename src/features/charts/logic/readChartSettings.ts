import type {
  ChartIndicatorSetting,
  ChartIndicators,
  ChartIndicatorType,
} from '#/chart-page/messages/ChartIndicatorSetting';
import type { ChartType } from '#/chart-page/messages/MessageToPage';
import { ProtoOrvoCandleType } from '#/protocol/generated/enums';
import { migrateSchema } from '#/state/persisted/migrateSchema';
import type { ChartSettings } from './ChartSettings';

const VERSION = 5;

const CHART_TYPES: readonly ChartType[] = [
  'candle',
  'hollow_candle',
  'volume_candle',
  'colored_bar',
  'colored_line',
  'colored_mountain',
];

/** In the order of the indicators modal. */
const INDICATOR_NAMES: Record<ChartIndicatorType, string> = {
  'Bollinger Bands': 'Bollinger bands',
  Stochastics: 'Stochastics',
  rsi: 'RSI',
  macd: 'MACD',
  ma: 'MA',
  'vol undr': 'Volume underlay',
};

type Stored = Record<string, unknown>;

const isRecord = (value: unknown): value is Stored =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const asRecord = (value: unknown): Stored => (isRecord(value) ? value : {});

const isListOfRecords = (value: unknown): boolean => Array.isArray(value) && value.every(isRecord);

// Versions 1 and 5 also renamed indicators. No step does that, because names are never taken from storage.
const schemaMigrations = {
  0: ({ timeInterval, type, indicators }: Stored) => ({
    timeInterval,
    type,
    indicators: { ...asRecord(indicators), 'vol undr': undefined },
    version: 1,
  }),
  1: (stored: Stored) => ({ ...stored, showCrosshair: false, version: 2 }),
  2: (stored: Stored) => ({ ...stored, crosshair: { enabled: stored.showCrosshair }, version: 3 }),
  3: (stored: Stored) => ({ ...stored, showPositionsAndLiveOrders: true, version: 4 }),
  4: (stored: Stored) => ({ ...stored, version: 5 }),
};

/** A broken definition or broken values are left out: the chart page reports them anew. */
const readIndicator = (type: string, name: string, stored: Stored) => {
  const { inputs, parameters, outputs, attributes } = asRecord(stored.default);
  const custom = asRecord(stored.custom);
  const hasDefinition = [inputs, parameters, outputs].every(isListOfRecords) && isRecord(attributes);
  return {
    type,
    name,
    enabled: stored.enabled === true,
    ...(hasDefinition && { default: stored.default }),
    ...(isRecord(custom.inputs) && { custom }),
  } as ChartIndicatorSetting;
};

/**
 * A whole record from whatever was stored. Each member that is missing or broken takes its default, and members
 * that only other versions of the app know are kept for them.
 */
export const readChartSettings = (value: unknown): ChartSettings => {
  const stored = isRecord(value) ? migrateSchema<Stored>(value, schemaMigrations, VERSION) : {};
  const { price, enabled, symbol } = asRecord(stored.crosshair);
  const hasPrice = typeof price === 'number' && typeof symbol === 'string';
  const indicators = Object.entries(INDICATOR_NAMES).map(([type, name]) => [
    type,
    readIndicator(type, name, asRecord(asRecord(stored.indicators)[type])),
  ]);
  return {
    ...stored,
    timeInterval:
      Object.values(ProtoOrvoCandleType).find((known) => known > 0 && known === stored.timeInterval) ??
      ProtoOrvoCandleType.CANDLE_TYPE_DAY_1,
    type: CHART_TYPES.find((known) => known === stored.type) ?? 'candle',
    indicators: Object.fromEntries(indicators) as ChartIndicators,
    showPositionsAndLiveOrders: stored.showPositionsAndLiveOrders === true,
    // This and the modal's flag belong to a way through screens that a new start or account has ended.
    showSettingsSuccessToast: false,
    showAskPrice: stored.showAskPrice === true,
    showIndicatorsModal: false,
    crosshair: { price: hasPrice ? price : 0, enabled: enabled === true, symbol: hasPrice ? symbol : '' },
    version: Math.max(VERSION, Number(stored.version) || 0),
  };
};
