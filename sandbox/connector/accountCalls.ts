/*
 * Answers the requests that need an account's owner: portfolio, metrics, open positions, orders,
 * order history and one personal setting. Each entry pairs a payload type with an answer, and the
 * entries that read an account go through `fromBook`, which finds the caller's own account and
 * hands its book to the answer. The setting needs only a logged-in caller, and the user request is
 * refused to everybody.
 */
import {
  ProtoOrvoAccountFullReq,
  ProtoOrvoAccountFullRes,
  ProtoOrvoAccountReq,
  ProtoOrvoAccountRes,
  ProtoOrvoUpdateUserOneClickTradingSettingsReq,
  ProtoOrvoUpdateUserOneClickTradingSettingsRes,
} from '../../src/protocol/generated/accounts.ts';
import { ProtoOrvoPayloadType } from '../../src/protocol/generated/envelope.ts';
import { ProtoOrvoOrderHistoryReq, ProtoOrvoOrderHistoryRes } from '../../src/protocol/generated/history.ts';
import {
  ProtoOrvoOrderListReq,
  ProtoOrvoOrderListRes,
  ProtoOrvoPositionListReq,
  ProtoOrvoPositionListRes,
} from '../../src/protocol/generated/orders.ts';
import type { Book } from '../desk/Book.ts';
import { listHistory } from '../desk/listHistory.ts';
import { describeAccount, describeMetrics, describePortfolio } from '../desk/snapshots.ts';
import { MARGIN_LEVELS, valueBook } from '../desk/valueBook.ts';
import type { Person } from '../people/Person.ts';
import type { Sandbox } from '../Sandbox.ts';
import { type Call, call } from './answerCall.ts';
import { findOwnAccount, refuse } from './findOwnAccount.ts';

/**
 * Wraps an answer that works on a book. `findOwnAccount` throws before `desk.read` runs, so the
 * wrapped answer never sees the book of an account that the caller does not own. The answer gets
 * `(book, request)` in that order, which is why `listHistory` can be passed as it is.
 */
const fromBook =
  <Request extends { accountId: string }, Response>(answer: (book: Book, request: Request) => Response) =>
  (request: Request, { desk }: Sandbox, caller?: Person): Response =>
    answer(desk.read(findOwnAccount(caller, request.accountId)), request);

/** What only the owner of an account may ask. */
export const accountCalls: readonly Call[] = [
  { payloadType: ProtoOrvoPayloadType.PAYLOAD_TYPE_USER_REQ, answer: refuse },
  call(
    ['PAYLOAD_TYPE_ACCOUNT_FULL_REQ', ProtoOrvoAccountFullReq],
    ['PAYLOAD_TYPE_ACCOUNT_FULL_RES', ProtoOrvoAccountFullRes],
    fromBook((book) => {
      // Valued once and shared by both describe calls, so the lists and the account's own figures
      // in one reply rest on the same valuation.
      const valuation = valueBook(book);
      const { positions, orders, balances } = describePortfolio(book, valuation);
      // The reply names its repeated fields in the singular, hence `position` and `order`. Spread
      // after the account's fields, these lists win over fields of the same name.
      const lists = { position: positions, order: orders, balances };
      return { account: { ...describeAccount(book, valuation), ...lists, marginLevels: MARGIN_LEVELS } };
    }),
  ),
  call(
    ['PAYLOAD_TYPE_ACCOUNT_REQ', ProtoOrvoAccountReq],
    ['PAYLOAD_TYPE_ACCOUNT_RES', ProtoOrvoAccountRes],
    fromBook((book) => {
      const { metrics, positions } = describeMetrics(book);
      return { account: metrics, positions };
    }),
  ),
  call(
    ['PAYLOAD_TYPE_POSITION_LIST_REQ', ProtoOrvoPositionListReq],
    ['PAYLOAD_TYPE_POSITION_LIST_RES', ProtoOrvoPositionListRes],
    fromBook((book) => ({ position: describePortfolio(book).positions })),
  ),
  call(
    ['PAYLOAD_TYPE_ORDER_LIST_REQ', ProtoOrvoOrderListReq],
    ['PAYLOAD_TYPE_ORDER_LIST_RES', ProtoOrvoOrderListRes],
    fromBook((book) => ({ order: describePortfolio(book).orders })),
  ),
  call(
    ['PAYLOAD_TYPE_ORDER_HISTORY_REQ', ProtoOrvoOrderHistoryReq],
    ['PAYLOAD_TYPE_ORDER_HISTORY_RES', ProtoOrvoOrderHistoryRes],
    fromBook(listHistory),
  ),
  call(
    [
      'PAYLOAD_TYPE_UPDATE_USER_ONE_CLICK_TRADING_SETTINGS_REQ',
      ProtoOrvoUpdateUserOneClickTradingSettingsReq,
    ],
    [
      'PAYLOAD_TYPE_UPDATE_USER_ONE_CLICK_TRADING_SETTINGS_RES',
      ProtoOrvoUpdateUserOneClickTradingSettingsRes,
    ],
    ({ oneClickTradingEnabled }, _sandbox, caller) => {
      // The flag lies on the person, not on an account, so it holds for all of the caller's
      // accounts and the request needs no account id. Without a caller, `refuse` throws before
      // anything is assigned.
      (caller ?? refuse()).oneClickTradingEnabled = oneClickTradingEnabled;
      return {};
    },
  ),
];
