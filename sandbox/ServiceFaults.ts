import { setTimeout as pause } from 'node:timers/promises';
import type { FastifyInstance } from 'fastify';
import type { Faults } from './Faults.ts';
import { duration, flag } from './faultValues.ts';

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
] as const;

type ServiceName = (typeof SERVICES)[number];

type ServiceFault = {
  /** What it answers in place of its own answer: 500, 502, 503, … */
  status?: number;
  /** The connection is cut in place of an answer. */
  cut?: boolean;
  /** It answers late, whatever it answers. */
  lateMs?: number;
  /** How many requests it befalls; all if it is not said. */
  times?: number;
};

export type ServiceFaultValues = { [Name in ServiceName]?: ServiceFault | false };

const isWhole = (value: unknown, least: number, most: number): boolean =>
  Number.isInteger(value) && (value as number) >= least && (value as number) <= most;

const FIELDS: Record<keyof ServiceFault, { accepts: (value: unknown) => boolean }> = {
  status: { accepts: (value) => isWhole(value, 400, 599) },
  cut: flag,
  lateMs: duration,
  times: { accepts: (value) => isWhole(value, 1, Number.MAX_SAFE_INTEGER) },
};

const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null;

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

/** What is wrong with single services of the BFF, for guests and users alike. */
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

  /** The fault that befalls a request to this address, if any. */
  take(url: string): ServiceFault | undefined {
    const path = /^\/bff\/v1\/(?:intelligence\/(?:guest|user)\/)?([^?]*)/.exec(url)?.[1];
    const name = SERVICES.find((service) => path === service || path?.startsWith(`${service}/`));
    if (!name) return undefined;
    const fault = this.faults.get(name);
    if (!fault?.times) return fault;
    if (fault.times > 1) this.faults.set(name, { ...fault, times: fault.times - 1 });
    else this.faults.delete(name);
    return fault;
  }
}

export const disturbServices = (server: FastifyInstance, { services }: Faults): void => {
  server.addHook('onRequest', async ({ url, socket }, reply) => {
    const fault = services.take(url);
    if (fault?.lateMs) await pause(fault.lateMs, undefined, { ref: false });
    if (fault?.cut) {
      socket.destroy();
      return reply.hijack();
    }
    if (fault?.status)
      return reply.code(fault.status).send({ message: 'The sandbox was asked to fail this service' });
  });
};
