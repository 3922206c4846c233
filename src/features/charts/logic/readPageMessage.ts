/*
 * Reads the text messages of the chart page and hands on only payloads that pass a check. Small
 * checks are combined into larger ones for lists, maps and records, and a reader wraps a check or
 * converts the payload. `readPageMessage` parses the text, picks the reader by the message's first
 * key and gives undefined when any step fails.
 */
import type {
  ChartIndicatorType,
  IndicatorDefaultSettings,
} from '#/chart-page/messages/ChartIndicatorSetting';
import type { ChartLineName, MessageFromPage } from '#/chart-page/messages/MessageFromPage';
import { chartCandlesLimit } from './candles/candleConstants';

type Check = (value: unknown) => boolean;
/** Gives what the app may use of a payload, or nothing when it is not what the message should carry. */
type Reader = (value: unknown) => unknown;

/** A definition is kept on the device. The largest real one is a tenth of this. */
const LONGEST_MESSAGE = 32_000;
const LONGEST_LABEL = 200;
const MOST_FIELDS = 64;

/**
 * A record rather than a list, so that the compiler asks for an entry when a type is added.
 */
const INDICATOR_TYPES: Record<ChartIndicatorType, true> = {
  'Bollinger Bands': true,
  Stochastics: true,
  rsi: true,
  macd: true,
  ma: true,
  'vol undr': true,
};
const LINE_NAMES: readonly ChartLineName[] = ['price', 'stopLoss', 'takeProfit'];

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
const isBoolean: Check = (value) => typeof value === 'boolean';
/**
 * `Number.isFinite` does not convert, so the text "1" is refused along with NaN and Infinity.
 */
const isPrice: Check = (value) => Number.isFinite(value) && (value as number) > 0;
const isLabel: Check = (value) => typeof value === 'string' && value.length <= LONGEST_LABEL;
/** Names become the keys of stored records. */
const isName: Check = (value) => isLabel(value) && value !== '' && !((value as string) in Object.prototype);
const isValue: Check = (value) => isLabel(value) || isBoolean(value) || Number.isFinite(value);

const optional =
  (check: Check): Check =>
  (value) =>
    value === undefined || check(value);
/**
 * A list of 64 passes and one of 65 fails, before any of its items is checked.
 */
const listOf =
  (check: Check): Check =>
  (value) =>
    Array.isArray(value) && value.length <= MOST_FIELDS && value.every(check);
/**
 * The keys are checked as a list of names, which limits their number and refuses keys such as
 * "constructor".
 */
const mapOf =
  (check: Check): Check =>
  (value) =>
    isRecord(value) && listOf(isName)(Object.keys(value)) && Object.values(value).every(check);
/**
 * Only the listed keys are looked at: others pass unchecked and stay in the payload. A missing key
 * is checked as undefined, so it fails unless its check is `optional`.
 */
const shape =
  (checks: Record<string, Check>): Check =>
  (value) =>
    isRecord(value) && Object.entries(checks).every(([key, check]) => check(value[key]));

const isField = shape({
  name: isName,
  heading: isLabel,
  type: isLabel,
  value: optional(isValue),
  defaultInput: optional(isValue),
  defaultValue: optional(isValue),
  options: optional(mapOf(isLabel)),
  color: optional(isLabel),
  defaultColor: optional(isLabel),
});

/**
 * `satisfies` makes a new member of the settings a compile error until it has a check. A `step`
 * has to be above 0, while `min` and `max` may be any finite number.
 */
const isDefinition = shape({
  inputs: listOf(isField),
  parameters: listOf(isField),
  outputs: listOf(shape({ name: isName, heading: isLabel, color: isLabel })),
  attributes: mapOf(
    shape({
      min: optional(Number.isFinite),
      max: optional(Number.isFinite),
      step: optional(isPrice),
      readonly: optional(isBoolean),
      hidden: optional(isBoolean),
    }),
  ),
} satisfies Record<keyof IndicatorDefaultSettings, Check>);

const passing =
  (check: Check): Reader =>
  (value) =>
    check(value) ? value : undefined;

/**
 * Only a literal true is a signal. False or "yes" makes the whole message nothing.
 */
const readFlag = passing((value) => value === true);
const readSwitch = passing(shape({ isOn: isBoolean }));
const readCrosshair = passing(
  shape({ isOn: optional(isBoolean), isCrosshairBtnDisabled: optional(isBoolean), price: optional(isPrice) }),
);

const readCount =
  (key: string): Reader =>
  (value) => {
    // For a payload that is no record this is false, which the type test below refuses. An
    // infinite count passes that test and is cut to the limit.
    const count = isRecord(value) && value[key];
    if (typeof count !== 'number' || count < 0) return undefined;
    return { [key]: Math.min(Math.ceil(count), chartCandlesLimit) };
  };

/** A price that comes as a text is handed on as a number: in German "1.085" would be read as a thousand. */
const readMovedLine: Reader = (value) => {
  // Like the message itself, the payload is named by its first key, and further prices are
  // ignored.
  const [name, given] = (isRecord(value) && Object.entries(value)[0]) || [];
  const line = LINE_NAMES.find((known) => known === name);
  // A text in another form, such as "1,085" or "0x10", stays a text, and `isPrice` then refuses
  // it.
  const price = typeof given === 'string' && /^\d+(\.\d+)?$/.test(given) ? Number(given) : given;
  return line && isPrice(price) ? { [line]: price } : undefined;
};

/**
 * The type asks for a reader for each message, so a new message cannot be forgotten here.
 */
const readers: Record<keyof MessageFromPage, Reader> = {
  webViewLoaded: readFlag,
  chartLoaded: readFlag,
  themeLoaded: readFlag,
  candlesLoaded: readFlag,
  scrollEnded: readFlag,
  zoomEnded: readCount('minCandles'),
  zoomLevelChanged: readCount('maxCandles'),
  indicatorLoaded: passing(
    shape({
      indicator: shape({
        // `in` would also find inherited names and let "toString" pass as a type.
        type: (type) => typeof type === 'string' && Object.hasOwn(INDICATOR_TYPES, type),
        settings: isDefinition,
      }),
    }),
  ),
  crosshairToggled: readCrosshair,
  crosshairDisabled: readCrosshair,
  crosshairPriceUpdated: passing(shape({ price: isPrice })),
  crosshairPlusIconClicked: passing(shape({ crosshairPrice: isPrice, currentPrice: isPrice })),
  priceLineMoved: readMovedLine,
  draggedLine: passing((value) => value === '' || LINE_NAMES.some((name) => name === value)),
  stopLossPriceLineToggled: readSwitch,
  takeProfitPriceLineToggled: readSwitch,
  mainPriceLineConfirmCancel: readFlag,
  mainPriceLineRemoved: readFlag,
  // Broken parts become empty texts instead of failing the message, so an error still gets through
  // when its details are an object.
  webViewError: (value) => {
    if (!isRecord(value)) return undefined;
    const toText = (part: unknown) => (typeof part === 'string' ? part : '');
    return { message: toText(value.message), details: toText(value.details) };
  },
  // Anything but null is handed on unchecked, even false, 0 or an empty text.
  log: (value) => value ?? undefined,
};

const parse = (text: string): unknown => {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
};

/**
 * The one check of what the chart page says, whose prices end up in orders. The first key names the message.
 * Nothing comes back for a text that is no message of the page, or whose payload is not sound.
 */
export const readPageMessage = (text: unknown): MessageFromPage | undefined => {
  // The length is tested first, so an overlong text is never parsed.
  if (typeof text !== 'string' || text.length > LONGEST_MESSAGE) return undefined;
  const message = parse(text);
  const [key, given] = (isRecord(message) && Object.entries(message)[0]) || [];
  // `hasOwn` keeps a key such as "constructor" from finding an inherited function instead of a
  // reader.
  if (!key || !Object.hasOwn(readers, key)) return undefined;
  const payload = readers[key as keyof MessageFromPage](given);
  // The comparison is with undefined because an empty text is a sound payload for `draggedLine`.
  return payload === undefined ? undefined : { [key]: payload };
};
