/*
 * Gives the app a fixed least version and country, and ranks instruments by relevance, trend and
 * movement. The rankings are registered through addIntelligence, so each has a guest address and a
 * user address with one shared handler. The names to rank come as a list in the body and the
 * filters in the query; both are checked before the world is asked.
 */
import { getMarketType, isMarketType } from '../world/marketTypes.ts';
import { movementRankings, rankByMovement } from '../world/rankByMovement.ts';
import { rankByRelevance } from '../world/rankByRelevance.ts';
import { rankByTrend, readTrend } from '../world/rankByTrend.ts';
import { addIntelligence } from './addIntelligence.ts';
import type { Routes } from './Routes.ts';

/** Least version, country, and the rankings of instruments. */
export const bff: Routes = (server, sandbox) => {
  const { world } = sandbox;
  server.get('/bff/v1/version-update/current', () => ({ minVersionCode: 1 }));
  server.get('/bff/v1/geolocation/guest/ip-info', () => ({ countryCode: 'GB' }));

  addIntelligence(server, sandbox, ['POST', 'relevant_symbols'], ({ body, query }, reply) => {
    if (!Array.isArray(body)) return reply.code(400).send({ message: 'A list of names is expected' });
    // Without a count, the number of names sent is the limit: three names give at most three
    // symbols. The count from the query is text, so it is converted before the cut.
    const { count = body.length } = query as { count?: string };
    const symbols = rankByRelevance(world, body).slice(0, Number(count));
    return reply.send({ mlInstanceId: ['sandbox-relevance'], symbols });
  });
  addIntelligence(server, sandbox, ['POST', 'trending'], ({ body, query }, reply) => {
    const trend = readTrend(query as Record<string, string>);
    // A trend that readTrend cannot make out from the query is refused together with a body that
    // is no list.
    if (!Array.isArray(body) || !trend) {
      return reply.code(400).send({ message: 'A list of names and known filters are expected' });
    }
    return reply.send({ mlInstanceId: ['sandbox-trend'], symbols: rankByTrend(world, body, trend) });
  });
  for (const ranking of movementRankings) {
    addIntelligence(server, sandbox, ['POST', `watchlist/${ranking}`], ({ body, query }, reply) => {
      const { symbol_type = 'All', top_k = '20' } = query as Record<string, string>;
      const markets = symbol_type.split(',');
      const count = Number(top_k);
      // Written as "not above 0" because a top_k such as "abc" becomes NaN. NaN fails every
      // comparison, so a test for "0 or less" would let it through.
      if (!Array.isArray(body) || !markets.every(isMarketType) || !(count > 0)) {
        return reply.code(400).send({ message: 'A list of names and known symbol types are expected' });
      }
      const movers = rankByMovement(world, ranking, { names: body, markets, count });
      // The score measures each change against that of the first mover: changes of 4 and 2 give 1
      // and 0.5, and so do -4 and -2. The first mover is read only inside the map, so an empty
      // ranking gives an empty list and does not fail.
      return reply.send({
        mlInstanceId: [`sandbox-${ranking}`],
        results: movers.map(({ instrument, change }, index) => ({
          symbol: instrument.name,
          rank: index + 1,
          score: change / movers[0]!.change,
          symbol_type: getMarketType(instrument),
          signal: change,
        })),
        service: ranking,
        symbol_type,
        top_k: count,
        timestamp: new Date(world.now()).toISOString(),
      });
    });
  }
};
