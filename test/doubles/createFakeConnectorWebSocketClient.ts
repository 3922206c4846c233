/*
 * Builds a connector client out of spies, so that code can call it without a socket. The factory
 * spreads both name lists into spies, the first answering true and the second undefined, and lays
 * the caller's overrides on top, so an override wins over a default of the same name. A method in
 * neither list is absent at run time, and the cast keeps the compiler from saying so.
 */
import { type Mocked, vi } from 'vitest';
import type { WebsocketClient } from '#/network/connector/WebsocketClient';

/** Subscriptions and other messages, which a real client sends when it is connected. */
const SENDERS = [
  'sendMessage',
  'subscribeMarketData',
  'unsubscribeMarketData',
  'unsubscribeAllMarketData',
  'subscribePortfolioChange',
  'unsubscribePortfolioChange',
  'subscribeAccountMetrics',
  'unsubscribeAccountMetrics',
  'subscribeAccountEvents',
  'unsubscribeAccountEvents',
  'subscribeOrderEvents',
  'unsubscribeOrderEvents',
  'updateToken',
] as const;

/**
 * A handler given to one of these is recorded but not run, so a test that wants an event must take
 * the handler from the spy's calls.
 */
const SILENT = [
  'connect',
  'disconnect',
  'onMarketData',
  'offMarketData',
  'onPortfolioChange',
  'offPortfolioChange',
  'onAccountMetrics',
  'offAccountMetrics',
  'onMargincall',
  'offMarginCall',
  'onStopOut',
  'offStopOut',
  'onOrderEvent',
  'offOrderEvent',
  'onConnect',
  'offConnect',
  'onDisconnect',
  'offDisconnect',
  'onConnError',
  'offConnError',
  'onError',
  'offError',
  'onMessage',
  'offMessage',
  'onBeforeMessageSent',
  'offBeforeMessageSent',
] as const;

/**
 * Each name gets a spy of its own, and createResult runs anew at each call.
 */
const stub = (names: readonly (keyof WebsocketClient)[], createResult: () => unknown) =>
  Object.fromEntries(names.map((name) => [name, vi.fn(createResult)]));

/** A connector that takes every message and never says anything. Each operation remembers its calls. */
export const createFakeConnectorWebSocketClient = (overrides: Partial<Mocked<WebsocketClient>> = {}) =>
  ({
    state: null,
    getAddress: vi.fn(() => ''),
    sendRequest: vi.fn(async () => ({})),
    ...stub(SENDERS, () => true),
    ...stub(SILENT, () => undefined),
    ...overrides,
  }) as unknown as Mocked<WebsocketClient>;
