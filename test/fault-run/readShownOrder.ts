import type { RootStore } from '#/app/RootStore';
import { ProtoOrvoOrderType, ProtoOrvoTimeInForce, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import type { Language } from './startFaultRun';

const { ORDER_TYPE_LIMIT, ORDER_TYPE_MARKET, ORDER_TYPE_STOP } = ProtoOrvoOrderType;
const { TRADE_SIDE_BUY, TRADE_SIDE_SELL } = ProtoOrvoTradeSide;
const { TIME_IN_FORCE_GTC, TIME_IN_FORCE_GTD } = ProtoOrvoTimeInForce;

/** An order as a screen says it, in the texts that the user reads. */
export type ShownOrder = {
  login: string;
  symbol: string;
  /** On the button, or over the question. */
  title: string;
  lots: string;
  price?: string;
  expiry?: string;
  stopLoss?: string;
  takeProfit?: string;
};

/** The number in a text, whatever else stands there. */
export const readNumber = (text: string, language: Language): number => {
  const [own, other] = language === 'de' ? [',', '.'] : ['.', ','];
  // A field shows the sign that was typed. Groups have three digits.
  const isOther =
    !text.includes(own) && text.split(other).length === 2 && !/(^|\D)[1-9]\d{0,2}[.,]\d{3}(?!\d)/.test(text);
  const point = isOther ? other : own;
  const digits = [...text].filter((character) => /\d/.test(character) || character === point).join('');
  if (!/\d/.test(digits)) throw new Error(`No number in "${text}"`);
  return Number(digits.replace(point, '.')) * (text.includes('-') ? -1 : 1);
};

/** A number as the user types it. */
export const writeNumber = (value: number | string, language: Language): string => {
  const text = String(value);
  if (language === 'de') return text.replace('.', ',');
  if (language === 'en') return text;
  return text.replace('.', '٫').replace(/\d/g, (digit) => '٠١٢٣٤٥٦٧٨٩'[Number(digit)]!);
};

const readMoment = (text: string): string => {
  const [, day, month, year] = /(\d\d)-(\d\d)-(\d{4})/.exec(text) ?? [];
  const [, hour, minute] = /(\d\d):(\d\d)/.exec(text) ?? [];
  return `${year}-${month}-${day}T${hour}:${minute}:00.000Z`;
};

/** Which order a title names. */
const readTitle = ({ localeStore }: RootStore, title: string) => {
  const { instrumentScreen, orderEntryScreen } = localeStore.strings;
  const { limit, market, stop } = orderEntryScreen.orderButton;
  const { buy, sell } = instrumentScreen.tradeButtons;
  const kinds = [
    { type: ORDER_TYPE_MARKET, texts: market },
    { type: ORDER_TYPE_LIMIT, texts: limit },
    { type: ORDER_TYPE_STOP, texts: stop },
    { type: ORDER_TYPE_MARKET, texts: { buy, sell } },
  ];
  const found = kinds.flatMap(({ type, texts }) => [
    ...(title === texts.buy ? [{ type, side: TRADE_SIDE_BUY }] : []),
    ...(title === texts.sell ? [{ type, side: TRADE_SIDE_SELL }] : []),
  ]);
  if (found.length !== 1) throw new Error(`"${title}" names no order, or more than one`);
  return found[0]!;
};

/** The request that must come of it, with exactly the figures that were on screen. */
export const toRequest = (app: RootStore, shown: ShownOrder, language: Language) => {
  const { expiry, login, lots, price, stopLoss, symbol, takeProfit, title } = shown;
  const { side, type } = readTitle(app, title);
  const read = (text: string | undefined) => (text === undefined ? undefined : readNumber(text, language));
  return {
    accountId: `default:${login}`,
    symbol,
    side,
    type,
    volume: read(lots),
    limitPrice: type === ORDER_TYPE_LIMIT ? read(price) : undefined,
    stopPrice: type === ORDER_TYPE_STOP ? read(price) : undefined,
    stopLoss: read(stopLoss),
    takeProfit: read(takeProfit),
    tif: expiry ? TIME_IN_FORCE_GTD : TIME_IN_FORCE_GTC,
    expireDate: expiry && readMoment(expiry),
    positionId: undefined,
  };
};
