import { ProtoOrvoAccountFullReq, ProtoOrvoAccountFullRes } from '../../src/protocol/generated/accounts.ts';
import { ProtoOrvoPayloadType } from '../../src/protocol/generated/envelope.ts';
import { ProtoOrvoWatchlistReq, ProtoOrvoWatchlistRes } from '../../src/protocol/generated/watchlists.ts';
import type { Person, SandboxAccount } from '../people/Person.ts';
import { type Call, call } from './answerCall.ts';
import { ConnectorError, type PayloadName } from './envelope.ts';

const refuse = (): never => {
  throw new ConnectorError('ERROR_CODES_UNAUTHORIZED', 'Log in to an account first');
};

const findOwnAccount = (caller: Person | undefined, accountId: string): SandboxAccount =>
  caller?.accounts.find(({ login }) => `default:${login}` === accountId) ?? refuse();

const accountPayloads: readonly PayloadName[] = [
  'PAYLOAD_TYPE_ACCOUNT_REQ',
  'PAYLOAD_TYPE_ORDER_LIST_REQ',
  'PAYLOAD_TYPE_ORDER_HISTORY_REQ',
  'PAYLOAD_TYPE_POSITION_LIST_REQ',
  'PAYLOAD_TYPE_NEW_ORDER_REQ',
  'PAYLOAD_TYPE_CANCEL_ORDER_REQ',
  'PAYLOAD_TYPE_MODIFY_ORDER_REQ',
  'PAYLOAD_TYPE_PROTECT_ORDER_REQ',
  'PAYLOAD_TYPE_CLOSE_POSITION_REQ',
  'PAYLOAD_TYPE_NEW_WATCHLIST_REQ',
  'PAYLOAD_TYPE_MODIFY_WATCHLIST_REQ',
  'PAYLOAD_TYPE_DELETE_WATCHLIST_REQ',
  'PAYLOAD_TYPE_USER_REQ',
  'PAYLOAD_TYPE_UPDATE_USER_ONE_CLICK_TRADING_SETTINGS_REQ',
  'PAYLOAD_TYPE_GET_ALERTS_REQ',
  'PAYLOAD_TYPE_UPDATE_ALERT_REQ',
  'PAYLOAD_TYPE_CANCEL_ALERT_REQ',
  'PAYLOAD_TYPE_CREATE_ALERT_REQ',
  'PAYLOAD_TYPE_GET_ALERT_HISTORY_REQ',
  'PAYLOAD_TYPE_DELETE_ALERT_HISTORY_REQ',
];

/** What only the owner of an account may ask. */
export const accountCalls: readonly Call[] = [
  ...accountPayloads.map((name) => ({ payloadType: ProtoOrvoPayloadType[name], answer: refuse })),
  call(
    ['PAYLOAD_TYPE_ACCOUNT_FULL_REQ', ProtoOrvoAccountFullReq],
    ['PAYLOAD_TYPE_ACCOUNT_FULL_RES', ProtoOrvoAccountFullRes],
    ({ accountId }, _sandbox, caller) => {
      const { balance, freeMargin } = findOwnAccount(caller, accountId);
      // Nobody has a position yet, so the equity is the balance.
      return ProtoOrvoAccountFullRes.fromPartial({
        account: { accountId, balance, equity: balance, freeMargin },
      });
    },
  ),
  call(
    ['PAYLOAD_TYPE_WATCHLIST_REQ', ProtoOrvoWatchlistReq],
    ['PAYLOAD_TYPE_WATCHLIST_RES', ProtoOrvoWatchlistRes],
    (request) => (request.public ? { list: [] } : refuse()),
  ),
];
