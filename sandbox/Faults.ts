import type { ProtoOrvoErrorCodes } from '../src/protocol/generated/envelope.ts';
import { CallFaults, type CallFaultValues, callFaults } from './CallFaults.ts';
import type { RejectionTexts } from './desk/rejections.ts';
import {
  duration,
  errorCode,
  flag,
  type Loss,
  loss,
  type ReplyIds,
  rate,
  replyIds,
  seconds,
} from './faultValues.ts';
import { ServiceFaults, type ServiceFaultValues, serviceFaults } from './ServiceFaults.ts';
import { CANDLE_FAULTS, type CandleFault } from './world/spoilCandles.ts';

const candleFault = {
  expected: `false or one of ${CANDLE_FAULTS.map((name) => `"${name}"`).join(', ')}`,
  accepts: (value: unknown) => value === false || CANDLE_FAULTS.includes(value as CandleFault),
};
const rejection = {
  expected: 'false or an object with the texts "reason" and "rejectReason", both optional',
  accepts: (value: unknown) =>
    value === false ||
    (typeof value === 'object' &&
      value !== null &&
      Object.entries(value).every(
        ([name, text]) => ['reason', 'rejectReason'].includes(name) && typeof text === 'string',
      )),
};

/** What the sandbox can be told to do wrong, each with the values it takes. */
const FAULTS = {
  /** Closes every socket, once. */
  dropSockets: flag,
  /** Nothing is sent any more on the sockets that are open, while new ones work: a line that died unnoticed. */
  stallSockets: flag,
  /** Sends every socket a frame that is no message, once. */
  garbageFrame: flag,
  /** Sockets stay open and nothing is sent on them. */
  silence: flag,
  latePushMs: duration,
  doublePush: flag,
  /** Order events come after the lists that show the same. */
  eventsLast: flag,
  /** A subscription that stands already is not answered a second time. */
  answerOnce: flag,
  /** The account's figures do not say whose they are. */
  namelessMetrics: flag,
  /** A wild market: each socket gets so many prices more, spread over what it has subscribed. */
  pricesPerSecond: rate,
  /** What is wrong with every answer with candles. */
  candles: candleFault,
  /** New sockets are refused; those that are open stay. */
  refuseSockets: flag,
  /** A new socket opens late, as over a slow network. */
  lateSocketsMs: duration,
  /** Fails the next trading call. For the others there is `calls`. */
  nextCallError: errorCode,
  /** The connector refuses calls for so long, as after too many of them. */
  rateLimitMs: duration,
  /** What befalls the next calls of the names given, other than trading calls. */
  calls: callFaults,
  /** What is wrong with single services, by their names. */
  services: serviceFaults,
  /** The next trading call is carried out, and its caller is not told. */
  loseNextReply: loss,
  /** The next trading call is not carried out, and its caller is not told. */
  loseNextRequest: loss,
  /** A gateway answers the next trading call with 504 and hands it on so much later. */
  deliverNextAfterMs: duration,
  /** The next trading call is so long on its way to the desk, and its caller waits. */
  dealNextAfterMs: duration,
  /** The next close is answered at once and dealt so much later. */
  closeNextAfterMs: duration,
  /** Trading calls are carried out at once and answered late. */
  lateReplyMs: duration,
  /** Replies to trading calls name no order, or one that is another trade's. */
  replyIds,
  /** The next trading call is rejected, with these texts in its event. */
  rejectNextOrder: rejection,
  /** What an applicant has answered is taken at once, and counts as verified only when this is over. */
  confirmsLater: flag,
  /** The news begin with an article that tries to harm its reader. */
  hostileNews: flag,
  /** What a gateway answers while the servers behind it are away. */
  http502: flag,
  /** The identity provider renews no session any more. */
  refuseRenewals: flag,
  /** It answers renewals with 429. */
  throttleRenewals: flag,
  /** A refresh token counts once, without the half minute in which it may be used again. */
  refuseUsedTokens: flag,
  /** How long new access tokens count. */
  tokenSeconds: seconds,
};

/** Names whose zero is a value like any other. */
const ZERO_COUNTS = ['nextCallError', 'tokenSeconds'];

type Fault = keyof typeof FAULTS;

/** Those that strike once. */
type NextFaults = {
  deliverNextAfterMs: number;
  dealNextAfterMs: number;
  closeNextAfterMs: number;
  nextCallError: ProtoOrvoErrorCodes;
  loseNextReply: Loss;
  loseNextRequest: Loss;
  rejectNextOrder: RejectionTexts;
};

export type FaultValues = {
  [Name in Fault]?: Name extends keyof NextFaults
    ? NextFaults[Name] | false
    : Name extends 'candles'
      ? CandleFault | false
      : Name extends 'calls'
        ? CallFaultValues | false
        : Name extends 'services'
          ? ServiceFaultValues | false
          : Name extends 'replyIds'
            ? ReplyIds | false
            : (typeof FAULTS)[Name] extends typeof flag
              ? boolean
              : number;
};

const isFault = (name: string): name is Fault => Object.hasOwn(FAULTS, name);

/** The faults asked for, or what is wrong with the request. */
export const readFaults = (input: unknown): FaultValues | { problems: string[] } => {
  if (typeof input !== 'object' || input === null || Array.isArray(input)) {
    return { problems: ['Send a JSON object such as {"silence": true}'] };
  }
  const problems = Object.entries(input).flatMap(([name, value]) => {
    if (!isFault(name)) return [`There is no fault "${name}", only ${Object.keys(FAULTS).join(', ')}`];
    return FAULTS[name].accepts(value) ? [] : [`"${name}" must be ${FAULTS[name].expected}`];
  });
  return problems.length > 0 ? { problems } : (input as FaultValues);
};

/** The faults that last, until they are cleared or over. */
export class Faults {
  readonly calls = new CallFaults();
  readonly services = new ServiceFaults();
  private values: FaultValues = {};
  private lockedUntil = 0;

  set({
    dropSockets,
    stallSockets,
    garbageFrame,
    rateLimitMs,
    calls,
    services,
    ...lasting
  }: FaultValues): void {
    this.values = { ...this.values, ...lasting };
    if (rateLimitMs !== undefined) this.lockedUntil = performance.now() + rateLimitMs;
    if (calls !== undefined) this.calls.set(calls);
    if (services !== undefined) this.services.set(services);
  }

  clear(): void {
    this.values = {};
    this.lockedUntil = 0;
    this.calls.set(false);
    this.services.set(false);
  }

  get inForce(): FaultValues {
    const rateLimitMs = Math.max(0, Math.ceil(this.lockedUntil - performance.now()));
    const [calls, services] = [this.calls.inForce, this.services.inForce];
    const all = Object.entries({ ...this.values, rateLimitMs, calls, services });
    return Object.fromEntries(
      all.filter(([name, value]) => value || (ZERO_COUNTS.includes(name) && value === 0)),
    );
  }

  get isRateLimited(): boolean {
    return performance.now() < this.lockedUntil;
  }

  /** The fault for the present call, if one was asked for. */
  take<Name extends keyof NextFaults>(name: Name): NextFaults[Name] | undefined {
    const value = this.values[name];
    delete this.values[name];
    return value === false ? undefined : (value as NextFaults[Name] | undefined);
  }
}
