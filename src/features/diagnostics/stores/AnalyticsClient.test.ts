/*
 * Runs the client against a stubbed `fetch`, an in-memory storage and fake timers, so that a
 * restart of the app is simply a second client over the same data. `remembered` and `installation`
 * outlive a client within a test and are made anew before the next test. `answer` decides whether
 * a request is accepted, refused or fails, and the messages of accepted batches land in
 * `received`, where the tests read them back by name.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { changeAppState } from '#/platform/lifecycle/appState.node';
import { randomUuid } from '#/platform/security/randomUuid';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { MmkvStorage } from '#/state/MmkvStorage';
import { AnalyticsClient } from './AnalyticsClient';

type Message = { type: string; event?: string; userId?: string; anonymousId: string };

const clients: AnalyticsClient[] = [];
const answer = vi.fn<() => Promise<Response>>();
const received: Message[] = [];
let remembered: Record<string, unknown>;
let installation: MmkvStorage<{ version: string; build: string }>;

/** Each client is a start of the app. */
const createClient = (version = '1.0', writeKey: string | undefined = 'key') => {
  const client = new AnalyticsClient({
    writeKey,
    flushIntervalMs: 1000,
    storage: {
      get: async (key) => remembered[key],
      set: async (key, value) => {
        remembered[key] = value;
      },
    },
    app: { version, build: '1' },
    installation,
  });
  clients.push(client);
  return client;
};

/**
 * A message without an event name, such as the one `identify` sends, is listed by its type.
 */
const events = () => received.map(({ type, event }) => event ?? type);

beforeEach(() => {
  vi.useFakeTimers();
  remembered = {};
  installation = new MmkvStorage({ instance: openKeyValueStore('test'), key: randomUuid() });
  received.length = 0;
  answer.mockResolvedValue(new Response());
  vi.stubGlobal('fetch', async (_: string, { body }: { body: string }) => {
    const reply = await answer();
    // A refused batch leaves no trace here, and a rejected `answer` does not get this far.
    if (reply.ok) received.push(...JSON.parse(body).batch);
    return reply;
  });
});

afterEach(() => {
  // `splice(0)` empties the list as it hands the clients over, so a later test does not clean them
  // up again.
  for (const client of clients.splice(0)) client.cleanup();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it('follows one user from start to start, and knows the next one by another id', async () => {
  const first = createClient();
  // Not awaited: the event waits for the restore inside the client and so lands behind the two
  // events of the start.
  first.track('Button Clicked');
  await first.identify('7', { city: 'Leeds' });
  expect(answer).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1000);
  expect(answer).toHaveBeenCalledTimes(1);
  expect(events()).toEqual(['Application Installed', 'Application Opened', 'Button Clicked', 'identify']);
  first.cleanup();

  const second = createClient('1.1');
  await second.flush();
  // The first four events belong to the first start. The version went from 1.0 to 1.1 while the
  // build stayed '1', and that alone makes an update.
  expect(events().slice(4)).toEqual(['Application Updated', 'Application Opened']);
  // Index 5 is the 'Application Opened' of the second start, which has to carry the user
  // identified in the first.
  const { anonymousId, userId } = received[5]!;
  expect({ anonymousId, userId }).toEqual({ anonymousId: first.anonymousId, userId: '7' });

  await second.reset();
  // The equality also proves that `userId` and `traits` are gone.
  expect(second.userInfo.get()).toEqual({ anonymousId: expect.not.stringMatching(anonymousId) });
});

it('keeps what it could not send, over a restart too, and drops what the service refuses', async () => {
  answer.mockRejectedValue(new TypeError('offline'));
  const first = createClient();
  await first.track('Made offline');
  await first.flush();
  await vi.advanceTimersByTimeAsync(10_000);
  // Ten seconds hold ten intervals of 1000 ms, so fewer than five calls means that a failure is
  // not retried at each interval.
  expect(answer.mock.calls.length).toBeLessThan(5);
  first.cleanup();

  answer.mockResolvedValue(new Response());
  const second = createClient();
  await second.flush();
  // Exactly one: the event is neither lost with the first client nor sent twice by the second.
  expect(events().filter((event) => event === 'Made offline')).toHaveLength(1);
  expect(remembered.unsent).toEqual([]);

  // Refuses a single request; the next one falls back to the accepting answer set above.
  answer.mockResolvedValueOnce(new Response(null, { status: 400 }));
  await second.track('Refused');
  await second.flush();
  await second.track('Accepted');
  await second.flush();
  expect(events()).toContain('Accepted');
  expect(events()).not.toContain('Refused');
});

it('sends what is waiting when the app leaves the screen', async () => {
  createClient();
  // Lets the restore finish, so that the events of the start are already waiting.
  await vi.advanceTimersByTimeAsync(0);
  changeAppState('background');
  await vi.advanceTimersByTimeAsync(0);
  // No interval has passed yet, so it was the change of state that sent this.
  expect(events().at(-1)).toBe('Application Backgrounded');
  changeAppState('active');
  await vi.advanceTimersByTimeAsync(1000);
  expect(events().at(-1)).toBe('Application Opened');
});

it('sends nothing without a key, but has an id for the device', async () => {
  // Passing `undefined` here would bring in the default 'key', as default parameters do.
  const client = createClient('1.0', '');
  await client.track('Button Clicked');
  await client.flush();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(answer).not.toHaveBeenCalled();
  expect(client.anonymousId).toBeTruthy();
});
