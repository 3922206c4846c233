import { setTimeout as pause } from 'node:timers/promises';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { Faults } from './Faults.ts';
import { duration, flag } from './faultValues.ts';

/** Of the BFF, the client area and the identity provider. */
const SERVICES = [
  'relevant_symbols',
  'trending',
  'watchlist/top_gainers',
  'watchlist/top_losers',
  'watchlist/most_volatile',
  'news',
  'similar_news',
  'article',
  'events/ranked',
  'events/calendar',
  'notifications',
  'geolocation',
  'version-update',
  'address-autocomplete',
  'idv/token',
  'oauth/token',
  'dbconnections/signup',
  'translations',
  'orvo/users/register',
  'api/licence/config',
  'api/users/me',
  'api/verification',
  'api/verification/additional-details',
  'api/verification/employmentAndIncome',
  'api/verification/tradingExperience',
  'api/verification/pro',
  'api/verification/legal',
  'api/verification/preferences',
  'api/quiz',
  'api/accounts',
  'api/accounts/all',
  'api/accounts/demo',
] as const;

type ServiceName = (typeof SERVICES)[number];

const LOST_REPLIES = ['502', 'cut'] as const;
const METHODS = ['GET', 'POST', 'PUT', 'PATCH'] as const;

type ServiceFault = {
  /** What it answers in place of its own answer: 500, 502, 503, … */
  status?: number;
  /** The connection is cut in place of an answer. */
  cut?: boolean;
  /** What was asked is done, and a gateway's error or a cut connection takes the place of the answer. */
  lostReply?: (typeof LOST_REPLIES)[number];
  /**
   * What it says in place of its own words: a record or a list, or a text that is no JSON, such as a firewall's page.
   * What was asked is done, unless there is a `status` too.
   */
  reply?: object | string;
  /** Only such requests: "GET", "POST", "PUT" or "PATCH". */
  method?: (typeof METHODS)[number];
  /** It answers late, whatever it answers. */
  lateMs?: number;
  /** How many requests it befalls; all if it is not said. */
  times?: number;
};

export type ServiceFaultValues = { [Name in ServiceName]?: ServiceFault | false };

const isWhole = (value: unknown, least: number, most: number): boolean =>
  Number.isInteger(value) && (value as number) >= least && (value as number) <= most;

const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null;

const FIELDS: Record<keyof ServiceFault, { accepts: (value: unknown) => boolean }> = {
  status: { accepts: (value) => isWhole(value, 400, 599) },
  cut: flag,
  lostReply: { accepts: (value) => LOST_REPLIES.some((reply) => reply === value) },
  reply: { accepts: (value) => typeof value === 'string' || isObject(value) },
  method: { accepts: (value) => METHODS.some((method) => method === value) },
  lateMs: duration,
  times: { accepts: (value) => isWhole(value, 1, Number.MAX_SAFE_INTEGER) },
};

const isServiceFault = (value: unknown): boolean =>
  value === false ||
  (isObject(value) &&
    Object.entries(value).every(
      ([field, wanted]) =>
        Object.hasOwn(FIELDS, field) && FIELDS[field as keyof ServiceFault].accepts(wanted),
    ));

export const serviceFaults = {
  expected:
    'false or an object such as {"news": {"status": 503, "times": 2}}, with ' +
    `${Object.keys(FIELDS).join(', ')} for any of ${SERVICES.join(', ')}`,
  accepts: (value: unknown) =>
    value === false ||
    (isObject(value) &&
      Object.entries(value).every(
        ([name, fault]) => SERVICES.includes(name as ServiceName) && isServiceFault(fault),
      )),
};

const PATH = /^\/(?:bff\/v1\/(?:intelligence\/(?:guest|user)\/)?|client-area\/|identity\/)([^?]*)/;

/** What is wrong with single services, for guests and users alike. */
export class ServiceFaults {
  private readonly faults = new Map<ServiceName, ServiceFault>();

  /** Adds to those in force; `false` ends one of them, or all. */
  set(values: ServiceFaultValues | false): void {
    if (!values) this.faults.clear();
    for (const [name, fault] of Object.entries(values)) {
      if (fault) this.faults.set(name as ServiceName, fault);
      else this.faults.delete(name as ServiceName);
    }
  }

  get inForce(): ServiceFaultValues | undefined {
    return this.faults.size > 0 ? Object.fromEntries(this.faults) : undefined;
  }

  /** The fault that befalls a request, if any. Of several names that fit, the longest counts. */
  take(method: string, url: string): ServiceFault | undefined {
    const path = PATH.exec(url)?.[1];
    if (path === undefined) return undefined;
    const [name, fault] =
      [...this.faults]
        .filter(
          ([service, wanted]) => `${path}/`.startsWith(`${service}/`) && (wanted.method ?? method) === method,
        )
        .sort(([one], [other]) => other.length - one.length)[0] ?? [];
    if (!name || !fault?.times) return fault;
    if (fault.times > 1) this.faults.set(name, { ...fault, times: fault.times - 1 });
    else this.faults.delete(name);
    return fault;
  }
}

const HTML = 'text/html; charset=utf-8';
const OK = 200;

export const disturbServices = (server: FastifyInstance, { services }: Faults): void => {
  const faults = new WeakMap<FastifyRequest, ServiceFault>();
  server.addHook('onRequest', async (request, reply) => {
    const fault = services.take(request.method, request.url);
    if (!fault) return;
    if (fault.lateMs) await pause(fault.lateMs, undefined, { ref: false });
    if (fault.cut) {
      request.socket.destroy();
      return reply.hijack();
    }
    faults.set(request, fault);
    if (fault.status)
      return reply.code(fault.status).send({ message: 'The sandbox was asked to fail this service' });
  });
  server.addHook('onSend', async (request, reply, payload) => {
    const { lostReply, reply: words, status } = faults.get(request) ?? {};
    if (words !== undefined) {
      // An answer without a body has a status of its own.
      reply.code(status ?? OK).removeHeader('content-length');
      reply.type(typeof words === 'string' ? HTML : 'application/json');
      return typeof words === 'string' ? words : JSON.stringify(words);
    }
    if (!lostReply) return payload;
    if (lostReply === 'cut') request.socket.destroy();
    reply.code(502);
    return JSON.stringify({ message: 'Bad gateway' });
  });
};
