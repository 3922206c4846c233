/*
 * Answers what can be asked without logging in: instruments, their tree and types, server time,
 * health, conversion rates, candles and swap rates. The answers read the sandbox's `World`, apart
 * from the health check, which reads the faults. A caller matters only to the symbol list and the
 * tree, where naming one's own spread-bet account passes its currency to the world and so selects
 * the offer. Anybody else gets the offer for no bet currency, not a refusal.
 */
import { ProtoOrvoCandleType } from '../../src/protocol/generated/enums.ts';
import {
  ProtoOrvoSymbolListReq,
  ProtoOrvoSymbolListRes,
  ProtoOrvoSymbolTreeReq,
  ProtoOrvoSymbolTreeRes,
  ProtoOrvoSymbolTypesReq,
  ProtoOrvoSymbolTypesRes,
} from '../../src/protocol/generated/instruments.ts';
import {
  ProtoOrvoCandlesReq,
  ProtoOrvoCandlesRes,
  ProtoOrvoConversionRateReq,
  ProtoOrvoConversionRateRes,
  ProtoOrvoSwapRatesReq,
  ProtoOrvoSwapRatesRes,
} from '../../src/protocol/generated/market-data.ts';
import {
  ProtoOrvoHealthCheckReq,
  ProtoOrvoHealthCheckRes,
  ProtoOrvoServerTimeReq,
  ProtoOrvoServerTimeRes,
} from '../../src/protocol/generated/session.ts';
import { isSpreadBet, toAccountId } from '../people/accounts.ts';
import type { Person } from '../people/Person.ts';
import { listCandles } from '../world/listCandles.ts';
import { spoilCandles } from '../world/spoilCandles.ts';
import type { World } from '../world/World.ts';
import { type Call, call } from './answerCall.ts';
import { ConnectorError } from './envelope.ts';

/**
 * Keeps the order of the names, and repeats a name that is given twice. One unknown name fails the
 * whole request, so a reply never leaves an instrument out silently.
 */
const findInstruments = (world: World, names: readonly string[]) =>
  names.map((name) => {
    const instrument = world.find(name);
    if (!instrument) throw new ConnectorError('ERROR_CODES_NOT_FOUND', `No instrument ${name}`);
    return instrument;
  });

/** The currency of the caller's spread-bet account, if the request names one. */
const findBetCurrency = (caller: Person | undefined, accountId: string): string | undefined =>
  caller?.accounts.find((account) => toAccountId(account) === accountId && isSpreadBet(account))?.currency;

/**
 * Both the default for a request without a count and the ceiling for one that asks for more.
 */
const MOST_CANDLES = 5000;

/** What the connector tells everybody, with or without an account. */
export const publicCalls: readonly Call[] = [
  call(
    ['PAYLOAD_TYPE_SYMBOL_LIST_REQ', ProtoOrvoSymbolListReq],
    ['PAYLOAD_TYPE_SYMBOL_LIST_RES', ProtoOrvoSymbolListRes],
    ({ accountId, types, symbols, limit }, { world }, caller) => {
      // Read once, so that all instruments in the reply are described as of the same moment.
      const now = world.now();
      // An empty filter lets everything through, and two filled ones must both match. The types
      // `[1]` with no symbols give every instrument of type 1.
      const wanted = [...world.offer(findBetCurrency(caller, accountId)).values()].filter(
        ({ name, terms }) =>
          (types.length === 0 || types.includes(terms.kind.type)) &&
          (symbols.length === 0 || symbols.includes(name)),
      );
      // The limit counts after filtering: with 10 matches and a limit of 3, the first three are
      // described.
      return { symbols: wanted.slice(0, limit).map((instrument) => instrument.describe(now)) };
    },
  ),
  call(
    ['PAYLOAD_TYPE_SYMBOL_TREE_REQ', ProtoOrvoSymbolTreeReq],
    ['PAYLOAD_TYPE_SYMBOL_TREE_RES', ProtoOrvoSymbolTreeRes],
    ({ accountId }, { world }, caller) => ({
      tree: {
        categories: [...world.tree(findBetCurrency(caller, accountId))].map(
          ([categoryName, subCategories]) => ({
            categoryName,
            subCategories: [...subCategories].map(([name, symbols]) => ({
              name,
              symbols,
              userCategory: categoryName,
              userSubCategory: name,
            })),
          }),
        ),
      },
    }),
  ),
  call(
    ['PAYLOAD_TYPE_SYMBOL_TYPES_REQ', ProtoOrvoSymbolTypesReq],
    ['PAYLOAD_TYPE_SYMBOL_TYPES_RES', ProtoOrvoSymbolTypesRes],
    (_, { world }) => ({
      types: [...new Set([...world.instruments.values()].map(({ terms }) => terms.kind.type))],
    }),
  ),
  call(
    ['PAYLOAD_TYPE_SERVER_TIME_REQ', ProtoOrvoServerTimeReq],
    ['PAYLOAD_TYPE_SERVER_TIME_RES', ProtoOrvoServerTimeRes],
    (_, { world }) => ({ unixMs: world.now() }),
  ),
  call(
    ['PAYLOAD_TYPE_HEALTH_CHECK_REQ', ProtoOrvoHealthCheckReq],
    ['PAYLOAD_TYPE_HEALTH_CHECK_RES', ProtoOrvoHealthCheckRes],
    (_, { faults }) => ({ isInCooldown: faults.isRateLimited }),
  ),
  call(
    ['PAYLOAD_TYPE_CONVERSION_RATE_REQ', ProtoOrvoConversionRateReq],
    ['PAYLOAD_TYPE_CONVERSION_RATE_RES', ProtoOrvoConversionRateRes],
    ({ from, to }, { world }) => {
      const rate = world.convert(from, to);
      // A rate of 0 is treated like a missing one, so the client never receives a rate that it
      // cannot divide by.
      if (!rate) throw new ConnectorError('ERROR_CODES_NOT_FOUND', `No rate from "${from}" to "${to}"`);
      return { rate, from, to };
    },
  ),
  call(
    ['PAYLOAD_TYPE_CANDLES_REQ', ProtoOrvoCandlesReq],
    ['PAYLOAD_TYPE_CANDLES_RES', ProtoOrvoCandlesRes],
    ({ symbols, fromTime, toTime, type, count = MOST_CANDLES }, { world, faults }) => {
      // The enum test alone would let through members below 1, so those are turned away
      // separately. A number that the enum does not know fails the second test.
      if (type < 1 || !Object.values(ProtoOrvoCandleType).includes(type)) {
        throw new ConnectorError('ERROR_CODES_BAD_REQUEST', `No candles of type ${type}`);
      }
      // The count is for all instruments together.
      const limit = Math.min(count, MOST_CANDLES) / symbols.length;
      // The request gives its times in seconds and the world counts in milliseconds, so a
      // `fromTime` of 60 becomes 60000.
      const range = { type, from: fromTime * 1000, to: toTime * 1000, now: world.now(), limit };
      // The candles follow one another instrument by instrument, in the order of the request, and
      // are not merged by time.
      const candles = findInstruments(world, symbols).flatMap((instrument) => listCandles(instrument, range));
      // `symbol` has room for one name and takes the first, or an empty string when none was asked
      // for. Spoiling comes last, so the fault in force works on the joined list.
      return { symbol: symbols[0] ?? '', type, candle: spoilCandles(candles, faults.inForce.candles) };
    },
  ),
  call(
    ['PAYLOAD_TYPE_SWAP_RATES_REQ', ProtoOrvoSwapRatesReq],
    ['PAYLOAD_TYPE_SWAP_RATES_RES', ProtoOrvoSwapRatesRes],
    ({ symbols, to }, { world }) => ({
      rates: findInstruments(world, symbols).map((instrument) => {
        const { kind, quoteCurrency, interest } = instrument.terms;
        // The long side fills the ask fields of the reply and the short side the bid fields. Both
        // are worked out for the present moment, while `date` merely repeats the request's `to`.
        const [long, short] = [instrument.swap('long', world.now()), instrument.swap('short', world.now())];
        return {
          symbol: instrument.name,
          date: to,
          askPoint: long.pips,
          bidPoint: short.pips,
          askInterestRate: long.rate,
          bidInterestRate: short.rate,
          askMarkUp: kind.swapMarkUp,
          bidMarkUp: kind.swapMarkUp,
          interestRate: interest.quote,
          tripleChargeDay: kind.tripleSwapDay,
          currency: quoteCurrency,
        };
      }),
      interestRates: [],
    }),
  ),
];
