/*
 * Sends watchlist requests through a started trader and checks their effect by reading the lists
 * again. The tests lean on the three lists Ann begins with, whose ids are 41 to 43, and on the
 * public lists, which a user can read but not change. The second test also builds a World of its
 * own to see which symbols lie outside the plain instruments.
 */
import { expect, test } from 'vitest';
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
import { startTrader } from '../../test/startTrader.ts';
import { TEST_MOMENT } from '../../test/testClock.ts';
import { World } from '../world/World.ts';

const start = async (name?: string) => {
  const { call, ...trader } = await startTrader({ name });
  // One request serves both reads: its public flag chooses between the broker's lists and the
  // user's own.
  const read = call('PAYLOAD_TYPE_WATCHLIST_REQ', ProtoOrvoWatchlistReq, ProtoOrvoWatchlistRes);
  return {
    ...trader,
    readPublic: async () => (await read({ public: true })).list,
    readOwn: async () => (await read({ public: false })).list,
    create: call('PAYLOAD_TYPE_NEW_WATCHLIST_REQ', ProtoOrvoNewWatchlistReq, ProtoOrvoNewWatchlistRes),
    modify: call(
      'PAYLOAD_TYPE_MODIFY_WATCHLIST_REQ',
      ProtoOrvoModifyWatchlistReq,
      ProtoOrvoModifyWatchlistRes,
    ),
    remove: call(
      'PAYLOAD_TYPE_DELETE_WATCHLIST_REQ',
      ProtoOrvoDeleteWatchlistReq,
      ProtoOrvoDeleteWatchlistRes,
    ),
  };
};

test('a user makes, changes and removes lists, and no others', async () => {
  const { readOwn, readPublic, create, modify, remove } = await start();
  const [ideas, metals, morning] = await readOwn();
  const { id } = await create({ name: 'Ideas 2', symbols: ['EURUSD'] });
  expect(id).toBeGreaterThan(morning!.id);
  // Names are compared trimmed and in lower case, so this one becomes "ideas 2" and clashes with
  // the list just made.
  await expect(create({ name: ' ideas 2 ' })).rejects.toThrow('ALREADY_EXISTS');
  await expect(modify({ ...ideas!, name: 'IDEAS 2' })).rejects.toThrow('ALREADY_EXISTS');

  const changed = { ...metals!, symbols: ['XAGUSD', 'GBPUSD_SB'], favorite: true };
  await modify(changed);
  await remove({ watchlistId: ideas!.id });
  // A changed list keeps its place and a new one goes last, so the order matters here too.
  expect(await readOwn()).toEqual([changed, morning, expect.objectContaining({ id, common: false })]);

  const [popular] = await readPublic();
  await expect(modify({ ...popular!, symbols: [] })).rejects.toThrow('NOT_FOUND');
  await expect(remove({ watchlistId: popular!.id })).rejects.toThrow('NOT_FOUND');
  expect((await readPublic())[0]).toEqual(popular);
});

test("lists are their owner's, and one of Ann's holds what her account is not offered", async () => {
  const { readOwn, modify } = await start('bert');
  expect(await readOwn()).toEqual([]);
  // 41 is the id of Ann's first list, but the search goes through Bert's lists alone.
  await expect(modify({ id: 41, name: 'Mine' })).rejects.toThrow('NOT_FOUND');

  const ann = await start();
  // Its instruments map leaves out spread bets, so GBPUSD_SB counts as hidden although World.find
  // knows it.
  const { instruments } = new World({ instruments: 0, seed: 1, now: () => TEST_MOMENT });
  const hidden = (lists: { symbols: string[] }[]) =>
    lists.flatMap(({ symbols }) => symbols).filter((name) => !instruments.has(name));
  expect(hidden(await ann.readOwn())).toEqual(['GBPUSD_SB']);
  expect(hidden(await ann.readPublic())).toEqual([]);
});
