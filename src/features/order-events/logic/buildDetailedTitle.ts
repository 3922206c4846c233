/*
 * Turns a refusal into one title through an ordered list of rows, each a test paired with a title
 * made on demand. Rows that read the reject reason, by code or by phrase, stand before those that
 * read the reason, and the first that applies wins. If none does, the reject reason itself is
 * returned.
 */
import type { StringTable } from '#/localisation/logic/messageTypes';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { reasonReasonContent as phrases } from './reasonReasonContent';

type Messages = StringTable['common']['toast']['reject']['message'];

/** Whether the row applies, and its title. */
type Row = readonly [applies: boolean, getTitle: () => string];

/**
 * Both ends are included: `range(101, 105)` gives the five numbers from 101 to 105.
 */
const range = (first: number, last: number): number[] =>
  Array.from({ length: last - first + 1 }, (_, index) => first + index);

const NO_LIQUIDITY = range(101, 105);
/**
 * 205 is left out, so a text with that code alone falls through and is shown unchanged.
 */
const INTERNAL_ERROR = [...range(201, 204), ...range(206, 212), 603];
/**
 * 318 is left out because it has a row of its own further down. Inside this group it would be
 * caught here first and lose its title.
 */
const CANNOT_EXECUTE = [...range(301, 317), ...range(319, 323), 325, 326, 331, 334, 801, 802];

/**
 * The code that the text names, or else every number in it. The digits inside an order's id or a price are no
 * code.
 */
const findCodes = (rejectReason: string): string[] =>
  /Error code: (\d+)/.exec(rejectReason)?.slice(1) ?? rejectReason.match(/\d+(?:[.,]\d+)*/g) ?? [];

/** Why the connector refused an order, in the user's language. Empty when there is nothing to say. */
export const buildDetailedTitle = (
  rejectReason = '',
  reason = '',
  orderId = 0,
  linkedOrderId: number | undefined,
  account = '',
  symbol: Pick<ProtoOrvoSymbol, 'minOrderSize' | 'maxOrderSize' | 'name'> | undefined,
  { code: byCode, reason: byReason }: Messages,
  isSpreadBetAccount: boolean,
): string => {
  // Codes are compared as whole texts. "Order 1010 at 1.104" gives "1010" and "1.104", and neither
  // equals "104".
  const codes = findCodes(rejectReason);
  // The order of the group decides, not that of the text: with "105 or 101" the title gets 101.
  // The title function runs only for a row that applies, so the empty fallback never reaches a
  // user.
  const onCode = (group: number[], getTitle: (code: string) => string): Row => {
    const code = group.map(String).find((known) => codes.includes(known));
    return [code !== undefined, () => getTitle(code ?? '')];
  };
  // A plain search that minds upper and lower case. A title is either fixed or made from the
  // value, and a missing value becomes an empty string.
  const searchIn =
    (text: string) =>
    (
      key: keyof typeof phrases,
      title: string | ((value: string) => string),
      value?: string | number,
    ): Row => [
      text.includes(phrases[key]),
      () => (typeof title === 'string' ? title : title(String(value ?? ''))),
    ];
  const inRejectReason = searchIn(rejectReason);
  const inReason = searchIn(reason);
  // Becomes part of the message keys below: `minOrderStakeSize` on a spread-bet account,
  // `minOrderLotSize` on others.
  const size = isSpreadBetAccount ? 'Stake' : 'Lot';

  // The order is part of the behaviour. A text with code 703 and the phrase on option trading gets
  // the close-only title, because that row stands first. Moving a row can change the title of a
  // text that fits several.
  const rows: Row[] = [
    onCode(NO_LIQUIDITY, byCode.noLiquidity),
    onCode(INTERNAL_ERROR, byCode.internalError),
    onCode(CANNOT_EXECUTE, (code) => byCode.cannotExecute(orderId, code)),
    onCode([318], () => byCode[318](orderId)),
    onCode([502], () => byCode[502]),
    onCode([601], () => byCode[601]),
    onCode([401], () => byCode[401](account)),
    ...(
      [
        'liqStrategyInProgress',
        'tradingIsDisabled',
        'accountExpired',
        'insufficientDTBP',
        'insufficientEquity',
        'equityBelowMinReq',
      ] as const
    ).map((key) => inRejectReason(key, byReason[key], account)),
    onCode([703], () => byReason.closeOnlyAccount(account)),
    inRejectReason('optionTradingNotAllowed', byReason.optionTradingNotAllowed, account),
    inRejectReason('orderUnprocessedLimitation', byReason.orderUnprocessedLimitation, account),
    inRejectReason('minOrderSize', byReason[`minOrder${size}Size`], symbol?.minOrderSize),
    inRejectReason(
      'tradeSizeMustBeAnIncrement',
      byReason[`trade${size}SizeMustBeAnIncrement`],
      symbol?.minOrderSize,
    ),
    inRejectReason('maxOrderSize', byReason[`maxOrder${size}Size`], symbol?.maxOrderSize),
    inRejectReason('expirationTimeForSymbol', byReason.expirationTimeForSymbol, symbol?.name),
    inRejectReason(
      'wrongClosingOrderDirection',
      linkedOrderId ? byReason.wrongClosingOrderDirection : '',
      linkedOrderId,
    ),
    inRejectReason('noShortSelling', byReason.noShortSelling),
    inRejectReason('instrumentLiquidation', byReason.instrumentLiquidation),
    ...(
      [
        'orderUnexpected',
        'replacePositionQuantity',
        'marketOrderReplace',
        'noPositionForClose',
        'quoteUnavailable',
        'notEnoughWorkingQuantity',
        'tooLateToReplace',
        'orderCannotBeActivated',
        'maxLosingSlippageNotGranted',
        'isOutOfTradingHours',
        'setOrderOppositeSide',
        'calculatedCrossPositionAmount',
      ] as const
    ).map((key) => inReason(key, byReason[key], orderId)),
    inReason('confirmationDueToSpike', byReason.orderIDCannotExecute, orderId),
    inReason('unexpectedValidationException', byReason.orderIDCannotExecute, orderId),
    ...(
      [
        'ordersExceedsAllowedLimit',
        'locateRequestNotAllowed',
        'locateRequestQuantity100',
        'protectionOrderPriceInvalid',
        'insufficientMargin',
      ] as const
    ).map((key) => inReason(key, byReason[key], orderId)),
  ];
  // `??` lets an empty title stand. A wrong closing direction without a linked order therefore
  // says nothing instead of showing the raw text.
  return rows.find(([applies]) => applies)?.[1]() ?? rejectReason;
};
