/*
 * Reads, creates, modifies and removes watchlists. Reading the public lists needs no caller,
 * because `caller ?? refuse()` is evaluated only when the request is not for them. Every other
 * path runs that expression before it reaches the `watchlists` store, so nobody can read or change
 * lists there without being logged in. The store is given the person each time, together with the
 * request or the list's id.
 */
import {
  ProtoOrvoDeleteWatchlistReq,
  ProtoOrvoDeleteWatchlistRes,
  ProtoOrvoModifyWatchlistReq,
  ProtoOrvoModifyWatchlistRes,
  ProtoOrvoNewWatchlistReq,
  ProtoOrvoNewWatchlistRes,
  ProtoOrvoWatchlistReq,
  ProtoOrvoWatchlistRes,
} from '../../src/protocol/generated/watchlists.ts';
import { publicWatchlists } from '../watchlists/publicWatchlists.ts';
import { type Call, call } from './answerCall.ts';
import { refuse } from './findOwnAccount.ts';

/** The public lists are for everybody, the others for whoever made them. */
export const watchlistCalls: readonly Call[] = [
  call(
    ['PAYLOAD_TYPE_WATCHLIST_REQ', ProtoOrvoWatchlistReq],
    ['PAYLOAD_TYPE_WATCHLIST_RES', ProtoOrvoWatchlistRes],
    (request, { watchlists }, caller) => ({
      list: [...(request.public ? publicWatchlists : watchlists.read(caller ?? refuse()))],
    }),
  ),
  call(
    ['PAYLOAD_TYPE_NEW_WATCHLIST_REQ', ProtoOrvoNewWatchlistReq],
    ['PAYLOAD_TYPE_NEW_WATCHLIST_RES', ProtoOrvoNewWatchlistRes],
    (request, { watchlists }, caller) => watchlists.create(caller ?? refuse(), request),
  ),
  call(
    ['PAYLOAD_TYPE_MODIFY_WATCHLIST_REQ', ProtoOrvoModifyWatchlistReq],
    ['PAYLOAD_TYPE_MODIFY_WATCHLIST_RES', ProtoOrvoModifyWatchlistRes],
    (request, { watchlists }, caller) => watchlists.modify(caller ?? refuse(), request),
  ),
  call(
    ['PAYLOAD_TYPE_DELETE_WATCHLIST_REQ', ProtoOrvoDeleteWatchlistReq],
    ['PAYLOAD_TYPE_DELETE_WATCHLIST_RES', ProtoOrvoDeleteWatchlistRes],
    ({ watchlistId }, { watchlists }, caller) => {
      // Success is reported whenever `remove` returns without throwing, and its return value is
      // not looked at.
      watchlists.remove(caller ?? refuse(), watchlistId);
      return { success: true };
    },
  ),
];
